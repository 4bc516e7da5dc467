/*
 * Checks with fake timers and stubbed audio classes that a failed load is tried again, but not
 * after closing.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { inputFromFile } from './inputs';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('plays music that could not be loaded once the connection is back, and none after it has been closed', async () => {
  vi.useFakeTimers();
  const start = vi.fn();
  const load = vi.fn(async () => new Response('sound'));
  load.mockRejectedValueOnce(new TypeError('offline'));
  vi.stubGlobal('fetch', load);
  vi.stubGlobal('GainNode', class {});
  vi.stubGlobal(
    'AudioBufferSourceNode',
    class {
      start = start;
      connect = () => {};
      stop = () => {};
    },
  );
  const context = { decodeAudioData: async () => ({ duration: 9 }) } as unknown as BaseAudioContext;
  const input = inputFromFile(context, 'guitar.wav', 0, true);
  // Advancing by 0 ms lets the rejected load plan its retry, due 2000 ms later.
  await vi.advanceTimersByTimeAsync(0);
  expect(start).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(start).toHaveBeenCalledOnce();
  input.close();

  // Forgets the first input's two loads, so the count below belongs to the second input.
  load.mockClear();
  load.mockRejectedValue(new TypeError('offline'));
  const other = inputFromFile(context, 'guitar.wav', 0, true);
  await vi.advanceTimersByTimeAsync(0);
  // Closing cancels the planned retry; otherwise loads at 2000 and 4000 ms would make three.
  other.close();
  await vi.advanceTimersByTimeAsync(5000);
  expect(load).toHaveBeenCalledOnce();
});
