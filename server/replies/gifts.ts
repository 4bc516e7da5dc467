import { CURRENCY } from '../../src/data/config/currency';
import { ITEM_TYPE, ITEMS, type Item } from '../../src/data/config/items';
import { INTERACTION } from '../../src/data/config/notices';
import { EXCHANGES } from '../../src/data/config/recharge';
import { CFG_ID } from '../../src/data/messages';
import { ADVERTISEMENTS, DATA_INFO } from '../../src/data/requests/community';
import {
  GIFT_SHELF,
  GIFT_WALL,
  GIFT_WALL_DETAIL,
  GIFTS,
  GUARD_GIFT_WALL,
  POST_GIVERS,
  type Tip,
} from '../../src/data/requests/gifts';
import type { RequestWith } from '../../src/data/requests/request';
import {
  BACKPACK,
  BACKPACK_ITEM,
  EXCHANGE,
  EXCHANGE_LIST,
  FIRST_RECHARGE,
  ORDER,
  WALLET,
} from '../../src/data/requests/wallet';
import { ownRecord } from '../community/accountRecords';
import { countIn, type Gift, isBlindBox, type Place } from '../community/gifts';
import { aboutGift } from '../community/letters';
import { ANONYMOUS, PRIVATE } from '../community/messages';
import { isMinor } from '../community/orders';
import { announceLevels } from '../community/partyGifts';
import { packageTot, pay, receive, walletTot } from '../community/wallet';
import type { Account, World } from '../community/world';
import type { Id } from '../ids';
import { type Call, DENIED, found, Refusal, type Router } from '../router';
import type { Arrived } from '../rowTypes';
import { pageOf } from './lists';

const { RECIPIENT_EMPTY, BACKAGE_ITEM_NOT_ENOUGH, BLOCKED_BY_RECEIVER, USER_NOT_EXIST, TOO_YOUNG_FOR_GIFTS } =
  CFG_ID.c_msgCode;
const DETAILS_PAGE = 20;
/** The gift wall has one page for gifts and one for wearable items. */
const WALL_GROUPS: Readonly<Record<number, number>> = { [ITEM_TYPE.gift]: 1, [ITEM_TYPE.avatarFrame]: 2 };

const everything = (me: Account) => ({
  walletTot: walletTot(me),
  packageTot: packageTot(me),
  accTot: { data: ownRecord(me) },
});

/** The receivers: the named users, or the author of the post. */
function receivers({ body: { target, postId, roleId, chatType }, world, me }: Call<Arrived<Tip>>): Account[] {
  // Gifts for a character go to the owner of its circle.
  if (Number(roleId)) {
    const { circleId } = found(world.circles.game.role(roleId), DENIED);
    return [world.accounts.get(world.circles.need(circleId).ownerId) ?? world.guide];
  }
  const ids = Array.isArray(target) ? target : String(target ?? '').split(',');
  const author = Number(postId) ? world.posts.need(postId, me).createAccountId : undefined;
  const find = (id: Id) => (chatType === 1 ? world.masks.find(me, id) : world.accounts.get(Number(id)));
  return [...ids, ...(author ? [author] : [])].flatMap((id) => find(id) ?? []);
}

/** Adds a gift to the conversation, wrapped until the receiver opens it. */
function sendGiftMessage(world: World, me: Account, friend: Account, given: Gift): void {
  world.gifts.tell(given);
  const gift = { ...aboutGift(world, given, me, friend), sendGiftType: 'chat', isPlayPag: 0 };
  const chatType = given.isAnonymous ? ANONYMOUS : PRIVATE;
  world.talks.write(me, friend, 'GIFT', JSON.stringify(gift), chatType, { giftStatus: 0 });
}

/** Notifies the room, the post's author or the friend, depending on the place. */
function announceGift(
  given: readonly Gift[],
  { world, me, body }: Call<Arrived<Tip>>,
  { roomId, postId }: Place,
): void {
  const room = world.parties.rooms.get(Number(roomId));
  if (room) {
    world.parties.receiveGifts(room, me, given);
    world.tasks.did(me.id, 'gift');
  }
  announceLevels(world, me, given);
  if (postId) {
    for (const { to, itemId, count } of given) {
      world.notes.add(to, 'interaction', { from: me.id, status: INTERACTION.gift, postId, itemId, count });
    }
  }
  if (body.giftStatus === undefined) return;
  for (const gift of given) {
    const friend = world.accounts.get(gift.to);
    if (friend && friend !== me) sendGiftMessage(world, me, friend, gift);
  }
}

