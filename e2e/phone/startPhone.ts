import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';
import { bundleOf, type Platform } from '../../scripts/phoneBundle';
import type { G as AppG } from '../../src/framework';
import type { LaunchProperties } from '../../src/host/contract';
import { Animations } from './Animations';
import { AppWindow } from './AppWindow';
import { AudioSession } from './AudioSession';
import { MusicEngine } from './application/MusicEngine';
import { createClock, scheduler } from './clock';
import { constantsOf, launchOf } from './constants';
import { type Choice, deviceOf } from './device';
import { DialogWindows } from './dialogWindows';
import { ENGINE_INTL, LACKS_FUNCTIONS } from './engine';
import { Foreground } from './Foreground';
import { Fingers } from './fingers/Fingers';
import { Keyboard } from './keyboard/Keyboard';
import { NativeField } from './keyboard/NativeField';
import { SoftKeyboard } from './keyboard/SoftKeyboard';
import { Memory, pathOf } from './Memory';
import { Meter } from './Meter';
import { MusicPlayer } from './MusicPlayer';
import { createNetwork } from './network';
import { createOwnModules } from './ownModules';
import { PictureViews } from './PictureViews';
import { PLAYER_VIEW, Players } from './Players';
import { Reader } from './reader/Reader';
import { Shop } from './Shop';
import { Surface } from './Surface';
import { flawsOf } from './screen/checks';
import type { Size } from './screen/geometry';
import { Motions } from './screen/Motions';
import { Pictures } from './screen/Pictures';
import { paint } from './screen/paint';
import { System } from './system/System';
import { User } from './User';
import { Voices } from './Voices';
import { WebViews } from './web/WebViews';
import { UIThread } from './worklets/UIThread';

interface Options {
  platform: Platform;
  /** The address of the community. */
  url: string;
  /** What the phone has stored in its last run. */
  memory?: Memory;
  launch?: Partial<LaunchProperties>;
  /** What differs from a usual phone. */
  device?: Partial<Choice>;
}
export interface DeskPhone {
  user: User;
  /** Writes as keyboards do, where `type` sets the whole text at once. */
  keyboard: Keyboard;
  /** The native side of its screen. */
  surface: Surface;
  foreground: Foreground;
  /** What the system and the user let the app do, and the ways out of it. */
  system: System;
  shop: Shop;
  clock: Pick<ReturnType<typeof createClock>, 'setAhead'>;
  /** The pages in its web views. */
  pages: WebViews;
  players: Players;
  /** What it plays for a party, and where that comes from. */
  music: MusicPlayer;
  songs: MusicEngine;
  /** Counts what the app makes the phone do. */
  meter: Meter;
  /** The app's namespace. */
  app(): typeof AppG;
  /** Exceptions and errors so far. */
  faults: string[];
  /** The phone with the app opened anew, once the app has asked for that. */
  restarted: Promise<DeskPhone>;
  stop(): void;
  /** Waits until the text is visible. */
  see(text: string): Promise<void>;
  /**
   * Waits until a finger reaches the element with that name, after scrolling to it, and presses it. With a role, its
   * accessibility role has to match.
   */
  press(name: string, role?: string): Promise<void>;
  /** The finger stays there for a moment. */
  hold(name: string): Promise<void>;
  /** What its screen reader says. */
  reader: Reader;
  /** Waits until the reader says something that begins so, and presses it by a double tap anywhere. */
  pressHeard(words: string): Promise<void>;
  /** Presses that field, which opens the keyboard, and writes. */
  type(name: string, text: string): Promise<void>;
  /** Android ends the app's window and opens a new one, while the script goes on. */
  renewWindow(): Promise<void>;
  /** The number on the app's icon. */
  badge(): number;
  /** The addresses of all visible animations. */
  animations(): string[];
  closeKeyboard(): void;
  /** Whether the app has left space for the keyboard below that field. */
  isAboveKeyboard(field: string): boolean;
  /** Presses Android's back key, which first closes the keyboard. */
  goBack(): void;
  /** The colour of the icons in the status bar: for a light page, or for a dark one. */
  signs(): string;
  /** Android stops all timers of a phone in the pocket; only its voices report. Minutes pass in seconds. */
  stayInPocket(ms: number): Promise<void>;
  takeOutOfPocket(): void;
  /** Whether the others in the party hear the user. */
  isHeard(): boolean;
  /** Whether the user hears the others in the party. */
  hearsParty(): boolean;
  setOnline(isOnline: boolean): void;
  /** The line is fine again, but the connections on it have died without a word. */
  loseConnections(): void;
  /** A picture of the screen, as PNG with that many pixels per point. */
  draw(scale?: number): Promise<Buffer>;
  /** All readable texts, also those that must be scrolled to. */
  texts: User['texts'];
  /** What is shown otherwise than in a browser, or can't be pressed. */
  flaws(): string[];
  /** Sends an event from the native side to the app. */
  tell(event: string, news: object): void;
}

