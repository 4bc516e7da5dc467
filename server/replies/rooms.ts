/*
 * Answers requests about rooms by reading and changing what `world` and the user's account hold;
 * the handlers keep no state of their own. Edits go through `change`, which finds the room, runs
 * the edit, tells the room's state and builds the answer last, so that the answer already shows
 * the edit. Entering, opening and matching go through `move`, which also tells the room that the
 * user came from. Lists are ordered by `byPeople` and turned into records by `roomsOf`. A
 * `Refusal` thrown on the way ends the handler, so the steps after it don't run.
 */
import { BACKGROUNDS, SHOP } from '../../src/data/config/backgrounds';
import { PARTY_TYPES } from '../../src/data/config/parties';
import type { SyncData } from '../../src/data/records';
import { levelOf } from '../community/levels';
import type { Party } from '../community/parties';
import { lend, pay, walletTot } from '../community/wallet';
import { type Account, publicInfo, type World } from '../community/world';
import { GAMES } from '../games/Table';
import { type Call, Refusal, type Router } from '../router';

type Id = number | string;
interface Body {
  roomId?: Id;
  accountId?: Id;
  targetAccountId?: Id;
  [field: string]: unknown;
}

const PARTIES = '1000';
const FOLLOWED = '2000';
const OPEN = '1';
const PAGE = 12;
/** What a background is in the backpack. */
const BACKGROUND = 3;
const ROOM = '/game/trtc/room';

const TOPICS = [
  ['Sing along', 'Pick a song and sing. Everybody else cheers.'],
  ['Chatting', 'Take a seat and talk about anything you like.'],
  ['Music', 'Listen to music together.'],
  ['Night radio', 'One talks, everybody listens.'],
] as const;

/**
 * The default `{}` lets an unknown account give undefined fields instead of throwing.
 */
const nameOf = ({ uid, nickname, headImage }: Partial<Account> = {}) => ({ uid, nickname, headImage });

/**
 * The map is keyed by room id, so a room that is in two lists is recorded once. Numeric keys come
 * out in ascending order, so the order of a list survives only in the ids of `typeMap`.
 */
const roomsOf = ({ world, me }: Pick<Call, 'world' | 'me'>, rooms: readonly Party[], typeMap?: Record<string, Id[]>) =>
  ({
    roomDetailTot: { map: Object.fromEntries(rooms.map((room) => [room.id, world.parties.record(room, me)])), typeMap },
  }) satisfies SyncData;

/**
 * Seats count when they hold an id above 0, so seats [7, 0, -1] with two listeners make 3. Rooms
 * that come to 0 are dropped, and the spread makes a copy, so sorting doesn't touch the caller's
 * collection.
 */
const byPeople = (rooms: Iterable<Party>): Party[] => {
  const size = ({ seats, audiences }: Party): number => seats.filter((id) => id > 0).length + audiences.size;
  return [...rooms].filter((room) => size(room)).sort((a, b) => size(b) - size(a));
};
/**
 * Goes through `byPeople` first, so a followed owner's empty room isn't listed.
 */
const followed = ({ world, me }: Pick<Call, 'world' | 'me'>): Party[] =>
  byPeople(world.parties.rooms.values()).filter(({ ownerId }) => world.follows.has(me.id, ownerId));

