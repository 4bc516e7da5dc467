import { expect, it, vi } from 'vitest';
import { LANG } from '../../../data';
import { EXIT } from '../../../data/config/rooms';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { Host, VoiceService } from '../../../host/contract';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { type MicrophoneState, Visit } from '../../../model/rooms/Visit';
import { ENGINE_ACTION, orderOf, songEngine } from '../music/songEngine';
import { ROLE } from './AudioEngine';
import { listenAlone, takeSoundBack, Voice, VoiceManager } from './VoiceManager';

vi.mock('../../../model/rest/services', () => ({ createUserSig: async () => ({ userSig: 'signed' }) }));

const LocalStorage = { setItem: async () => {}, removeItem: async () => {} };

it("doesn't enter the voice chat of a game that was left meanwhile", async () => {
  const voice = new Voice();
  const enter = vi.spyOn(voice.trtcCloud, 'enterRoom').mockResolvedValue();
  const entering = voice.enterAs(ROLE.anchor, 5, 1);
  voice.exitRoom();
  expect([await entering, enter.mock.calls]).toEqual([false, []]);
});

it("isn't heard in a game that was joined muted, although the server hasn't answered", async () => {
  const group = { microphoneControl: () => {}, memberVostaIdList: [] };
  fillG({
    dataInfoCtrl: { data: { code: 5 } },
    gameRoomDetailMgr: {
      enterRoomCheck: (_group, done) => done?.({}),
      enterRoom: (_group, done) => done?.(),
      getCurRoomCtrl: () => group as never,
    },
  });
  Object.assign(ke.PROJ, { tencentAudioSdkCfg: {} });
  const voice = new Voice();
  const { trtcCloud } = voice;
  vi.spyOn(trtcCloud, 'enterRoom').mockResolvedValue();
  const mute = vi.spyOn(trtcCloud, 'muteLocalAudio');
  const record = vi.spyOn(trtcCloud, 'startLocalAudio').mockResolvedValue();
  voice.enterRoomForMiniApp(5, 1, false, true, () => {});
  await expect.poll(() => record.mock.calls).toHaveLength(1);
  expect(mute.mock.calls).toEqual([[true]]);
});

it('keeps an owner in the next party when the sound of their own one ends late', async () => {
  vi.useFakeTimers();
  fillG({ LocalStorage, roomDetailMgr: { getCurRoomCtrl: () => undefined } });
  Object.assign(ke.PROJ, { tencentAudioSdkCfg: {} });
  const voice = new Voice();
  vi.spyOn(voice.trtcCloud, 'enterRoom').mockImplementation(async (entry) => {
    voice.trtcCloud.entry = entry;
  });
  const exit = vi.spyOn(voice, 'exitRoom').mockReturnValue();
  voice.enterRoom(5, 1);
  await vi.advanceTimersByTimeAsync(0);
  voice.enterRoom(6, 1);
  // Still the session of the first party.
  voice.trtcCloud.onEnded(EXIT.removed);
  await vi.advanceTimersByTimeAsync(5000);
  expect(exit).not.toHaveBeenCalled();
  const by = { nickname: 'Sunny', isOwner: true };
  voice.trtcCloud.onEnded(EXIT.removed, by);
  await vi.advanceTimersByTimeAsync(5000);
  expect(exit).toHaveBeenCalledWith(EXIT.removed, by);
  vi.useRealTimers();
});

it('lets a guest speak who turns on the microphone while they are returning to the party', async () => {
  Object.assign(ke.PROJ, { tencentAudioSdkCfg: {} });
  const visit: { microphone: MicrophoneState; setData: () => boolean } = { microphone: 'closed', setData: () => true };
  const roomDetailMgr = { visit, getCurRoomCtrl: () => undefined };
  fillG({ LocalStorage, roomDetailMgr });
  const set = vi.fn<VoiceService['set']>();
  const service: Partial<VoiceService> = { on: () => () => {}, set, enter() {}, openMicrophone: async () => {} };
  vi.spyOn(ke, 'host').mockReturnValue({ openVoices: async () => service } as Partial<Host> as Host);
  const voice = new Voice();
  const settle = () => new Promise((done) => setTimeout(done));
  voice.enterRoom(5, 1);
  await settle();
  voice.enterRoom(5, 1);
  visit.microphone = 'open';
  voice.enterSeat();
  await settle();
  expect(set.mock.lastCall?.[0].isSpeaker).toBe(true);
});

