/*
 * Searches a fixed catalogue of songs, keeps a song list for each room and a history for each
 * user, and passes on what a room's owner plays. Both kinds of list hold only song ids, newest
 * first; `named` turns them into songs, and `inRoom` adds the mark for the room in question. The
 * music that plays now is stored on the room itself, and changes are announced there as
 * `ROOM_MUSIC_UPDATE`.
 */
import { holds, placeOf } from '../../src/data/locale/finding';
import type { RecordOf } from '../../src/data/records';
import { MUSIC, MUSIC_PAGES, SONG_ACTIONS, SONG_LISTS } from '../../src/data/requests/music';
import { type Id, isSame } from '../ids';
import { smallPhoto } from '../prints/addresses';
import { Refusal, type Router } from '../router';

type Song = RecordOf<'IMusicInfo'>;

/** Songs with lyrics can become topic cards. */
const SONGS = (
  [
    ['m1', '海边的夏天', '林小满', '风把我们的名字写在沙上，浪来了也不带走', 'swim'],
    ['m2', 'Paper Boats', 'Aria', 'I folded every word I never said\nand let the river read them first', 'flameSea'],
    ['m3', '三点钟的月亮', 'Zhou', '三点钟的月亮还没睡，它在等谁的晚安', 'stars'],
    ['m4', 'Window Seat', 'Leo', 'Save me the window seat\nI want to see the fields go by', 'train'],
    ['m5', '橘子汽水', 'Coral', '摇一摇再打开，整个夏天都跑出来', 'iceCream'],
    ['m6', 'Slow Train Home', 'Elena', 'Slow train, take the long way\nthere is a song I have to end', 'tram'],
  ] as const
).map(([musicId, name, singerName, lyric, picture]): Song & { lyric: string } => ({
  musicId,
  name,
  singerName,
  lyric,
  musicImageUrl: smallPhoto(picture),
}));

const NOT_ALLOWED = 2;

/**
 * Keeps the order of the ids and drops those that are not in the catalogue, so the result can be
 * shorter than the input.
 */
const named = (ids: readonly Id[] = []): Song[] =>
  ids.flatMap((id) => SONGS.find(({ musicId }) => isSame(musicId, id)) ?? []);
/**
 * Title and singer are searched as one text, such as "Paper Boats Aria", so a song can be found by
 * its singer alone.
 */
const found = (keyword = ''): Song[] => SONGS.filter(({ name, singerName }) => holds(`${name} ${singerName}`, keyword));
/** Marks what the user has typed. */
function marked(name: string, typed: string): string {
  // A song found by its singer has no match in its title; the name then stays unmarked.
  const [start, end] = placeOf(name, typed) ?? [];
  return start === undefined ? name : `${name.slice(0, start)}<b>${name.slice(start, end)}</b>${name.slice(end)}`;
}
/**
 * Moves an id to the front without leaving a duplicate: m2 with [m1, m2, m3] gives [m2, m1, m3].
 * An id that was not there is simply added.
 */
const putFirst = (ids: readonly Id[] = [], id: Id = ''): Id[] => [id, ...ids.filter((other) => !isSame(other, id))];

