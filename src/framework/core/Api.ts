/*
 * Keeps a registry of named operations and runs each as a sequence with one outcome. `run` applies
 * a redirect, calls the "before" stage, asks `has`, calls the main stage and sends the outcome
 * through the filters to the callback. An error on the way skips the remaining work but still
 * passes the filters. Entries under "*" stand in for names without a fitting one, and subclasses
 * can override the defaults for what is neither registered nor answered.
 */
import { type Done, isError, type Next, once } from './CHAIN';

export type ApiOptions = Record<string, unknown>;
export type Stage = (name: string, options: ApiOptions, next: Done) => void;
export type Filter = (name: string, options: ApiOptions, error: unknown, result: unknown, next: Next) => void;
type StageName = 'before' | 'native' | 'browser' | 'mini_game' | 'all' | 'default';
type Stages = Partial<Record<StageName, Stage>>;
type Filters = Partial<Record<'success' | 'failure' | 'finally', Filter>>;
type HasAnswer = boolean | ((name: string) => boolean);
type HasAnswers = { default?: HasAnswer; native?: HasAnswer; all?: HasAnswer };

const ANY = '*';
export const UNAVAILABLE = -1;

/** Named operations that run in stages: a preparation, the work itself, and filters over its outcome. */
export class Api {
  readonly type?: string;
  private has_!: Map<string, HasAnswers>;
  private stages!: Map<string, Stages>;
  private filters!: Map<string, Filters>;
  private runRedirects!: Map<string, string>;
  private hasRedirects!: Map<string, string>;
  private hasProxy?: Api;

  constructor() {
    // The maps must exist before the hook runs, so that a subclass can register its operations in
    // ctor_b.
    this.clearRegisterInfo(ANY);
    this.ctor_b();
  }
  /**
   * Runs before a subclass's own field initialisers, which would overwrite values set here.
   */
  ctor_b(): void {}

  /**
   * Clears all names whatever is passed; the proxy set by setHasProxy stays.
   */
  clearRegisterInfo(_all: typeof ANY): void {
    this.has_ = new Map();
    this.stages = new Map();
    this.filters = new Map();
    this.runRedirects = new Map();
    this.hasRedirects = new Map();
  }

  /**
   * Replaces the earlier answer as a whole, while `register` merges: there, adding a plain
   * function to a name with a "before" stage keeps that stage.
   */
  registerHas(name: string, answer: HasAnswer | HasAnswers, _flag?: boolean): void {
    this.has_.set(name, typeof answer === 'object' ? answer : { all: answer });
  }
  /** Registering a name again replaces the stages that are given; a plain function serves every platform. */
  register(name: string, handler: Stage | Stages, _flag?: boolean): void {
    const stages = typeof handler === 'function' ? { all: handler } : handler;
    this.stages.set(name, { ...this.stages.get(name), ...stages });
  }
  /** A plain function filters every outcome. */
  registerFilter(name: string, filter: Filter | Filters, _flag?: boolean): void {
    const filters = typeof filter === 'function' ? { success: filter, failure: filter } : filter;
    this.filters.set(name, { ...this.filters.get(name), ...filters });
  }
  /**
   * Followed for one step only: with a to b and b to c, running a calls b. The check inside `run`
   * then asks `has` for b, which follows its own redirects.
   */
  setRedirectOfRun(from: string, to: string): void {
    this.runRedirects.set(from, to);
  }
  setRedirectOfHas(from: string, to: string): void {
    this.hasRedirects.set(from, to);
  }
  setHasProxy(registry: Api): void {
    this.hasProxy = registry;
  }

  has(name: string): boolean {
    const asked = this.hasRedirects.get(name) ?? name;
    const answers = this.has_.get(asked) ?? this.has_.get(ANY);
    // A registered false is an answer and ends the search; only undefined or null moves on to the
    // next kind, then to the proxy and the default.
    const answer = answers?.native ?? answers?.all ?? answers?.default;
    if (typeof answer === 'function') return answer(asked);
    return answer ?? this.hasProxy?.has(asked) ?? this._hasDefault(asked);
  }
  /**
   * A name with nothing but a "before" stage counts as present too; `run` then finds no main stage
   * and ends in _runDefault.
   */
  _hasDefault(name: string): boolean {
    return this.stages.has(name) || this.stages.has(ANY);
  }
  _runDefault(name: string, _options: ApiOptions, done: Done): void {
    done({ code: UNAVAILABLE, msg: `"${name}" is not available here` });
  }

  /** Every stage is called in the turn in which the one before it answers; a second answer of a stage is ignored. */
  run(name: string, options?: ApiOptions | null, callback?: Done, context?: unknown): void {
    const called = this.runRedirects.get(name) ?? name;
    const given = options ?? {};
    const finish: Done = (error, result) => callback?.call(context, error, result);
    const filter = once((error, result) => this.runFilters(called, given, error, result, finish));
    // Asks `has` only after the "before" stage has answered, so that stage can still register the
    // operation or change its availability.
    const work = (): void => {
      if (!this.has(called)) return filter({ code: UNAVAILABLE, msg: `"${called}" is not available here` });
      const stage = this.find(this.stages, called, 'native', 'all', 'default');
      if (stage) stage(called, given, filter);
      else this._runDefault(called, given, filter);
    };
    const before = this.find(this.stages, called, 'before');
    const proceed = once((error) => (isError(error) ? filter(error) : work()));
    if (before) before(called, given, proceed);
    else work();
  }

  private runFilters(name: string, options: ApiOptions, error: unknown, result: unknown, done: Done): void {
    // Chosen once, from the original outcome. A failure filter that calls next without an error
    // turns the failure into a success, but no success filter runs after it.
    const outcome = this.find(this.filters, name, isError(error) ? 'failure' : 'success');
    const last = this.find(this.filters, name, 'finally');
    const end: Done = (finalError, finalResult) => {
      // The "finally" filter sees what the first filter passed on, and the callback gets what this
      // one passes to next; calling next with nothing loses the result.
      if (last) last(name, options, finalError, finalResult, once(done));
      else done(finalError, finalResult);
    };
    if (outcome) outcome(name, options, error, result, once(end));
    else end(error, result);
  }

  /** The first of these kinds that is registered for the name, else for "*". */
  private find<Kinds extends object, Kind extends keyof Kinds>(
    registry: Map<string, Kinds>,
    name: string,
    ...kinds: Kind[]
  ): Kinds[Kind] | undefined {
    // The kind outranks the name: with "all" registered for a name and "native" for "*", a search
    // for native, then all, finds the one under "*".
    for (const kind of kinds) {
      const found = registry.get(name)?.[kind] ?? registry.get(ANY)?.[kind];
      if (found) return found;
    }
    return undefined;
  }
}