/** The lists of rooms, going in and out, and what owners and guests do inside. */
export function rooms(router: Router): void {
  const on = (path: string, run: (call: Call<Body>) => SyncData) => router.on<Body>('community', path, run);
  /** Something that changes a room and answers with it. */
  const change = (path: string, run: (call: Call<Body>, room: Party) => void, isManaging = false) =>
    on(path, (call) => {
      const { world, me, body } = call;
      const room = isManaging ? world.parties.managed(body.roomId, me) : world.parties.find(body.roomId);
      run(call, room);
      world.parties.tellState(room);
      return roomsOf(call, [room]);
    });
  /** Going in or out, which may change the room that was left as well. */
  const move = ({ world, me }: Call<Body>, go: () => Party): Party => {
    // Looked up before `go` runs, because entering or opening a room can change where the user is.
    const left = world.parties.withUser(me.id);
    const entered = go();
    // The set keeps one room from being told twice: going from A to B tells A and B, while coming
    // from nowhere or entering A again tells A once.
    for (const room of new Set([left ?? entered, entered])) world.parties.tellState(room);
    return entered;
  };

  // Lists

  for (const path of [`${ROOM}/list/init/common`, `${ROOM}/list/new/common/init`]) {
    on(path, (call) => {
      const all = byPeople(call.world.parties.rooms.values()).slice(0, PAGE);
      const own = followed(call).slice(0, PAGE);
      const ids = (list: Party[]) => list.map(({ id }) => id);
      // Both lists share one map of records, and the keys of `typeMap` say which ids belong to
      // which list. The second key is joined as text: '2000' and '1' give '20001'.
      return roomsOf(call, [...all, ...own], { [PARTIES]: ids(all), [`${FOLLOWED}${OPEN}`]: ids(own) });
    });
  }
  // Makes a handler from a key and a search. Pages count from 1: page 3 of size 12 starts at (3 -
  // 1) * 12 = 24 and shows indexes 24 to 35. A page past the end gives an empty list under its
  // key.
  const page = (key: (body: Body) => string, find: (call: Call<Body>) => Party[]) => (call: Call<Body>) => {
    const { currentPage = 1, pageSize = PAGE } = call.body;
    const from = (Number(currentPage) - 1) * Number(pageSize);
    const shown = find(call).slice(from, from + Number(pageSize));
    return roomsOf(call, shown, { [key(call.body)]: shown.map(({ id }) => id) });
  };
  // Without a classification every occupied room passes, and the key is the plain one that the
  // first lists use too.
  on(
    `${ROOM}/list/pageRefresh/common`,
    page(
      ({ classificationId = '' }) => `${PARTIES}${classificationId}`,
      ({ world, body }) =>
        byPeople(world.parties.rooms.values()).filter(
          ({ gameType }) => !body.classificationId || gameType === Number(body.classificationId),
        ),
    ),
  );
  // A status other than '1' gets an empty list under its own key.
  on(
    `${ROOM}/roomFollowList/common`,
    page(
      ({ status = '' }) => `${FOLLOWED}${status}`,
      (call) => (String(call.body.status) === OPEN ? followed(call) : []),
    ),
  );
  on(`${ROOM}/list/refresh/common`, (call) => {
    const lists = (call.body.allRoomIdsMap ?? {}) as Record<string, Id[]>;
    const { rooms: all } = call.world.parties;
    // Drops the ids of rooms that no longer exist. Ids may arrive as text, so they are converted
    // for the lookup only and go back in the form in which they came.
    const left = Object.entries(lists).map(([key, ids]) => [key, ids.filter((id) => all.has(Number(id)))] as const);
    // Converted before they enter the set, so '5' in one list and 5 in another ask for one record.
    const shown = new Set(left.flatMap(([, ids]) => ids).map(Number));
    return roomsOf(
      call,
      [...shown].flatMap((id) => all.get(id) ?? []),
      Object.fromEntries(left),
    );
  });
  on(`${ROOM}/listNew/common`, ({ world }) => ({
    roomListInfoTot: {
      list: byPeople(world.parties.rooms.values()).map(({ id, code, name, ownerId, seats, audiences }) => ({
        ...{ id, code, name, ownerId, onlineNum: seats.filter((user) => user > 0).length + audiences.size },
        ownerHeadImage: world.accounts.get(ownerId)?.headImage,
      })),
    },
  }));
  // `id` counts from 1 and `type` from 0: 'Chatting' has id 2 and type 1.
  on('/game/trtc/roomClassification/list/common', () => ({
    roomPlayWayTot: { list: TOPICS.map(([name, desc], type) => ({ id: type + 1, name, desc, type })) },
  }));
  on('/game/sud/getGameTypeList', () => ({
    dataInfoTot: {
      gameTypeList: Object.entries(PARTY_TYPES.rows).map(([id, type]) => ({
        ...{ id: Number(id), ...type },
        // Games that this house doesn't have are offered to nobody.
        ...(type.gameId && !GAMES[type.gameId] && { status: 0, recommend: 0 }),
      })),
    },
  }));

  // In and out

  on(`${ROOM}/enterCheck/common`, ({ world, me, body }) => {
    world.parties.checkEntry(body.roomId, me);
    return {};
  });
  on(`${ROOM}/enter/common`, (call) => {
    const room = move(call, () => call.world.parties.enter(call.body.roomId, call.me));
    return { ...roomsOf(call, [room]), musicPlayerInfo: room.music };
  });
  on(`${ROOM}/userLeaveRoom`, ({ world, me, body }) => {
    const room = world.parties.find(body.roomId);
    // An owner who leaves dismisses the room and gets the answer here, so `leave` and `tellState`
    // are for guests only.
    if (room.ownerId === me.id) {
      world.parties.dismiss(room.id, me);
      return {};
    }
    world.parties.leave(room, me.id);
    world.parties.tellState(room);
    return {};
  });
  on(`${ROOM}/createRoomCheck/common`, ({ world, me }) => {
    const own = world.parties.ownedBy(me.id);
    // The refusal carries the id of the room that the user already owns.
    if (own) throw new Refusal(1, { roomId: own.id });
    return {};
  });
  on(`${ROOM}/create/common`, (call) => {
    const { name, gameType, cover, bg } = call.body;
    // A game type that is missing, 0 or not a number becomes 1, since `Number` gives NaN or 0 and
    // both are falsy.
    const settings = { name: String(name ?? ''), gameType: Number(gameType) || 1, cover: String(cover ?? '') };
    return roomsOf(call, [
      move(call, () => call.world.parties.open(call.me, { ...settings, ...(bg ? { bg: Number(bg) } : {}) })),
    ]);
  });
  on('/game/sud/matchParty', (call) => {
    const { world, me, body } = call;
    // A room fits when it has the wanted type, a seat holding exactly 0, no ban on this user, and
    // either no game or one that `isPlayable` accepts. Seats with a negative number don't count as
    // free.
    const isWanted = (room: Party) =>
      room.gameType === Number(body.gameType) &&
      room.seats.includes(0) &&
      !room.blacklist.has(me.id) &&
      (!world.parties.gameOf(room) || world.games.isPlayable(room));
    // The search runs from the fullest room down, so the first match is the fullest one that fits.
    const found = byPeople(world.parties.rooms.values()).find(isWanted);
    const own = () =>
      world.parties.open(me, { name: String(body.name ?? me.nickname), gameType: Number(body.gameType) });
    // A new room is opened only when nothing was found. Both ways run inside `move`, so the room
    // that the user came from is told too.
    return roomsOf(call, [move(call, () => (found ? world.parties.enter(found.id, me) : own()))]);
  });
  on(`${ROOM}/getUserRoomStatus`, (call) => {
    const room = call.world.parties.withUser(call.me.id);
    return room ? roomsOf(call, [room]) : {};
  });
  on(`${ROOM}/syncRoomStatus`, (call) => {
    const room = call.world.parties.find(call.body.roomId);
    // Not a plain read: each sync also passes the current seats to `bonds`.
    call.world.bonds.satTogether(call.me.id, room.seats);
    return { ...roomsOf(call, [room]), dataInfoTot: { syscRoomTime: call.world.now() } };
  });
  on(`${ROOM}/refreshRoomInfo/common`, (call) => roomsOf(call, [call.world.parties.find(call.body.roomId)]));
  on(`${ROOM}/getUserRoomInfo/common`, ({ world, me }) => {
    const own = world.parties.ownedBy(me.id);
    // Users without a room get empty strings, not an error.
    return { userRoomInfo: { id: own?.id ?? '', code: own?.code ?? '' } };
  });
  on(`${ROOM}/cumulativeView/common`, ({ world, body }) => {
    const { id, visits } = world.parties.find(body.roomId);
    return { roomViewNum: { id, num: visits } };
  });
  on(`${ROOM}/getRoomReceivedGift/common`, ({ world, body }) => {
    // The owner's id is taken out of the result, as the owner goes into `common` as a public
    // profile.
    const { ownerId, ...roomReceivedGift } = world.parties.resultOf(body.roomId);
    const owner = world.accounts.get(ownerId);
    return { roomReceivedGift, common: owner ? { accountInfo: publicInfo(owner) } : {} };
  });

  // Seats and microphones

  change(`${ROOM}/setMicrophone/common`, ({ world, me, body }, room) => {
    // Without an account id the request is about the user. For somebody else, the `managed` call
    // below serves as a check of rights: its result is unused, and only a throw from it matters.
    const who = Number(body.accountId ?? me.id);
    if (who !== me.id) world.parties.managed(room.id, me);
    if (body.type === 1) world.parties.sit(room, who, Number(body.index));
    else world.parties.standUp(room, who);
  });
  change(
    `${ROOM}/enableSeat/common`,
    ({ world, body }, room) => world.parties.lockSeat(room, Number(body.index), body.status === -1),
    true,
  );
  // The sets hold numbers, so ids are converted first; otherwise '42' would never match 42. Adding
  // twice or deleting an absent id changes nothing.
  const mark = (set: Set<number>, id: unknown, isMarked: boolean) =>
    isMarked ? set.add(Number(id)) : set.delete(Number(id));
  // What managers mute is kept apart from what users mute themselves, so undoing one leaves the
  // other in place.
  change(
    `${ROOM}/setMicrophoneStatus/common`,
    ({ body }, room) => mark(room.mutedByOwner, body.accountId, body.status === 1),
    true,
  );
  change(`${ROOM}/setLocalMicrophoneMute/common`, ({ me, body }, room) => mark(room.muted, me.id, body.status === 1));

  // What owners and administrators do

  change(
    `${ROOM}/update/common`,
    ({ body }, room) => Object.assign(room, { name: String(body.name ?? room.name) }),
    true,
  );
  change(
    `${ROOM}/updateSet/common`,
    ({ me, body, world }, room) => {
      const { roomName, cover, bg } = body;
      if (roomName) room.name = String(roomName);
      if (cover) room.cover = String(cover);
      if (!bg) return;
      const owned = me.belongings.find(({ itemId }) => itemId === Number(bg));
      // A background that the shop sells needs a rental that ends later than now; one ending
      // exactly now is refused. Backgrounds outside the shop need no rental, and their `bgEndTime`
      // may be undefined.
      if (SHOP.rows[Number(bg)] && !((owned?.endTime ?? 0) > world.now())) throw new Refusal(1);
      Object.assign(room, { bg: Number(bg), bgEndTime: owned?.endTime });
    },
    true,
  );
  change(
    `${ROOM}/updateAnnounce/common`,
    ({ body }, room) => {
      room.announce = { msg: String(body.msg ?? ''), showFlag: Number(body.showFlag) };
    },
    true,
  );
  change(
    `${ROOM}/houseOwnerSetAdmin/common`,
    ({ me, body, world }, room) => {
      // `managed` has already accepted the user, but naming administrators is for the owner alone.
      if (room.ownerId !== me.id) throw new Refusal(1);
      const accountId = Number(body.accountId);
      mark(room.admins, accountId, body.checkHandle === 1);
      // Read after `mark`, so the list that is sent already contains the change; `sort` is the
      // position in the set.
      const adminList = [...room.admins].map((id, sort) => ({ accountId: id, sort }));
      const userInfo = { accountId: String(accountId), ...nameOf(world.accounts.get(accountId)) };
      world.parties.tell(room, 'ROOM_ADMIN_UPDATE', { accountId, handle: body.checkHandle, adminList, userInfo });
    },
    true,
  );
  change(
    `${ROOM}/kickOutRoomUser/common`,
    ({ world, me, body }, room) => {
      const targetAccountId = Number(body.targetAccountId);
      if (targetAccountId === room.ownerId) throw new Refusal(1);
      world.parties.leave(room, targetAccountId);
      // Becomes 1 when the owner did it and 0 when another manager did.
      const accountIdStatus = Number(room.ownerId === me.id);
      world.parties.tell(room, 'ROOM_KICKED', { accountId: me.id, targetAccountId, accountIdStatus });
    },
    true,
  );
  change(`${ROOM}/clearRoomExcitingInfo/common`, ({ me }, room) => void room.excitement.set(me.id, 0));
  // A field that the request leaves out keeps the room's present value, so either can be changed
  // alone.
  const playing = ({ body }: Call<Body>, room: Party) => {
    const { gameType = room.gameType, gameTypeStatus = room.gameTypeStatus } = body;
    Object.assign(room, { gameType: Number(gameType), gameTypeStatus: Number(gameTypeStatus) });
  };
  change(
    '/game/sud/switchGame',
    ({ world, body }, room) => world.parties.changeType(room, Number(body.gameType)),
    true,
  );
  change('/game/sud/startGame', playing);
  change('/game/sud/startGame/v2', playing);
  change(
    `${ROOM}/openPlay/common`,
    ({ body }, room) => {
      const { id, name = '', desc = '', bg, type } = body;
      const topic = {
        name: String(name),
        desc: String(desc),
        ...(!!bg && { bg: String(bg) }),
        type: Number(type ?? 0),
      };
      // A status of 0, '0' or nothing at all removes the topic. Otherwise the topic is replaced as
      // a whole, with the room's id standing in for a missing one.
      room.playWay = Number(body.enableStatus) ? { id: String(id || room.id), ...topic } : undefined;
    },
    true,
  );
  on('/game/sudInfo/login', ({ me, world }) => ({ dataInfoTot: { sudCode: world.games.admit(me) } }));

  // Ids without an account are left out of the list, as `flatMap` drops the empty arrays.
  const blacklist = ({ blacklist: ids }: Party, { accounts }: World): SyncData => ({
    roomBlackList: { list: [...ids].flatMap((id) => accounts.get(id) ?? []).map((user: Account) => publicInfo(user)) },
  });
  on('/game/trtc/roomBlack/getBlackList/common', ({ world, me, body }) =>
    blacklist(world.parties.managed(body.roomId, me), world),
  );
  on('/game/trtc/roomBlack/updateBlack/common', ({ world, me, body }) => {
    // Registered with `on` because the answer is the blacklist and not the room, so this handler
    // has to tell the room's state itself. It does so after a ban only.
    const room = world.parties.managed(body.roomId, me);
    mark(room.blacklist, body.targetAccountId, body.type === 1);
    if (body.type === 1) {
      world.parties.leave(room, Number(body.targetAccountId));
      world.parties.tell(room, 'ROOM_ADD_BLACK', { targetAccountId: Number(body.targetAccountId) });
      world.parties.tellState(room);
    }
    return blacklist(room, world);
  });

  on(`${ROOM}/getUserInfo/common`, ({ world, me, body }) => {
    const id = Number(body.targetAccountId);
    const room = world.parties.withUser(id);
    // An unknown account counts as 0 charm and 0 wealth.
    const { charm = 0, wealth = 0 } = world.accounts.get(id) ?? {};
    const followStatus = Number(world.follows.has(me.id, id));
    const levels = { vostaLvl: levelOf(charm), wealthLvl: levelOf(wealth) };
    return { roomUserFollow: { roomId: room?.id, roomCode: room?.code, followStatus, ...levels } };
  });

  // Backgrounds

  on('/mall/game/room/bgList/common', ({ me, world }) => ({
    roomBgInfoTot: {
      list: BACKGROUNDS.map(([id], order) => {
        const endTime = me.belongings.find(({ itemId }) => itemId === id)?.endTime;
        // An expired rental can still be among the belongings, so having an end date isn't enough.
        const isOwned = !!endTime && endTime > world.now();
        return { id, order, type: SHOP.rows[id] ? 1 : 0, ...(isOwned && { wasBuy: 1, endTime }) };
      }),
    },
  }));
  on('/mall/shop/buyGood', ({ me, world, body }) => {
    const id = Number(body.id);
    const good = SHOP.rows[id];
    const [price] = good?.icon_Price ?? [];
    // Stops ids outside the shop and goods without a price before any payment.
    if (!good || !price) throw new Refusal(1);
    // Payment comes before lending, so a throw from `pay` leaves nothing lent. The wallet in the
    // answer is read after both and shows the new balance.
    pay(me, price);
    const loan = { itemId: id, btype: BACKGROUND, hours: good.specification[0] ?? 0 };
    const endTime = lend(me, loan, world.now());
    return { roomBgInfoTot: { list: [{ id, type: 1, wasBuy: 1, endTime }] }, walletTot: walletTot(me) };
  });
  on(`${ROOM}/imageAud/common`, ({ body }) => ({ roomImageAud: { type: Number(body.type) } }));

  // Told to nobody in particular: what was listened to, guessed and said.
  for (const path of ['/game/ranking/list/data/collect', '/game/sud/addMicNum', `${ROOM}/sendGuessMessage/common`]) {
    // These requests are accepted with an empty answer and change nothing.
    on(path, () => ({}));
  }
}
