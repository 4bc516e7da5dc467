import { expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { recordSound } from './recording';
import { saveLongRecording } from './saveLongRecording';

const microphone = vi.hoisted(() => ({ tick: (_seconds: number): void => {}, end: vi.fn(async () => {}) }));
vi.mock('./soundRecorder', () => ({
  recordSound: async (_path: string, onSeconds: (seconds: number) => void) => {
    microphone.tick = onSeconds;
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
