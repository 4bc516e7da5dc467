import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { createContext, runInContext } from 'node:vm';
import type { Surface } from '../Surface';
import type { Props, View } from '../screen/view';
import { type Copy, copyOf, createCopying, refTo } from './copies';
import { type Runtime, runtimeIn } from './Runtime';

const PACKAGES = join(import.meta.dirname, '../../../node_modules');
/** By the numbers that the libraries give them. */
const KIND = { app: 1, ui: 2 };
const FRAME_MS = 16;

interface Surroundings {
  /** The app's global object. */
  app: () => Record<string, unknown>;
  surface: Surface;
  hasLessMotion: boolean;
  now(): number;
  after(run: () => void, ms: number): unknown;
  onFault(error: unknown): void;
}
interface Listener {
  run: Copy<(now: number, event: object) => void>;
  event: string;
  tag: number;
}

const flagsOf = (library: string) => {
  const flags: Record<string, boolean> = JSON.parse(
    readFileSync(join(PACKAGES, library, 'src/featureFlags/staticFlags.json'), 'utf8'),
  );
  return (name: string) => flags[name] ?? false;
};

/** The phone's UI thread as the app uses it: runs worklets in a runtime of their own, for animations and gestures. */
export class UIThread {
  private readonly context = createContext({});
  private readonly ui = runtimeIn(this.context);
  private app = this.ui;
  private readonly cells = new WeakMap<object, { value: Copy }>();
  private readonly listeners = new Map<number, Listener>();
  private unpackers: readonly string[] = [];
  private lastId = 0;
  private isOver = false;
  constructor(private readonly around: Surroundings) {}

  readonly modules = {
    WorkletsModule: {
      installTurboModule: () => {
        this.app = runtimeIn(this.around.app());
        this.app.global.__workletsModuleProxy = this.createProxy(this.app);
        return true;
      },
      start: () => this.start(),
    },
    ReanimatedModule: {
      installTurboModule: () => {
        Object.assign(this.around.app(), {
          _REANIMATED_IS_REDUCED_MOTION: this.around.hasLessMotion,
          __reanimatedModuleProxy: this.animations,
        });
        return true;
      },
    },
  };
  private readonly animations = {
    registerEventHandler: (run: object, event: string, tag: number): number => {
      this.listeners.set(++this.lastId, { run: copyOf(run), event, tag });
      return this.lastId;
    },
    unregisterEventHandler: (id: number) => this.listeners.delete(id),
    getStaticFeatureFlag: flagsOf('react-native-reanimated'),
    setDynamicFeatureFlag() {},
    getSettledUpdates: () => [],
    markNodeAsRemovable() {},
    unmarkNodeAsRemovable() {},
  };

  /** The native module as the runtime of the app, or that of the UI thread, calls it. */
  private createProxy(caller: Runtime) {
    const { ui } = this;
    return {
      ...createCopying(caller),
      loadUnpackersWithCode: (...given: string[]) => {
        // Each is followed by its place and its map.
        this.unpackers = given.filter((_, index) => index % 3 === 0);
      },
      getUIRuntimeHolder: () => ({}),
      getUISchedulerHolder: () => ({}),
      getStaticFeatureFlag: flagsOf('react-native-worklets'),

      /** Lives in one runtime; others ask there for its value. */
      createShareable: (hostId: number, initial: object, _isNow: boolean, forHost: object, forGuest: object) => {
        const host = hostId === KIND.ui ? ui : this.app;
        const [first, ofHost, ofGuest] = [copyOf(initial), copyOf(forHost), copyOf(forGuest)];
        let hosted: unknown;
        const copy: Copy = (to) => {
          if (to !== host) return to.global.__shareableGuestUnpacker(hostId, refTo(to, copy), ofGuest(to));
          hosted ??= host.global.__shareableHostUnpacker(first(host), ofHost(host));
          return hosted;
        };
        return refTo(caller, copy);
      },
      /** Memory that both runtimes read and write. */
      createSynchronizable: (initial: object) => {
        const cell = { value: copyOf(initial) };
        const refIn = (to: Runtime) => {
          const ref = refTo(to, copy);
          this.cells.set(ref, cell);
          return ref;
        };
        const copy: Copy = (to) => to.global.__synchronizableUnpacker(refIn(to));
        return refIn(caller);
      },
      synchronizableGetBlocking: (ref: object) => this.cells.get(ref)?.value(caller),
      synchronizableSetBlocking: (ref: object, value: object) => {
        const cell = this.cells.get(ref);
        if (cell) cell.value = copyOf(value);
      },

      scheduleOnUI: (worklets: object) => {
        const jobs = copyOf<(() => void)[]>(worklets);
        this.soon(() => {
          for (const run of jobs(ui)) this.run(run);
        });
      },
      runOnUISync: (worklet: object) => {
        const result = copyOf<() => object>(worklet)(ui)();
        ui.global.__callMicrotasks?.();
        return copyOf(result)(caller);
      },
    };
  }
  /** Prepares the thread's runtime, and what worklets find there. */
  private start(): void {
    const { global } = this.ui;
    const proxy = this.createProxy(this.ui);
    const scheduleOnRN = (run: object, given?: object) => {
      const call = copyOf<(...given: unknown[]) => void>(run);
      const values = given && copyOf<unknown[]>(given);
      this.soon(() => call(this.app)(...(values?.(this.app) ?? [])));
    };
    Object.assign(global, {
      global,
      _WORKLET: true,
      __DEV__: false,
      __RUNTIME_KIND: KIND.ui,
      __workletsModuleProxy: { ...proxy, scheduleOnRN },
      _createSerializableHostObject: proxy.createSerializableHostObject,
      _createSerializableString: proxy.createSerializableString,
      _createSerializableNumber: proxy.createSerializableNumber,
      _createSerializableBoolean: proxy.createSerializableBoolean,
      _createSerializableBigInt: proxy.createSerializableBigInt,
      _createSerializableUndefined: proxy.createSerializableUndefined,
      _createSerializableNull: proxy.createSerializableNull,
      _createSerializableArray: (list: object[]) => proxy.createSerializableArray(list, false),
      _createSerializableSynchronizable: (ref: object) => ref,
      performance: { now: this.around.now },
      _getAnimationTimestamp: this.around.now,
      __nativeRequestAnimationFrame: (run: (now: number) => void) =>
        this.around.after(() => this.run(() => run(this.around.now())), FRAME_MS),
      _updateProps: (changes: { shadowNodeWrapper: View; updates: Props }[]) => {
        for (const { shadowNodeWrapper, updates } of changes)
          this.around.surface.animate(shadowNodeWrapper, { ...updates });
      },
      _maybeFlushUIUpdatesQueue() {},
    });
    for (const code of this.unpackers) runInContext(code, this.context)();
  }

  private soon(run: () => void): void {
    setImmediate(() => this.run(run));
  }
  private run(work: () => void): void {
    if (this.isOver) return;
    try {
      work();
      this.ui.global.__callMicrotasks?.();
    } catch (error) {
      this.around.onFault(error);
    }
  }
  /** Passes a native event to the worklets that listen to it. */
  hear(tag: number, event: string, data: object): void {
    const news = JSON.stringify({ ...data, eventName: event });
    for (const { run, ...wanted } of [...this.listeners.values()])
      if (wanted.event === event && wanted.tag === tag)
        this.run(() => run(this.ui)(this.around.now(), runInContext(`(${news})`, this.context)));
  }
  stop(): void {
    this.isOver = true;
  }
}
