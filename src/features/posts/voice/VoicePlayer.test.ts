import { beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { appStores } from '../../home/appContext/stores';
import { type CurrentVoice, VoicePlayer } from './VoicePlayer';

vi.mock('../../../ui', () => ({ silenceRoom: () => () => {} }));

const voice = (postId: number) => ({ postId, voiceUrl: `${postId}.wav`, timeLength: 9 }) as CurrentVoice;
let recommend: (voices: CurrentVoice[]) => void;
let player: VoicePlayer;
const state = () => [player.data.voice?.postId, player.data.phase];

beforeEach(() => {
  fillG({
    LANG: {},
    appStores,
    appMediaStateInfo: {},
    bizInfoCtrl: { setData: () => true, data: {} },
    biCommunity: { event: () => {} },
    APIClient: {
      voiceRecord: async () => ({}) as never,
      voiceList: () =>
        new Promise((done) => {
          recommend = done as typeof recommend;
        }),
    },
  });
  appStores.voice.actions.setCurVoice(null);
  player = new VoicePlayer();
  player.connect();
});

it('pauses for other sounds, and continues only if it was playing before', () => {
  player.toggle(voice(1));
  player.loaded();
  ke.send('VOICE_PAUSE');
  expect(state()).toEqual([1, 'paused']);
  ke.send('VOICE_PLAY');
  expect(state()).toEqual([1, 'playing']);
  player.toggle(voice(1));
  ke.send('VOICE_PAUSE');
  ke.send('VOICE_PLAY');
  expect(state()).toEqual([1, 'paused']);
});

it('goes on after a film only once the user is back in the app, too', () => {
  player.start(voice(1));
  player.loaded();
  ke.send('VOICE_PAUSE');
  player.interrupt('app');
  ke.send('VOICE_PLAY');
  expect(state()).toEqual([1, 'paused']);
  player.goOn('app');
  expect(state()).toEqual([1, 'playing']);
});

it('continues with recommended posts unless the user has chosen something else', async () => {
  player.start(voice(1));
  player.ended();
  recommend([voice(1), voice(2), voice(3)]);
  await expect.poll(() => state()).toEqual([2, 'loading']);
  player.ended();
  await expect.poll(() => state()).toEqual([3, 'loading']);
  player.ended();
  player.start(voice(9));
  recommend([voice(4)]);
  await new Promise((done) => setTimeout(done));
  expect(state()).toEqual([9, 'loading']);
});

it('goes on after a recommended voice that the user has chosen in a post', async () => {
  player.start(voice(1));
  player.ended();
  recommend([voice(2), voice(3), voice(4)]);
  await expect.poll(() => state()).toEqual([2, 'loading']);
  player.start(voice(3));
  player.ended();
  expect(state()).toEqual([4, 'loading']);
});

it('can play a voice again that has ended without a connection, and goes on when the next one is not to be had', async () => {
  G.APIClient.voiceList = async () => {
    throw new Error('offline');
  };
  const show = vi.spyOn(ke.MSG, 'show');
  player.start(voice(1));
  player.loaded();
  player.follow({ currentTime: 9, duration: 9 });
  player.ended();
  // iPhones report the end again.
  player.follow({ currentTime: 9, duration: 9 });
  await new Promise((done) => setTimeout(done));
  expect([...state(), player.data.time]).toEqual([1, 'paused', 0]);
  player.toggle(voice(1));
  await player.next();
  expect(state()).toEqual([1, 'playing']);
  expect(show).not.toHaveBeenCalled();
});

it('stops for a voice message in a conversation', () => {
  player.start({ ...voice(1), entrance: 'CHAT' });
  player.ended();
  expect(player.data.voice).toBeNull();
});

it("skips recordings that can't be played, and stops when none can", async () => {
  player.start(voice(1));
  player.failed();
  recommend([voice(2), voice(3), voice(4)]);
  await expect.poll(() => state()).toEqual([2, 'loading']);
  player.loaded();
  for (const next of [3, 4]) {
    player.failed();
    await expect.poll(() => state()).toEqual([next, 'loading']);
  }
  player.failed();
  expect(player.data.voice).toBeNull();
});
