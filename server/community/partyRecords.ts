/*
 * Builds the plain records that describe a party: one of the room as a given reader sees it, and
 * one that sums it up. For the first, ids are gathered from the seats, the audience and the
 * admins, then resolved through the world for that reader, with the language and the announcement
 * chosen by the two small helpers. The summary instead works from the gifts, visitors and fans,
 * and depends on no reader.
 */
import { CURRENCY } from '../../src/data/config/currency';
import { ITEMS } from '../../src/data/config/items';
import { TALKING } from '../../src/data/config/rooms';
import { backdropOf } from './backdrops';
import { chatRoomOf, coverOfType, type Party } from './parties';
import { inLanguageOf } from './words';
import type { Account, World } from './world';

/** The language that a room names to somebody who wants that one. Simulated hosts speak it if they can, else English. */
export const partyLanguage = (world: World, { ownerId, langs }: Party, wanted?: string): string | undefined =>
  world.accounts.get(ownerId)?.lang ??
  [wanted, inLanguageOf({ lang: wanted }, { zh: 'zh', en: 'en' })].find((language) => langs.includes(language ?? '')) ??
  langs[0];

/** A hidden announcement is only for the host, who may show it again. */
export const announcementFor = ({ announce, ownerId }: Party, reader?: Account): Party['announce'] =>
  announce.showFlag || reader?.id === ownerId ? announce : { msg: '', showFlag: 0 };

/** A room from one user's point of view. */
export function partyRecord(world: World, room: Party, reader: Account, wanted = reader.lang) {
  const owner = world.accounts.get(room.ownerId);
  // Free seats hold no positive id. Seats of [0, 7, 0, 9] give [7, 9] here, yet 9 keeps index 3
  // below, since positions are looked up in the unfiltered list.
  const seated = room.seats.filter((id) => id > 0);
  const here = [room.ownerId, ...seated, ...room.audiences];
  const best = world.contributions.best(room);
  const admins = world.whoOf([...room.admins]).map(({ id }) => id);
  // The owner or an admin may also sit or listen; the set keeps each id once.
  const shown = new Set([...here, ...admins]);
  return {
    id: room.id,
    code: room.code,
    vostaCode: room.code,
    name: room.name,
    type: room.type,
    lang: partyLanguage(world, room, wanted),
    chatRoomId: chatRoomOf(room),
    ...backdropOf(world, room),
    cover: room.cover || coverOfType(room.gameType),
    createTime: room.openedAt,
    ownerId: room.ownerId,
    ownerUid: owner?.uid,
    announce: announcementFor(room, reader),
    admins,
    // A topic returns when the party has finished its game.
    playWay: (room.gameType === TALKING && room.playWay) || {},
    gameType: room.gameType,
    gameTypeStatus: room.gameTypeStatus,
    seats: [...room.seats],
    seatInfoMap: Object.fromEntries(
      seated.map((accountId) => [
        accountId,
        {
          accountId,
          index: room.seats.indexOf(accountId),
          micDisabledByOwner: Number(room.mutedByOwner.has(accountId)),
          micDisabled: Number(room.muted.has(accountId)),
        },
      ]),
    ),
    audiences: [...room.audiences],
    audienceNum: room.audiences.size,
    onlineNum: seated.length + room.audiences.size,
    headImgList: seated.map((id) => world.faceFor(reader, id).headImage),
    accountInfoMap: Object.fromEntries(
      [...shown].flatMap((id) => {
        const account = world.accounts.get(id);
        // An empty list makes flatMap drop an id without an account, so seats or audiences may
        // name somebody who has no entry here.
        return account ? [[id, world.recordFor(reader, account)]] : [];
      }),
    ),
    topAccs: best.map(([id]) => id),
    topAccMap: Object.fromEntries(best.map(([accountId, score]) => [accountId, { accountId, score }])),
    personInfo: { followed: Number(world.follows.has(reader.id, room.ownerId)) },
    excitingInfoMap: Object.fromEntries(world.parties.heartsIn(room)),
    rankingIndex: 1 + world.parties.ranking(world.gifts.isFrom(0)).findIndex(([owner]) => owner === room.ownerId),
  };
}

/** The summary of a party. */
export function partyResult(world: World, room: Party) {
  // Without an end time the party counts as lasting until now.
  const { ownerId, visitors, openedAt, endedAt = world.now() } = room;
  // Gifts recorded under the same room id before this opening are left out; one at the very moment
  // of opening counts.
  const gifts = world.gifts.inParty(room.id).filter(({ time }) => time >= openedAt);
  const paid = (money: number): number =>
    gifts.reduce((sum, { itemId, count }) => {
      // Gifts that are unknown or have no price in this currency add 0.
      const price = ITEMS.rows[itemId]?.consume?.find(([kind]) => kind === money)?.[1] ?? 0;
      // A price of 5 and a count of 3 add 15.
      return sum + price * count;
    }, 0);
  const allFans = world.follows.fansOf(ownerId).length;
  // Without a stored number of fans the difference is 0. With 100 stored and 95 now it is -5,
  // which the record shows as 0.
  const newFans = allFans - (room.fans ?? allFans);
  return {
    id: room.id,
    browseNum: visitors.size,
    openTimeLength: endedAt - openedAt,
    addRoomFollowNum: Math.max(0, newFans),
    roomReceivedGiftVo: {
      vostanessNum: gifts.reduce((sum, { worth }) => sum + worth, 0),
      diamondNum: paid(CURRENCY.diamond),
      goldCoinNum: paid(CURRENCY.gold),
      beanNum: paid(CURRENCY.bean),
    },
  };
}