const ANSWER_MS = 300;
/** From this version on, Android only puts the window aside when the user goes back on the last page. */
const KEEPS_WINDOW = 12;
/** The voices report at this pace, and the servers get this time to answer in between. */
const REPORT_MS = 500;
const POCKET_MS = 20;

const PATIENCE_MS = 40_000;
const LOOK_MS = 50;
/** From seeing something to pressing it. Meanwhile the app renders the rest of a new page. */
const HAND_MS = 200;
const TOUCH_MS = 30;
const HOLD_MS = 700;
/** How long the app works before it is idle. */
const BUSY_MS = 50;

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

type Callable = () => Record<string, (...args: unknown[]) => unknown>;

/** Globals that JavaScript has on a phone, besides those of the language. React Native adds others, such as `URL`. */
const SURROUNDINGS = {
  setImmediate,
  clearImmediate,
  queueMicrotask,
  TextEncoder,
  Intl: ENGINE_INTL,
  btoa,
  atob,
  RN$Bridgeless: true,
  // Views of libraries that use the old architecture get only the properties that are declared here.
  RN$LegacyInterop_UIManager_getConstants: () => ({
    RCTVideo: PLAYER_VIEW,
  }),
  RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({ bubblingEventTypes: {}, directEventTypes: {} }),
  __nativeComponentRegistry__hasComponent: () => true,
};

