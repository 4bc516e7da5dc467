import type { Surface } from '../Surface';
import { type Box, contentOf, isWithin } from '../screen/Layout';
import { isModal, isPager, isScroller } from '../screen/view';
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
}
/** How long a list runs on with its last speed. */
const RUN_MS = 300;
/** Each movement of a finger takes one frame. */
const FRAME_MS = 16;
/** Turns a page, however short the way. */
const QUICK = 0.3;
const NOWHERE = { x: 0, y: 0, width: 0, height: 0 };

/** The native lists and pagers, which take a finger over once it moves along them. */
export class Scrolling {
  private held?: Held;
  constructor(private readonly surface: Surface) {}

  get isOn(): boolean {
    return !!this.held;
  }
  /** Whether a list or pager around that view has taken over a finger that came down at `from`. */
  take(target: Box, from: Point, to: Point): boolean {
    const { screen } = this.surface;
    const [dx, dy] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
    if (Math.max(dx, dy) <= SLACK[screen.device.platform]) return false;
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
    this.surface.lists.move(list, { x: scroll.x + from.x - x, y: scroll.y + up });
  }
  release({ x }: Point): void {
    const { held } = this;
    this.held = undefined;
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