const toPostOrRole = ({ postId, roleId }: Arrived<Tip>): Place => ({
  ...(Number(roleId) ? { roleId: Number(roleId) } : { postId: Number(postId) || undefined }),
});
/** All possible gifts with the number that a user has received; a surprise box counts as its contents. */
const wallOf = (counts: (gift: Gift) => boolean, world: World) => {
  const given = new Map<number, number>();
  for (const gift of world.gifts.all.filter(counts)) {
    given.set(gift.itemId, (given.get(gift.itemId) ?? 0) + gift.count);
  }
  const isOnWall = (item: Item) => !!WALL_GROUPS[item.itemType ?? 0] && !isBlindBox(item);
  const wall = Object.entries(ITEMS.rows).filter(([, item]) => isOnWall(item));
  return wall.map(([id, { itemType }]) => {
    const count = given.get(Number(id)) ?? 0;
    return { id: Number(id), isLit: count ? 1 : 0, count, giftGroup: WALL_GROUPS[itemType ?? 0] };
  });
};

/** Balances, the backpack, the shop and all kinds of giving. */
export function gifts(router: Router): void {
  const { on, reads } = router.community();

  reads(WALLET.receiveList, ({ me }) => ({ walletTot: walletTot(me) }));
  reads(EXCHANGE_LIST.receiveList, () => ({
    exchangeTot: { list: Object.keys(EXCHANGES.rows).map((id) => ({ id: Number(id) })) },
  }));
  on(EXCHANGE.exchange, ({ me, body, world }) => {
    const offer = EXCHANGES.rows[Number(body.itemId)];
    if (!offer) throw new Refusal(DENIED);
    for (const price of offer.diamond) pay(me, price);
    receive(me, offer.items, world.now());
    return everything(me);
  });
  reads(FIRST_RECHARGE.receive, ({ me }) => ({ firstRechargeTot: { accountId: me.id } }));
  reads(ORDER.searchStatus, () => ({}));

  reads(BACKPACK.askAll, ({ me }) => ({ packageTot: packageTot(me) }));
  reads(BACKPACK.pullNewItems, ({ me }) => ({ packageTot: packageTot(me), dataInfoTot: { packageNew: 0 } }));
  const wear = (request: typeof BACKPACK_ITEM.use, isUse: number) => {
    on(request, ({ me, body, world }) => {
      const thing = me.belongings.find(({ id, itemId }) => id === Number(body.id) || itemId === Number(body.itemId));
      if (!thing || (thing.endTime && thing.endTime < world.now())) throw new Refusal(BACKAGE_ITEM_NOT_ENOUGH);
      for (const other of me.belongings) if (other.btype === thing.btype) other.isUse = 0;
      thing.isUse = isUse;
      return everything(me);
    });
  };
  wear(BACKPACK_ITEM.use, 1);
  wear(BACKPACK_ITEM.disUse, 0);

  reads(GIFT_SHELF.receiveList, () => ({
    postTipTot: {
      list: Object.entries(ITEMS.rows)
        .filter(
          ([, { itemType, consume }]) => consume && (itemType === ITEM_TYPE.gift || itemType === ITEM_TYPE.avatarFrame),
        )
        .map(([id, item]) => ({
          id: Number(id),
          itemId: Number(id),
          tipNumber: 1,
          giftType: Number(isBlindBox(item)),
        })),
    },
  }));
  const give = (request: RequestWith<Tip>, place: (tip: Arrived<Tip>) => Place) =>
    on(request, (call) => {
      const { me, body, world } = call;
      const people = receivers(call);
      if (!people.length) throw new Refusal(RECIPIENT_EMPTY);
      if (people.some(({ id }) => world.isGone(id))) throw new Refusal(USER_NOT_EXIST);
      const isPaid = countIn(ITEMS.rows[Number(body.tipGiftId)]?.consume, CURRENCY.diamond) > 0;
      if (isPaid && isMinor(me, world.now())) throw new Refusal(TOO_YOUNG_FOR_GIFTS);
      const isAnonymous = body.chatType === 1;
      const where = { ...place(body), ...(isAnonymous && { isAnonymous }) };
      // Everybody there would read who is behind the mask.
      if (isAnonymous && (where.roomId || where.postId || where.roleId)) throw new Refusal(DENIED);
      // Gifts show their giver's name on the receiver's wall and in the party.
      if (where.roomId) world.parties.visited(where.roomId, me);
      const chatType = isAnonymous ? ANONYMOUS : PRIVATE;
      const reaches = (to: Account) => world.talks.isOpen(me, to, chatType) && world.talks.reaches(me, to, chatType);
      if (!where.roleId && !people.every(reaches)) throw new Refusal(BLOCKED_BY_RECEIVER);
      const given = world.gifts.give(me, people, Number(body.tipGiftId), Number(body.tipNumber ?? 1), where);
      announceGift(given, call, where);
      world.gifts.bringCloser(given);
      const called = where.postId && {
        dataInfoTot: { callNumber: world.posts.tips(where.postId, me).candyNumber },
      };
      return { ...everything(me), ...called };
    });
  give(GIFTS.tipSave3, ({ realId }) => ({ roomId: Number(realId) || undefined }));
  give(GIFTS.tipSave, toPostOrRole);
  give(GIFTS.tipSave2, toPostOrRole);

  reads(POST_GIVERS.receiveList, ({ me, body, world }) => {
    const top = world.gifts.giversFor(world.posts.need(body.postId, me).id).slice(0, 10);
    const rows = top.flatMap(([id, candyNumber], index) => {
      const { accountId, nickname, headImage } = world.faceFor(me, id);
      return { accountId, nickname, remarkName: me.remarks[id], headImage, candyNumber, sort: index + 1 };
    });
    return { topTipTot: { list: rows } };
  });

  reads(GIFT_WALL.receive, ({ me, body, world }) => {
    const owner = Number(body.userId) || me.id;
    // Previews ask for a few gifts; only the wall itself shows which are new.
    const isPreview = body.count !== undefined;
    const fresh = owner === me.id ? world.gifts.newOnWall(me.id, isPreview) : new Set();
    // A gift from an anonymous chat that showed up here would tell its giver whom they talk to.
    const isHidden = world.talks.hasBlocked(owner, me.id);
    const isShown = ({ isAnonymous }: Gift) => !isHidden && (!isAnonymous || owner === me.id);
    const wall = wallOf((gift) => gift.to === owner && !gift.roleId && isShown(gift), world);
    const list = wall.map((entry) => ({ ...entry, isNew: Number(fresh.has(entry.id)) }));
    const litGiftCount = list.filter(({ isLit }) => isLit).length;
    return { giftWallTot: { list }, dataInfoTot: { litGiftCount, giftTotal: list.length, isNewLit: fresh.size } };
  });
  reads(GUARD_GIFT_WALL.receive, ({ body, world }) => {
    const list = wallOf(({ roleId }) => roleId === Number(body.roleId), world);
    const litGiftCount = list.filter(({ isLit }) => isLit).length;
    return { guardGiftWallTot: { list }, dataInfoTot: { litGiftCount, giftTotal: list.length } };
  });
  reads(GIFT_WALL_DETAIL.receive, (call) => {
    const { me, world } = call;
    const row = (gift: Gift) => {
      const { uid: _, ...giver } = world.gifts.giverOf(gift);
      return {
        id: gift.id,
        itemId: gift.itemId,
        ...giver,
        number: gift.count,
        createTime: gift.time,
        ...(!gift.isAnonymous && { receiveItemMap: { 10: gift.worth } }),
      };
    };
    // Those for a character are on its own wall.
    const own = world.gifts.receivedBy(me.id).filter(({ roleId }) => !roleId);
    const list = pageOf(call, own, ({ id }) => id, DETAILS_PAGE).map(row);
    return { giftWallDetailTot: { list } };
  });

  reads(DATA_INFO.blindBoxSwitchCheck, () => ({ dataInfoTot: { bindBoxSwitch: 1 } }));
  on(ADVERTISEMENTS.giftClick, () => ({}));
}
