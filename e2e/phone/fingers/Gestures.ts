import type { Box } from '../screen/Layout';
import type { Screen } from '../screen/Screen';
import { isModal, isVisible } from '../screen/view';
import { type Config, type Point, RECOGNISERS, type Recogniser, State, type Step } from './recognisers';

type Kind = keyof typeof RECOGNISERS;
/** How the library wants to hear of a gesture. */
const ANIMATED = 2;

/** A gesture that the app has described. */
interface Handler {
  kind: Kind;
  config: Config;
  /** Those that may be recognised at the same time. */
  friends: readonly number[];
  /** The view of older gestures; newer ones are named by a view of their own, the detector. */
  view?: number;
  action?: number;
}
interface Watch {
  recogniser: Recogniser;
  handler: Handler;
  tag: number;
  /** The view that hears of the gesture, and the one whose points it uses. */
  host: Box;
  box: Box;
}
/** Who hears of gestures: the app, its native animations, or its worklets. */
export interface Hearers {
  emit(event: string, data: object): void;
  motions: Hearer;
  thread: Hearer;
}
interface Hearer {
  hear(view: number, event: string, data: object): void;
}

/** The native part of react-native-gesture-handler. */
export class Gestures {
  private readonly handlers = new Map<number, Handler>();
  private watches: Watch[] = [];
  constructor(
    private readonly screen: Screen,
    private readonly hearers: Hearers,
    /** From now on the fingers belong to a gesture. */
    private readonly onTaken: () => void,
  ) {}

  readonly module = {
    createGestureHandler: (kind: Kind, tag: number, config: Config) => {
      this.handlers.set(tag, { kind, config, friends: [] });
    },
    setGestureHandlerConfig: (tag: number, config: Config) => this.change(tag, { config }),
    updateGestureHandlerConfig: (tag: number, config: Config) =>
      this.change(tag, { config: { ...this.handlers.get(tag)?.config, ...config } }),
    configureRelations: (tag: number, { simultaneousHandlers = [] }: { simultaneousHandlers?: readonly number[] }) =>
      this.change(tag, { friends: simultaneousHandlers }),
    attachGestureHandler: (tag: number, view: number, action: number) => this.change(tag, { view, action }),
    dropGestureHandler: (tag: number) => {
      this.cancel(({ tag: other }) => other === tag);
      this.handlers.delete(tag);
    },
    flushOperations() {},
    installUIRuntimeBindings: () => true,
    getModuleId: () => 0,
  };
  private change(tag: number, news: Partial<Handler>): void {
    const handler = this.handlers.get(tag);
    if (!handler) return;
    Object.assign(handler, news);
    if (handler.config.enabled === false) this.cancel(({ tag: other }) => other === tag);
  }