/** All songs, the song list of each room, and the music that plays there. */
export function music(router: Router): void {
  const { on, reads } = router.community();
  const collected = router.remember('collected songs', new Map<string, Id[]>());
  const heard = router.remember('heard songs', new Map<number, Id[]>());

  /** Songs with a mark for those in the room's list. */
  const inRoom = (songs: readonly Song[], roomId?: Id) =>
    songs.map((song) => ({ ...song, roomId, isAdded: Number(has(roomId, song.musicId)) }));
  // Room ids are turned into text here and wherever the map is used, so that 5 and "5" mean the
  // same list.
  const has = (roomId?: Id, musicId: Id = ''): boolean =>
    !!collected.get(String(roomId))?.some((id) => isSame(id, musicId));
  // Everything fits on the first page. Later pages are empty, which tells a scrolling client that
  // it has reached the end; the page must be the number 1, not text.
  const page = ({ currentPage, roomId }: { currentPage?: number; roomId?: Id }, songs: readonly Song[]) => ({
    list: currentPage === 1 ? inRoom(songs, roomId) : [],
    musicIds: currentPage === 1 ? songs.flatMap(({ musicId }) => musicId ?? []) : [],
  });

  reads(SONG_LISTS.collected, ({ body: { roomId } }) => {
    const musicList = inRoom(named(collected.get(String(roomId))), roomId);
    return { music: { roomId, musicList, count: musicList.length } };
  });
  on(SONG_ACTIONS.collect, ({ world, me, body: { roomId, musicId, isDelete } }) => {
    const room = world.parties.visited(roomId, me);
    // `putFirst` brings the song to the front and the destructuring drops it, which leaves the
    // list without it. From [m1, m2], sending m2 leaves [m1]; adding then stores [m2, m1], and
    // deleting stores [m1].
    const [, ...others] = putFirst(collected.get(String(roomId)), musicId);
    collected.set(String(roomId), isDelete ? others : putFirst(others, musicId));
    // Guests may be looking at the list.
    world.parties.tell(room, 'ROOM_MUSIC_UPDATE', { data: { ...room.music, roomId: room.id } });
    return {};
  });
  reads(MUSIC.findPlayToken, ({ body: { roomId, musicId = '' } }) => {
    // An unknown song gives an empty list instead of a refusal.
    const musicList = inRoom(named([musicId]), roomId).map((song) => ({ ...song, playToken: `play-${musicId}` }));
    return { music: { musicList } };
  });
  on(SONG_ACTIONS.play, ({ me, body }) => {
    // Playing a song again moves it to the top, so the history holds each song once.
    heard.set(me.id, putFirst(heard.get(me.id), body.musicId));
    return {};
  });
  reads(SONG_LISTS.played, ({ me, body }) => ({ musicPlayHistList: page(body, named(heard.get(me.id))) }));
  reads(SONG_LISTS.recommended, ({ body }) => ({ musicRecList: { ...page(body, SONGS), scrollToken: '' } }));
  reads(SONG_LISTS.search, ({ body }) => ({
    musicSearchList: { ...page(body, found(body.keyword)), scrollToken: '' },
  }));
  // Replies with the bare array, without pages or marks for a room.
  reads(MUSIC_PAGES.musicSearch, ({ body: { keyword } }) => found(keyword));
  // `keyword` stays plain text, while `name` carries the marks for display.
  reads(SONG_LISTS.searchWords, ({ body: { keyword = '' } }) => ({
    musicAsWord: {
      list: found(keyword).map(({ musicId: id, name = '' }) => ({
        id,
        keyword: name,
        name: marked(name, keyword),
      })),
    },
  }));

  /** The owner's phone reports what is playing, and everybody in the room is told. */
  on(MUSIC.sendMessage, ({ world, me, body }) => {
    const { roomId, isRemove, musicId, playStatus, playType, volume, orderNum } = body;
    const room = world.parties.find(roomId);
    // Checked before anything is changed, so a guest's report neither alters the room's music nor
    // reaches the others.
    if (room.ownerId !== me.id) throw new Refusal(NOT_ALLOWED);
    // Without a `musicId`, nothing about the song is added, so a report can change just the volume
    // or the play status.
    const said = { ...(musicId && named([musicId])[0]), playStatus, playType, volume, orderNum };
    // Fields that were not sent must go: spread over the old state, an undefined volume would
    // erase the known one. With a stored volume of 30, a report of only `playStatus` keeps the 30.
    const known = Object.fromEntries(Object.entries(said).filter(([, value]) => value !== undefined));
    room.music = isRemove ? undefined : { ...room.music, ...known, roomId };
    // After a removal there is no music left to describe, so the room is told `isRemove` instead.
    const musicPlayerInfo = room.music ?? { roomId, isRemove: 1 };
    world.parties.tell(room, 'ROOM_MUSIC_UPDATE', { data: musicPlayerInfo });
    return { musicPlayerInfo };
  });
}
