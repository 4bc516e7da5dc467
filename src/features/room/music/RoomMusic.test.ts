import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MUSIC, SONG_LISTS } from '../../../data/requests/music';
import { G, ke } from '../../../framework';
import type { Song } from '../../../model/rooms/music';
import { TestLogin } from '../../../model/testing';
import { RoomMusic } from './RoomMusic';
import { songEngine } from './songEngine';

const ME = 1;
const ROOM = 5;
const DOWNLOAD_MS = 100;
/** Longer than all attempts for one song. */
const WHILE_MS = 5000;

type Event = { type: string; musicId: string };
let tellApp: (event: Event) => void = () => {};
vi.spyOn(ke.AB.mgr, 'on').mockImplementation((_event, handler) => {
  tellApp = handler as typeof tellApp;
});

/** A host with a list of songs, the phone's engine, and what the guests are told. */
let music: RoomMusic;
let login: TestLogin;
let isOnline: boolean;
/** How long each song takes to download; those that are "broken" fail then. */
let slow: Record<string, number>;
let broken: string[];
/** What was started, in this order. */
let heard: string[];
let stops: () => void;
const guests = { musicId: undefined as unknown, playStatus: undefined as unknown };

function run(_adapter: string, api: string, { musicId }: Song, done: (error: unknown, answer?: unknown) => void): void {
  if (api === 'isPreloaded') return done(undefined, { status: 1 });
  if (api === 'genMusicUri') return done(undefined, { musicUri: String(musicId) });
  if (api !== 'preload') return done(undefined);
  const id = String(musicId);
  setTimeout(() => {
    if (!isOnline || broken.includes(id)) return done({ code: 'download_failed' });
    done(undefined);
    tellApp({ type: 'preloadComplete', musicId: id });
  }, slow[id] ?? DOWNLOAD_MS);
}

beforeEach(() => {
  vi.useFakeTimers();
  login = new TestLogin();
  [isOnline, slow, broken, heard] = [true, {}, [], []];
  Object.assign(guests, { musicId: undefined, playStatus: undefined });
  Object.assign(G, {
    VerCompatibilityUtil: { checkYSDMediaEnable: () => true },
    NetInfoUtil: { state: { isConnected: true } },
    LANG: {},
  });
  vi.spyOn(ke.AB.mgr, 'getPlugin').mockReturnValue({ run } as never);
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  login.answer = (path, { musicId, playStatus, isRemove }) => {
    if (!isOnline) return { code: ke.NO_ANSWER };
    if (path === SONG_LISTS.collected.path)
      return { music: { roomId: ROOM, musicList: ['a', 'b', 'c'].map((id) => ({ roomId: ROOM, musicId: id })) } };
    if (path === MUSIC.findPlayToken.path)
      return { music: { musicList: [{ roomId: ROOM, musicId: musicId as string, playToken: 't' }] } };
    if (path !== MUSIC.sendMessage.path) return {};
    if (isRemove) Object.assign(guests, { musicId: undefined, playStatus: undefined });
    else Object.assign(guests, { ...(musicId !== undefined && { musicId }), playStatus });
    return { musicPlayerInfo: isRemove ? { roomId: ROOM, isRemove: 1 } : { roomId: ROOM, ...(guests as object) } };
  };
  const room = { id: ROOM, ownerId: ME, chatRoomId: ROOM };
  login.receive({ accTot: { data: { id: ME, uid: 'u1' } }, roomDetailTot: { map: { [ROOM]: room } } });
  G.roomDetailMgr.enter({ roomId: ROOM, accountId: ME });
  G.musicCtrl.receiveList({ roomId: ROOM });
  music = new RoomMusic();
  vi.spyOn(music.trtcCloud, 'startPlayMusic').mockImplementation(function (this: typeof music.trtcCloud, ...given) {
    heard.push(given[0]);
    return Object.getPrototypeOf(this).startPlayMusic.apply(this, given);
  });
  songEngine.listner_YSD_CallBack();
  stops = ke.hear({ TXMEDIA_RESULT: (ready) => music.begin(ready), failedPlayNext: () => music.skip() });
});
afterEach(() => {
  stops();
  music.stopBackgroundMusic();
  vi.useRealTimers();
});

const wait = (ms = WHILE_MS) => vi.advanceTimersByTime(ms);
const press = (musicId: string) => music.toggle({ roomId: ROOM, musicId });
const next = () => music.playNextMusic(G.musicCtrl, 1);
const ban = (isBanMusic: number) => G.roomDetailMgr.getCurRoomCtrl()?.setData({ isBanMusic });
const now = () => [music.state, heard.join(''), guests.musicId, guests.playStatus];

