import type { NativeScrollEvent } from 'react-native';
import { expect, it, vi } from 'vitest';
import { ChatScroll } from './ChatScroll';

// Only needed for rendering.
vi.mock('../../../ui', async () => {
  const { ke } = await import('../../../framework');
  return {
    createEmitter: (data: object) => {
      const emitter = new ke.Emitter();
      emitter.setData(data);
      return emitter;
    },
  };
});

const LIST = 200;
function opened(lines: number) {
  const scrollToOffset = vi.fn();
  const scroll = new ChatScroll({ current: { scrollToOffset } });
  const moveTo = (y: number) =>
    scroll.move({
      contentOffset: { x: 0, y },
      contentSize: { width: 0, height: lines },
      layoutMeasurement: { width: 0, height: LIST },
    } as NativeScrollEvent);
  scroll.resize(LIST);
  scroll.resizeLines(lines);
  return { scroll, moveTo, scrollToOffset };
}

it('counts missed lines until the user reaches the newest one, but none on the way there', () => {
  const { scroll, moveTo } = opened(1000);
  moveTo(300);
  scroll.miss();
  moveTo(250);
  expect(scroll.missed.data.newMsgCount).toBe(1);
  scroll.toNewest();
  expect(scroll.isAway).toBe(false);
  moveTo(100);
  expect(scroll.isAway).toBe(false);
  // The user stops on the way.
  scroll.touch();
  expect(scroll.isAway).toBe(true);
  scroll.miss();
  moveTo(0);
  expect(scroll.missed.data.newMsgCount).toBe(0);
});

it('sets out again for the newest line when one that arrives has stopped the list on its way', () => {
  const { scroll, moveTo, scrollToOffset } = opened(1000);
  moveTo(300);
  scroll.toNewest();
  scroll.resizeLines(1040);
  expect(scrollToOffset.mock.calls).toEqual(Array(2).fill([{ offset: 0, animated: true }]));
  moveTo(0);
  scroll.resizeLines(1080);
  expect(scrollToOffset).toHaveBeenCalledTimes(2);
});

it('keeps the count of a line that arrives while the oldest one is read', () => {
  const { scroll, moveTo } = opened(1000);
  moveTo(800);
  scroll.miss();
  moveTo(799);
  expect(scroll.missed.data.newMsgCount).toBe(1);
});

it('keeps a line in place that unfolds, and only that one', () => {
  const { scroll, scrollToOffset } = opened(150);
  scroll.unfold();
  scroll.resizeLines(260);
  expect(scrollToOffset).toHaveBeenCalledExactlyOnceWith({ offset: 110, animated: false });
  scroll.resizeLines(300);
  expect(scrollToOffset).toHaveBeenCalledOnce();
});

it.each([
  ['short', 150, 0, false, false],
  ['at its newest line', 1000, 0, true, false],
  ['in the middle', 1000, 300, true, true],
  ['at its oldest line, after rounding', 1000, 799.4, false, true],
])('knows where a chat goes on that is %s', (_case, lines, offset, isMoreAbove, isMoreBelow) => {
  const { scroll, moveTo } = opened(lines);
  moveTo(offset);
  expect(scroll.hidden.data).toEqual({ isMoreAbove, isMoreBelow });
});
