import { CURRENCY } from '../../src/data/config/currency';
import { ITEMS } from '../../src/data/config/items';
import type { Who } from './accountRecords';
import type { Gift } from './gifts';
import { levelOf } from './levels';
import type { Party } from './parties';
import { EVERYBODY } from './reader';
import { receive } from './wallet';
import type { Account, World } from './world';

/** The type of chat messages in a room, which gifts use as well. */
const CHAT_MESSAGE = 2;
/** Medals that a surprise box sometimes contains in addition. */
const PRIZES = [3019, 3020];
const PRIZE_CHANCE = 0.2;
const DAY_HOURS = 24;

/** Somebody in a party's chat, which everybody there reads. */
export function guestFace(world: World, who: Who) {
  const { accountId, ...face } = world.faceFor(EVERYBODY, who);
  return { accountId: String(accountId), ...face };
}

/** Shows a gift to everybody in the party; the contents of a surprise box are announced across the whole room. */
export function announceGifts(world: World, room: Party, from: Account, gifts: readonly Gift[]): void {
  const [first] = gifts;
  if (!first) return;
  const { itemId, count, boxId } = first;
  const given = {
    ...(boxId ? { itemId: boxId, blindBoxGiftId: itemId } : { itemId }),
    number: count,
    receiveAccountIds: gifts.map(({ to }) => to),
    accountId: from.id,
    type: CHAT_MESSAGE,
    userInfo: guestFace(world, from),
    people: gifts.map(({ to }) => guestFace(world, to)),
    excitingValueMap: Object.fromEntries(world.parties.heartsIn(room)),
  };
  if (!boxId) return world.parties.tell(room, 'VOICECHATROOM_GIFT', given);
  world.parties.tell(room, 'VOICE_ROOM_BLIND_BOX_GIFT', given);
  world.parties.tell(room, 'BLIND_BOX_GIFT_FLOATING_SCREEN', {
    ...given,
    giftTop: [{ giftId: itemId, giftNumber: count }],
    giftSendUserInfo: { nickName: world.faceFor(EVERYBODY, from).nickname },
    giftReceiveUserInfo: { nickName: world.faceFor(EVERYBODY, first.to).nickname },
  });
  if (Math.random() >= PRIZE_CHANCE) return;
  const prize = PRIZES[itemId % PRIZES.length] ?? 0;
  receive(from, [[prize, 1]], world.now());
  world.notes.tell(from.id, 'G_PVT_CHAT_PACKAGE_NEW');
  const surprisePrize = { giftId: prize, giftNumber: (ITEMS.rows[prize]?.expire ?? 0) / DAY_HOURS };
  world.parties.tell(room, 'VOICE_ROOM_BLIND_BOX_SURPRISE_GIFT', { ...given, surprisePrize });
}

/**
 * Gifts raise the wealth of the giver and the charm of the receiver, except in anonymous chats; new levels are announced to
 * both and to those around them.
 */
export function announceLevels(world: World, from: Account, given: readonly Gift[]): void {
  const gifts = given.filter(({ isAnonymous }) => !isAnonymous);
  const tell = (account: Account, itemId: number, worth: number, gained: number): void => {
    const grade = levelOf(worth);
    if (grade === levelOf(worth - gained)) return;
    const { id: accountId, charm, wealth } = account;
    const levels = { wealthLvl: levelOf(wealth), vostaLvl: levelOf(charm) };
    const room = world.parties.withUser(accountId);
    if (!room) return;
    const data = { accountId, ...levels };
    world.parties.tell(room, 'G_CHANGE_LVL', { data });
    world.parties.tell(room, 'VOICECHATROOM_CHANGE_LVL', {
      accountId,
      itemId,
      grade,
      userInfo: guestFace(world, account),
    });
  };
  const all = gifts.reduce((sum, { worth }) => sum + worth, 0);
  tell(from, CURRENCY.wealth, from.wealth, all);
  for (const { to, worth } of gifts) {
    const account = world.accounts.get(to);
    if (account) tell(account, CURRENCY.charm, account.charm, worth);
  }
}
