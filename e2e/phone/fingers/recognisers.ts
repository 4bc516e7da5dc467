import type { Platform } from '../../../scripts/phoneBundle';

export interface Point {
  x: number;
  y: number;
}
/** By the numbers of react-native-gesture-handler, whose native part this is. */
export const State = { undetermined: 0, failed: 1, began: 2, cancelled: 3, active: 4, ended: 5 } as const;
export type State = (typeof State)[keyof typeof State];

/** A finger comes down, moves, leaves others behind, or is the last to leave. */
export type Step = 'down' | 'move' | 'up' | 'end';

/** What the app demands of a gesture. Limits of a direction end in `Start` and `End`. */
export interface Config {
  enabled?: boolean;
  dispatchesReanimatedEvents?: boolean;
  /** By how much the area is wider: left, top, right, bottom. */
  hitSlop?: number | readonly (number | null)[];
  maxPointers?: number;
  maxDeltaX?: number;
  maxDeltaY?: number;
  activeOffsetXStart?: number;
  activeOffsetXEnd?: number;
  activeOffsetYStart?: number;
  activeOffsetYEnd?: number;
  failOffsetXStart?: number;
  failOffsetXEnd?: number;
  failOffsetYStart?: number;
  failOffsetYEnd?: number;
}

/** How far a finger moves before that is a drag. */
export const SLACK = { android: 8, ios: 10 };
/** By how much the distance of two fingers changes before that is a zoom. */
const PINCH_SLACK = { android: 24, ios: 10 };
const TAP_MS = 500;
/** What counts for the speed; a finger that has rested is slow. */
const RECENT_MS = 100;
const REST_MS = 40;

/** Watches the fingers on a view for one gesture, from the first that comes down until the last has left. */
export abstract class Recogniser {
  state: State = State.undetermined;
  readonly fingers = new Set<Point>();
  /** The last place of the fingers, and how far they have moved together. */
  protected centre: Point = { x: 0, y: 0 };
  protected way: Point = { x: 0, y: 0 };
  constructor(
    protected readonly platform: Platform,
    readonly config: Config,
    private readonly onState: (before: State) => void,
  ) {}

  /** Whether the app allows fewer fingers than these, or than these and some more. */
  hasTooMany = (more = 0): boolean => this.fingers.size + more > (this.config.maxPointers ?? Number.POSITIVE_INFINITY);
  get isOver(): boolean {
    return this.state === State.failed || this.state === State.cancelled || this.state === State.ended;
  }
  step(step: Step): void {
    const all = [...this.fingers];
    const middle = (axis: 'x' | 'y') => all.reduce((sum, finger) => sum + finger[axis], 0) / all.length;
    const centre = { x: middle('x'), y: middle('y') };
    if (step === 'move')
      this.way = { x: this.way.x + centre.x - this.centre.x, y: this.way.y + centre.y - this.centre.y };
    this.centre = centre;
    this.follow(step);
  }
  enter(state: State): void {
    if (this.isOver || state === this.state) return;
    const before = this.state;
    this.state = state;
    this.onState(before);
  }
  protected begin(): void {
    if (this.state === State.undetermined) this.enter(State.began);
  }
  protected finish(): void {
    this.enter(this.state === State.active ? State.ended : State.failed);
  }
  protected abstract follow(step: Step): void;
  /** What the app hears, in points of the view that begins there. */
  abstract describe(origin: Point): object;
  protected placeIn({ x, y }: Point) {
    const { centre } = this;
    return { x: centre.x - x, y: centre.y - y, absoluteX: centre.x, absoluteY: centre.y };
  }
}

class Pan extends Recogniser {
  private readonly track: (Point & { at: number })[] = [];
  protected follow(step: Step): void {
    const { way, config } = this;
    if (step === 'move') this.track.push({ ...this.centre, at: performance.now() });
    if (this.hasTooMany()) return this.enter(this.state === State.active ? State.cancelled : State.failed);
    if (step === 'end') return this.finish();
    this.begin();
    if (this.state !== State.began) return;
    if (this.isBeyond('failOffset')) return this.enter(State.failed);
    const isBound = Object.keys(config).some((name) => name.startsWith('activeOffset'));
    if (isBound ? !this.isBeyond('activeOffset') : Math.hypot(way.x, way.y) < SLACK[this.platform]) return;
    this.way = { x: 0, y: 0 };
    this.enter(State.active);
  }
  private isBeyond(limit: 'activeOffset' | 'failOffset'): boolean {
    const { config, way } = this;
    const { [`${limit}XStart` as const]: left = -Infinity, [`${limit}XEnd` as const]: right = Infinity } = config;
    const { [`${limit}YStart` as const]: up = -Infinity, [`${limit}YEnd` as const]: down = Infinity } = config;
    return way.x < left || way.x > right || way.y < up || way.y > down;
  }
  describe(origin: Point) {
    const now = performance.now();
    const recent = this.track.filter(({ at }) => now - at < RECENT_MS);
    const [first, last] = [recent[0], recent.at(-1)];
    const ms = first && last && now - last.at < REST_MS ? last.at - first.at : 0;
    const speed = (axis: 'x' | 'y') => (first && last && ms ? ((last[axis] - first[axis]) / ms) * 1000 : 0);
    return {
      ...this.placeIn(origin),
      translationX: this.way.x,
      translationY: this.way.y,
      velocityX: speed('x'),
      velocityY: speed('y'),
    };
  }
}

class Pinch extends Recogniser {
  private scale = 1;
  /** The scale when the present fingers met, and their distance then. */
  private reached = 1;
  private from = 0;
  protected follow(step: Step): void {
    if (step === 'end') return this.finish();
    const [one, other] = [...this.fingers];
    const distance = one && other ? Math.hypot(one.x - other.x, one.y - other.y) : 0;
    if (step !== 'move') {
      this.reached = this.scale;
      this.from = distance;
    }
    if (!distance) return;
    this.begin();
    if (this.state === State.active) this.scale = (this.reached * distance) / this.from;
    else if (Math.abs(distance - this.from) >= PINCH_SLACK[this.platform]) {
      this.from = distance;
      this.enter(State.active);
    }
  }
  describe({ x, y }: Point) {
    return { scale: this.scale, focalX: this.centre.x - x, focalY: this.centre.y - y };
  }
}

class Tap extends Recogniser {
  private patience?: NodeJS.Timeout;
  protected follow(step: Step): void {
    const { maxDeltaX = Infinity, maxDeltaY = Infinity } = this.config;
    this.patience ??= setTimeout(() => this.enter(State.failed), TAP_MS);
    this.begin();
    const isFar = Math.abs(this.way.x) > maxDeltaX || Math.abs(this.way.y) > maxDeltaY;
    // An iPhone takes the second finger for another tap.
    const isDouble = this.platform === 'ios' && this.fingers.size > 1;
    if (!isFar && !isDouble && step !== 'end') return;
    clearTimeout(this.patience);
    if (isFar || isDouble) return this.enter(State.failed);
    this.enter(State.active);
    this.enter(State.ended);
  }
  describe(origin: Point) {
    return this.placeIn(origin);
  }
}

export const RECOGNISERS = { PanGestureHandler: Pan, PinchGestureHandler: Pinch, TapGestureHandler: Tap } as const;
