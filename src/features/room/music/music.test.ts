import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { MusicCtrl } from '../../../model/rooms/music';
import { RoomMusic } from './RoomMusic';
import { ENGINE_ACTION, orderOf, songEngine } from './songEngine';

const { PRELOADMUSIC } = ENGINE_ACTION;
const answers: Record<string, unknown> = {};
const asked: string[] = [];
let tell: (event: object) => void = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  asked.length = 0;
  fillG({ VerCompatibilityUtil: { checkYSDMediaEnable: () => true } });
  vi.spyOn(ke.AB.mgr, 'on').mockImplementation((_event, handler) => {
    tell = handler as typeof tell;
  });
  vi.spyOn(ke.AB.mgr, 'getPlugin').mockReturnValue({
    run(_adapter: string, api: string, _data: object, done: (error: unknown, answer: unknown) => void) {
      asked.push(api);
      done(undefined, answers[api]);
    },
  } as never);
  songEngine.listner_YSD_CallBack();
  Object.assign(answers, { isPreloaded: { status: 1 }, genMusicUri: { musicUri: 'blob:song' } });
});

it('plays the song that was chosen last, whichever file loads first', () => {
  const ready = vi.fn();
  const stop = ke.hear({ TXMEDIA_RESULT: ready });
  for (const musicId of ['m1', 'm2']) songEngine.callTxMediaAction(PRELOADMUSIC, orderOf({ musicId }));
  for (const musicId of ['m2', 'm1']) tell({ type: 'preloadComplete', musicId });
  expect(ready.mock.calls).toEqual([[{ musicUri: 'blob:song' }]]);
  stop();
});

it('retries a song without a file three times', () => {
  answers.genMusicUri = {};
  const skipped = vi.fn();
  ke.hear({ failedPlayNext: skipped });
  for (const musicId of ['m1', 'm2']) {
    asked.length = 0;
    songEngine.callTxMediaAction(PRELOADMUSIC, orderOf({ musicId }));
    for (let run = 0; run < 4; run++) {
      tell({ type: 'preloadComplete', musicId });
      vi.runAllTimers();
    }
    expect(asked.filter((api) => api === 'preload')).toHaveLength(4);
  }
  expect(skipped).toHaveBeenCalledTimes(2);
});

it('plays the song that was chosen last, whichever token arrives first, and none after a stop', () => {
  const tokens: ((token: string) => void)[] = [];
  const getPlaytoken = (_song: object, done: (token: string) => void) => tokens.push(done);
  fillG({
    VerCompatibilityUtil: { checkYSDMediaEnable: () => true },
    musicCtrl: { getPlaytoken },
    roomDetailMgr: { getCurRoomCtrl: () => undefined },
  });
  const music = new RoomMusic();
  for (const musicId of ['m1', 'm2', 'm3']) music.playWithToken({ musicId });
  for (const at of [2, 0, 1]) tokens[at]?.('token');
  expect(music.currentMusic.musicId).toBe('m3');
  music.playWithToken({ musicId: 'm4' });
  music.stopBackgroundMusic();
  tokens[3]?.('token');
  expect(music.getCurMusicStatus()).toBe(false);
});

it('plays on after a reconnection when the last song has ended without one', () => {
  const tokens: ((token: string) => void)[] = [];
  const songs = {
    getPlaytoken: (_song: object, done: (token: string) => void) => tokens.push(done),
    switchNext: (_how: object, done: (song: object) => void) => done({ musicId: 'm2' }),
  } as unknown as MusicCtrl;
  fillG({
    VerCompatibilityUtil: { checkYSDMediaEnable: () => true },
    musicCtrl: songs,
    musicPlayerInfoCtrl: { musicId: 'm1', playStatus: true } as never,
    roomDetailMgr: { getCurRoomCtrl: () => undefined },
  });
  const music = new RoomMusic();
  music.play({ musicId: 'm1', playToken: 'token' });
  music.playOnAfterSilence(songs);
  expect(tokens).toHaveLength(0);
  // The token for the next song never arrives.
  music.playNextMusic(songs);
  music.playOnAfterSilence(songs);
  tokens[1]?.('token');
  expect(music.currentMusic.musicId).toBe('m2');
});

it('pauses the song that is heard while the next one is being downloaded', () => {
  fillG({
    VerCompatibilityUtil: { checkYSDMediaEnable: () => true },
    musicPlayerInfoCtrl: { volume: 20 },
  });
  const music = new RoomMusic();
  music.play({ musicId: 'm1' });
  expect(music.pauseBackgroundMusic()).toBe(false);
  music.playBackgroundMusic({ musicUri: 'blob:song' });
  music.play({ musicId: 'm2' });
  expect(music.pauseBackgroundMusic()).toBe(true);
});

it("plays on after a reconnection when the next song couldn't be downloaded", () => {
  const next = vi.fn();
  const songs = { switchNext: next } as unknown as MusicCtrl;
  fillG({
    VerCompatibilityUtil: { checkYSDMediaEnable: () => true },
    musicPlayerInfoCtrl: { playStatus: true },
  });
  answers.genMusicUri = {};
  const music = new RoomMusic();
  music.play({ musicId: 'm1' });
  music.playOnAfterSilence(songs);
  expect(next).not.toHaveBeenCalled();
  for (let run = 0; run < 4; run++) {
    tell({ type: 'preloadComplete', musicId: 'm1' });
    vi.runAllTimers();
  }
  music.playOnAfterSilence(songs);
  expect(next).toHaveBeenCalledOnce();
});
