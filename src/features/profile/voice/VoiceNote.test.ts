import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { VoiceNote } from './VoiceNote';

const { GAME_CHAT_PROHIBIT } = CFG_ID.c_msgCode;
const microphone = vi.hoisted(() => ({ tick: (_seconds: number): void => {}, end: vi.fn(async () => {}) }));
// The components and the recorder need a phone or a browser.
vi.mock('../../../ui', () => import('../../../ui/media/SoundNote'));
vi.mock('../../../ui/media/askForMicrophone', () => ({ askForMicrophone: vi.fn() }));
vi.mock('../../../ui/media/recording', () => ({
  recordSound: async (_path: string, onSeconds: (seconds: number) => void) => {
    microphone.tick = onSeconds;
    return microphone.end;
  },
}));

const told = vi.fn();
const sent = vi.fn((_fields: object, done: () => void) => done());
const settle = () => vi.advanceTimersByTimeAsync(0);

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  ke.setHost({
    files: { url: async (path: string) => `blob:${path}` },
    request: async () => ({ audioState: '1' }),
  } as never);
  ke.MSG.show = told as never;
  fillG({
    LANG: { record_too_short_tips: 'short', abnormal_recording: 'failed' },
    appMediaStateInfo: {},
    isMiniAppOpen: 0,
    roomDetailMgr: { getCurRoomCtrl: () => undefined },
    accCtrl: { updateUserInfo: sent },
    APIClient: { uploadFile: async () => ({ key: 'custom/voice.aac' }) },
    UPLOAD: { ENUM_SCENE: { PersonalHomePage_Voice: 9 } },
    log: { warn: () => {} },
    moduleMgr: new ke.Emitter(),
  } as never);
});
afterEach(() => vi.useRealTimers());

it.each([
  ['one second is thrown away', 1, { phase: 'idle', length: 0 }, false],
  ['two seconds are kept', 2, { phase: 'held', length: 2, source: 'blob:documents/audio.m4a' }, true],
])('%s', async (_case, seconds, data, isEdited) => {
  const note = new VoiceNote();
  await note.record();
  microphone.tick(seconds);
  note.press();
  await settle();
  expect([note.data, note.isEdited]).toMatchObject([data, isEdited]);
});

it('calls a recording too short although Android has failed to end it', async () => {
  microphone.end.mockRejectedValueOnce(new Error('stop failed'));
  const note = new VoiceNote();
  await note.record();
  note.press();
  await settle();
  expect([note.data.phase, told.mock.calls]).toEqual(['idle', [['short']]]);
});

it('stops recording after ten minutes, once', async () => {
  const note = new VoiceNote();
  await note.record();
  microphone.tick(600);
  microphone.tick(601);
  await settle();
  expect([note.data.phase, note.data.length, microphone.end.mock.calls.length]).toEqual(['held', 600, 1]);
});

it('counts down during playback, and can be played again', async () => {
  const note = new VoiceNote();
  note.hold({ voiceUrl: 'a.aac', timeLength: 2 });
  note.press();
  await vi.advanceTimersByTimeAsync(2000);
  expect(note.data).toMatchObject({ phase: 'playing', seconds: 0 });
  await vi.advanceTimersByTimeAsync(1000);
  expect(note.data).toMatchObject({ phase: 'held', seconds: 2 });
});

it('sends only what has changed: a new recording, its removal, or nothing', async () => {
  const note = new VoiceNote();
  note.hold({ voiceUrl: 'a.aac', timeLength: 2 });
  await note.save();
  expect(sent).not.toHaveBeenCalled();
  note.remove();
  await note.save();
  await note.record();
  microphone.tick(5);
  note.press();
  await settle();
  await note.save();
  expect(sent.mock.calls.map(([fields]) => fields)).toEqual([
    { voiceSign: { voiceUrl: null } },
    { voiceSign: { voiceUrl: 'custom/voice.aac', timeLength: 5, voiceImg: '' } },
  ]);
});

it('stops recording when another page opens, and keeps nothing if its own page has closed', async () => {
  const [covered, closed] = [new VoiceNote(), new VoiceNote()];
  for (const note of [covered, closed]) {
    await note.record();
    microphone.tick(5);
  }
  G.moduleMgr.emit('FRONT_CHANGED');
  closed.destroy();
  await settle();
  expect([covered, closed].map(({ isEdited }) => isEdited)).toEqual([true, false]);
  expect(microphone.end).toHaveBeenCalledTimes(2);
});

it.each([
  ['the user goes to another app', async () => ke.send('APP_STATE_CHANGED', { status: 'background' })],
  ['a notice leads into a game', async () => ke.send('show_mini_container', { show: true })],
  ['a phone call silences the recorder', () => vi.advanceTimersByTimeAsync(4000)],
])('keeps what was recorded before %s', async (_what, interrupt) => {
  const note = new VoiceNote();
  await note.record();
  await vi.advanceTimersByTimeAsync(2000);
  microphone.tick(5);
  expect(note.isRecording).toBe(true);
  await interrupt();
  await settle();
  expect(note.data).toMatchObject({ phase: 'held', length: 5 });
});

it('neither records nor plays while a game is put away, whose players would hear it', async () => {
  G.isMiniAppOpen = 1;
  const [empty, held] = [new VoiceNote(), new VoiceNote()];
  held.hold({ voiceUrl: 'a.aac', timeLength: 2 });
  for (const note of [empty, held]) note.press();
  await settle();
  expect([empty.data.phase, held.data.phase]).toEqual(['idle', 'held']);
  expect(told.mock.calls).toEqual([[GAME_CHAT_PROHIBIT], [GAME_CHAT_PROHIBIT]]);
});

it('releases a microphone that becomes available after the page was closed', async () => {
  const note = new VoiceNote();
  const started = note.record();
  note.destroy();
  await started;
  expect(microphone.end).toHaveBeenCalledOnce();
});
