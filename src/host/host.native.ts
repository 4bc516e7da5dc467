/*
 * Builds the app's host from whichever native modules the phone provides. The constants are read
 * once while this module loads, and both the deployment and the plugins come from them. Requests,
 * downloads and plugin calls pass through `answered`, which gives their answers and errors one
 * form. Where a module is missing, files, databases and requests reject with "not_supported",
 * while plugins and voices are undefined.
 */
import { createAsyncStorage } from '@react-native-async-storage/async-storage';
import { NativeEventEmitter, NativeModules } from 'react-native';
import { takeOverTimers } from './clock';
import type {
  Clipboard,
  Database,
  Deployment,
  FileStore,
  Host,
  HostPlugin,
  LaunchProperties,
  VoiceNews,
  VoiceService,
} from './contract';
import { dataAddressOf } from './dataAddress';
import type { NativeSide } from './nativeSide';
import { type AnsweredWith, type AskedWith, type HostRequest, REPORTED } from './requests';
import { openSocket } from './socket';

const { VimboHost, VimboFiles, VimboClipboard, VimboSecrets, VimboSqlite, VimboVoices } = NativeModules as NativeSide;
/** Read only once, as a module may create them anew at each call. */
const constants = VimboHost?.getConstants();
const runDue = takeOverTimers();
const missing = (name: string) => ({ code: 'not_supported', msg: name });

/**
 * React Native puts an error's text into `message` and its other fields into `userInfo`; the app reads all beside `code`.
 * Android answers null where there is nothing to say.
 */
async function answered<Answer>(answer: Promise<Answer>): Promise<Answer> {
  try {
    // The `await` inside `try` is what brings a rejection to `catch`. Only null and undefined
    // become undefined; 0, false and an empty text stay answers.
    return (await answer) ?? (undefined as Answer);
  } catch (error) {
    // `Object` lets even a rejection with undefined be taken apart. An error object is itself
    // extended and thrown again, so it keeps its stack. The fields of `userInfo` come last and
    // win: the message "Not paid" with `userInfo` { originCode: 7 } gives `msg` "Not paid" and
    // `originCode` 7.
    const { message: msg, userInfo } = Object(error);
    throw Object.assign(Object(error), msg && { msg }, userInfo);
  }
}

/**
 * Whatever method is asked for, its name becomes the `msg` of the rejection, so no list of methods
 * has to be kept here.
 */
const noFiles = new Proxy({} as FileStore, { get: (_target, name) => () => Promise.reject(missing(String(name))) });

const noClipboard: Clipboard = {
  read: async () => '',
  write: () => Promise.reject(missing('clipboard')),
};

async function base64Of(data: Uint8Array | Blob): Promise<string> {
  // `btoa` needs one character for each byte: 72 and 105 become "Hi", then "SGk=". `Array.from`
  // collects the characters in an ordinary array, as `map` of a Uint8Array would turn them back
  // into numbers.
  if (data instanceof Uint8Array) return btoa(Array.from(data, (byte) => String.fromCharCode(byte)).join(''));
  // Cuts the data URL after its first comma, which leaves the bare Base64.
  return (await dataAddressOf(data)).replace(/^[^,]*,/, '');
}

function createFiles(): FileStore {
  if (!VimboFiles) return noFiles;
  const files = VimboFiles;
  return {
    read: async (path) => Uint8Array.from(atob(await files.read(path)), (character) => character.charCodeAt(0)),
    write: async (path, data) => files.write(path, await base64Of(data)),
    download: (url, path, options) => answered(files.download(url, path, options)),
    exists: (path) => files.exists(path),
    remove: (path) => files.remove(path),
    move: (from, to) => files.move(from, to),
    list: (folder) => files.list(folder),
    url: (path) => files.url(path),
  };
}

function pluginOf(name: string): HostPlugin | undefined {
  const offered = constants?.plugins[name];
  if (!VimboHost || !offered) return undefined;
  return {
    adapters: offered.adapters,
    // Null asks whether any adapter has the operation; an adapter that isn't listed has none.
    has: (adapter, api) =>
      adapter === null
        ? Object.values(offered.apis).some((apis) => apis.includes(api))
        : (offered.apis[adapter]?.includes(api) ?? false),
    run: (adapter, api, data) => answered(VimboHost.runPlugin(name, adapter, api, data)),
  };
}

async function openDatabase(file: string): Promise<Database> {
  if (!VimboSqlite) throw missing('sqlite');
  const id = await VimboSqlite.open(file);
  return {
    execute: (sql, values) => VimboSqlite.execute(id, sql, values ?? []),
    transaction: (statements) => VimboSqlite.transaction(id, statements),
    close: () => VimboSqlite.close(id),
  };
}

async function openVoices(): Promise<VoiceService | undefined> {
  if (!VimboVoices) return undefined;
  const events = new NativeEventEmitter(VimboVoices);
  return {
    enter: (entry) => VimboVoices.enter(entry),
    exit: () => VimboVoices.exit(),
    openMicrophone: (quality) => VimboVoices.openMicrophone(quality),
    closeMicrophone: () => VimboVoices.closeMicrophone(),
    set: (settings) => VimboVoices.set(settings),
    seek: (second) => VimboVoices.seek(second),
    on(listener) {
      const subscription = events.addListener('news', (news: VoiceNews) => {
        listener(news);
        runDue();
      });
      return () => subscription.remove();
    },
  };
}

/**
 * A phone as the host: a thin layer over its native modules. The root component receives the launch properties from the
 * native side.
 */
export function createHost(launch: LaunchProperties): Host {
  const events = VimboHost && new NativeEventEmitter(VimboHost);
  async function request<Name extends HostRequest>(name: Name, data?: AskedWith<Name>): Promise<AnsweredWith<Name>> {
    if (!VimboHost) throw missing(name);
    const answer = await answered(VimboHost.request(name, data));
    // Reached only if the request succeeded. Listeners hear the answer before the caller does,
    // through the emitter that also brings the native events.
    if (REPORTED.includes(name)) events?.emit('callRn', { event: name, data: answer });
    return answer;
  }
  return {
    launch,
    deployment: constants?.deployment ?? { isHttps: true, servers: noServers, keys: {} },
    storage: createAsyncStorage('vimbo'),
    secrets: VimboSecrets,
    files: createFiles(),
    clipboard: VimboClipboard ?? noClipboard,
    request,
    on(event, listener) {
      // Without the native module nothing is subscribed, and the returned function does nothing.
      const subscription = events?.addListener(event, listener);
      return () => subscription?.remove();
    },
    plugin: pluginOf,
    openDatabase,
    openSocket,
    openVoices,
  };
}

/**
 * Stands below its use, which works as long as `createHost` is called after this module has
 * loaded.
 */
const noServers: Deployment['servers'] = {
  community: '',
  account: '',
  sdk: '',
  files: '',
  resources: '',
  im: '',
  notices: '',
  voices: '',
  pages: '',
};
