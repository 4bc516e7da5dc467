import type { Device } from './device';
import type { Count } from './Meter';
import { ScrollViews } from './ScrollViews';
import type { Rect, Size } from './screen/geometry';
import { type Box, contentOf, inside, isWithin } from './screen/Layout';
import type { Motions } from './screen/Motions';
import { Screen } from './screen/Screen';
import { isField, isPager, isScroller, type Props, type View } from './screen/view';
import { drawnViews } from './views';

type Report = (handle: object, event: string, data: object) => void;
type Tell = (...sizes: number[]) => void;

const DRAWN = drawnViews();
/** Constants that React's scheduler reads for events. */
const PRIORITIES = {
  unstable_DefaultEventPriority: 16,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 4,
  unstable_IdleEventPriority: 536_870_912,
};
/** React renders what the user does before any later event. */
const BY_HAND = /^top(Touch|Change|Focus|Blur)/;
const TURN_MS = 350;
const nothing = (): void => {};

/** The native side of one kind of view, such as video players. */
export interface ViewKind {
  /** Receives all existing views of that kind after each rendering. */
  follow(boxes: readonly Box[]): void;
  /** A command of the app to one of them. */
  run?(box: Box, command: string, given: unknown[]): void;
  /** Fingers on one of them: those that still touch the screen. The app hears of them, too. */
  touch?(box: Box, event: string, touches: readonly Finger[]): void;
  /** One of them gets what the user types, or no longer. */
  focus?(box: Box, isFocused: boolean): void;
  type?(box: Box, text: string): void;
}
interface Finger {
  pageX: number;
  pageY: number;
}

interface Surroundings {
  device: Device;
  motions: Motions;
  onFault(error: unknown): void;
  /** By the native name of the view. */
  kinds: Readonly<Record<string, ViewKind>>;
  /** A field needs the keyboard, or no field does. */
  onKeyboard(isUp: boolean): void;
  count: Count;
}

/** The native side of the screen: lays out what the app renders, and reports what happens there. */
export class Surface {
  readonly screen: Screen;
  readonly lists: ScrollViews;
  private report: Report = nothing;
  private isTelling = false;
  private isOver = false;
  private priority = PRIORITIES.unstable_DefaultEventPriority;
  /** The field or web view that gets what is written. */
  focused?: View;
  /** The view whose part of the app follows the finger, and whether lists around it should stay out of that. */
  responder?: { view: View; blocks: boolean };
  /** What the UI thread has set, which React doesn't know, by the handle of the view. */
  private readonly animated = new Map<object, Props>();
  /** Of the lists, by their handles. */
  private readonly heights = new WeakMap<object, number>();
  /** Fields that have asked for the keyboard when they appeared. */
  private readonly greeted = new WeakSet<object>();
  constructor(private readonly around: Surroundings) {
    this.screen = new Screen(around.device, around.motions);
    this.lists = new ScrollViews(this);
  }

