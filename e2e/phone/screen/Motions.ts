import type { Props } from './view';

interface Clock {
  now(): number;
  after(run: () => void, ms: number): number;
  cancel(task: number): void;
}
interface Run {
  id: number;
  from: number;
  to: number;
  start: number;
  frames?: readonly number[];
  /** -1 repeats forever. */
  rounds: number;
  end?: (result: object) => void;
  task?: number;
}
interface Config {
  type: string;
  value?: number;
  offset?: number;
  /** The values that a calculation needs. */
  input?: number | number[];
  modulus?: number;
  inputRange?: number[];
  outputRange?: (number | string)[];
  outputType?: string;
  extrapolateLeft?: string;
  extrapolateRight?: string;
  props?: Record<string, number>;
  style?: Record<string, number>;
  transforms?: { type: string; property: string; nodeTag: number; value: unknown }[];
}
interface Node {
  config: Config;
  value: number;
  offset: number;
  /** What an interpolation reads. */
  parent?: number;
  run?: Run;
}
interface Follower {
  view: number;
  event: string;
  path: string[];
  value: number;
}

const FRAME_MS = 1000 / 60;
const SPRING_MS = 500;
const NUMBER = /-?[\d.]+/g;

const CALCULATIONS: Readonly<Record<string, (first: number, others: number[], config: Config) => number>> = {
  addition: (first, others) => others.reduce((sum, one) => sum + one, first),
  subtraction: (first, others) => others.reduce((rest, one) => rest - one, first),
  multiplication: (first, others) => others.reduce((product, one) => product * one, first),
  division: (first, others) => others.reduce((rest, one) => rest / one, first),
  modulus: (first, _others, { modulus = 1 }) => first % modulus,
};

/** Native animations: the app only hears of their end, but views look different meanwhile. */
export class Motions {
  private readonly nodes = new Map<number, Node>();
  private readonly views = new Map<number, Set<number>>();
  private readonly followers: Follower[] = [];
  /** The values that the app follows, as it knows them. */
  private readonly told = new Map<number, unknown>();
  constructor(
    private readonly clock: Clock,
    private readonly emit: (event: string, data: object) => void,
  ) {}

  private follow(): void {
    for (const [tag, last] of this.told) {
      const value = this.valueOf(tag);
      if (value === last) continue;
      this.told.set(tag, value);
      this.emit('onAnimatedValueUpdate', { tag, value, offset: 0 });
    }
    if (this.told.size) this.clock.after(() => this.follow(), FRAME_MS);
  }
  readonly module = {
    startListeningToAnimatedNodeValue: (tag: number) => {
      this.told.set(tag, this.valueOf(tag));
      if (this.told.size === 1) this.clock.after(() => this.follow(), FRAME_MS);
    },
    stopListeningToAnimatedNodeValue: (tag: number) => {
      this.told.delete(tag);
    },
    createAnimatedNode: (tag: number, config: Config) => {
      this.nodes.set(tag, { config, value: config.value ?? 0, offset: config.offset ?? 0 });
    },
    updateAnimatedNodeConfig: (tag: number, config: Config) => this.change(tag, () => ({ config })),
    connectAnimatedNodes: (parent: number, child: number) => this.change(child, () => ({ parent })),
    connectAnimatedNodeToView: (node: number, view: number) => {
      this.views.set(view, (this.views.get(view) ?? new Set()).add(node));
    },
    disconnectAnimatedNodeFromView: (node: number, view: number) => {
      this.views.get(view)?.delete(node);
    },
    dropAnimatedNode: (tag: number) => {
      this.clock.cancel(this.nodes.get(tag)?.run?.task ?? 0);
      this.nodes.delete(tag);
    },
    getValue: (tag: number, tell: (value: number) => void) => tell(Number(this.valueOf(tag))),
    setAnimatedNodeValue: (tag: number, value: number) => {
      this.stop(this.nodes.get(tag), false);
      this.change(tag, () => ({ value }));
    },
    setAnimatedNodeOffset: (tag: number, offset: number) => this.change(tag, () => ({ offset })),
    flattenAnimatedNodeOffset: (tag: number) =>
      this.change(tag, ({ value, offset }) => ({ value: value + offset, offset: 0 })),
    extractAnimatedNodeOffset: (tag: number) =>
      this.change(tag, ({ value, offset }) => ({ value: 0, offset: value + offset })),
    startAnimatingNode: (
      id: number,
      tag: number,
      { frames, toValue, iterations = 1 }: { frames?: number[]; toValue?: number; iterations?: number },
      end?: Run['end'],
    ) => {
      const node = this.nodes.get(tag);
      if (!node) return end?.({ finished: false });
      this.stop(node, false);
      const start = this.clock.now();
      const run: Run = { id, from: node.value, to: toValue ?? node.value, start, frames, rounds: iterations, end };
      node.run = run;
      const ms = iterations * (frames ? frames.length * FRAME_MS : SPRING_MS);
      if (iterations > 0) run.task = this.clock.after(() => this.stop(node, true), ms);
    },
    stopAnimation: (id: number) => {
      for (const node of this.nodes.values()) if (node.run?.id === id) this.stop(node, false);
    },
    addAnimatedEventToView: (
      view: number,
      event: string,
      { nativeEventPath: path, animatedValueTag: value }: { nativeEventPath: string[]; animatedValueTag: number },
    ) => {
      this.followers.push({ view, event: event.replace(/^on/, 'top'), path, value });
    },
    removeAnimatedEventFromView: (view: number, event: string, value: number) => {
      const name = event.replace(/^on/, 'top');
      const at = this.followers.findIndex((one) => one.view === view && one.event === name && one.value === value);
      if (at >= 0) this.followers.splice(at, 1);
    },
  };
  private change(tag: number, news: (node: Node) => Partial<Node>): void {
    const node = this.nodes.get(tag);
    if (node) Object.assign(node, news(node));
  }
  private stop(node: Node | undefined, finished: boolean): void {
    const run = node?.run;
    if (!run) return;
    node.value = finished ? run.to : this.now(node);
    node.run = undefined;
    this.clock.cancel(run.task ?? 0);
    run.end?.({ finished, value: node.value, offset: node.offset });
  }

