import { G, ke } from '../../framework';

export interface FetchSettings {
  /** How many files of one module are fetched at the same time. */
  parallelVolume?: number;
  /** Pause after each file, to leave bandwidth for the visible screen. */
  delayMs?: number;
}
type OnProgress = (total: number, done: number) => void;
interface FetchOptions {
  cb?: () => void;
  /** Reports the progress over all requested modules. */
  onProgress?: OnProgress;
  /** Pause between two modules. */
  delayMs?: number;
}

interface Module extends FetchSettings {
  list: readonly string[];
  state: 'new' | 'running' | 'completed';
  cur: number;
  onProgress: (() => void)[];
  onEnd: (() => void)[];
}

const PARALLEL = 20;

const guarded = (callbacks: readonly (() => void)[]): void => {
  for (const callback of callbacks) {
    try {
      callback();
    } catch (error) {
      G.log.error('A callback of the resource prefetch failed', error);
    }
  }
};

function complete(module: Module): void {
  module.state = 'completed';
  const waiting = module.onEnd;
  module.onEnd = [];
  module.onProgress = [];
  guarded(waiting);
}

/** Loads named groups of pictures into the local cache before a screen needs them; each group once per run. */
export class ResFetcher extends ke.Class {
  static override __className = 'G.ResFetcher';
  private modules!: Map<string, Module>;
  private config!: FetchSettings;

  override ctor_b(): void {
    super.ctor_b();
    this.modules = new Map();
    this.config = {};
  }

  private module(name: string): Module {
    const known = this.modules.get(name);
    if (known) return known;
    const fresh: Module = { list: [], state: 'new', cur: 0, onProgress: [], onEnd: [] };
    this.modules.set(name, fresh);
    return fresh;
  }
  /** False if the module is already loaded or loading. */
  setModule(name: string, list: readonly string[], settings: FetchSettings = {}): boolean {
    const module = this.module(name);
    if (module.state !== 'new') return false;
    Object.assign(module, settings, { list });
    return true;
  }
  has(name: string): boolean {
    return !!this.modules.get(name)?.list.length;
  }

  /** Loads the modules one after another. Never fails: a missing picture is loaded when it is drawn. */
  fetch(names: readonly string[], options: FetchOptions | (() => void) = {}): void {
    const { cb, onProgress, delayMs } = typeof options === 'function' ? { cb: options } : options;
    const report = onProgress && (() => onProgress(...this.progressOf(names)));
    ke.CHAIN.begin(names, (name, next, index) =>
      this.run(this.module(name), report, () => {
        if (delayMs && index < names.length - 1) ke.setTimeout(next, delayMs);
        else next();
      }),
    ).end(() => cb?.());
  }

  private progressOf(names: readonly string[]): [total: number, done: number] {
    const modules = names.map((name) => this.module(name));
    const total = modules.reduce((sum, { list }) => sum + list.length, 0);
    return [total, modules.reduce((sum, { cur }) => sum + cur, 0)];
  }

  private run(module: Module, onProgress: (() => void) | undefined, onEnd: () => void): void {
    if (!module.list.length || module.state === 'completed') return onEnd();
    if (onProgress) module.onProgress.push(onProgress);
    module.onEnd.push(onEnd);
    if (module.state === 'running') return;
    module.state = 'running';
    const limit = module.parallelVolume ?? this.config.parallelVolume ?? PARALLEL;
    const delayMs = module.delayMs ?? this.config.delayMs;
    ke.CHAIN.begin(
      module.list,
      (name, next) =>
        ke.R.fetch(name, null, (error) => {
          if (ke.isError(error)) G.log.warn(`"${name}" could not be fetched ahead`, error);
          module.cur++;
          guarded(module.onProgress);
          // Callers don't have to wait for the pauses after the last files.
          if (module.cur === module.list.length) complete(module);
          else if (delayMs) ke.setTimeout(next, delayMs);
          else next();
        }),
      { limit },
    ).end();
  }

  // For code outside this repository

  setConfig(settings: FetchSettings): void {
    Object.assign(this.config, settings);
  }
  setModuleConfig(name: string, settings: FetchSettings): void {
    Object.assign(this.module(name), settings);
  }
  isCompleted(name: string): boolean {
    return this.modules.get(name)?.state === 'completed';
  }
}
