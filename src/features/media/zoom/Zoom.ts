/*
 * Keeps the scale and position of a picture and changes them as touches come in. A touch runs
 * through grant, then move for each step, then release: grant clears the state of the previous
 * touch, move sends one finger to drag and two to pinch, and release either starts the timer of a
 * tap or settles the picture within its limits. New placements go through put, which stores and
 * draws them. Positions are in points of the unscaled picture, so finger movements are divided by
 * the scale, while overflow and swipeDownOffset stay in screen points.
 */
import { ke } from '../../../framework';
import { type Point, reach } from '../stage/geometry';
import type { ImageZoomProps, MoveType, Placement, Touch } from './ImageZoomProps';

const SETTLE_MS = 100;
const CENTRE_MS = 300;
const DOUBLE_TAP_SCALE = 2;
const TOGGLED_SCALE = 1.5;
/** The change of distance between two fingers that changes the scale by one. */
const PINCH_PER_SCALE = 200;
const SHRINKS_BY = 1 / 1000;
/** A finger that has moved this far can't cause a long press. */
const RESTLESS = 5;
/** The smallest distance that counts as beyond an edge; further movements in that direction are added. */
const BARELY = 1e-10;

const clamp = (value: number, most: number): number => Math.min(Math.max(value, -most), most);

type Draw = (place: Placement, done?: () => void) => void;
/** After a double tap or a long press, the rest of the touch is ignored. */
type Gesture = 'open' | 'answered';

/** Moves and scales a picture in its frame, and reports every step. */
export class Zoom {
  /**
   * These hold the target of the last placement, even while an animation is still on its way
   * there.
   */
  scale = 1;
  positionX = 0;
  positionY = 0;
  private gesture: Gesture = 'open';
  /** The touch started horizontally, so it can't pull the picture down. */
  private isSideways = false;
  /** After a pinch, lifting the last finger doesn't count as a tap. */
  private isPinched = false;
  /** The last position of the finger, and the total movement. */
  private last?: Point;
  private dragged: Point = { x: 0, y: 0 };
  /**
   * Screen points pulled beyond the left edge if positive, beyond the right one if negative.
   * Settling after a release sets it back to 0, not the next grant.
   */
  private overflow = 0;
  private swipeDownOffset = 0;
  /**
   * Undefined until the first pinch step of a touch, so that step has nothing to be compared with
   * and can't make the scale jump.
   */
  private lastDistance?: number;
  private distance = 0;
  /** The centre between two fingers, relative to the centre of the frame. */
  private pinchedAt: Point = { x: 0, y: 0 };
  /**
   * Minus infinity makes the time since the last tap infinite, so the next touch can't complete a
   * double tap.
   */
  private lastClickTime = Number.NEGATIVE_INFINITY;
  private tap?: ke.Timer;
  private longPress?: ke.Timer;

  constructor(
    private readonly props: () => ImageZoomProps,
    private readonly draw: Draw,
  ) {}

  readonly reset = (): void => this.put({ scale: 1, x: 0, y: 0 });
  /**
   * Any scale other than 1 goes back to 1. The position is kept as it is, without a limit.
   */
  readonly toggle = (): void =>
    this.put({ scale: this.scale === 1 ? TOGGLED_SCALE : 1, x: this.positionX, y: this.positionY });
  /**
   * A duration of 0 also becomes 300 ms. The move is reported from the callback of the animation,
   * not when it starts.
   */
  readonly centerOn = ({ duration, ...place }: Placement): void =>
    this.put({ ...place, duration: duration || CENTRE_MS }, () => this.imageDidMove('centerOn'));
  readonly imageDidMove = (type: MoveType): void => {
    const { positionX, positionY, scale, distance: zoomCurrentDistance } = this;
    this.props().onMove({ type, positionX, positionY, scale, zoomCurrentDistance });
  };
  end(): void {
    ke.clearTimeout(this.tap);
    ke.clearTimeout(this.longPress);
  }

