import type { RecordOf, SyncData } from '../../src/data/records';
import { type Call, Refusal, type Router } from '../router';

type Id = number | string;
type Song = RecordOf<'IMusicInfo'>;

const SONGS: readonly Song[] = [
  ['m1', '海边的夏天', '林小满'],
  ['m2', 'Paper Boats', 'Aria'],
  ['m3', '三点钟的月亮', '老周'],
  ['m4', 'Window Seat', 'Leo'],
  ['m5', '橘子汽水', '橘子汽水'],
  ['m6', 'Slow Train Home', 'Elena'],
].map(([musicId, name, singerName]) => ({
  musicId,
  name,
  singerName,
  musicImageUrl: `custom/scene/300x300/${musicId?.slice(1)}00.svg`,
}));

interface Search {
  roomId?: Id;
  musicId?: string;
  keyword?: string;
  isDelete?: number;
  currentPage?: number;
  groupId?: Id;
  [field: string]: unknown;
}

/** Music in rooms, and rooms for games. */
export function playing(router: Router): void {
  const on = (path: string, run: (call: Call<Search>) => SyncData) => router.on<Search>('community', path, run);
  const collected = new Map<string, string[]>();
  const heard = new Map<number, string[]>();

  const inRoom = (songs: readonly Song[], { roomId }: Search): Song[] => songs.map((song) => ({ ...song, roomId }));
  const named = (ids: readonly string[] = []): Song[] =>
    ids.flatMap((id) => SONGS.find(({ musicId }) => musicId === id) ?? []);
  const page = ({ body }: Call<Search>, songs: readonly Song[]) => ({
    list: body.currentPage === 1 ? inRoom(songs, body) : [],
    musicIds: body.currentPage === 1 ? songs.flatMap(({ musicId }) => musicId ?? []) : [],
  });
  const found = ({ keyword = '' }: Search): Song[] =>
    SONGS.filter(({ name, singerName }) => `${name} ${singerName}`.toLowerCase().includes(keyword.toLowerCase()));

  const MUSIC = '/game/trtc/music';
  on(`${MUSIC}/collect/list/common`, ({ body }) => {
    const musicList = inRoom(named(collected.get(String(body.roomId))), body).map((song) => ({ ...song, isAdded: 1 }));
    return { music: { roomId: body.roomId, musicList, count: musicList.length } };
  });
  on(`${MUSIC}/collect/common`, ({ body }) => {
    const { musicId = '', isDelete } = body;
    const others = (collected.get(String(body.roomId)) ?? []).filter((id) => id !== musicId);
    collected.set(String(body.roomId), isDelete ? others : [musicId, ...others]);
    return {};
  });
  on(`${MUSIC}/play/findPlayToken/common`, ({ body }) => {
    const musicList = inRoom(named([body.musicId ?? '']), body).map((song) => ({
      ...song,
      playToken: `play-${song.musicId}`,
    }));
    return { music: { musicList } };
  });
  on(`${MUSIC}/add/play/history`, ({ me, body }) => {
    const others = (heard.get(me.id) ?? []).filter((id) => id !== body.musicId);
    heard.set(me.id, [body.musicId ?? '', ...others]);
    return {};
  });
  on(`${MUSIC}/send/message`, () => ({}));
  on(`${MUSIC}/play/history/list/common`, (call) => ({ musicPlayHistList: page(call, named(heard.get(call.me.id))) }));
  on(`${MUSIC}/recommend/list/common`, (call) => ({ musicRecList: { ...page(call, SONGS), scrollToken: '' } }));
  on(`${MUSIC}/search/common`, (call) => ({ musicSearchList: { ...page(call, found(call.body)), scrollToken: '' } }));
  on(`${MUSIC}/associated/word/common`, ({ body }) => ({
    musicAsWord: { list: found(body).map(({ musicId: id, name }) => ({ id, name, keyword: body.keyword })) },
  }));

  // Groups that talk while they play

  const GROUP = '/game/game/gameRoom';
  const groups = new Map<string, Set<string>>();
  const group = ({ body }: Call<Search>) => {
    const id = String(body.groupId);
    const members = groups.get(id) ?? new Set<string>();
    groups.set(id, members);
    return { id, members };
  };
  on(`${GROUP}/enterCheck/common`, ({ body }) => ({ dataInfoTot: { code: 700_000 + Number(body.groupId) } }));
  on(`${GROUP}/enter/common`, (call) => {
    const { id, members } = group(call);
    members.add(String(call.me.id));
    const room = { id, groupId: id, code: 700_000 + Number(id), memberVostaIdList: [...members] };
    return { gameRoomDetailTot: { map: { [id]: room } } };
  });
  on(`${GROUP}/leave/common`, ({ me }) => {
    for (const members of groups.values()) members.delete(String(me.id));
    return {};
  });
  on(`${GROUP}/microphoneControl/common`, () => ({}));
  const WHOLE_DAY_S = 86_400;
  on(`${GROUP}/getAntiAddictionTime/common`, () => ({ dataInfoTot: { antiAddictionTime: WHOLE_DAY_S } }));

  on('/game/ma/findByAppId', () => ({ maTot: { list: [] } }));
  on('/game/ma/game/list/common', () => ({ gameYYWZTot: { map: {}, typeMap: { 1: [] } } }));
  on('/game/ma/game/recharge', () => {
    throw new Refusal(4143);
  });
}
