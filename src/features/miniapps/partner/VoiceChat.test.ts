import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { VoiceChat } from './VoiceChat';

const GRANTED = { audioState: '1' };

it('enters once, although the permission dialog puts the app in the background', async () => {
  type Entered = (error?: unknown, result?: unknown) => void;
  const entered: Entered[] = [];
  const questions: Entered[] = [];
  vi.spyOn(ke.SYS.native, 'request').mockImplementation((_name, _data, done) => {
    if (done) questions.push(done);
    return '';
  });
  fillG({
    accCtrl: { data: { vostaId: '1' } },
    dataInfoCtrl: { data: {} },
    LocalStorage: { getItem: async () => null, setItem: async () => {} },
    VoiceManager: { enterRoomForMiniApp: (...request: unknown[]) => void entered.push(request.at(-1) as Entered) },
  });
  const chat = new VoiceChat();
  const reply = vi.fn();
  const joining = chat.join({}, reply);
  await expect.poll(() => questions).toHaveLength(1);
  const resuming = chat.resume();
  for (const answer of questions) answer(undefined, GRANTED);
  await Promise.all([joining, resuming]);
  expect(entered).toHaveLength(1);
  entered[0]?.(undefined, { members: ['1'] });
  expect(reply).toHaveBeenCalledExactlyOnceWith(undefined, { members: ['1'] });
});

it('enters once the settings allow the microphone, although the question had sent the game to the background', async () => {
  let answer = (_audioState: string): void => {};
  vi.spyOn(ke.SYS.native, 'request').mockImplementation((_name, _data, done) => {
    answer = (audioState) => done?.(undefined, { audioState });
    return '';
  });
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const enter = vi.fn();
  fillG({
    accCtrl: { data: { vostaId: '1' } },
    LocalStorage: { getItem: async () => '1', setItem: async () => {} },
    VoiceManager: { enterRoomForMiniApp: enter },
  });
  const chat = new VoiceChat();
  const joining = chat.join({}, () => {});
  await new Promise((done) => setTimeout(done));
  const early = chat.resume();
  answer('0');
  await Promise.all([joining, early]);
  const resuming = chat.resume();
  answer('1');
  await resuming;
  expect(enter).toHaveBeenCalledOnce();
});

/** The user allows the microphone; returns what answers each request to enter. */
function allowVoices(left: () => void): (() => void)[] {
  const entered: (() => void)[] = [];
  vi.spyOn(ke.SYS.native, 'request').mockImplementation((_name, _data, done) => {
    done?.(undefined, GRANTED);
    return '';
  });
  fillG({
    accCtrl: { data: { vostaId: '1' } },
    dataInfoCtrl: { data: {} },
    LocalStorage: { getItem: async () => '1', setItem: async () => {} },
    VoiceManager: {
      enterRoomForMiniApp: (...request: unknown[]) => void entered.push(request.at(-1) as () => void),
      unRegisterListener: () => {},
      exitRoom: () => {},
      leaveRoomForMiniApp: left,
    },
  });
  return entered;
}

it('leaves the voice chat of a game that has ended meanwhile', async () => {
  const left = vi.fn();
  const entered = allowVoices(left);
  const chat = new VoiceChat();
  await chat.join({}, () => {});
  chat.end();
  entered[0]?.();
  expect([chat.isJoined, left.mock.calls.length]).toEqual([false, 1]);
});

it('stays silent if the microphone is allowed after the game has ended', async () => {
  let allow = (): void => {};
  vi.spyOn(ke.SYS.native, 'request').mockImplementation((_name, _data, done) => {
    allow = () => done?.(undefined, GRANTED);
    return '';
  });
  const enter = vi.fn();
  fillG({
    accCtrl: { data: { vostaId: '1' } },
    LocalStorage: { getItem: async () => null, setItem: async () => {} },
    VoiceManager: { enterRoomForMiniApp: enter },
  });
  const chat = new VoiceChat();
  const joining = chat.join({}, () => {});
  await Promise.resolve();
  chat.end();
  allow();
  await joining;
  expect(enter).not.toHaveBeenCalled();
});

it('keeps a user in the voice chat who has left and joined again before the first answer', async () => {
  const left = vi.fn();
  const entered = allowVoices(left);
  const chat = new VoiceChat();
  await chat.join({}, () => {});
  chat.leave();
  await chat.join({}, () => {});
  for (const answer of entered) answer();
  expect([chat.isJoined, left.mock.calls.length]).toEqual([true, 1]);
});
