/*
 * Chooses which parties and waiting games a reader sees, and cuts them into pages. `shownTo`
 * removes the parties of hosts hidden from the reader, `byPeople` drops empty ones and sorts the
 * rest, and the language filters follow before a page is taken. `roomsOf` then turns the page into
 * records, with the ids of each list beside them. A refresh works the other way round: it takes
 * the lists that the client already has and removes what no longer belongs.
 */
import { PARTY_TYPES } from '../../../src/data/config/parties';
import { ROOM_LIST, ROOMS_PER_PAGE } from '../../../src/data/config/rooms';
import { DATA_INFO } from '../../../src/data/requests/community';
import { PLAY_WAYS, ROOM_CARDS, ROOM_LISTS, ROOMS } from '../../../src/data/requests/parties';
import { isAbroad } from '../../builds';
import { isHiddenFrom } from '../../community/accountRecords';
import { type GameRoom, gameRooms } from '../../community/gameRooms';
import { coverOfType, inLanguage, type Party } from '../../community/parties';
import { partyLanguage } from '../../community/partyRecords';
import { inBothLanguages } from '../../community/reader';
import { gameHere } from '../../games/rules';
import type { Id } from '../../ids';
import type { Reader, Router } from '../../router';
import { pageOf } from '../lists';
import { answers, type Body, roomsOf, type Visit } from './replies';

const OPEN = '1';
const WAITING = 0;

const TOPICS = [
  ['Sing along', 'Pick a song and sing. Everybody else cheers.'],
  ['Chatting', 'Take a seat and talk about anything you like.'],
  ['Music', 'Listen to music together.'],
  ['Night radio', 'One talks, everybody listens.'],
].map(([name = '', desc = ''], type) => inBothLanguages({ id: type + 1, name, desc, type }, 'name', 'desc'));

/**
 * Counts seats with an id above 0, plus the audience: seats [7, 0, -1] and two listeners make 3.
 */
const size = ({ seats, audiences }: Party): number => seats.filter((id) => id > 0).length + audiences.size;
/** Parties with somebody inside, the fullest first. */
export const byPeople = (rooms: Iterable<Party>): Party[] =>
  [...rooms].filter((room) => size(room)).sort((a, b) => size(b) - size(a));
/** The parties of all hosts who haven't blocked the reader. */
export const shownTo = ({ world, me }: Reader): Party[] =>
  [...world.parties.rooms.values()].filter(({ ownerId }) => !isHiddenFrom(world, me, ownerId));
const open = (call: Reader): Party[] => byPeople(shownTo(call));
/** Parties, followed by games that wait for players, which exist only in China. */
const everything = (call: Reader): (Party | GameRoom)[] => [
  ...open(call),
  ...gameRooms(call).filter(({ status }) => status === WAITING && !isAbroad(call.me.packageName)),
];
/** The parties in the user's own language, or those whose hosts speak the other one that the user has chosen. */
function searched<Room extends Party | GameRoom>({ world, me, body: { searchLang } }: Visit, rooms: Room[]): Room[] {
  // Readers who aren't abroad, or who search in their own language, get what `inLanguage` chooses.
  // For another language only parties can pass, since games have no `seats`.
  if (!isAbroad(me.packageName) || searchLang === me.lang) return inLanguage(rooms, searchLang, me);
  return rooms.filter((room) => 'seats' in room && partyLanguage(world, room, searchLang) === searchLang);
}
/** Parties of followed users: the open ones, or the empty ones. */
const followed = (call: Reader, isOn: boolean): Party[] => {
  // Starts from `shownTo`, so following a host doesn't bring back a party that is hidden from the
  // reader.
  const rooms = shownTo(call).filter(({ ownerId }) => call.world.follows.has(call.me.id, ownerId));
  return isOn ? byPeople(rooms) : rooms.filter((room) => !size(room));
};

/**
 * Makes a handler from a key and a search; `pageOf` cuts the result, using ids to tell entries
 * apart.
 */
const page = (key: (body: Body) => string, find: (call: Visit) => (Party | GameRoom)[]) => (call: Visit) => {
  const shown = pageOf<Party | GameRoom>(call, find(call), ({ id }) => id, ROOMS_PER_PAGE);
  return roomsOf(call, shown, { [key(call.body)]: shown.map(({ id }) => id) }, call.body.searchLang);
};