  grant(touches: readonly Touch[]): void {
    const { cropWidth, cropHeight, longPressTime, doubleClickInterval } = this.props();
    // Also drops the waiting tap of the previous touch, so the first half of a double tap isn't
    // reported as a click.
    this.end();
    this.gesture = 'open';
    this.isSideways = false;
    this.isPinched = false;
    this.last = undefined;
    this.lastDistance = undefined;
    this.dragged = { x: 0, y: 0 };
    const [first, second] = touches;
    if (!first) return;
    this.longPress = ke.setTimeout(() => {
      this.gesture = 'answered';
      this.props().onLongPress(first);
    }, longPressTime);
    if (second) {
      // Page coordinates are compared with half the frame, which presumes a frame at the top left
      // of the page. Fingers at 150 and 250 in a frame 400 wide give x = 0.
      const [x, y] = [(first.pageX + second.pageX) / 2, (first.pageY + second.pageY) / 2];
      this.pinchedAt = { x: x - cropWidth / 2, y: y - cropHeight / 2 };
    } else if (performance.now() - this.lastClickTime < doubleClickInterval) this.doubleTap(first);
    else this.lastClickTime = performance.now();
  }
  private doubleTap(touch: Touch): void {
    const { cropWidth, cropHeight, enableDoubleClickZoom, onDoubleClick, getScaleValue } = this.props();
    // A third quick tap starts a new count instead of making another double tap.
    this.lastClickTime = Number.NEGATIVE_INFINITY;
    this.gesture = 'answered';
    ke.clearTimeout(this.longPress);
    onDoubleClick(touch);
    if (!enableDoubleClickZoom) return;
    // Keeps the tapped point under the finger.
    const growth = (DOUBLE_TAP_SCALE - 1) / DOUBLE_TAP_SCALE;
    // In a frame of 400 by 800, a tap at 300, 500 gives (200 - 300) * 0.5 = -50 and (400 - 500) *
    // 0.5 = -50.
    const [x, y] = [(cropWidth / 2 - touch.pageX) * growth, (cropHeight / 2 - touch.pageY) * growth];
    const place = this.scale === 1 ? { scale: DOUBLE_TAP_SCALE, x, y } : { scale: 1, x: 0, y: 0 };
    this.put({ ...place, duration: SETTLE_MS });
    this.imageDidMove('centerOn');
    getScaleValue(place.scale);
  }

  move(touches: readonly Touch[], { dx, dy }: { dx: number; dy: number }): void {
    if (this.gesture === 'answered') return;
    const [first, second] = touches;
    const isDouble = !!first && !!second;
    this.isPinched ||= isDouble;
    this.props().getDoubleTouchStatus(isDouble);
    // A pinch that is refused because of overflow isn't reported as a move.
    if (isDouble && !this.pinch(first, second)) return;
    if (!isDouble) this.drag({ x: dx, y: dy });
    this.imageDidMove('onPanResponderMove');
  }

  private drag(to: Point): void {
    const { panToMove, getHorizontalSwipe, getSwipeDownStatus } = this.props();
    // Movements before this view got the touch are ignored.
    const step = { x: to.x - (this.last ?? to).x, y: to.y - (this.last ?? to).y };
    // The first movement is compared with itself, so its step is 0 and later steps are counted
    // from there.
    this.last = to;
    this.dragged = { x: this.dragged.x + step.x, y: this.dragged.y + step.y };
    const [x, y] = [Math.abs(this.dragged.x), Math.abs(this.dragged.y)];
    getHorizontalSwipe(x > y);
    if (Math.max(x, y) > RESTLESS) ke.clearTimeout(this.longPress);
    if (!panToMove) return;
    // Once the picture is being pulled down, it no longer moves sideways.
    if (this.swipeDownOffset === 0) this.dragSideways(step);
    // Comes before dragUpright, which reports true afterwards if this step pulls the picture down.
    getSwipeDownStatus(false);
    this.dragUpright(step.y);
    this.put({ scale: this.scale, x: this.positionX, y: this.positionY });
  }
  private dragSideways(step: Point): void {
    const { cropWidth, imageWidth, maxOverflow, horizontalOuterRangeOffset, getOverflowStatus } = this.props();
    if (Math.abs(step.x) > Math.abs(step.y)) this.isSideways = true;
    // A picture no wider than its frame has no room to move, so the whole step counts as overflow.
    if (imageWidth * this.scale > cropWidth) this.moveSideways(step.x);
    else this.overflow += step.x;
    this.overflow = clamp(this.overflow, maxOverflow);
    if (this.overflow) horizontalOuterRangeOffset(this.overflow);
    getOverflowStatus(this.overflow !== 0, this.overflow ? (this.overflow > 0 ? 'left' : 'right') : '');
  }
  private moveSideways(step: number): void {
    let move = step;
    // On the way back the picture first returns to its edge.
    if (this.overflow * step < 0) {
      // With an overflow of 20, a step of -5 leaves 15 and the picture stays; a step of -30 clears
      // the overflow and moves it by the remaining -10.
      const rest = this.overflow + step;
      const isBack = rest * this.overflow <= 0;
      this.overflow = isBack ? 0 : rest;
      move = isBack ? rest : 0;
      // dragSideways doesn't report an offset of 0, so the return to the edge is reported here.
      if (isBack) this.props().horizontalOuterRangeOffset(0);
    } else if (this.overflow) this.overflow += step;
    const wanted = this.positionX + move / this.scale;
    this.positionX = clamp(wanted, this.reach.x);
    // The step that hits the edge leaves just a trace of overflow with the right sign; from the
    // next step on, the full distance is added.
    if (wanted !== this.positionX) this.overflow += Math.sign(wanted) * BARELY;
  }
  private dragUpright(step: number): void {
    const { cropHeight, imageHeight, enableSwipeDown, getScaleValue, getSwipeDownStatus } = this.props();
    // The height isn't limited while dragging; the release brings the picture back within reach.
    if (imageHeight * this.scale > cropHeight) this.positionY += step / this.scale;
    else if (enableSwipeDown && !this.isSideways) {
      this.swipeDownOffset += step;
      if (this.swipeDownOffset <= 0) return;
      this.positionY += step / this.scale;
      getScaleValue(this.scale);
      // Pulling by 11 points takes the scale from 1 to 0.989, and moving up again while still
      // pulled gives it back.
      this.scale -= step * SHRINKS_BY;
      getSwipeDownStatus(true);
    }
  }

