import { beforeEach, expect, it, vi } from 'vitest';
import { G, ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { appStores } from '../../../model/shared/appStores';
import { audioFocus } from '../../../ui/media/audioFocus';
import { type CurrentVoice, VoicePlayer } from './VoicePlayer';

const voice = (postId: number) => ({ postId, voiceUrl: `${postId}.wav`, timeLength: 9 }) as CurrentVoice;
let recommend: (voices: CurrentVoice[]) => void;
let player: VoicePlayer;
const film = { pause: vi.fn() };
const endFilm = (): void => {
  audioFocus.leave(film);
  audioFocus.handBack();
};
const state = () => [player.data.voice?.postId, player.data.phase];

beforeEach(() => {
  fillG({
    LANG: { voice_unplayable: 'unplayable', net_weak_retry: 'offline' },
    NetInfoUtil: { state: { isConnected: true } },
    imMgr: { ws: { connected: true } },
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

it.each([
  ['continues after a film', () => {}, 'playing'],
  ['stays silent if the user had paused it', () => player.toggle(voice(1)), 'paused'],
  ['stays silent after a recording', () => ke.send('VOICE_PAUSE'), 'paused'],
])('%s', (_case, before, phase) => {
  player.toggle(voice(1));
  player.loaded();
  before();
  audioFocus.take(film);
  expect(state()).toEqual([1, 'paused']);
  endFilm();
  expect(state()).toEqual([1, phase]);
});

it('stays silent after a film that was paused because the headphones were pulled out', () => {
  player.start(voice(1));
  player.loaded();
  audioFocus.take(film);
  audioFocus.forget();
  endFilm();
  expect(state()).toEqual([1, 'paused']);
});

it('pauses a film when the user starts a voice, which does not bring the film back', () => {
  player.start(voice(1));
  player.loaded();
  audioFocus.take(film);
  film.pause.mockClear();
  player.toggle(voice(1));
  expect([film.pause.mock.calls.length, ...state()]).toEqual([1, 1, 'playing']);
  endFilm();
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

it.each([
  ['a film', () => audioFocus.take(film)],
  ['a party', () => ke.send('SHOW_LISTENER', { show: false })],
  ['a recording', () => ke.send('VOICE_PAUSE')],
])('starts no other voice once %s has begun', async (_case, begin) => {
  player.start(voice(1));
  player.loaded();
  player.ended();
  begin();
  recommend([voice(2)]);
  await new Promise((done) => setTimeout(done));
  expect(state()).toEqual([1, 'paused']);
});

it.each([
  ['goes on in the pocket', false, [2, 'loading']],
  ['stays silent if the phone has held the next voice back until the user returned', true, [1, 'paused']],
])('%s', async (_case, isBack, expected) => {
  audioFocus.isFront = false;
  player.start(voice(1));
  player.loaded();
  player.ended();
  audioFocus.isFront = isBack;
  recommend([voice(2)]);
  await new Promise((done) => setTimeout(done));
  audioFocus.isFront = true;
  expect(state()).toEqual(expected);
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
  player.loaded();
  player.ended();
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

it("says why a chosen voice can't be played, and keeps it while only the connection is missing", () => {
  const show = vi.spyOn(ke.MSG, 'show').mockReturnValue(undefined as never);
  G.NetInfoUtil.state.isConnected = false;
  player.toggle(voice(1));
  player.failed();
  expect([...state(), show.mock.lastCall]).toEqual([1, 'paused', ['offline']]);
  G.NetInfoUtil.state.isConnected = true;
  player.toggle(voice(1));
  player.failed();
  expect([player.data.voice, show.mock.lastCall]).toEqual([null, ['unplayable']]);
});
