/*
 * Connects the framework to the native host: it runs plugin calls with a time limit, describes the
 * app and phone, and passes host events to listeners. mgr hands out one Plugin per name, and that
 * object asks the current host at each use. boot stores the phone's report in `booted`, where the
 * plugins look up which apis are disabled; until it has arrived, none counts as disabled. Host
 * events reach listeners through one shared emitter, with a single host subscription per event
 * name.
 */
import type { Host, HostPlugin, LaunchProperties } from '../../host/contract';
import type { HostEvents } from '../../host/events';
import { ADAPTER, API, EVENT, PLUGIN } from './abilities';
import type { Done } from './CHAIN';
import { Emitter } from './Emitter';
import type { Handler } from './events';
import { hasHost, host } from './host';
import { clearTimeout, setTimeout } from './time';

const PLUGIN_TIMEOUT_MS = 60_000;

/** One plugin of the phone; every check answers false where the phone lacks it. */
export class Plugin {
  constructor(private readonly name: string) {}

  /**
   * Looked up at each use instead of being stored, so a Plugin created before the host exists
   * works as soon as there is one.
   */
  private get native(): HostPlugin | undefined {
    return this.name && hasHost() ? host().plugin(this.name) : undefined;
  }

  get adapterMap(): Readonly<Record<string, { versionNum: number }>> {
    return this.native?.adapters ?? {};
  }

  /**
   * Null asks for the api without an adapter; it also counts if just one adapter offers it.
   */
  has(api: string): boolean {
    const { native } = this;
    return (
      !!native && (native.has(null, api) || Object.keys(native.adapters).some((adapter) => native.has(adapter, api)))
    );
  }
  /**
   * One enabled adapter is enough: if two serve the api and one is disabled, this is true; with
   * both disabled it is false. An api that no adapter serves needs only `has`.
   */
  isEnabled(api: string): boolean {
    const serving = Object.keys(this.adapterMap).filter((adapter) => this.isAdapterHas(adapter, api));
    return this.has(api) && (!serving.length || serving.some((adapter) => this.isAdapterEnabled(adapter, api)));
  }
  isAdapterHas(adapter: string, api: string): boolean {
    return this.native?.has(adapter, api) ?? false;
  }
  isAdapterOpened(adapter: string, api: string): boolean {
    return this.isAdapterHas(adapter, api);
  }
  isAdapterEnabled(adapter: string, api: string): boolean {
    return this.isAdapterOpened(adapter, api) && !this.isDisabled(adapter, api);
  }
  /**
   * A plugin or adapter that is absent from the boot report counts as not disabled.
   */
  private isDisabled(adapter: string, api: string): boolean {
    const plugin = booted.find(({ name }) => name === this.name);
    return !!plugin?.adapters.some(({ name, disabledList }) => name === adapter && disabledList?.includes(api));
  }

  /** The callback always runs in a later turn, and only once. */
  run(adapter: string | null, api: string, data: unknown, done: Done = () => {}): void {
    const { native } = this;
    // A missing plugin becomes a rejected promise, so it answers on the same path as a native
    // failure, in a later turn.
    const work = native
      ? native.run(adapter, api, data)
      : Promise.reject({ code: 'not_supported', msg: `${this.name}.${api}` });
    let open = true;
    // Uses `timer`, which is declared further down. That works because the promise and the timeout
    // answer only after `run` has returned; calling this directly before that declaration would
    // throw.
    const answer: Done = (error, result) => {
      if (!open) return;
      open = false;
      clearTimeout(timer);
      done(error, result);
    };
    // The set is read once, when the call starts, so setNoTimeout changes later calls but not one
    // already under way. After a timeout the native work goes on, and its late result is dropped.
    const timer = patient.has(`${this.name}.${api}`)
      ? undefined
      : setTimeout(() => answer({ code: 'timeout', msg: `${this.name}.${api}` }), PLUGIN_TIMEOUT_MS);
    // A rejection without a reason gets a code, as isError would take undefined or null for
    // success.
    work.then(
      (result) => answer(undefined, result),
      (error: unknown) => answer(error ?? { code: 'failure' }),
    );
  }
}

