import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';
import { bundleOf, type Platform } from '../../scripts/phoneBundle';
import type { G as AppG } from '../../src/framework';
import type { LaunchProperties } from '../../src/host/contract';
import { AudioSession } from './AudioSession';
import { createNetwork } from './network';
import { createOwnModules, Memory, pathOf } from './ownModules';
import { createRecorder } from './recorder';
import { Surface } from './Surface';
import { Voices } from './Voices';

interface Options {
  platform: Platform;
  /** The address of the community. */
  url: string;
  /** What the phone has stored in its last run. */
  memory?: Memory;
  launch?: Partial<LaunchProperties>;
}
export interface DeskPhone {
  /** The app's namespace. */
  app(): typeof AppG;
  /** Exceptions and errors so far. */
  faults: string[];
  stop(): void;
  /** Waits until the text is visible. */
  see(text: string): Promise<void>;
  /** Waits for an element with that name and presses it; with a role, its accessibility role has to match. */
  press(name: string, role?: string): Promise<void>;
  type(name: string, text: string): Promise<void>;
  /** Android ends the app's window and opens a new one, while the script goes on. */
  renewWindow(): Promise<void>;
  /** What the system has asked the user. Each question is a pause for the app, and a return. */
  questions: readonly string[];
  /** The number on the app's icon. */
  badge(): number;
  /** The addresses of all visible animations. */
  animations(): string[];
  /** Opens or closes the keyboard. The window keeps its size. */
  raiseKeyboard(isUp: boolean): void;
  /** Whether the app has left space for the keyboard below that field. */
  isAboveKeyboard(field: string): boolean;
  /** Presses Android's back key. */
  goBack(): void;
  /** The colour of Android's status bar icons: for a light page, or for a dark one. */
  signs(): string;
  /** Android stops all timers of a phone in the pocket; only its voices report. Minutes pass in seconds. */
  stayInPocket(ms: number): Promise<void>;
  takeOutOfPocket(): void;
  /** Whether the others in the party hear the user. */
  isHeard(): boolean;
  /** Whether a sound or a video plays. */
  isPlaying(): boolean;
  setOnline(isOnline: boolean): void;
  /** Sends an event from the native side to the app. */
  tell(event: string, news: object): void;
}

const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1 };
const PIXELS = { ...WINDOW, width: 1170, height: 2532, densityDpi: 480 };
/** The constants of React Native's own modules. */
const CONSTANTS: Readonly<Record<string, object>> = {
  PlatformConstants: {
    isTesting: false,
    reactNativeVersion: { major: 0, minor: 86, patch: 3 },
    isDisableAnimations: false,
    Version: 34,
    Release: '14',
    Model: 'Desk',
    Brand: 'Desk',
    Manufacturer: 'Desk',
    uiMode: 'normal',
    osVersion: '17.0',
    systemName: 'iOS',
    interfaceIdiom: 'phone',
    forceTouchAvailable: false,
  },
  DeviceInfo: {
    Dimensions: { window: WINDOW, screen: WINDOW, windowPhysicalPixels: PIXELS, screenPhysicalPixels: PIXELS },
  },
  SourceCode: { scriptURL: 'file:///main.jsbundle' },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' },
  StatusBarManager: { HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 },
  AppState: { initialAppState: 'active' },
};
const LAUNCH = {
  deviceId: 'desk',
  deviceName: 'Desk',
  isSimulator: '0',
  deviceCpuABI: 'arm64-v8a',
  packageName: 'com.vimbo.app',
  packageChannelName: 'com.vimbo.app',
  packVersion: 'v1.2.8',
  clid: '1',
  version: '14',
  sysVersion: '14',
  language: 'en',
  sysLanguage: 'en',
  area: 'us',
  env: 'prod',
  countryCode: 'US',
  simCountryCode: 'US',
  networkCountryCode: 'US',
};

/** Android's own buttons below the app, which draws behind them. Reported heights of keyboards lack this bar. */
const BUTTONS = 48;
const KEYBOARD = { screenX: 0, screenY: 544, width: 390, height: 300 };
const ANSWER_MS = 300;
/** The voices report at this pace, and the servers get this time to answer in between. */
const REPORT_MS = 500;
const POCKET_MS = 20;

const FRAME_MS = 16;
const PATIENCE_MS = 40_000;
const LOOK_MS = 50;
/** Before a press, the app gets time to render the rest of a new page. */
const HAND_MS = 200;

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

type Callable = () => Record<string, (...args: unknown[]) => unknown>;

/** Globals that JavaScript has on a phone, besides those of the language. */
const SURROUNDINGS = {
  setImmediate,
  clearImmediate,
  queueMicrotask,
  TextEncoder,
  TextDecoder,
  URL,
  Intl,
  btoa,
  atob,
  crypto,
  RN$Bridgeless: true,
  // Views of libraries that use the old architecture get only the properties that are declared here.
  RN$LegacyInterop_UIManager_getConstants: () => ({
    RCTVideo: { NativeProps: { src: 'Map', paused: 'boolean', disableFocus: 'boolean' } },
  }),
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({ bubblingEventTypes: {}, directEventTypes: {} }),
  __nativeComponentRegistry__hasComponent: () => true,
};

