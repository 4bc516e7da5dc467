/*
 * Runs the recording and saving code against a fake microphone whose clock moves only when a test
 * calls `tick`. Both tests share the hoisted `microphone`: the mocked `recordSound` puts the
 * seconds callback into it, waits for `isReady` and hands out `end` as the stop function. So the
 * second test first clears the calls of `end` that the first one left, and swaps `isReady` for a
 * slow promise.
 */
import { expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { recordSound } from './recording';
import { saveLongRecording } from './saveLongRecording';

const microphone = vi.hoisted(() => ({
  isReady: Promise.resolve(),
  tick: (_seconds: number): void => {},
  end: vi.fn(async () => {}),
}));
vi.mock('./soundRecorder', () => ({
  recordSound: async (_path: string, onSeconds: (seconds: number) => void) => {
    microphone.tick = onSeconds;
    await microphone.isReady;
    return microphone.end;
  },
}));

it('uploads a recording that was stopped at the maximum length', async () => {
  const uploadFile = vi.fn(async () => ({ key: 'custom/voice.aac' }));
  const updateUserInfo = vi.fn();
  fillG({
    APIClient: { uploadFile },
    UPLOAD: { ENUM_SCENE: { PersonalHomePage_Voice: 9 } },
    accCtrl: { updateUserInfo },
  } as never);
  const leave = saveLongRecording();
  const stop = await recordSound('documents/audio.aac', () => {});
  microphone.tick(599);
  expect(microphone.end).not.toHaveBeenCalled();
  // 599 was one second short, 600 reaches the limit. Neither the late 601 nor the explicit stop
  // may end or upload the recording again.
  microphone.tick(600);
  microphone.tick(601);
  await stop();
  await expect.poll(() => updateUserInfo).toHaveBeenCalledOnce();
  expect(microphone.end).toHaveBeenCalledOnce();
  expect(uploadFile).toHaveBeenCalledWith(expect.anything(), 'documents/audio.aac', 9, false, expect.any(Function));
  expect(updateUserInfo).toHaveBeenCalledWith({
    voiceSign: { voiceUrl: 'custom/voice.aac', timeLength: 600, voiceImg: '' },
  });
  leave();
});

it('gives up on a recorder that does not start, and ends it if it does so later', async () => {
  vi.useFakeTimers();
  microphone.end.mockClear();
  microphone.isReady = new Promise((done) => setTimeout(done, 15_000));
  const outcome = recordSound('documents/audio.aac', () => {}).catch(() => 'refused');
  // At 12 s the caller has its refusal, while the recorder needs 3 s more. At 17 s it has started
  // and must be ended once.
  await vi.advanceTimersByTimeAsync(12_000);
  expect([await outcome, microphone.end.mock.calls.length]).toEqual(['refused', 0]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(microphone.end).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
