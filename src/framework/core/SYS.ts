import type { HostEvents } from '../../host/events';
import type { HostRequest } from '../../host/requests';
import type { Done } from './CHAIN';
import { Emitter } from './Emitter';
import type { Handler } from './events';
import { host } from './host';
import { type Answer, MsgBridge } from './MsgBridge';
import { clearTimeout, setTimeout } from './time';

const REQUEST_TIMEOUT_MS = 30_000;
/** Native pages, sheets, questions and videos: these requests wait for the user and have no timeout. */
const ASK_A_PERSON = [
  'pullUpLogin',
  'kesuLogin',
  'kesuTryLogin',
  'kesuLoginByKesuAccount',
  'kesuBeforeChangeAccount',
  'kesuBind',
  'kesuPay',
  'kesuPlayVideo',
  'kesuPlayGameVideo',
  'kesuShowAppAgreement',
  'kesuShowNotifyAuth',
  'kesuCallRN',
  'kesuLogout',
  'kesuDisposeAccount',
  'kesuEnterUserCenter',
  'oneShare',
  'moreShare',
  'requestAudioReject',
];

/** Requests that the app answers itself instead of the host. */
type AppRequest = 'sdkOnEventInit' | 'init' | 'kesuLogout' | 'openWebview' | 'pullUpLogin';
export type NativeRequest = HostRequest | AppRequest;

/** Requests by name: answered by the app where it has registered a sender for the name, else by the native side. */
class NativeChannel extends MsgBridge {
  private readonly events = new Emitter();
  private readonly heard = new Set<keyof HostEvents>();
  private readonly patient = new Set(ASK_A_PERSON);

  constructor() {
    super();
    this.registerSender('request', '*', (_type, name, { uk, data }) => {
      host()
        // The caller must use a request name and data that the host knows; they can't be checked here.
        .request(name as HostRequest, data as never)
        .then(
          (result) => this.receive({ uk, data: result }),
          (error: unknown) => this.receive({ uk, err: error ?? { code: 'failure' } }),
        );
    });
  }

  override request(name: NativeRequest, data?: unknown, answer: Answer = () => {}): string {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const uk = super.request(name, data, (error, result) => {
      clearTimeout(timer);
      answer(error, result);
    });
    if (this.isOpen(uk) && !this.patient.has(name)) {
      timer = setTimeout(() => this.receive({ uk, err: { code: 'timeout', msg: name } }), REQUEST_TIMEOUT_MS);
    }
    return uk;
  }

  on(event: keyof HostEvents, handler: Handler): void {
    this.events.on(event, handler);
    if (this.heard.has(event)) return;
    this.heard.add(event);
    host().on(event, (payload) => this.events.emit(event, payload));
  }
  off(event: string, handler?: Handler): void {
    this.events.off(event, handler);
  }
  /** Raises an event as if the native side had sent it. */
  emit(event: string, payload?: unknown): void {
    this.events.emit(event, payload);
  }

  // For code outside this repository

  /** Requests of that name have no timeout. */
  setNoTimeout(name: string): void {
    this.patient.add(name);
  }
}

type ApiHandler = (data: unknown, done: Done) => void;
const apis = new Map<string, ApiHandler>();

/** The answer to "doJsReady": the native side's description of the app and the phone. */
export interface AppInfo {
  packageName: string;
  appVersion: string;
  sysLanguage: string;
  userLanguage: string;
  channelLanguage: string;
  /** The native functions that the host supports. */
  functionParameters: string[];
  egretNTVersion: string;
  equipmentInfo: Record<string, string | undefined>;
}

export interface CallbackStorage {
  getItem(key: string, done: (error: unknown, text?: string | null) => void): void;
  setItem(key: string, text: string, done?: Done): void;
  removeItem(key: string, done?: Done): void;
}

const settle = <Result>(work: Promise<Result>, done: (error?: unknown, result?: Result) => void = () => {}): void => {
  work.then(
    (result) => done(undefined, result),
    (error: unknown) => done(error ?? { code: 'failure' }),
  );
};

export const SYS = {
  get isIOS(): boolean {
    return host().launch.platform === 'ios';
  },
  appInfo: {
    packageName: '',
    appVersion: '',
    sysLanguage: '',
    userLanguage: '',
    channelLanguage: '',
    functionParameters: [],
    egretNTVersion: '',
    equipmentInfo: {},
  } as AppInfo,
  /** The app's key-value store, with callbacks. */
  asyncLocalStorage: {
    getItem: (key, done) => settle(host().storage.getItem(key), done),
    setItem: (key, text, done) => settle(host().storage.setItem(key, text), done),
    removeItem: (key, done) => settle(host().storage.removeItem(key), done),
  } as CallbackStorage,
  api: {
    register(name: string, handler: ApiHandler): void {
      apis.set(name, handler);
    },
    run(name: string, data: unknown, done: Done = () => {}): void {
      const handler = apis.get(name);
      if (handler) handler(data, done);
      else done({ code: 'not_supported', msg: name });
    },
  },
  native: new NativeChannel(),
};

/** The same store with a prefix before every key. */
export class AsyncStorage implements CallbackStorage {
  pre = '';
  getItem(key: string, done: (error: unknown, text?: string | null) => void): void {
    SYS.asyncLocalStorage.getItem(this.pre + key, done);
  }
  setItem(key: string, text: string, done?: Done): void {
    SYS.asyncLocalStorage.setItem(this.pre + key, text, done);
  }
  removeItem(key: string, done?: Done): void {
    SYS.asyncLocalStorage.removeItem(this.pre + key, done);
  }
}

export const netStatus = { isConnected: true, networkType: 'wifi' };
/** Stores what the network watcher reports. */
export function chgNetStatus(isConnected: boolean, networkType: string): void {
  Object.assign(netStatus, { isConnected, networkType });
}

/** The language of the framework's own requests and pictures. */
export const lang = 'en';
