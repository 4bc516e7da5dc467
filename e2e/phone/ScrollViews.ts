import type { Surface } from './Surface';
import { type Box, contentOf, isWithin } from './screen/Layout';
import { lineOfCursor } from './screen/Screen';
import { isScroller, isWide } from './screen/view';

interface Place {
  x: number;
  y: number;
}
const GLIDE_MS = 250;
const REST_MS = 60;
const FRAME_MS = 16;
/** An iPhone keeps that much free below a field of one line. */
const BELOW_FIELD = 15;
/** The share of a finger's first step beyond the end of an iPhone's list. */
const GIVES = 0.55;
/** Whoever asks for pauses below this hears of each frame. */
const SHORTEST_PAUSE_MS = 17;

/** How native lists move, and what they tell of it. */
export class ScrollViews {
  private readonly gliding = new Map<Box, NodeJS.Timeout>();
  private readonly toldAt = new WeakMap<Box, number>();
  private readonly isAndroid: boolean;
  constructor(private readonly surface: Surface) {
    this.isAndroid = surface.screen.device.platform === 'android';
  }

  /** Moves it at once, as a finger does. */
  move(list: Box, { x, y }: Place): void {
    if (this.surface.screen.scroll(list, x, y)) this.tell(list, 'topScroll');
  }
  /** A finger moves it. An iPhone's list gives way beyond its ends, by less and less. */
  drag(list: Box, { x, y }: Place): void {
    const end = this.surface.screen.reachable(list, { x, y }).y;
    if (this.isAndroid || !list.view.props.alwaysBounceVertical || y === end) return this.move(list, { x, y });
    const over = list.height * (1 - 1 / ((GIVES * Math.abs(y - end)) / list.height + 1));
    list.scroll = { x: list.scroll.x, y: end + Math.sign(y - end) * over };
    this.tell(list, 'topScroll');
  }
  /** The app demands it. */
  command(list: Box, goal: Place, isAnimated: boolean): void {
    this.halt(list);
    // Android compares with the wish, an iPhone with what is possible.
    const { x, y } = this.isAndroid ? goal : this.surface.screen.reachable(list, goal);
    if (list.scroll.x === x && list.scroll.y === y) return;
    if (isAnimated) return this.glide(list, goal, this.isAndroid);
    this.move(list, goal);
    if (!this.isAndroid) this.end(list, false);
  }
  /** A finger has let it go. An iPhone's list that is at rest then tells nothing more. */
  release(list: Box, goal: Place): void {
    const isMoving = Math.hypot(goal.x - list.scroll.x, goal.y - list.scroll.y) > 0.5;
    if (isMoving || this.isAndroid) this.glide(list, goal, true, isMoving ? GLIDE_MS : REST_MS);
  }
  /** A finger stops it, or it gets another goal. */
  halt(list: Box): void {
    const timer = this.gliding.get(list);
    if (!timer) return;
    clearInterval(timer);
    this.gliding.delete(list);
    this.tell(list, 'topMomentumScrollEnd');
  }

  /** The keyboard has come or gone: iPhones' lists may make room for it, and show the line in which one writes. */
  makeRoom(): void {
    const { screen, focused } = this.surface;
    const field = focused && this.surface.boxOf(focused);
    const edge = screen.device.height - screen.covered;
    for (const list of screen.boxes.values()) {
      if (this.isAndroid || !list.view.props.automaticallyAdjustKeyboardInsets) continue;
      const { y, height } = screen.placeOf(list);
      list.inset = Math.max(0, y + height - edge);
      const line = field && isWithin(field, list) && screen.placeOf(field, lineOfCursor(field));
      const foot = line ? line.y + line.height + (isWide(field.view) ? 0 : BELOW_FIELD) : 0;
      this.command(list, { ...list.scroll, y: list.scroll.y + Math.max(0, foot - edge) }, false);
    }
  }
  /** While one writes, the list follows the cursor. An iPhone's field of several lines scrolls itself instead, if it can. */
  follow(field: Box): void {
    if (!isWide(field.view) || (!this.isAndroid && field.view.props.scrollEnabled !== false)) return;
    let list = field.parent;
    while (list && !isScroller(list.view)) list = list.parent;
    if (!list) return;
    const { screen } = this.surface;
    const [line, frame] = [screen.placeOf(field, lineOfCursor(field)), screen.placeOf(list)];
    const below = line.y + line.height - (frame.y + frame.height - list.inset);
    const by = below > 0 ? below : Math.min(0, line.y - frame.y);
    if (by) this.move(list, { ...list.scroll, y: list.scroll.y + by });
  }

  private glide(list: Box, goal: Place, hasMomentum: boolean, ms = GLIDE_MS): void {
    if (hasMomentum) this.tell(list, 'topMomentumScrollBegin');
    const [from, start] = [list.scroll, performance.now()];
    const step = (): void => {
      if (this.surface.boxOf(list.view) !== list) return this.forget(list);
      const share = Math.min(1, (performance.now() - start) / ms);
      const eased = 1 - (1 - share) ** 2;
      this.move(list, { x: from.x + (goal.x - from.x) * eased, y: from.y + (goal.y - from.y) * eased });
      if (share < 1) return;
      this.forget(list);
      this.end(list, hasMomentum);
    };
    this.gliding.set(list, setInterval(step, FRAME_MS));
  }
  private forget(list: Box): void {
    clearInterval(this.gliding.get(list));
    this.gliding.delete(list);
  }
  /** An iPhone tells the place once more after the app's own command. */
  private end(list: Box, hasMomentum: boolean): void {
    this.toldAt.delete(list);
    if (!hasMomentum) this.tell(list, 'topScroll');
    this.tell(list, 'topMomentumScrollEnd');
  }

  tell(list: Box, event: string): void {
    const { view, width, height, scroll: contentOffset } = list;
    if (event === 'topScroll') {
      if (this.isTooSoon(list)) return;
    } else if (!this.isAndroid) this.toldAt.delete(list);
    else if (event.startsWith('topMomentum') && !view.props.sendMomentumEvents) return;
    const content = contentOf(list);
    this.surface.send(view, event, {
      contentOffset,
      contentSize: { width: content.width, height: content.height },
      layoutMeasurement: { width, height },
      contentInset: { top: 0, left: 0, right: 0, bottom: 0 },
      zoomScale: 1,
      velocity: { x: 0, y: 0 },
      // iPhones take the finger from a button in a list that scrolls.
      responderIgnoreScroll: this.isAndroid,
    });
  }
  /** Phones leave out what comes too soon, also if nothing follows. */
  private isTooSoon(list: Box): boolean {
    const now = performance.now();
    const pause = Number(list.view.props.scrollEventThrottle ?? 0);
    if (pause >= Math.max(SHORTEST_PAUSE_MS, now - (this.toldAt.get(list) ?? Number.NEGATIVE_INFINITY))) return true;
    this.toldAt.set(list, now);
    return false;
  }
}