  /** Passes on an event, such as scrolling, to the values that follow it. */
  hear(view: number, event: string, data: object): void {
    for (const follower of this.followers) {
      if (follower.view !== view || follower.event !== event) continue;
      const value = follower.path.reduce<unknown>((inner, name) => (inner as Props | undefined)?.[name], data);
      if (typeof value === 'number') this.change(follower.value, () => ({ value }));
    }
  }
  /** Whether an animation of that view will end by itself. */
  isUnderWay = (view: number): boolean => [...(this.views.get(view) ?? [])].some((tag) => this.isRunning(tag));
  private isRunning(tag: number): boolean {
    const { run, parent, config } = this.nodes.get(tag) ?? {};
    if (!config) return false;
    if (run && run.rounds > 0) return true;
    const parts = [config.props, config.style].flatMap((values) => Object.values(values ?? {}));
    const moves = config.transforms?.map(({ nodeTag }) => nodeTag) ?? [];
    return [parent ?? [], config.input ?? [], parts, moves].flat().some((part) => this.isRunning(part));
  }
  /** The properties of a view that animations set now. */
  of(view: number): Props {
    const moving: Record<string, unknown> = {};
    for (const tag of this.views.get(view) ?? []) {
      const { style, ...others } = this.nodes.get(tag)?.config.props ?? {};
      const styles = (style !== undefined && this.nodes.get(style)?.config.style) || {};
      for (const [name, value] of Object.entries({ ...others, ...styles })) moving[name] = this.valueOf(value);
    }
    return moving;
  }
  private now({ value, run }: Node): number {
    if (!run) return value;
    const passed = this.clock.now() - run.start;
    const share = run.frames
      ? (run.frames[Math.floor(passed / FRAME_MS) % run.frames.length] ?? 1)
      : Math.min(1, passed / SPRING_MS);
    return run.from + (run.to - run.from) * share;
  }
  private valueOf(tag: number): unknown {
    const node = this.nodes.get(tag);
    if (!node) return 0;
    const { config } = node;
    if (config.type === 'value') return this.now(node) + node.offset;
    if (config.type === 'interpolation') return between(config, Number(this.valueOf(node.parent ?? -1)));
    if (config.type === 'transform')
      return config.transforms?.map(({ type, property, nodeTag, value }) => ({
        [property]: type === 'animated' ? this.valueOf(nodeTag) : value,
      }));
    const [first = 0, ...others] = [config.input ?? []].flat().map((input) => Number(this.valueOf(input)));
    return CALCULATIONS[config.type]?.(first, others, config) ?? first;
  }
}

/** The output of an interpolation. */
function between(config: Config, value: number): unknown {
  const { inputRange = [], outputRange = [], outputType, extrapolateLeft, extrapolateRight } = config;
  const after = inputRange.findIndex((limit, index) => index > 0 && value < limit);
  const index = after < 0 ? inputRange.length - 2 : after - 1;
  const [from = 0, to = 1] = inputRange.slice(index);
  const [start = 0, goal = 0] = outputRange.slice(index);
  let share = to === from ? 1 : (value - from) / (to - from);
  if (extrapolateLeft === 'clamp') share = Math.max(0, share);
  if (extrapolateRight === 'clamp') share = Math.min(1, share);
  const mix = (one: number, other: number) => one + (other - one) * share;
  if (outputType === 'color') return share < 0.5 ? start : goal;
  if (typeof start === 'number' && typeof goal === 'number') return mix(start, goal);
  const goals = String(goal).match(NUMBER) ?? [];
  let at = 0;
  return String(start).replace(NUMBER, (part) => String(mix(Number(part), Number(goals[at++]))));
}