type Callback = (...given: unknown[]) => void;

/** The phone's time and timers. */
function createClock() {
  let last = 0;
  /** What has passed while the timers stood still. */
  let skippedMs = 0;
  let isRunning = true;
  const planned = new Map<number, { start(): NodeJS.Timeout; timer?: NodeJS.Timeout }>();
  const plan = (start: (id: number) => NodeJS.Timeout): number => {
    const id = ++last;
    planned.set(id, { start: () => start(id), timer: isRunning ? start(id) : undefined });
    return id;
  };
  const cancel = (id: number): void => {
    clearTimeout(planned.get(id)?.timer);
    planned.delete(id);
  };
  const now = (): number => performance.now() + skippedMs;
  const after = (run: Callback, ms?: number, ...given: unknown[]) =>
    plan((id) =>
      setTimeout(() => {
        planned.delete(id);
        run(...given);
      }, ms),
    );
  return {
    parts: {
      setTimeout: after,
      clearTimeout: cancel,
      setInterval: (run: Callback, ms?: number, ...given: unknown[]) => plan(() => setInterval(run, ms, ...given)),
      clearInterval: cancel,
      requestAnimationFrame: (run: (now: number) => void) => after(() => run(now()), FRAME_MS),
      cancelAnimationFrame: cancel,
    },
    now,
    stop() {
      isRunning = false;
      for (const { timer } of planned.values()) clearTimeout(timer);
    },
    goOn() {
      isRunning = true;
      for (const task of planned.values()) task.timer = task.start();
    },
    skip(ms: number) {
      skippedMs += ms;
    },
  };
}

/** A scheduler that lets React work in small steps. */
const scheduler = {
  unstable_scheduleCallback(_priority: number, callback: (didTimeout: boolean) => void) {
    const task: { run?: typeof callback } = { run: callback };
    setImmediate(() => task.run?.(false));
    return task;
  },
  unstable_cancelCallback(task: { run?: unknown }) {
    task.run = undefined;
  },
  unstable_shouldYield: () => false,
  unstable_requestPaint() {},
  unstable_now: () => performance.now(),
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
};

interface Motion {
  frames?: readonly number[];
  /** -1 repeats forever. */
  iterations?: number;
}
const SPRING_MS = 500;

/** Native animations; here they only end at the right time. */
const animations = (after: (run: () => void, ms: number) => void) => ({
  startAnimatingNode(_id: number, _node: number, motion: Motion, end?: (result: object) => void) {
    const { frames, iterations = 1 } = motion;
    if (iterations > 0)
      after(() => end?.({ finished: true }), iterations * (frames ? frames.length * FRAME_MS : SPRING_MS));
  },
});

/** A native module with its known methods; all others do nothing. */
function asModule(name: string, known: object | undefined): object {
  const parts = { getConstants: () => CONSTANTS[name] ?? {}, ...known };
  return new Proxy(parts, {
    get: (target, key) =>
      key in target || typeof key === 'symbol' || key === 'then' ? Reflect.get(target, key) : () => undefined,
  });
}

/** Makes the bundle accept errors of this process as instances of its own `Error`. */
const KNOWS_ERRORS = `{
  const { prototype } = Error;
  const isError = Function.prototype[Symbol.hasInstance];
  Object.defineProperty(Error, Symbol.hasInstance, {
    value(thing) {
      return isError.call(this, thing) || (this.prototype === prototype && Object.prototype.toString.call(thing) === '[object Error]');
    },
  });
}`;

