import { expect, it } from 'vitest';
import { PressGate } from './PressGate';

it.each([
  ['a press at the end of the window is too early', 350, [0, 350], [true, false]],
  ['swallowed presses don’t prolong the wait', 350, [0, 200, 400], [true, false, true]],
  ['without a window only the same moment counts', 0, [5, 5, 6], [true, false, true]],
  ['a clock set back doesn’t lock the button', 350, [10_000, 1000], [true, true]],
])('%s', (_rule, window, presses, passed) => {
  const gate = new PressGate();
  expect(presses.map((at) => gate.pass(window, at))).toEqual(passed);
});
