/*
 * Checks that a recording stopped too early leaves no running clock to the next one. The fake
 * recorder keeps its state across both recordings, and `recordSound` and its stop function drive
 * it as they would the real library.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';

type Tell = (news: { currentPosition: number }) => void;

/** Android's recorder: it refuses to stop when it has hardly begun, and then its clock runs on until the next attempt. */
const recorder = vi.hoisted(() => {
  let [begun, isOpen] = [0, false];
  let clock: ReturnType<typeof setInterval> | undefined;
  let tell: Tell | undefined;
  return {
    addRecordBackListener(listener: Tell) {
      tell = listener;
    },
    removeRecordBackListener() {
      tell = undefined;
    },
    async startRecorder() {
      isOpen = true;
      const start = Date.now();
      begun = start;
      // A clock that still runs is kept together with its old `start`. After the 300 s pause
      // below, the next recording would then first hear 300 instead of 0.
      clock ??= setInterval(() => tell?.({ currentPosition: Date.now() - start }), 100);
    },
    async stopRecorder() {
      const isEarly = isOpen && Date.now() - begun < 300;
      // Closed even when the stop is refused, so a second attempt gets past the check and clears
      // the clock.
      isOpen = false;
      if (isEarly) throw new Error('stop failed: -1007');
      clearInterval(clock);
      clock = undefined;
    },
  };
});
vi.mock('react-native-nitro-sound', () => ({ default: recorder }));

beforeEach(() => void vi.useFakeTimers());

it('begins anew after a recording that was stopped at once', async () => {
  const closeMicrophone = vi.fn();
  vi.spyOn(ke, 'host').mockReturnValue({
    files: { url: async () => 'file:///a.m4a', move: async () => {} },
    openVoices: async () => ({ closeMicrophone }),
  } as never);
  const { recordSound } = await import('./soundRecorder.native');
  const stop = await recordSound('cache/voice.m4a', () => {});
  await expect(stop()).rejects.toThrow('stop failed');
  vi.advanceTimersByTime(300_000);
  const heard: number[] = [];
  const stopAgain = await recordSound('cache/voice.m4a', (seconds) => heard.push(seconds));
  vi.advanceTimersByTime(1000);
  await stopAgain();
  vi.advanceTimersByTime(1000);
  // The last value stays 1 because the listener is gone during the final second. The microphone is
  // released once for each stop, the failed one included.
  expect([heard[0], heard.at(-1), closeMicrophone.mock.calls.length]).toEqual([0, 1, 2]);
});