  /** What the app may ask about the places of views. React Native doesn't know where native animations show them. */
  readonly measures = {
    measure: (view: View, tell: Tell) => {
      const box = this.boxOf(view);
      const { x, y, width, height } = this.committedPlaceOf(view);
      tell(box?.x ?? 0, box?.y ?? 0, width, height, x, y);
    },
    measureInWindow: (view: View, tell: Tell) => {
      const { x, y, width, height } = this.committedPlaceOf(view);
      tell(x, y, width, height);
    },
    measureLayout: (view: View, other: View, _fail: () => void, tell: Tell) => {
      const [one, from] = [this.committedPlaceOf(view), this.committedPlaceOf(other)];
      tell(one.x - from.x, one.y - from.y, one.width, one.height);
    },
    getBoundingClientRect: (view: View) => {
      const { x, y, width, height } = this.committedPlaceOf(view);
      return [x, y, width, height];
    },
  };
  /** The native part of React Native's renderer. */
  readonly manager = {
    ...PRIORITIES,
    unstable_getCurrentEventPriority: () => this.priority,
    ...this.measures,
    createNode: (tag: number, name: string, _root: number, props: Props | null, handle: object): View => {
      this.around.count('views');
      if (!DRAWN.has(name)) this.around.onFault(new Error(`Nobody draws "${name}" on a phone`));
      return { name, props: this.checked(props ?? {}), handle, tag, children: [], REANIMATED_MAGIC_KEY: true };
    },
    cloneNode: (view: View): View => ({ ...view }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: Props): View => ({
      ...view,
      props: { ...view.props, ...this.checked(props) },
    }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props): View => ({
      ...view,
      props: { ...view.props, ...this.checked(props) },
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View): View => {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => set.push(child),
    completeRoot: (_root: number, views: View[]) => {
      if (this.isOver) return;
      const held = this.screen.held();
      this.screen.update(views);
      this.animateAgain();
      for (const { list, row, y } of held)
        if (row.y !== y && this.screen.scroll(list, list.scroll.x, list.scroll.y + row.y - y))
          setImmediate(() => this.lists.tell(list, 'topScroll'));
      this.tellSoon();
      const boxes = [...this.screen.boxes.values()];
      for (const [name, kind] of Object.entries(this.around.kinds))
        kind.follow(boxes.filter(({ view }) => view.name === name));
    },
    registerEventHandler: (report: Report) => {
      this.report = report;
    },
    setNativeProps: (view: View, props: Props) => {
      const old = view.props;
      view.props = { ...old, ...props };
      if (this.isOver) return;
      this.screen.change(view, old);
      this.tellSoon();
    },
    dispatchCommand: (view: View, command: string, given: unknown[] = []) =>
      // Phones answer commands later.
      setImmediate(() => {
        const box = this.boxOf(view);
        if (command === 'blur' && this.focused?.handle === view.handle) this.focus(undefined);
        if (!box) return;
        const { run } = this.kindOf(view) ?? {};
        if (run) run(box, command, given);
        else this.commands[command]?.(box, given);
      }),
    findShadowNodeByTag_DEPRECATED: () => null,
    compareDocumentPosition: () => 0,
    configureNextLayoutAnimation: nothing,
    sendAccessibilityEvent: nothing,
    findNodeAtPoint: nothing,
    setIsJSResponder: (view: View, isIt: boolean, blocks: boolean) => {
      this.responder = isIt ? { view, blocks } : undefined;
    },
  };
  private readonly commands: Record<string, (box: Box, given: unknown[]) => void> = {
    focus: ({ view }) => this.focus(view, true, true),
    // What was typed since is newer.
    setTextAndSelection: (box, [changes, text]) =>
      Number(changes) >= box.changes && typeof text === 'string' && this.screen.type(box, text),
    scrollTo: (box, [x, y, isAnimated]) =>
      this.lists.command(box, { x: Number(x), y: Number(y) }, isAnimated !== false),
    scrollToEnd: (box, [isAnimated]) => {
      const { width, height } = contentOf(box);
      const isWide = width > box.width;
      const end = isWide ? { x: width - box.width, y: 0 } : { x: 0, y: height - box.height };
      this.lists.command(box, end, isAnimated !== false);
    },
    setPage: (box, [page]) => this.turn(box, Number(page)),
    setPageWithoutAnimation: (box, [page]) => this.turn(box, Number(page), false),
  };

  /** Reports addresses of pictures, sounds and videos that no native view can load. */
  private checked(props: Props): Props {
    const source = JSON.stringify([props.source, props.src]);
    if (source.includes('"ph:')) this.around.onFault(new Error(`No view can read ${source}`));
    return props;
  }
  /** Changes a view from the UI thread. */
  animate(view: View, props: Props): void {
    const now = this.boxOf(view)?.view;
    if (!now) return;
    this.animated.set(view.handle, { ...this.animated.get(view.handle), ...props });
    this.manager.setNativeProps(now, props);
  }
  private animateAgain(): void {
    for (const [handle, props] of this.animated) {
      const view = this.screen.boxes.get(handle)?.view;
      if (!view) this.animated.delete(handle);
      else if (Object.entries(props).some(([name, value]) => view.props[name] !== value)) this.animate(view, props);
    }
  }
  kindOf = ({ name }: View): ViewKind | undefined => this.around.kinds[name];
  boxOf = (view: View): Box | undefined => this.screen.boxes.get(view.handle);
  private committedPlaceOf(view: View): Rect {
    const box = this.boxOf(view);
    return box ? this.screen.committedPlaceOf(box) : { x: 0, y: 0, width: 0, height: 0 };
  }

  /** Ends the phone: its app hears nothing more. */
  stop(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.screen.end();
  }
  send(view: View, event: string, data: object): void {
    if (this.isOver) return;
    this.around.motions.hear(view.tag, event, data);
    const box = this.boxOf(view);
    const { touches } = data as { touches?: readonly Finger[] };
    if (box && touches) this.kindOf(view)?.touch?.(box, event, touches);
    const { priority } = this;
    if (BY_HAND.test(event)) this.priority = PRIORITIES.unstable_DiscreteEventPriority;
    try {
      this.report(view.handle, event, data);
    } catch (error) {
      this.around.onFault(error);
    }
    this.priority = priority;
  }
  /** Tells the app after the rendering what has got another size. */
  private tellSoon(): void {
    if (this.isTelling) return;
    this.isTelling = true;
    setImmediate(() => {
      this.isTelling = false;
      this.checkKeyboard();
      const boxes = [...this.screen.changed];
      this.screen.changed.clear();
      for (const box of boxes) if (this.boxOf(box.view) === box) this.tellAbout(box);
    });
  }
  private tellAbout(box: Box): void {
    const { view, x, y, width, height, lines } = box;
    const { props } = view;
    // A list that has become shorter scrolls back.
    for (const list of [box, box.parent]) if (list && isScroller(list.view)) this.lists.move(list, list.scroll);
    if (this.around.device.platform === 'android' && isScroller(view)) this.keepField(box);
    if (props.autoFocus && !this.greeted.has(view.handle)) {
      this.greeted.add(view.handle);
      this.focus(view);
    }
    if (isPager(view)) this.tell(box, 'topPageSelected', { position: box.page });
    if (props.onLayout) this.tell(box, 'topLayout', { layout: { x, y, width, height } });
    if (props.onTextLayout && lines)
      this.tell(box, 'topTextLayout', {
        lines: lines.lines.map(({ pieces, top, baseline, ...line }) => ({
          ...line,
          x: 0,
          y: top,
          text: pieces.map(({ text }) => text).join(''),
          ascender: baseline - top,
          descender: top + line.height - baseline,
        })),
      });
    if (props.onContentSizeChange && lines && isField(view)) this.tellContent(box, lines);
  }
  /** Android's lists keep the field in sight that has the keyboard when they become lower. */
  private keepField(list: Box): void {
    const before = this.heights.get(list.view.handle) ?? 0;
    this.heights.set(list.view.handle, list.height);
    const field = this.focused && this.boxOf(this.focused);
    if (!field || list.height >= before || !isWithin(field, list)) return;
    const top = this.screen.placeOf(field).y - this.screen.placeOf(list).y;
    if (top < before && top + field.height > list.height)
      this.lists.move(list, { ...list.scroll, y: list.scroll.y + top + field.height - list.height });
  }
  /** Android's lists scroll to the field that the user chooses. */
  private scrollTo(field: Box): void {
    for (let list = field.parent; list; list = list.parent) {
      if (!isScroller(list.view)) continue;
      const top = this.screen.placeOf(field).y - this.screen.placeOf(list).y;
      const hidden = Math.min(top, Math.max(0, top + field.height - list.height));
      if (hidden) this.lists.move(list, { ...list.scroll, y: list.scroll.y + hidden });
    }
  }
  private tellContent(field: Box, lines: Size): void {
    const { x, y, width, height } = field;
    // iPhones look only when the field's own frame has changed.
    if (this.around.device.platform === 'ios' && !this.isNews(field, 'frame', { x, y, width, height })) return;
    const room = inside(field);
    const contentSize = { width: lines.width + width - room.width, height: lines.height + height - room.height };
    this.tell(field, 'topContentSizeChange', { contentSize });
  }
  private tell(box: Box, event: string, data: object): void {
    if (this.isNews(box, event, data)) this.send(box.view, event, data);
  }
  private isNews(box: Box, about: string, data: object): boolean {
    const news = JSON.stringify(data);
    if (box.told.get(about) === news) return false;
    box.told.set(about, news);
    return true;
  }
  turn(box: Box, position: number, isAnimated = true): void {
    if (!isPager(box.view)) return;
    box.page = position;
    const tell = (): void => {
      if (this.boxOf(box.view) !== box || box.page !== position) return;
      this.send(box.view, 'topPageScroll', { position, offset: 0 });
      this.tell(box, 'topPageSelected', { position });
      if (isAnimated) this.send(box.view, 'topPageScrollStateChanged', { pageScrollState: 'idle' });
    };
    // Android's tell of a page once it has come to rest.
    if (isAnimated && this.around.device.platform === 'android') setTimeout(tell, TURN_MS);
    else tell();
  }
  /** The user changes the text of a field. */
  write(box: Box, text: string): void {
    box.isSelected = false;
    this.screen.type(box, text);
    this.lists.follow(box);
    this.send(box.view, 'topChange', { text, eventCount: ++box.changes, target: box.view.tag });
  }
  /** A field that has gone or no longer takes text loses the keyboard. */
  private checkKeyboard(): void {
    if (!this.focused) return;
    const box = this.boxOf(this.focused);
    if (!box || box.view.props.editable === false) this.focus(undefined);
  }
  /** An iPhone selects the text only if the app has asked for the focus, but then also if the field already has it. */
  focus(view: View | undefined, hasKeyboard = !!view, isAsked = false): void {
    const { focused } = this;
    this.focused = view;
    const box = view && this.boxOf(view);
    const isAndroid = this.around.device.platform === 'android';
    const isOther = focused?.handle !== view?.handle;
    if (box && (isOther || (isAsked && !isAndroid)))
      box.isSelected = (isAsked || isAndroid) && !!view.props.selectTextOnFocus;
    if (isOther) {
      if (box && isAndroid) this.scrollTo(box);
      if (focused) this.tellFocus(focused, false);
      if (view) this.tellFocus(view, true);
    }
    this.around.onKeyboard(hasKeyboard);
  }
  /** The focus stays. */
  closeKeyboard(): void {
    this.around.onKeyboard(false);
  }
  private tellFocus(view: View, isFocused: boolean): void {
    const box = this.boxOf(view);
    if (!box) return;
    const { focus } = this.kindOf(view) ?? {};
    if (focus) focus(box, isFocused);
    else this.send(view, isFocused ? 'topFocus' : 'topBlur', { target: view.tag });
  }
}