/** Runs a phone's bundle on a simulated phone. */
export function startPhone({ platform, url, memory = new Memory(), launch }: Options): DeskPhone {
  const faults: string[] = [];
  const note = (error: unknown): void => {
    const { stack } = Object(error) as Partial<Error>;
    faults.push(stack ?? String(error));
  };
  const session = new AudioSession(platform === 'ios', note);
  const surface = new Surface(note, (players) => session.follow(players));
  const callable = new Map<string, Callable>();
  const emit = (event: string, payload: unknown): void => {
    callable.get('RCTDeviceEventEmitter')?.().emit?.(event, payload);
  };
  const clock = createClock();
  const network = createNetwork(emit, platform === 'ios', (uri) =>
    Buffer.from(memory.files.get(pathOf(uri)) ?? '', 'base64'),
  );
  const questions: string[] = [];
  async function ask(question: string): Promise<string> {
    questions.push(question);
    emit('appStateDidChange', { app_state: 'background' });
    await pause(ANSWER_MS);
    emit('appStateDidChange', { app_state: 'active' });
    return '1';
  }
  let badge = 0;
  const showBadge = (unread: number): void => {
    badge = unread;
  };
  const voices = new Voices(
    session,
    () => network.open(`${url.replace('http', 'ws')}/voices`),
    (news) => emit('news', news),
  );
  const own = createOwnModules(url, memory, { isIOS: platform === 'ios', session, voices, ask, emit, showBadge });
  const motions = animations(clock.parts.setTimeout);
  let signs = '';
  const known: Record<string, object> = {
    ...own,
    ...network.modules,
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: { now: clock.now },
    NativeDOMCxx: { linkRootNode: () => ({}) },
    StatusBarManager: {
      setStyle(style: string) {
        signs = style;
      },
    },
    NativeAnimatedModule: motions,
    NativeAnimatedTurboModule: motions,
    NitroModules: {
      install() {
        world.NitroModulesProxy = { createHybridObject: () => createRecorder(memory.files, clock.parts.setTimeout) };
      },
    },
    ImageLoader: { getSize: async () => [100, 100], prefetchImage: async () => true, queryCache: async () => ({}) },
  };
  const modules = new Map<string, object>();
  const moduleOf = (name: string): object | null => {
    // The app works without those of its native modules that a phone lacks.
    if (name.startsWith('Vimbo') && !(name in own)) return null;
    const found = modules.get(name) ?? asModule(name, known[name]);
    modules.set(name, found);
    return found;
  };

  const world: Record<string, unknown> = {
    ...SURROUNDINGS,
    ...clock.parts,
    console: {
      ...console,
      log() {},
      info() {},
      debug() {},
      warn() {},
      error: (...said: unknown[]) => said.forEach(note),
    },
    nativeFabricUIManager: surface.manager,
    nativeRuntimeScheduler: scheduler,
    nativeLoggingHook() {},
    __turboModuleProxy: moduleOf,
    nativeModuleProxy: new Proxy({}, { get: (_all, name) => (typeof name === 'string' ? moduleOf(name) : undefined) }),
    RN$registerCallableModule: (name: string, make: Callable) => callable.set(name, make),
    RN$handleException(error: unknown) {
      note(error);
      return true;
    },
  };
  Object.assign(world, { global: world, globalThis: world, window: world, self: world });
  const bundle = bundleOf(platform);
  createContext(world);
  runInContext(KNOWS_ERRORS, world);
  runInContext(readFileSync(bundle, 'utf8'), world, { filename: bundle });
  let rootTag = 1;
  const openWindow = () =>
    callable
      .get('AppRegistry')?.()
      .runApplication?.('vimbo', { rootTag, initialProps: { ...LAUNCH, platform, ...launch }, fabric: true });
  openWindow();

  async function waitFor(what: string, isThere: () => boolean): Promise<void> {
    const end = Date.now() + PATIENCE_MS;
    while (!isThere()) {
      if (Date.now() > end) throw new Error(`"${what}" did not appear:\n${surface.text()}\n${faults.join('\n')}`);
      await pause(LOOK_MS);
    }
  }
  return {
    faults,
    app: () => world.G as typeof AppG,
    stop() {
      clock.stop();
      voices.exit();
      network.setOnline(false);
    },
    async stayInPocket(ms) {
      emit('appStateDidChange', { app_state: 'background' });
      clock.stop();
      for (let passed = 0; passed < ms; passed += REPORT_MS) {
        clock.skip(REPORT_MS);
        voices.report();
        await pause(POCKET_MS);
      }
    },
    takeOutOfPocket() {
      clock.goOn();
      emit('appStateDidChange', { app_state: 'active' });
    },
    isHeard: () => voices.isHeard,
    async renewWindow() {
      emit('appStateDidChange', { app_state: 'background' });
      (world.RN$stopSurface as (rootTag: number) => void)(rootTag);
      await pause(ANSWER_MS);
      // React Native counts windows in steps of ten.
      rootTag += 10;
      openWindow();
      emit('appStateDidChange', { app_state: 'active' });
    },
    questions,
    badge: () => badge,
    animations: () => surface.animations(),
    raiseKeyboard(isUp) {
      const height = KEYBOARD.height - (platform === 'ios' ? 0 : BUTTONS);
      const place = isUp ? { ...KEYBOARD, height } : { ...KEYBOARD, screenY: WINDOW.height };
      for (const time of platform === 'ios' ? ['Will', 'Did'] : ['Did'])
        emit(`keyboard${time}${isUp ? 'Show' : 'Hide'}`, { duration: 0, endCoordinates: place });
    },
    isAboveKeyboard: (field) => surface.roomBelow(field) >= KEYBOARD.height,
    goBack: () => emit('hardwareBackPress', undefined),
    signs: () => signs,
    isPlaying: () => session.isPlaying,
    tell: emit,
    setOnline: network.setOnline,
    see: (text) => waitFor(text, () => surface.text().includes(text)),
    async press(name, role) {
      await waitFor(name, () => surface.has(name, role));
      await pause(HAND_MS);
      surface.press(name, role);
    },
    async type(name, text) {
      await waitFor(name, () => surface.hasField(name));
      await pause(HAND_MS);
      surface.type(name, text);
    },
  };
}
