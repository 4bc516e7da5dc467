import type { Surface } from '../Surface';
import { type Box, contentOf, isWithin } from '../screen/Layout';
import { isModal, isPager, isScroller } from '../screen/view';
import { type Point, SLACK } from './recognisers';

const NOWHERE = { x: 0, y: 0, width: 0, height: 0 };

/** The native lists and pagers, which take a finger over once it moves along them. */
export class Scrolling {
  private held?: { list: Box; from: Point; scroll: Point; isTurned: boolean };
  constructor(private readonly surface: Surface) {}

  get isOn(): boolean {
    return !!this.held;
  }
  /** Whether a list or pager around that view has taken over a finger that came down at `from`. */
  take(target: Box, from: Point, to: Point): boolean {
    const { screen } = this.surface;
    const [dx, dy] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
    if (Math.max(dx, dy) <= SLACK[screen.platform]) return false;
    // An iPhone's lists give way a little even if all of their content is in sight.
    for (let box: Box | undefined = target; box && !isModal(box.view); box = box.parent) {
      const gives = screen.platform === 'ios' && dx <= dy && !!box.view.props.alwaysBounceVertical;
      if (!(gives || canMove(box, dx > dy)) || this.isBlocked(box)) continue;
      // The lists of chats stand on their heads.
      const isTurned = screen.placeOf(box, { ...NOWHERE, y: 1 }).y < screen.placeOf(box, NOWHERE).y;
      this.held = { list: box, from: { x: to.x, y: to.y }, scroll: box.scroll, isTurned };
      if (isPager(box.view)) this.surface.send(box.view, 'topPageScrollStateChanged', { pageScrollState: 'dragging' });
      else {
        this.surface.lists.halt(box);
        this.surface.lists.tell(box, 'topScrollBeginDrag');
      }
      // On Android the app does so itself.
      if (screen.platform === 'ios' && box.view.props.keyboardDismissMode === 'on-drag') this.surface.focus(undefined);
      return true;
    }
    return false;
  }
  /** Whether the app's own drag keeps the list from scrolling. */
  private isBlocked(list: Box): boolean {
    const { screen, responder } = this.surface;
    const holder = responder && this.surface.boxOf(responder.view);
    if (!holder) return false;
    return isWithin(list, holder) || (screen.platform === 'android' && responder.blocks && isWithin(holder, list));
  }
  move({ x, y }: Point): void {
    if (!this.held || isPager(this.held.list.view)) return;
    const { list, from, scroll, isTurned } = this.held;
    const up = isTurned ? y - from.y : from.y - y;
    this.surface.lists.move(list, { x: scroll.x + from.x - x, y: scroll.y + up });
  }
  release({ x }: Point): void {
    const { held } = this;
    this.held = undefined;
    if (!held) return;
    const { list, from } = held;
    if (isPager(list.view)) {
      const page = list.page + Math.round((from.x - x) / list.width);
      this.surface.turn(list, Math.max(0, Math.min(page, list.kids.length - 1)));
      return this.surface.send(list.view, 'topPageScrollStateChanged', { pageScrollState: 'idle' });
    }
    this.surface.lists.tell(list, 'topScrollEndDrag');
    const { pagingEnabled, snapToInterval } = list.view.props;
    const nearest = (length: number, offset: number) => {
      const step = pagingEnabled ? length : Number(snapToInterval ?? 1);
      return Math.round(offset / step) * step;
    };
    this.surface.lists.release(list, {
      x: nearest(list.width, list.scroll.x),
      y: nearest(list.height, list.scroll.y),
    });
  }
}

function canMove(box: Box, isSideways: boolean): boolean {
  if (box.view.props.scrollEnabled === false) return false;
  if (isPager(box.view)) return isSideways;
  const { width, height } = contentOf(box);
  return isScroller(box.view) && (isSideways ? width > box.width + 1 : height > box.height + 1);
}