/** A native module with its known methods; all others do nothing. */
function asModule(constants: object = {}, known: object = {}): object {
  const parts = { getConstants: () => constants, ...known };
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
export function startPhone(options: Options): DeskPhone {
  const { platform, url, memory = new Memory(), launch, device: choice } = options;
  const device = deviceOf(platform, choice);
  const faults: string[] = [];
  const note = (error: unknown): void => {
    const { stack } = Object(error) as Partial<Error>;
    faults.push(stack ?? String(error));
  };
  const session = new AudioSession(platform === 'ios', note);
  const callable = new Map<string, Callable>();
  const emit = (event: string, payload: unknown): void => {
    callable.get('RCTDeviceEventEmitter')?.().emit?.(event, payload);
  };
  const meter = new Meter();
  const clock = createClock();
  const { setTimeout: after, clearTimeout: cancel } = clock.parts;
  const foreground = new Foreground(platform === 'ios', clock, (state) => {
    emit('appStateDidChange', { app_state: state });
    // Android lets only the window with the focus read the clipboard, which gets it last.
    if (platform === 'android') emit('appStateFocusChange', state === 'active');
  });
  const motions = new Motions({ now: clock.now, after, cancel }, emit);
  const pictures = new Pictures(platform, memory.files, (address) => network.get(address));
  const sizeOf = async (address: string): Promise<Size> => {
    const { image } = await pictures.load(address);
    if (!image) throw new Error(`No picture: ${address}`);
    return { width: image.width, height: image.height };
  };
  const softKeyboard = new SoftKeyboard({
    device,
    emit,
    onCover(height) {
      surface.screen.covered = height;
      pages.fit();
      surface.lists.makeRoom();
      pages.changeWindows();
    },
  });
  const statusBar = { signs: '' };
  const pages = new WebViews({
    device,
    statusBar,
    leave: (address) => void system.links.open(address),
    surface: () => surface,
    call: (module, name, event) => callable.get(module)?.()[name]?.(event),
    onFault: note,
  });
  const players = new Players({
    isIOS: platform === 'ios',
    session,
    send: (view, event, data) => surface.send(view, event, data),
    read: (address) => network.readStart(address),
  });
  foreground.listeners.push(players.move);
  const dialogs = new DialogWindows({
    isIOS: platform === 'ios',
    send: (view, event, data) => surface.send(view, event, data),
    closeKeyboard: () => softKeyboard.show(false),
    onFault: note,
  });
  const animations = new Animations({ pictures, surface: () => surface, after });
  const pictureViews = new PictureViews({ isIOS: platform === 'ios', surface: () => surface, pictures, sizeOf });
  const surface: Surface = new Surface({
    device,
    motions,
    onFault: note,
    kinds: {
      RNCWebView: pages.kind,
      RCTVideo: players,
      RCTImageView: pictureViews,
      RCTModalHostView: dialogs,
      KERNPAGView: animations,
      KERNPAGImageView: animations,
    },
    onKeyboard: (isUp) => softKeyboard.show(isUp),
    count: meter.count,
  });
  surface.screen.covered = softKeyboard.buttons;
  const thread = new UIThread({
    app: () => world,
    surface,
    hasLessMotion: device.hasLessMotion,
    now: clock.now,
    after,
    onFault: note,
  });
  const fingers = new Fingers(surface, { emit, motions, thread });
  const user = new User(surface, fingers);
  const reader = new Reader(surface, user, platform === 'ios');
  const field = new NativeField(surface, user, platform === 'ios');
  const network = createNetwork(emit, platform === 'ios', meter, (uri) => {
    const file = memory.files.get(pathOf(uri));
    return file === undefined ? undefined : Buffer.from(file, 'base64');
  });
  let badge = 0;
  const showBadge = (unread: number): void => {
    badge = unread;
  };
  const tellVoices = (news: object): void => emit('news', news);
  const music = new MusicPlayer(
    (source) => !source.startsWith('file:') || memory.files.has(pathOf(source)),
    tellVoices,
  );
  const openVoices = () => network.open(`${url.replace('http', 'ws')}/voices`);
  const voices = new Voices(session, openVoices, music, tellVoices);
  const properties = { ...launchOf(device), deviceId: memory.deviceId, ...launch };
  const isChina = properties.packageName.startsWith('cn.');
  const system = new System({
    isIOS: platform === 'ios',
    version: device.version,
    packageName: properties.packageName,
    isChina,
    memory,
    foreground,
    emit,
    showBadge,
  });
  const shop = new Shop(platform === 'ios', url, memory.sales, foreground);
  // In China Android has none: there one pays on a page.
  if (platform === 'ios' || !isChina) system.abilities.pay = shop.ability;
  const songs = new MusicEngine(memory, () => network.readStart(`${url}/files/custom/voice/1/1.wav`), emit);
  system.abilities.music_engine = songs.ability;
  const own = createOwnModules(url, memory, { session, voices, system, count: meter.count });
  let isFootDark = false;
  system.requests.systemNavigationBar = ({ isDark }) => {
    isFootDark = isDark;
  };
  const known: Record<string, object> = {
    ...own,
    ...network.modules,
    ...system.links.modules,
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: { now: clock.now },
    NativeDOMCxx: {
      linkRootNode: () => ({}),
      ...surface.measures,
      setNativeProps: surface.manager.setNativeProps,
    },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (deadline: object) => void) =>
        after(() => run({ didTimeout: false, timeRemaining: () => BUSY_MS }), BUSY_MS),
      cancelIdleCallback: cancel,
    },
    DeviceEventManager: {
      // The app has nothing to go back to.
      invokeDefaultBackPressHandler() {
        foreground.leave();
        if (device.version < KEEPS_WINDOW) appWindow.close();
      },
    },
    AccessibilityInfo: { isReduceMotionEnabled: (tell: (isLess: boolean) => void) => tell(device.hasLessMotion) },
    AccessibilityManager: {
      getCurrentReduceMotionState: (tell: (isLess: boolean) => void) => tell(device.hasLessMotion),
      announceForAccessibilityWithOptions: (text: string) => reader.said.push(text),
    },
    StatusBarManager: {
      setStyle(style: string) {
        statusBar.signs = style;
      },
    },
    RNCWebViewModule: pages.module,
    VideoManager: players.module,
    ...thread.modules,
    RNGestureHandlerModule: fingers.gestures.module,
    NativeAnimatedModule: motions.module,
    NativeAnimatedTurboModule: motions.module,
    NitroModules: {
      install() {
        world.NitroModulesProxy = { createHybridObject: () => system.microphone.createRecorder() };
      },
    },
    ImageLoader: {
      getSize: async (address: string) => {
        const { width, height } = await sizeOf(address);
        return platform === 'ios' ? [width, height] : { width, height };
      },
      prefetchImage: async (address: string) => !!(await sizeOf(address)),
      queryCache: async () => ({}),
    },
  };
  const constants = constantsOf(device);
  const modules = new Map<string, object>();
  const moduleOf = (name: string): object | null => {
    // The app works without those of its native modules that a phone lacks.
    if (name.startsWith('Vimbo') && !(name in own)) return null;
    const found = modules.get(name) ?? asModule(constants[name], known[name]);
    modules.set(name, found);
    return found;
  };

  const world: Record<string, unknown> = {
    ...SURROUNDINGS,
    ...meter.timers(clock.parts),
    __REACT_DEVTOOLS_GLOBAL_HOOK__: meter.devTools,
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
  runInContext(LACKS_FUNCTIONS, world);
  runInContext(readFileSync(bundle, 'utf8'), world, { filename: bundle });
  const chosen = memory.language !== undefined && { language: memory.language };
  const appWindow = new AppWindow({
    start: (rootTag) =>
      callable
        .get('AppRegistry')?.()
        .runApplication?.('vimbo', {
          rootTag,
          initialProps: { ...properties, ...chosen },
          fabric: true,
        }),
    end: (rootTag) => (world.RN$stopSurface as (rootTag: number) => void)(rootTag),
  });
  appWindow.open();
  foreground.listeners.push((state) => {
    if (state !== 'active') return;
    softKeyboard.comeBack();
    // The app hears that it is in front before it has a page.
    setImmediate(() => appWindow.open());
  });

  async function waitFor(what: string, why: () => Promise<string | undefined>): Promise<void> {
    const end = Date.now() + PATIENCE_MS;
    for (let reason = await why(); reason; reason = await why()) {
      if (Date.now() > end)
        throw new Error(`"${what}" ${reason}:\n${user.text()}\n${await pages.text()}\n${faults.join('\n')}`);
      await pause(LOOK_MS);
    }
  }
  async function press(name: string, role?: string, ms = TOUCH_MS): Promise<void> {
    await waitFor(name, async () => (user.has(name, role) || (await pages.reach(name)) ? undefined : 'did not appear'));
    let release = (): void => {};
    let isAimed = false;
    await waitFor(name, async () => {
      const place = user.has(name, role) ? user.reach(name, role) : ((await pages.reach(name)) ?? 'is missing');
      if (typeof place === 'string' || !isAimed) {
        isAimed = typeof place !== 'string';
        if (isAimed) await pause(HAND_MS);
        return isAimed ? 'is there only for a moment' : String(place);
      }
      release = user.touch(place.x, place.y);
    });
    await pause(ms);
    release();
  }
  let next: DeskPhone | undefined;
  const restarted = new Promise<DeskPhone>((resolve) => {
    system.requests.restartApp = () =>
      void setImmediate(() => {
        if (next) return;
        phone.stop();
        next = startPhone({ ...options, memory });
        resolve(next);
      });
  });
  const phone: DeskPhone = {
    user,
    keyboard: new Keyboard(() => pages.field ?? field, platform === 'ios'),
    surface,
    foreground,
    system,
    shop,
    clock,
    pages,
    players,
    music,
    songs,
    meter,
    faults,
    app: () => world.G as typeof AppG,
    restarted,
    stop() {
      if (next) return next.stop();
      pages.stop();
      players.stop();
      clock.stop();
      thread.stop();
      system.microphone.stop();
      voices.exit();
      music.stop();
      network.setOnline(false);
      surface.stop();
    },
    async stayInPocket(ms) {
      foreground.leave();
      for (let passed = 0; passed < ms; passed += REPORT_MS) {
        clock.skip(REPORT_MS);
        voices.report();
        music.pass(REPORT_MS);
        await pause(POCKET_MS);
      }
    },
    takeOutOfPocket() {
      foreground.comeBack();
    },
    isHeard: () => voices.isHeard,
    async renewWindow() {
      foreground.leave();
      appWindow.close();
      await pause(ANSWER_MS);
      foreground.comeBack();
    },
    badge: () => badge,
    animations: () => user.animations(),
    closeKeyboard: () => softKeyboard.show(false),
    isAboveKeyboard: (field) => softKeyboard.isUp && user.isInSight(field),
    goBack() {
      if (softKeyboard.isUp) softKeyboard.show(false);
      else if (!dialogs.goBack()) emit('hardwareBackPress', undefined);
    },
    signs: () => statusBar.signs,
    hearsParty: () => voices.isAudible,
    tell: emit,
    setOnline(isOnline) {
      network.setOnline(isOnline);
      pages.setOnline(isOnline);
    },
    loseConnections: network.loseConnections,
    see: (text) =>
      waitFor(text, async () =>
        user.text().includes(text) || (await pages.text()).includes(text) ? undefined : 'did not appear',
      ),
    press: (name, role) => press(name, role),
    hold: (name) => press(name, undefined, HOLD_MS),
    reader,
    async pressHeard(words) {
      let release = (): void => {};
      await waitFor(words, async () => {
        const done = reader.press(words);
        if (typeof done === 'string') return done;
        release = done;
      });
      await pause(TOUCH_MS);
      release();
    },
    texts: () => user.texts(),
    flaws: () => flawsOf(surface.screen),
    draw: async (scale = 2) => {
      await pages.draw(pictures);
      return paint(
        surface.screen,
        pictures,
        { areLight: statusBar.signs === 'light-content', isFootDark, hasKeyboard: softKeyboard.isUp },
        scale,
      );
    },
    async type(name, text) {
      await press(name);
      await pause(LOOK_MS);
      await waitFor(name, async () => (user.has(name) || pages.field ? undefined : 'takes no text'));
      user.type(text);
    },
  };
  return phone;
}
