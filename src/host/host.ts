/*
 * Assembles the host for a browser from pieces that share one scripted device, one storage and one
 * file store. A request goes to the device together with its handler from `requests`, and certain
 * names are then raised as events as well. Voice chat is created when first opened and kept for
 * later calls.
 */
import { createAlbum } from './browser/album';
import { clipboard } from './browser/clipboard';
import { ScriptedDevice } from './browser/device';
import { createFiles } from './browser/files';
import { deployment, launchProperties } from './browser/launch';
import { createMap } from './browser/map';
import { createMusic } from './browser/music';
import { createPlugins } from './browser/plugins';
import { createRequests } from './browser/requests';
import { openDatabase } from './browser/sqlite';
import { createStorage } from './browser/storage';
import type { Host, LaunchProperties, VoiceService } from './contract';
import { loadChunk } from './loadChunk';
import { type AnsweredWith, REPORTED } from './requests';
import { openSocket } from './socket';

/** A browser as the host. */
export function createHost(launch: LaunchProperties = launchProperties()): Host {
  const device = new ScriptedDevice();
  globalThis.device = device;
  const storage = createStorage();
  const files = createFiles();
  const deployed = deployment();
  const fileServer = `${location.protocol}//${deployed.servers.files}`;
  const album = createAlbum(`${fileServer}/album`, files);
  let voices: VoiceService | undefined;
  // The album is spread last, so its handlers win over others of the same name.
  const requests: Readonly<Record<string, (data: never) => unknown>> = { ...createRequests(launch), ...album };
  return {
    launch,
    deployment: deployed,
    storage,
    files,
    clipboard,
    async request(name, data = {}) {
      // The handler is undefined for a name that `requests` lacks. If this rejects, no event is
      // raised; otherwise the events are raised before the caller gets the result.
      const result = await device.answer(name, data, requests[name]);
      if (REPORTED.includes(name)) device.emit('callRn', { event: name, data: result });
      // Browsers ask for each permission when it is first needed.
      if (name === 'protocolAgree') device.emit('callRnInHome', { event: 'afterPermission' });
      return result as AnsweredWith<typeof name>;
    },
    on: (event, listener) => device.on(event, listener),
    plugin: createPlugins(device, launch, storage, files, createMusic(device, fileServer), createMap(fileServer)),
    openDatabase,
    openSocket,
    /** Only rooms need voice chat, so its code is loaded with the first one. */
    async openVoices() {
      if (!('RTCPeerConnection' in globalThis)) return undefined;
      const { createVoices } = await loadChunk(() => import('./browser/voice'));
      // There is no `await` between this check and the assignment, so two calls that waited for
      // the chunk at the same time still share one service.
      voices ??= createVoices(`${deployed.isHttps ? 'wss' : 'ws'}://${deployed.servers.voices}`);
      return voices;
    },
  };
}