/** Lists of parties, and the available topics and games. */
export function lists(router: Router): void {
  const { reads } = answers(router);
  for (const request of [ROOM_LISTS.first, ROOMS.receiveInitList]) {
    reads(request, (call) => {
      // The language is applied before the cut, so the page is taken from what `inLanguage`
      // returns and isn't thinned out afterwards.
      const all = inLanguage(everything(call), call.me.lang, call.me).slice(0, ROOMS_PER_PAGE);
      const own = followed(call, true).slice(0, ROOMS_PER_PAGE);
      const ids = (list: { id: number }[]) => list.map(({ id }) => id);
      return roomsOf(call, [...all, ...own], {
        [ROOM_LIST.parties]: ids(all),
        [`${ROOM_LIST.followed}${OPEN}`]: ids(own),
      });
    });
  }
  reads(
    ROOM_LISTS.parties,
    page(
      ({ classificationId = '' }) => `${ROOM_LIST.parties}${classificationId}`,
      (call) => {
        const { classificationId } = call.body;
        // Waiting games appear only in the list without a classification; with one, open parties
        // of that game type are all that remain.
        if (!classificationId) return searched(call, everything(call));
        return searched(call, open(call)).filter(({ gameType }) => gameType === Number(classificationId));
      },
    ),
  );
  reads(
    ROOM_LISTS.followed,
    page(
      ({ status = '' }) => `${ROOM_LIST.followed}${status}`,
      (call) => followed(call, String(call.body.status) === OPEN),
    ),
  );
  reads(ROOMS.refreshRoomListInfo, (call) => {
    const lists = (call.body.allRoomIdsMap ?? {}) as Record<string, Id[]>;
    // Neither empty parties nor games that are no longer waiting are filtered out here, so they
    // stay in a list that already shows them. Only those that are gone or hidden from the reader
    // drop out.
    const rooms = new Map([...shownTo(call), ...gameRooms(call)].map((room) => [room.id, room]));
    // A party leaves a list of followed users when it opens or closes, or when its host is no longer followed.
    const currentIn = (key: string): Pick<Set<number>, 'has'> =>
      key.startsWith(ROOM_LIST.followed)
        ? new Set(followed(call, key === `${ROOM_LIST.followed}${OPEN}`).map(({ id }) => id))
        : rooms;
    // Each list is checked against its own current set. In a list of open followed parties, one
    // whose last guest has left goes, although `rooms` still has it.
    const left = Object.entries(lists).map(([key, ids]) => {
      const current = currentIn(key);
      return [key, ids.filter((id) => current.has(Number(id)))] as const;
    });
    // Ids become numbers before they enter the set, so '5' and 5 from two lists give one record.
    const shown = [...new Set(left.flatMap(([, ids]) => ids).map(Number))].flatMap((id) => rooms.get(id) ?? []);
    const reply = roomsOf(call, shown, Object.fromEntries(left));
    // Cards go on naming the language for which they were found.
    for (const record of Object.values(reply.roomDetailTot.map)) record.lang = undefined;
    return reply;
  });
  reads(ROOM_CARDS.receiveList, (call) => ({
    roomListInfoTot: {
      list: open(call).map((room) => ({
        id: room.id,
        code: room.code,
        name: room.name,
        ownerId: room.ownerId,
        onlineNum: size(room),
        ownerHeadImage: call.world.faceFor(call.me, room.ownerId).headImage,
      })),
    },
  }));

  reads(PLAY_WAYS.receiveList, () => ({
    roomPlayWayTot: { list: TOPICS },
  }));
  reads(DATA_INFO.getGameTypeList, () => ({
    dataInfoTot: {
      gameTypeList: Object.entries(PARTY_TYPES.rows).map(([id, type]) => {
        // Games that this server doesn't have are hidden.
        const offer = type.gameId && !gameHere(type.gameId) ? { status: 0, recommend: 0 } : {};
        // Later spreads win: `offer` replaces the status and recommendation of the type, and
        // `cover` replaces its cover.
        return inBothLanguages({ id: Number(id), ...type, ...offer, cover: coverOfType(Number(id)) }, 'partyTypeName');
      }),
    },
  }));
}