it('explains that nobody can be heard while the media server is down', async () => {
  fillG({ LANG });
  const on = vi.fn<VoiceService['on']>();
  const service = { on, set() {} } as Partial<VoiceService> as VoiceService;
  vi.spyOn(ke, 'host').mockReturnValue({ openVoices: async () => service } as Partial<Host> as Host);
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  await new Voice().prepare();
  on.mock.calls[0]?.[0]({ type: 'crowded' });
  expect(show).toHaveBeenCalledWith(LANG.voices_crowded);
});

it("plays the song that the owner's other device has gone on to, not the last one from here", () => {
  const next = { musicId: 'm2', playToken: 'token', playStatus: true };
  const visit = new Visit({ ownerId: 1, code: 5 } as RoomDetailCtrl);
  const roomDetailMgr = { visit, getCurRoomCtrl: () => visit.room };
  fillG({ accCtrl: { id: 1 }, musicPlayerInfoCtrl: { data: next, volume: 20 }, roomDetailMgr });
  const prepare = vi.spyOn(songEngine, 'callTxMediaAction').mockReturnValue();
  const stop = vi.spyOn(VoiceManager.trtcCloud, 'stopPlayMusic');
  vi.spyOn(VoiceManager, 'enterOnStage').mockImplementation(() => {
    visit.setData({ absence: undefined });
  });
  VoiceManager.play({ musicId: 'm1' });
  prepare.mockClear();
  visit.setData({ absence: 'elsewhere' });
  takeSoundBack(visit);
  expect(stop).toHaveBeenCalled();
  expect(prepare.mock.calls).toEqual([[ENGINE_ACTION.PRELOADMUSIC, orderOf(next)]]);
});

it('has the next update of the party bring back the voices that ended while the phone was missed', () => {
  const visit = new Visit({ code: 5 } as RoomDetailCtrl);
  fillG({ roomDetailMgr: { visit } });
  new Voice().trtcCloud.onEnded(EXIT.missed);
  expect(visit.absence).toBe('failed');
});

const known = { takes_once: 1 };
it.each([
  ['gets them with the next update of the party', undefined, undefined, known, 'failed'],
  ['leaves them with the other device that has them', 'elsewhere', undefined, known, 'elsewhere'],
  ['gets them once the other device is gone', 'elsewhere', {}, known, undefined],
  ['leaves them there if the server says nothing of other devices', 'elsewhere', {}, {}, 'elsewhere'],
] as const)('a device that could not get the voices %s', async (_what, absence, found, commonSwitch, expected) => {
  const visit = new Visit({ code: 5, eachSeat() {}, getSeatInfoCtr() {} } as unknown as RoomDetailCtrl);
  visit.setData({ absence });
  const findParty = (take: (party?: object) => void) => take(found);
  const roomDetailMgr = { visit, findParty, getCurRoomCtrl: () => undefined };
  const dataInfoCtrl = { data: { commonSwitch } };
  fillG({ accCtrl: { id: 1 }, dataInfoCtrl, LANG, LocalStorage, log: { warn() {} }, roomDetailMgr } as never);
  vi.spyOn(VoiceManager, 'enterAs').mockRejectedValueOnce({ code: ke.NO_ANSWER }).mockResolvedValue(true);
  VoiceManager.enterRoom(5, 1);
  await expect.poll(() => visit.absence).toBeDefined();
  if (visit.missesVoices) listenAlone(visit);
  expect(visit.absence).toBe(expected);
});
