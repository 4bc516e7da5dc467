import { LOCAL_KEYS } from '../../src/host/browser/keys';
import type { Deployment } from '../../src/host/contract';
import type { NativeSide } from '../../src/host/nativeSide';
import type { AudioSession } from './AudioSession';
import { describeAbilities, runAbility } from './application/abilities';
import { refuse } from './application/refusals';
import { answer } from './application/requests';
import { createStorage } from './application/storage';
import type { Memory } from './Memory';
import type { Count } from './Meter';
import type { System } from './system/System';
import type { Voices } from './Voices';

/** The addresses of the local community's servers. */
function deploymentAt(url: string): Deployment {
  const { host } = new URL(url);
  const paths = 'community account sdk files im notices voices pages'.split(' ');
  const servers = Object.fromEntries(paths.map((name) => [name, `${host}/${name}`]));
  return { isHttps: false, servers: { ...servers, resources: host } as Deployment['servers'], keys: LOCAL_KEYS };
}

interface Surroundings {
  session: AudioSession;
  voices: Voices;
  system: System;
  count: Count;
}

/** The native modules of this app, as opposed to those of libraries. */
export function createOwnModules(
  url: string,
  memory: Memory,
  { session, voices, system, count }: Surroundings,
): NativeSide & Record<string, object> {
  // The native iOS app does the same at its launch.
  session.setIsAudioSessionManagementDisabled(true);
  const { permissions, clipboard, requests, abilities } = system;
  return {
    ...createStorage(memory, count),
    VimboHost: {
      getConstants: () => ({ deployment: deploymentAt(url), plugins: describeAbilities(abilities) }),
      request: (name, data) => answer(requests, name, data),
      runPlugin: (name, adapter, api, data) => runAbility(abilities, name, adapter, api, data),
      addListener() {},
      removeListeners() {},
    },
    VimboClipboard: clipboard.module,
    VimboVoices: {
      enter: (entry) => voices.enter(entry),
      exit: () => voices.exit(),
      async openMicrophone() {
        if (!(await permissions.ask('microphone'))) return refuse('microphone');
        voices.record(true);
      },
      closeMicrophone: () => voices.record(false),
      set: (settings) => voices.set(settings),
      seek() {},
      addListener() {},
      removeListeners() {},
    },
  };
}