export interface BootedPlugin {
  name: string;
  version: string;
  adapters: { name?: string; disabledList?: string[] }[];
}
type BootResult = { list: BootedPlugin[] };

/** What the phone reported about its plugins at the start. */
let booted: readonly BootedPlugin[] = [];
export interface PhoneInfo {
  platform: string;
  deviceId: string;
  deviceName: string;
  packageName: string;
  packageVersion: string;
  systemVersion: string;
}
/**
 * Keyed by host, so another host gets its own description.
 */
const phones = new WeakMap<Host, PhoneInfo>();
const describe = (launch: Partial<LaunchProperties> = {}): PhoneInfo => ({
  platform: launch.platform ?? '',
  deviceId: launch.deviceId ?? '',
  deviceName: launch.deviceName ?? '',
  packageName: launch.packageName ?? '',
  packageVersion: launch.packVersion ?? '',
  systemVersion: launch.version ?? '',
});

/** These have no timeout, as they wait for a person or for a file of any size. */
const patient = new Set([
  'pay.pay',
  'login.login',
  'login.userAgreed',
  'permission.request',
  'face_recognition.recognition',
  'oauth.simpleOAuth',
  'reward_video.play',
  'file.download',
]);
const events = new Emitter();
/** Marks listeners that replace each other. */
const SINGLE = {};
const heard = new Set<keyof HostEvents>();
const plugins = new Map<string, Plugin>();
let onBooted = (result: BootResult): BootResult => result;

/**
 * Subscribes to the host once per event name. Without this check, two listeners for one event
 * would cause two subscriptions, and each event would be emitted twice.
 */
function hear(event: keyof HostEvents): void {
  if (heard.has(event)) return;
  heard.add(event);
  host().on(event, (payload) => events.emit(event, payload));
}

/** The phone's abilities, through plugins that its native side offers. */
const mgr = {
  /** The app and its phone as the native side describes them. */
  get appInfo(): PhoneInfo {
    // The description is made at the first read and then kept for this host; later changes to its
    // launch data do not show.
    const current = host();
    const info = phones.get(current) ?? describe(current.launch);
    phones.set(current, info);
    return info;
  },

  boot(done: Done = () => {}): void {
    host()
      .request('bootPlugins')
      .then(
        (result) => {
          // The handler may change the report before it is stored, and what it returns is what
          // counts. No result is treated as an empty list.
          const answer = onBooted(result ?? { list: [] });
          // Stored before `done` runs, so the callback already sees the disabled apis. After a
          // failed boot the former list stays.
          booted = answer.list;
          done(undefined, answer);
        },
        (error: unknown) => done(error ?? { code: 'failure' }),
      );
  },
  // Passes the result on but leaves `booted` as it is, so the disabled lists still come from the
  // last `boot`.
  bootPlugin(name: string, done: Done = () => {}): void {
    host()
      .request('bootPlugin', { name })
      .then(
        (result) => done(undefined, result),
        (error: unknown) => done(error ?? { code: 'failure' }),
      );
  },
  setBootPluginResultHandler(handler: (result: BootResult) => BootResult): void {
    onBooted = handler;
  },

  // Creates the object for unknown names too, so callers need no null check; its checks then
  // answer false and `run` answers "not_supported".
  getPlugin(name = ''): Plugin {
    const plugin = plugins.get(name) ?? new Plugin(name);
    plugins.set(name, plugin);
    return plugin;
  },

  on(event: keyof HostEvents, handler: Handler): void {
    events.on(event, handler);
    hear(event);
  },
  /** Listens for the next event of that name only; a new listener replaces the last. */
  single(event: keyof HostEvents, handler: Handler): void {
    mgr.offSingle(event);
    events.once(event, handler, SINGLE);
    hear(event);
  },
  offSingle(event: string): void {
    events.off(event, undefined, SINGLE);
  },
  setNoTimeout(plugin: string, api: string, wait = true): void {
    if (wait) patient.add(`${plugin}.${api}`);
    else patient.delete(`${plugin}.${api}`);
  },
};

export const AB = { mgr, PLUGIN, ADAPTER, API, EVENT };
