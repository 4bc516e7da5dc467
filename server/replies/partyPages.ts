/*
 * Builds the room lists, searches and host actions for pages that read plain rows. Parties and
 * partner game rooms come from different sources, and row and gameRow bring them to a similar
 * shape with roomType telling them apart. Most lists are filtered first, cut to a page by pageOf,
 * and only then turned into rows, so costly records are built just for what is shown. Actions on a
 * room first get it from world.parties through owned, managed, find or checkEntry, and then act on
 * the result.
 */
import { PARTY_TYPES } from '../../src/data/config/parties';
import { holds } from '../../src/data/locale/finding';
import { GAME_PAGES } from '../../src/data/requests/games';
import { PARTY_PAGES } from '../../src/data/requests/parties';
import { type GameRoom, gameRooms } from '../community/gameRooms';
import type { Party } from '../community/parties';
import { partyRecord } from '../community/partyRecords';
import { inBothLanguages } from '../community/reader';
import type { Call, Router } from '../router';
import { pageOf } from './lists';
import { byPeople, shownTo } from './rooms/lists';

/** The partner game's type in the search results. */
const PARTNER_GAME = 1;

/**
 * Joins the host's record, as this reader sees it, with the party's. Name and picture of the host
 * appear under two keys each. The gameType doubles as the index into PARTY_TYPES, and a type
 * without a row there leaves classificationName undefined.
 */
const row = (room: Party, { world, me }: Pick<Call, 'world' | 'me'>) => {
  const { accountId: createAccountId, nickname, headImage, sex } = world.recordFor(me, room.ownerId);
  const { name = '', code, cover, gameType, lang, onlineNum } = partyRecord(world, room, me);
  const found = {
    id: room.id,
    name,
    code,
    cover,
    gameType,
    lang,
    roomType: 0,
    roomUserNum: onlineNum,
    classificationId: gameType,
    classificationName: PARTY_TYPES.rows[Number(gameType)]?.partyTypeName,
    createAccountId,
    nickname,
    createNickname: nickname,
    headImage,
    createHeadImage: headImage,
    sex,
  };
  return inBothLanguages(found, 'classificationName');
};
/**
 * Here nickname holds the room's name, not the owner's, while the picture and sex are the owner's.
 * An absent ownerSex becomes 0, and only the first of the room's languages is passed on.
 */
const gameRow = ({ id, name, ownerId, ownerHeadImg, ownerSex, ownerLvl, ...room }: GameRoom) => ({
  id,
  jumpId: id,
  name,
  roomType: PARTNER_GAME,
  createAccountId: ownerId,
  nickname: name,
  headImage: ownerHeadImg,
  sex: Number(ownerSex ?? 0),
  gameLvl: ownerLvl,
  lang: room.langs[0],
  type: room.type,
  status: room.status,
  roomUserNum: room.curUserCount,
  maxUserCount: room.maxUserCount,
});

/** Rooms for pages that don't use the data model. */
export function partyPages(router: Router): void {
  const { on, reads } = router.community();

  reads(PARTY_PAGES.gameSearch, (call) => {
    // NFKC turns full-width characters into their plain forms, so a code typed as '１２３' becomes
    // '123' and equals the code as a string.
    const text = String(call.body.value ?? '')
      .normalize('NFKC')
      .trim();
    const has = (name: string): boolean => holds(name, text);
    // A code has to match in full, a name through holds. When the code was what matched,
    // highLightName stays empty, since the text typed is not a part of the name to be marked.
    const parties = shownTo(call)
      .filter(({ name, code }) => String(code) === text || has(name))
      .map((room) => ({ ...row(room, call), highLightName: String(room.code) === text ? '' : text }));
    const games = gameRooms(call)
      .filter(({ id, name, sign }) => String(id) === text || has(name) || has(sign?.title ?? ''))
      .map((room) => ({ ...gameRow(room), highLightName: String(room.id) === text ? '' : text }));
    // Parties and game rooms are numbered separately, so the key includes the roomType: party 7
    // gives '0 7' and game room 7 gives '1 7'.
    return pageOf(call, [...parties, ...games], ({ roomType, id }) => `${roomType} ${id}`);
  });
  reads(PARTY_PAGES.recommendList, (call) => {
    const { world, me } = call;
    const open = byPeople(world.parties.rooms.values());
    // Not to those who have blocked the host, or were blocked.
    const offered = open.filter(({ ownerId }) => world.talks.shieldStatus(me.id, ownerId, false) === 0);
    return pageOf(call, offered, ({ id }) => id).map((room) => row(room, call));
  });
  reads(PARTY_PAGES.getUserRoomInfo, (call) =>
    (call.body.accountIds ?? []).flatMap((id) => {
      // Somebody who is in no voice room has no voiceRoomBehave. The room number then becomes NaN,
      // no room is found, and the empty array makes flatMap drop that person. The answer can thus
      // be shorter than the request, which is why each row carries its accountId.
      const { roomId } = call.world.whereabouts(Number(id), call.me).voiceRoomBehave ?? {};
      const room = call.world.parties.rooms.get(Number(roomId));
      return room ? { ...row(room, call), roomId: room.id, accountId: Number(id) } : [];
    }),
  );
  reads(PARTY_PAGES.blackList, (call) => {
    const { world, me, body } = call;
    const { blacklist } = world.parties.owned(body.roomId, me);
    return pageOf(call, world.whoOf([...blacklist]), ({ id }) => id).map((guest) => world.recordFor(me, guest));
  });

  const { partyList, voiceChatroomDetail, partyAudiences } = PARTY_PAGES;
  for (const request of [partyList, voiceChatroomDetail, partyAudiences]) {
    reads(request, (call) => {
      // Without a roomId the three requests all give the list of open rooms. With one, checkEntry
      // decides first; then the detail request gives a single row and the other two give the
      // people inside.
      const room = call.body.roomId && call.world.parties.checkEntry(call.body.roomId, call.me);
      if (!room) return pageOf(call, shownTo(call), ({ id }) => id).map((each) => row(each, call));
      // Only positive numbers in the seats are account ids, so other values are filtered out.
      // Seated people come before the audience.
      const here = [...room.seats.filter((id) => id > 0), ...room.audiences];
      if (request === voiceChatroomDetail) return row(room, call);
      return here.map((id) => call.world.recordFor(call.me, id));
    });
  }
  on(PARTY_PAGES.dismissRoom, ({ world, me, body }) => world.parties.end(world.parties.owned(body.roomId, me)));
  on(PARTY_PAGES.dismissRoomUser, ({ world, me, body }) =>
    world.parties.remove(world.parties.managed(body.roomId, me), me, Number(body.targetAccountId)),
  );
  on(PARTY_PAGES.followParty, ({ world, me, body }) => {
    // If the host's account can't be found, nothing is changed and the request still succeeds.
    const owner = world.accounts.get(world.parties.find(body.roomId).ownerId);
    if (owner) world.follow(me, owner, !!Number(body.status));
  });
  reads(PARTY_PAGES.postToVoiceRoom, ({ world, me, body }) => {
    // Only the check matters here: its result is dropped, and the reply carries no data.
    world.parties.checkEntry(body.roomId, me);
  });
  on(PARTY_PAGES.addChatRoomGroup, () => ({}));
  reads(PARTY_PAGES.createUserSig, ({ world, headers }) => ({ userSig: world.stages.sign(headers.token ?? '') }));

  reads(GAME_PAGES.getGameRoomInfo, () => []);
}
