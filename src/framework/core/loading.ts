import { Emitter } from './Emitter';
import { LOG } from './LOG';
import { cancelRequests } from './origin';
import { clearTimeout, setTimeout, type Timer } from './time';

const log = LOG.create('loading');
/** An indicator that is shown for longer was probably forgotten: the log says who opened it. */
const FORGOTTEN_MS = 40_000;

/** How many indicators have been shown so far. */
let begun = 0;

export interface LoadingHandle {
  close(): void;
  /** Counts up, so that the newest is known. */
  readonly number: number;
  /** Cancels the wait; without it the user can't. */
  giveUp?: () => void;
}

/** One kind of loading indicator. It stays until every handle is closed. */
class LoadingCtrl {
  private readonly open = new Map<LoadingHandle, Timer>();
  constructor(private readonly changed: () => void) {}

  get isOpen(): boolean {
    return this.open.size > 0;
  }
  get newest(): number {
    return Math.max(0, ...[...this.open.keys()].map(({ number }) => number));
  }
  show(giveUp?: () => void): LoadingHandle {
    const handle: LoadingHandle = { close: () => this.close(handle), number: ++begun, giveUp };
    const opened = new Error('A loading indicator is still shown');
    this.open.set(
      handle,
      setTimeout(() => log.warn(opened), FORGOTTEN_MS),
    );
    this.changed();
    return handle;
  }
  close(handle?: LoadingHandle): void {
    if (!handle || !this.open.has(handle)) return;
    clearTimeout(this.open.get(handle));
    this.open.delete(handle);
    this.changed();
  }
  /** Cancels each wait that the user may cancel, and what would open after it. */
  giveUp(): void {
    for (const handle of [...this.open.keys()]) {
      if (!handle.giveUp) continue;
      cancelRequests();
      handle.close();
      handle.giveUp();
    }
  }
  reset(): void {
    for (const warning of this.open.values()) clearTimeout(warning);
    this.open.clear();
    this.changed();
  }
}

const state = new Emitter<{ shown: string[] }>();
const controllers = new Map<string, LoadingCtrl>();
const announce = (): void => {
  const shown = [...controllers].filter(([, ctrl]) => ctrl.isOpen).map(([name]) => name);
  state.setData({ shown });
};

/** Loading indicators by name; "default" always exists. */
export const loading = {
  /** The names of the indicators in use, which the tray draws. */
  state,
  register(name: string): void {
    if (!controllers.has(name)) controllers.set(name, new LoadingCtrl(announce));
  },
  getCtrl: (name: string): LoadingCtrl | undefined => controllers.get(name),
  /** Whether an indicator has been shown after so many others, and still is. */
  hasNewerThan: (count: number): boolean => [...controllers.values()].some(({ newest }) => newest > count),
  get begun(): number {
    return begun;
  },
  giveUp(): void {
    for (const ctrl of controllers.values()) ctrl.giveUp();
  },
  reset(): void {
    for (const ctrl of controllers.values()) ctrl.reset();
  },
};
loading.register('default');