it.each<[string, string, () => void, unknown[]]>([
  ['skips a song that is broken when the last one ends', 'b', () => music.complete(), ['playing', 'ac', 'c', true]],
  ['skips it when "next" is pressed', 'b', next, ['playing', 'ac', 'c', true]],
  ['skips it when it was chosen', 'b', () => press('b'), ['playing', 'ac', 'c', true]],
  ['goes on with the current song when all others are broken', 'bc', next, ['playing', 'a', 'a', true]],
  ['repeats it when it ends', 'bc', () => music.complete(), ['playing', 'aa', 'a', true]],
])('%s', (_what, damaged, act, outcome) => {
  broken = [...damaged];
  press('a');
  wait();
  act();
  wait();
  wait();
  expect(now()).toEqual(outcome);
});

it('shows which song is on its way after a press on "next"', () => {
  press('a');
  wait();
  next();
  const marked = () => G.musicPlayerInfoCtrl.curDownloadMusicId;
  expect(marked()).toBe('b');
  wait();
  expect([marked(), heard.join('')]).toEqual([undefined, 'ab']);
});

it('stops when no song can be played, and goes on when the line is back', () => {
  press('a');
  wait();
  isOnline = false;
  music.complete();
  for (let song = 0; song < 4; song++) wait();
  expect(now()).toEqual(['nothing', 'a', 'a', true]);
  isOnline = true;
  music.playOnAfterSilence(G.musicCtrl);
  wait();
  expect(now()).toEqual(['playing', 'ab', 'b', true]);
});

it("continues the song that the host's other phone has played, as soon as this one is connected", () => {
  login.receive({ musicPlayerInfo: { roomId: ROOM, musicId: 'b', playStatus: true } });
  music.playOnAfterSilence(G.musicCtrl);
  wait();
  expect(now()).toEqual(['playing', 'b', 'b', true]);
});

it('pauses also what is still loading, whether or not the last song is heard meanwhile', () => {
  press('a');
  wait();
  for (const [goOn, song] of [
    [() => music.complete(), 'b'],
    [next, 'c'],
  ] as const) {
    goOn();
    press(String(guests.musicId));
    expect(guests.playStatus).toBe(false);
    wait();
    expect([music.state, guests.musicId, guests.playStatus]).toEqual(['paused', song, false]);
    press(song);
    expect([music.state, guests.playStatus]).toEqual(['playing', true]);
  }
  expect(heard).toEqual(['a', 'b', 'c']);
});

it('plays nothing while music is forbidden, also if the ban comes between two songs', () => {
  press('a');
  wait();
  music.complete();
  ban(1);
  music.end();
  wait();
  music.playOnAfterSilence(G.musicCtrl);
  music.playOn();
  press('c');
  wait();
  expect(now()).toEqual(['forbidden', 'a', 'a', false]);
  ban(0);
  press('c');
  wait();
  expect(now()).toEqual(['playing', 'ac', 'c', true]);
});

it('stays silent after an exit during the attempts for a song', () => {
  broken = ['b'];
  press('b');
  wait(DOWNLOAD_MS * 2);
  music.quit();
  wait();
  wait();
  expect(now()).toEqual(['nothing', '', undefined, undefined]);
  expect(G.musicPlayerInfoCtrl.curDownloadMusicId).toBeUndefined();
});

it('plays the song that was chosen last, once: neither the end of the current one nor a late failure changes that', () => {
  press('a');
  wait();
  broken = ['b'];
  slow = { b: 1000, c: 2000 };
  press('b');
  wait(500);
  press('c');
  wait(1000);
  music.complete();
  wait();
  expect(now()).toEqual(['playing', 'ac', 'c', true]);
});

it('leaves out a song that is removed while it loads; between two songs the one behind it follows', () => {
  press('a');
  wait();
  press('b');
  music.forgo('b');
  wait();
  expect(now()).toEqual(['playing', 'a', 'a', true]);
  music.complete();
  G.musicCtrl.musicCollect({ roomId: ROOM, musicId: 'b', isDelete: 1 }, () => music.forgo('b'));
  wait();
  expect(now()).toEqual(['playing', 'ac', 'c', true]);
});

it('tells the guests after a lost connection what the host has done without one', () => {
  press('a');
  wait();
  isOnline = false;
  press('a');
  expect([music.state, G.musicPlayerInfoCtrl.playStatus, guests.playStatus]).toEqual(['paused', false, true]);
  isOnline = true;
  music.playOnAfterSilence(G.musicCtrl);
  expect(guests.playStatus).toBe(false);
  press('a');
  // The server pauses the music of a host whom it misses.
  login.receive({ musicPlayerInfo: { roomId: ROOM, playStatus: false } });
  music.playOn();
  expect([...now()]).toEqual(['playing', 'a', 'a', true]);
});

it("gives up a download that never ends, as well as one whose songs' ids are numbers", () => {
  slow = { a: 10_000_000 };
  press('a');
  wait(120_000);
  wait();
  expect(now()).toEqual(['playing', 'b', 'b', true]);
  music.toggle({ roomId: ROOM, musicId: 7 });
  wait();
  expect(now()).toEqual(['playing', 'b7', 7, true]);
});