  /** Returns false if nothing changes: a picture that is pulled beyond its edge isn't scaled. */
  private pinch(first: Touch, second: Touch): boolean {
    const { pinchToZoom, minScale, maxScale, getScaleValue } = this.props();
    ke.clearTimeout(this.longPress);
    if (!pinchToZoom) return true;
    if (this.overflow) return false;
    this.distance = Number(Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY).toFixed(1));
    // Growing from 100 to 300 points adds 200 / 200 = 1 to the scale. The position is shifted by
    // the growth, so the point between the fingers stays in place.
    if (this.lastDistance !== undefined) {
      const wanted = this.scale + (this.distance - this.lastDistance) / PINCH_PER_SCALE;
      const scale = Math.min(Math.max(wanted, minScale), maxScale);
      const growth = (scale - this.scale) / scale;
      getScaleValue(this.scale);
      const { x, y } = this.pinchedAt;
      this.put({ scale, x: this.positionX - x * growth, y: this.positionY - y * growth });
    }
    this.lastDistance = this.distance;
    return true;
  }

  release(touches: readonly Touch[], { dx, dy, vx }: { dx: number; dy: number; vx: number }): void {
    const { clickDistance, doubleClickInterval, responderRelease } = this.props();
    ke.clearTimeout(this.longPress);
    if (this.gesture === 'answered') return;
    const [touch, other] = touches;
    const isOneFinger = !!touch && !other;
    // dx and dy cover the whole touch. A tap returns early, without responderRelease and without
    // settling.
    if (isOneFinger && !this.isPinched && Math.hypot(dx, dy) < clickDistance) {
      // A second touch within this time makes it a double tap.
      this.tap = ke.setTimeout(() => this.props().onClick(touch), doubleClickInterval);
      return;
    }
    responderRelease(vx, this.scale);
    this.panResponderReleaseResolve(isOneFinger);
  }

  readonly panResponderReleaseResolve = (isOneFinger: boolean): void => {
    const { enableSwipeDown, swipeDownThreshold, enableCenterFocus, onSwipeDown } = this.props();
    const isFar = swipeDownThreshold > 0 && this.swipeDownOffset > swipeDownThreshold;
    // The picture is left where it was pulled, and the offset isn't cleared. The offset must
    // exceed the threshold; an equal one settles the picture instead.
    if (enableSwipeDown && isFar && isOneFinger) return onSwipeDown();
    // Has to come before the limits, since these depend on the final scale. A scale of 0.6 becomes
    // 1 and is then centred.
    if (enableCenterFocus) this.scale = Math.max(1, this.scale);
    const isCentred = enableCenterFocus && this.scale === 1;
    const most = isCentred ? { x: 0, y: 0 } : this.reach;
    const [x, y] = [clamp(this.positionX, most.x), clamp(this.positionY, most.y)];
    this.put({ scale: this.scale, x, y, duration: SETTLE_MS });
    this.overflow = 0;
    this.swipeDownOffset = 0;
    this.imageDidMove('onPanResponderRelease');
  };

  /** How far the picture can move before an edge becomes visible. */
  private get reach(): Point {
    const { imageWidth, imageHeight, cropWidth, cropHeight } = this.props();
    const picture = { width: imageWidth, height: imageHeight };
    const { x, y } = reach(picture, { width: cropWidth, height: cropHeight }, this.scale);
    // The limit is converted from screen points into those of the position: 200 at scale 2 become
    // 100.
    return { x: x / this.scale, y: y / this.scale };
  }
  /**
   * The fields take the target at once, so a touch during an animation continues from its end.
   */
  private put(place: Placement, done?: () => void): void {
    this.scale = place.scale;
    this.positionX = place.x;
    this.positionY = place.y;
    this.draw(place, done);
  }
}
