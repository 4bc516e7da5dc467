import type { Surface } from '../Surface';
import { type Box, contentOf, isWithin } from '../screen/Layout';
import { isModal, isPager, isScroller, type View } from '../screen/view';
import { type Point, SLACK } from './recognisers';

interface Held {
  list: Box;
  /** Where the finger was when it took the list, and how far that was scrolled. */
  from: Point;
  scroll: Point;
  isTurned: boolean;
  last: Point;
  /** In points per millisecond. */
  speed: Point;
  /** An iPhone has begun to reload it. */
  isReloading?: boolean;
}
/** How long a list runs on with its last speed. */
const RUN_MS = 300;
/** Each movement of a finger takes one frame. */
const FRAME_MS = 16;
/** Turns a page, however short the way. */
const QUICK = 0.3;
/** How far a finger pulls a list down to reload it (Android: SwipeRefreshLayout, which follows it by half). */
const PULL = { android: 128, ios: 150 };
const NOWHERE = { x: 0, y: 0, width: 0, height: 0 };

/** The native lists and pagers, which take a finger over once it moves along them. */
export class Scrolling {
  private held?: Held;
  /** Android's view around a list that is at its top, and where the finger took it. */
  private pulled?: { view: View; from: number };
  constructor(private readonly surface: Surface) {}

  get isOn(): boolean {
    return !!(this.held ?? this.pulled);
  }
  /** Whether a list or pager around that view has taken over a finger that came down at `from`. */
  take(target: Box, from: Point, to: Point): boolean {
    const { screen } = this.surface;
    const [dx, dy] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
    if (Math.max(dx, dy) <= SLACK[screen.device.platform]) return false;
    this.pulled = to.y - from.y > dx ? this.pullable(target, to.y) : undefined;
    if (this.pulled) return true;
    // An iPhone's lists give way a little even if all of their content is in sight.
    for (let box: Box | undefined = target; box && !isModal(box.view); box = box.parent) {
      const gives = screen.device.platform === 'ios' && dx <= dy && !!box.view.props.alwaysBounceVertical;
      if (!(gives || canMove(box, dx > dy)) || this.isBlocked(box)) continue;
      // The lists of chats stand on their heads.
      const isTurned = screen.placeOf(box, { ...NOWHERE, y: 1 }).y < screen.placeOf(box, NOWHERE).y;
      const place = { x: to.x, y: to.y };
      this.held = { list: box, from: place, scroll: box.scroll, isTurned, last: place, speed: { x: 0, y: 0 } };
      if (isPager(box.view)) this.surface.send(box.view, 'topPageScrollStateChanged', { pageScrollState: 'dragging' });
      else {
        this.surface.lists.halt(box);
        this.surface.lists.tell(box, 'topScrollBeginDrag');
      }
      // On Android the app does so itself.
      if (screen.device.platform === 'ios' && box.view.props.keyboardDismissMode === 'on-drag')
        this.surface.focus(undefined);
      return true;
    }
    return false;
  }
  private pullable(target: Box, from: number): { view: View; from: number } | undefined {
    for (let box: Box | undefined = target; box && !isModal(box.view); box = box.parent)
      if (box.view.name === 'AndroidSwipeRefreshLayout' && canReload(box.view) && !box.kids[0]?.scroll.y)
        return { view: box.view, from };
    return undefined;
  }
  /** Whether the app's own drag keeps the list from scrolling. */
  private isBlocked(list: Box): boolean {
    const { screen, responder } = this.surface;
    const holder = responder && this.surface.boxOf(responder.view);
    if (!holder) return false;
    return (
      isWithin(list, holder) || (screen.device.platform === 'android' && responder.blocks && isWithin(holder, list))
    );
  }
  move({ x, y }: Point): void {
    if (!this.held) return;
    const { list, from, scroll, isTurned, last } = this.held;
    this.held.speed = { x: (last.x - x) / FRAME_MS, y: ((last.y - y) / FRAME_MS) * (isTurned ? -1 : 1) };
    this.held.last = { x, y };
    if (isPager(list.view)) return;
    const up = isTurned ? y - from.y : from.y - y;
    this.surface.lists.drag(list, { x: scroll.x + from.x - x, y: scroll.y + up });
    const control = list.kids.find(({ view }) => view.name === 'RCTRefreshControl')?.view;
    if (this.held.isReloading || !control || !canReload(control) || scroll.y + up > -PULL.ios) return;
    this.held.isReloading = true;
    this.surface.send(control, 'topRefresh', {});
  }
  release({ x, y }: Point): void {
    const { held, pulled } = this;
    this.held = undefined;
    this.pulled = undefined;
    if (pulled && y - pulled.from > PULL.android) this.surface.send(pulled.view, 'topRefresh', {});
    if (!held) return;
    const { list, from, scroll, speed } = held;
    if (isPager(list.view)) {
      const page = list.page + nextPage((from.x - x) / list.width, speed.x);
      return this.surface.turn(list, Math.max(0, Math.min(page, list.kids.length - 1)));
    }
    this.surface.lists.tell(list, 'topScrollEndDrag');
    const { pagingEnabled, snapToInterval } = list.view.props;
    const goal = (side: 'x' | 'y', length: number): number => {
      const at = list.scroll[side];
      const end = at + speed[side] * RUN_MS;
      // React Native turns on both for lists with steps of their own, which win.
      if (snapToInterval) return Math.round(end / Number(snapToInterval)) * Number(snapToInterval);
      if (!pagingEnabled) return end;
      const page = Math.round(scroll[side] / length);
      return (page + nextPage(at / length - page, speed[side])) * length;
    };
    const { x: right, y: down } = this.surface.screen.reachable(list, {
      x: goal('x', list.width),
      y: goal('y', list.height),
    });
    this.surface.lists.release(list, { x: right, y: down });
  }
}

const canReload = ({ props }: View): boolean => props.enabled !== false && !props.refreshing;
/** A finger turns a page by half of its width, or by a quick push. */
function nextPage(share: number, speed: number): number {
  if (Math.abs(speed) > QUICK && Math.sign(speed) === Math.sign(share)) return Math.sign(share);
  return Math.max(-1, Math.min(Math.round(share), 1));
}
function canMove(box: Box, isSideways: boolean): boolean {
  if (box.view.props.scrollEnabled === false) return false;
  if (isPager(box.view)) return isSideways;
  const { width, height } = contentOf(box);
  return isScroller(box.view) && (isSideways ? width > box.width + 1 : height > box.height + 1);
}
