/*
 * Connects players to the voice chats of their halls and to the partner game. For voice, the hall
 * is checked before world.groups is touched, and joining, leaving and muting then work by account
 * id. For the game, the handlers list its address and rooms, sell questions for diamonds, and tell
 * the castle when somebody stops playing. The set of paid orders is the one piece of state kept
 * here, and it ties a repeated purchase to its first charge.
 */
import { CURRENCY } from '../../src/data/config/currency';
import { PARTNER_GAME } from '../../src/data/config/partnerGame';
import {
  GAME_LIST,
  GAME_PAGES,
  GAME_ROOM,
  GAME_ROOMS,
  GAME_VISITS,
  PARTNER_GAME_SHOP,
  PARTNER_GAMES,
} from '../../src/data/requests/games';
import { GAME_CIRCLE } from '../community/gameCircle';
import { CASTLE_LANGUAGES } from '../community/gameRooms';
import { pay, walletTot } from '../community/wallet';
import type { Account, World } from '../community/world';
import { DENIED, Refusal, type Router } from '../router';

/** Muting the own microphone; whether to hear others is decided on the phone. */
const MICROPHONE = { off: 0, on: 1 };

/** The partner game sells additional questions. */
const PRICES = [{ gradeId: 1, number: 10 }];

/** Voice chat in a hall of the partner game is only for its players. */
function checkHall({ games }: World, { id }: Account, groupId: unknown): void {
  // Ends the request by throwing and returns nothing, so handlers must call it before they look up
  // or enter a group.
  if (!games.castle.mayTalk(id, groupId)) throw new Refusal(DENIED);
}

const WHOLE_DAY_S = 86_400;

/** Game rooms and mini-games. */
export function playing(router: Router): void {
  const { on, reads } = router.community();

  // Voice chats of players

  on(GAME_ROOMS.enterRoomCheck, ({ world, me, body }) => {
    checkHall(world, me, body.groupId);
    const { code } = world.groups.find(body.groupId);
    return { dataInfoTot: { code: String(code), chatRoomId: String(code) } };
  });
  on(GAME_VISITS.enter, ({ world, me, body }) => {
    // Checked again although enterRoomCheck exists, since nothing ensures that the app asked there
    // first.
    checkHall(world, me, body.groupId);
    const { id, code, members } = world.groups.enter(body.groupId, me.id);
    return {
      gameRoomDetailTot: { map: { [id]: { id, groupId: id, code, memberVostaIdList: [...members].map(String) } } },
    };
  });
  on(GAME_VISITS.leave, ({ world, me }) => {
    world.groups.leave(me.id);
    return {};
  });
  on(GAME_ROOM.microphoneControl, ({ world, me, body }) => {
    const type = Number(body.type);
    // The group expects whether to mute, the reverse of the app's number: 0 mutes and 1 unmutes.
    // Any other number changes nothing, yet still gets a normal reply.
    if (type === MICROPHONE.off || type === MICROPHONE.on) world.groups.mute(me.id, type === MICROPHONE.off);
    return {};
  });
  reads(GAME_ROOMS.getAntiAddictionTime, () => ({ dataInfoTot: { antiAddictionTime: WHOLE_DAY_S } }));

  // The partner game

  reads(PARTNER_GAMES.receiveList, ({ world, headers }) => ({
    maTot: {
      list: [
        {
          id: 1,
          appId: PARTNER_GAME,
          entry: `http://${headers.host}/pages/games/castle`,
          ...world.games.castle.keysFor(headers.token ?? ''),
          circleId: GAME_CIRCLE,
          apiOpenedMap: {},
        },
      ],
    },
  }));
  reads(GAME_LIST, ({ world, me, body: { lang = me.lang, roomIdList } }) => {
    // Either the rooms that the phone already shows, or those in the selected language.
    const known = Array.isArray(roomIdList) && new Set(roomIdList.map(Number));
    // Depends on the request alone, not on a room: a language that is neither the reader's own nor
    // among CASTLE_LANGUAGES yields no rooms.
    const isPlayed = lang === me.lang || CASTLE_LANGUAGES.includes(String(lang));
    // A given list of rooms overrides the language. An empty list still counts as given and
    // therefore finds nothing.
    const rooms = world.games.castle
      .rooms(me)
      .filter(({ id }) => (known ? known.has(id) : isPlayed))
      .map((room) => [room.id, room] as const);
    // The map holds the rooms and typeMap their order, so rooms 4 and 9 give { 1: [4, 9] }.
    return { gameYYWZTot: { map: Object.fromEntries(rooms), typeMap: { 1: rooms.map(([id]) => id) } } };
  });
  router.reads.on(GAME_PAGES.gamePayList, () => PRICES);
  /** Each order is charged only once, even if it is sent again. */
  const paid = router.remember('paid questions', new Set<string>());
  on(PARTNER_GAME_SHOP.MARecharge, ({ world, me, body }) => {
    // Includes the account and the app, so equal order numbers from two players or two apps stay
    // apart.
    const order = `${me.id} ${body.appId} ${body.orderNo}`;
    if (paid.has(order)) return { walletTot: walletTot(me) };
    const price = PRICES.find(({ gradeId }) => gradeId === Number(body.gradeId));
    if (!price) throw new Refusal(DENIED);
    // The order is remembered only after the payment went through. If pay throws, the order stays
    // unpaid and can be sent again; noting it earlier would give the questions away for nothing.
    pay(me, [CURRENCY.diamond, price.number]);
    paid.add(order);
    world.games.castle.notePayment(me.id);
    return { walletTot: walletTot(me) };
  });
  router.on(GAME_PAGES.userGameBehavior, ({ world, me, body, headers }) => {
    // A status of 0, or none at all, means the player has stopped; other numbers are ignored.
    if (!Number(body.gameStatus)) world.games.castle.leave(me.id, headers.token);
  });
  router.reads.on(GAME_PAGES.gameSubList, ({ world, me, body }) => world.games.castle.news.kinds(me.id, body.lang));
}
