/*
 * Drives a Zoom directly with made-up touches, without rendering anything, and checks its
 * placement and the callbacks. The open helper builds a picture of 400 by 400 in a frame of 400 by
 * 800, and its drag and tap go through grant, move and release as a real touch would. Time is
 * faked, because taps are told apart by delays.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ImageZoomProps, type Touch } from './ImageZoomProps';
import { Zoom } from './Zoom';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const finger = (x: number, y: number): Touch => ({ pageX: x, pageY: y, locationX: x, locationY: y });
const MIDDLE = finger(200, 400);

/** A picture as wide as its frame and half as high. */
function open(given: Partial<ImageZoomProps> = {}) {
  const frame = { cropWidth: 400, cropHeight: 800, imageWidth: 400, imageHeight: 400 };
  const told = { onClick: vi.fn(), onDoubleClick: vi.fn(), onSwipeDown: vi.fn(), getOverflowStatus: vi.fn() };
  const props = Object.assign(new ImageZoomProps(), frame, told, given);
  // The draw callback does nothing, so placements are read from the Zoom's own fields.
  const zoom = new Zoom(
    () => props,
    () => {},
  );
  const drag = (...steps: [dx: number, dy: number][]) => {
    // Longer than the double tap interval of 175 ms, so two drags in a row aren't taken for a
    // double tap.
    vi.advanceTimersByTime(500);
    zoom.grant([MIDDLE]);
    // The Zoom takes the first movement as its starting point, so a leading 0, 0 is needed for the
    // first real step to count.
    for (const [dx, dy] of [[0, 0], ...steps]) zoom.move([MIDDLE], { dx: dx ?? 0, dy: dy ?? 0 });
    const [dx, dy] = steps.at(-1) ?? [0, 0];
    // Releasing is left to the caller, so a test can look at the picture while the finger is still
    // down.
    return () => zoom.release([MIDDLE], { dx, dy, vx: 0 });
  };
  const tap = (at: Touch) => {
    zoom.grant([at]);
    zoom.release([at], { dx: 0, dy: 0, vx: 0 });
  };
  return { zoom, told, drag, tap };
}
const placeOf = ({ scale, positionX, positionY }: Zoom) => [scale, positionX, positionY];

it('reports a tap when no second one can follow; a double tap zooms in and out', () => {
  const { zoom, told, tap } = open();
  const at = finger(300, 500);
  tap(at);
  vi.advanceTimersByTime(200);
  expect(told.onClick.mock.calls).toEqual([[at]]);

  const doubleTap = () => {
    tap(at);
    tap(at);
    vi.advanceTimersByTime(1000);
  };
  doubleTap();
  // 100 points from the centre of the frame, before and after.
  const [scale = 0, x = 0, y = 0] = placeOf(zoom);
  // The finger is 100 points from the centre; at scale 2 the position is -50, and 100 * 2 - 50 * 2
  // is 100 again.
  expect([scale, 100 * scale + x * scale, 100 * scale + y * scale]).toEqual([2, 100, 100]);
  doubleTap();
  expect(placeOf(zoom)).toEqual([1, 0, 0]);
  expect([told.onClick.mock.calls.length, told.onDoubleClick.mock.calls.length]).toEqual([1, 2]);
});

it('reports when a zoomed picture is pulled over its edge, and moves back from there', () => {
  const { zoom, told, drag } = open();
  zoom.centerOn({ x: 0, y: 0, scale: 2 });
  const status = () => told.getOverflowStatus.mock.lastCall;
  drag([150, 0])();
  expect([zoom.positionX, status()]).toEqual([75, [false, '']]);
  // From 75, the first 300 points reach the limit of 100, and the next 40 count as overflow.
  drag([300, 0], [340, 0]);
  expect([zoom.positionX, status()]).toEqual([100, [true, 'left']]);
  zoom.move([MIDDLE], { dx: 310, dy: 0 });
  expect(zoom.positionX).toBe(100);
  // Of the 40 points of overflow, 30 went at 310. The next 20 use up the last 10 and move the
  // picture by 10 / 2 = 5.
  zoom.move([MIDDLE], { dx: 290, dy: 0 });
  expect([zoom.positionX, status()]).toEqual([expect.closeTo(95), [false, '']]);
});

it.each([
  ['far enough', [0, 11], 1, [expect.closeTo(0.989), 0, 11]],
  ['not quite', [0, 10], 0, [1, 0, 0]],
  ['to the side first', [30, 20], 0, [1, 0, 0]],
] as const)('pulling a picture down: %s', (_, [dx, dy], closes, place) => {
  const { zoom, told, drag } = open({ enableSwipeDown: true, swipeDownThreshold: 10 });
  drag([dx, dy])();
  expect([told.onSwipeDown.mock.calls.length, placeOf(zoom)]).toEqual([closes, place]);
});

it('limits zooming with two fingers, and returns to the smallest size', () => {
  const { zoom, told } = open();
  const pinch = (from: number, to: number) => {
    const apart = (distance: number) => [finger(200 - distance / 2, 400), finger(200 + distance / 2, 400)];
    zoom.grant(apart(from));
    // The first distance is only remembered, so the starting distance has to be sent as a movement
    // as well.
    for (const distance of [from, to]) zoom.move(apart(distance), { dx: 0, dy: 0 });
  };
  pinch(100, 300);
  expect(zoom.scale).toBe(2);
  // 290 points less would give 2 - 1.45 = 0.55, which is below minScale.
  pinch(300, 10);
  expect(zoom.scale).toBe(0.6);
  zoom.release([finger(205, 400)], { dx: 0, dy: 0, vx: 0 });
  vi.advanceTimersByTime(1000);
  expect([zoom.scale, told.onClick.mock.calls.length]).toEqual([1, 0]);
});