  get isAnyActive(): boolean {
    return this.watches.some(({ recogniser }) => recogniser.state === State.active);
  }
  /** The first finger comes down. */
  start(): void {
    this.watches = [];
  }
  /** A finger comes down on that view. */
  down(finger: Point, touched: Box): void {
    const isAndroid = this.screen.device.platform === 'android';
    const fits = (box: Box) => this.isGround(box);
    const target = isAndroid ? this.screen.touched(finger.x, finger.y, fits)?.box : touched;
    const parents: Box[] = [];
    for (let box: Box | undefined = target; box && !isModal(box.view); box = box.parent) parents.push(box);
    // Android hears of gestures only within such a view, which each window needs.
    const isHeard = parents.some(({ view }) => view.name === 'RNGestureHandlerRootView');
    if (isAndroid && !isHeard) return;
    for (const host of parents) for (const tag of this.tagsOn(host)) this.watch(finger, tag, host);
    this.step([finger], 'down');
  }
  /** Android lets gestures through groups that show nothing themselves, to what lies below. */
  private isGround(box: Box): boolean {
    const { view, parent } = box;
    const isGroup = view.name === 'RCTView' && !isVisible(view.props.backgroundColor);
    return !isGroup || [box, parent].some((one) => one && this.tagsOn(one).length > 0);
  }
  private tagsOn({ view }: Box): readonly number[] {
    if (view.name === 'RNGestureHandlerDetector') return view.props.handlerTags as readonly number[];
    return [...this.handlers].flatMap(([tag, handler]) => (handler.view === view.tag ? [tag] : []));
  }
  private watch(finger: Point, tag: number, host: Box): void {
    const handler = this.handlers.get(tag);
    const box = (handler?.view === undefined && host.kids.length === 1 && host.kids[0]) || host;
    if (!handler || handler.config.enabled === false || !this.isWithin(finger, box, handler.config)) return;
    let watch = this.watches.find((one) => one.tag === tag);
    if (!watch) {
      const { platform } = this.screen.device;
      const recogniser = new RECOGNISERS[handler.kind](platform, handler.config, (before) => this.onState(tag, before));
      watch = { recogniser, handler, tag, host, box };
      this.watches.push(watch);
    }
    const { recogniser } = watch;
    // An iPhone lets a running gesture ignore a finger too many.
    const isIgnored =
      this.screen.device.platform === 'ios' && recogniser.state === State.active && recogniser.hasTooMany(1);
    if (!isIgnored) recogniser.fingers.add(finger);
  }
  private isWithin({ x, y }: Point, box: Box, { hitSlop = 0 }: Config): boolean {
    const edges = typeof hitSlop === 'number' ? [hitSlop, hitSlop, hitSlop, hitSlop] : hitSlop;
    const [left, top, right, bottom] = edges.map((edge) => edge || 0);
    const place = this.screen.placeOf(box);
    return (
      x >= place.x - (left ?? 0) &&
      y >= place.y - (top ?? 0) &&
      x <= place.x + place.width + (right ?? 0) &&
      y <= place.y + place.height + (bottom ?? 0)
    );
  }

  /** These fingers have moved, or one of them has come or goes. */
  step(fingers: readonly Point[], step: Exclude<Step, 'end'>): void {
    for (const watch of [...this.watches]) {
      const { recogniser } = watch;
      if (recogniser.isOver || !fingers.some((finger) => recogniser.fingers.has(finger))) continue;
      const isLast = step === 'up' && recogniser.fingers.size === 1;
      if (step === 'up' && !isLast) for (const finger of fingers) recogniser.fingers.delete(finger);
      recogniser.step(isLast ? 'end' : step);
      if (recogniser.state === State.active) this.tell(watch);
    }
  }
  /** Something else has taken the fingers. */
  cancel(which: (watch: Watch) => boolean = ({ recogniser }) => recogniser.state !== State.active): void {
    for (const watch of this.watches) if (which(watch)) watch.recogniser.enter(State.cancelled);
  }

  private onState(tag: number, before: State): void {
    const watch = this.watches.find((one) => one.tag === tag);
    if (!watch) return;
    const { state } = watch.recogniser;
    if (state === State.active) {
      this.cancel(({ tag: other, handler }) => {
        const areFriends = handler.friends.includes(tag) || watch.handler.friends.includes(other);
        return other !== tag && !areFriends;
      });
      this.onTaken();
    }
    if (before !== State.undetermined || state !== State.cancelled) this.tell(watch, before);
  }
  /** Tells the app where the fingers are, or that the state has changed. */
  private tell({ recogniser, handler, tag, host, box }: Watch, oldState?: State): void {
    const { state, fingers } = recogniser;
    const data = { ...recogniser.describe(this.screen.placeOf(box)), numberOfPointers: fingers.size };
    const change = oldState === undefined ? 'Event' : 'StateChange';
    const news = { handlerTag: tag, state, oldState };
    if (handler.config.dispatchesReanimatedEvents)
      this.hearers.thread.hear(host.view.tag, `onGestureHandlerReanimated${change}`, { ...news, handlerData: data });
    else if (change === 'Event' && handler.action === ANIMATED)
      this.hearers.motions.hear(host.view.tag, 'topGestureHandlerEvent', { ...news, ...data });
    else this.hearers.emit(`onGestureHandler${change}`, { ...news, ...data });
  }
}
