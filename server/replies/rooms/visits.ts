import { GAME_STATUS, TALKING } from '../../../src/data/config/rooms';
import { CFG_ID } from '../../../src/data/messages';
import { OWN_ROOM, ROOM, ROOM_GUEST, ROOM_VIEWS, ROOMS, VISITS } from '../../../src/data/requests/parties';
import { chosenBackdrop } from '../../community/backdrops';
import { isMinor } from '../../community/orders';
import { conversationOf, type Party } from '../../community/parties';
import { PartyNews } from '../../community/partyNews';
import { partyRecord, partyResult } from '../../community/partyRecords';
import { EVERYBODY } from '../../community/reader';
import { decent } from '../../community/words';
import { Refusal, type Router } from '../../router';
import { byPeople } from './lists';
import { answers, by, roomsOf, type Visit } from './replies';

/** Elsewhere code 1 means success; here the app doesn't show it but takes the user to the room that they have. */
const HAS_OWN_ROOM = 1;

/** Those whose identity card says that they are too young are told when they want to host. */
function checkHost({ world, me }: Pick<Visit, 'world' | 'me'>): void {
  if (isMinor(me, world.now())) throw new Refusal(CFG_ID.c_msgCode.NO_ADULT);
}

/** Everybody in the party learns who has come. */
function join({ world, me, headers }: Visit, enter: () => Party): Party {
  const room = enter();
  world.parties.noteVisit(room, me, headers.token);
  world.parties.announceState(room);
  return room;
}

/** The party whose game the user gives up by going to another one. They may play with another device. */
function playedBy(call: Pick<Visit, 'world' | 'me'>) {
  const room = call.world.parties.withUser(call.me.id);
  const isPlaying = room?.gameTypeStatus === GAME_STATUS.running && room.seats.includes(call.me.id);
  return isPlaying ? roomsOf(call, [room]) : {};
}

const news = new PartyNews<object>();
/** Phones ask every few seconds: only after a lost answer or connection they get everything again. */
function updateOf(call: Visit, room: Party) {
  const stay = call.world.messages.stayOf(call.headers.token, conversationOf(room));
  if (!stay) return roomsOf(call, [room]);
  if (!Number(call.body.syscRoomTime)) news.forget(stay);
  const record = news.for(stay, partyRecord(call.world, room, call.me));
  return record ? { roomDetailTot: { map: { [room.id]: record } } } : {};
}

/** Joining and leaving, and the data of those inside. */
export function visits(router: Router): void {
  const { on, reads } = answers(router);
  reads(ROOMS.enterCheck, (call) => {
    const { parties } = call.world;
    const room = parties.checkEntry(call.body.roomId, call.me);
    return parties.isInside(room, call.me.id) ? {} : playedBy(call);
  });
  on(VISITS.enter, (call) => {
    const room = join(call, () => call.world.parties.enter(call.body.roomId, call.me));
    return { ...roomsOf(call, [room]), musicPlayerInfo: room.music };
  });
  on(VISITS.leave, ({ world, me, body }) => {
    const room = world.parties.rooms.get(Number(body.roomId));
    // Leaving a party that has already ended counts as success.
    if (room) world.parties.leave(me.id, room);
    return {};
  });

  reads(VISITS.checkCreation, (call) => {
    const { world, me } = call;
    const own = world.parties.ownedBy(me.id);
    if (own) throw new Refusal(HAS_OWN_ROOM, { roomId: own.id });
    checkHost({ world, me });
    world.bans.checkParty(me);
    return playedBy(call);
  });
  on(VISITS.create, (call) => {
    const { world, me, body } = call;
    checkHost(call);
    const { cover, bg } = body;
    const reviewed = world.parties.lastOf(me.id)?.cover;
    const name = decent(body.name) || world.faceFor(EVERYBODY, me).nickname;
    const gameType = Number(body.gameType) || TALKING;
    const look = bg ? { bg: chosenBackdrop(world, me.id, bg) } : {};
    const own = world.parties.ownedBy(me.id);
    // The answer was lost, and the user may have changed the settings before trying again.
    if (own) {
      Object.assign(own, { name, ...look });
      if (own.gameType !== gameType) world.parties.changeType(own, gameType);
    }
    const settings = { name, gameType, cover: cover === reviewed ? reviewed : '', ...look };
    const room = join(call, () => world.parties.open(me, settings, !!body.isForFriend));
    world.partyPictures.offerCover(me, room, cover);
    return roomsOf(call, [room]);
  });
  on(VISITS.match, (call) => {
    const { world, me, body } = call;
    const gameType = Number(body.gameType);
    const mayMeet = ({ ownerId, seats, audiences }: Party) =>
      ![ownerId, ...seats, ...audiences].some((id) => world.talks.areApart(me.id, id));
    // Only its host can start a game. A simulated one comes as soon as somebody waits.
    const isWanted = (room: Party) =>
      room.gameType === gameType &&
      room.gameTypeStatus !== GAME_STATUS.running &&
      world.parties.hasSeatFor(me, room) &&
      (room.ownerId === me.id || (world.parties.isHosted(room) && mayMeet(room))) &&
      world.parties.isWelcome(room, me.id);
    const open = byPeople(world.parties.rooms.values()).filter(isWanted);
    // Real people who wait come before simulated ones.
    const found = open.find(({ ownerId }) => world.isReal({ id: ownerId })) ?? open[0];
    const own = () => {
      if (isMinor(me, world.now())) throw new Refusal(CFG_ID.c_msgCode.NO_YOUNG_PLAYERS);
      return world.parties.open(me, { name: decent(body.name ?? world.faceFor(EVERYBODY, me).nickname), gameType });
    };
    const room = join(call, () => (found ? world.parties.enter(found.id, me) : own()));
    world.parties.lead(me, room);
    // The app then takes a seat by itself.
    const record = { ...partyRecord(world, room, me), isMatch: Number(room === found) };
    return { roomDetailTot: { map: { [room.id]: record } } };
  });

  reads(VISITS.current, (call) => {
    const { me, headers } = call;
    const { parties } = call.world;
    // Hosts whose phone was away for long find their party open.
    const room = parties.withUser(me.id) ?? parties.ownedBy(me.id);
    // Whoever has gone on with another phone stays there.
    return room && !parties.isElsewhere(room, me, headers.token) ? roomsOf(call, [room]) : {};
  });
  on(ROOM.syncRoomStatus, (call) => {
    const room = by.anybodyInside(call);
    call.world.parties.noteVisit(room, call.me, call.headers.token);
    call.world.bonds.satTogether(call.me.id, room.seats);
    return { ...updateOf(call, room), dataInfoTot: { syscRoomTime: call.world.now() } };
  });
  reads(ROOM.refreshRoomInfo, (call) => roomsOf(call, [call.world.parties.checkEntry(call.body.roomId, call.me)]));
  reads(OWN_ROOM.init, ({ world, me }) => {
    const last = world.parties.lastOf(me.id);
    return { userRoomInfo: { id: last?.id ?? '', code: last?.code ?? '' } };
  });
  reads(ROOM_VIEWS.initDetail, ({ world, body }) => {
    const { id, visitors } = world.parties.find(body.roomId);
    return { roomViewNum: { id, num: visitors.size } };
  });
  reads(VISITS.summary, ({ world, me, body }) => {
    const room = world.parties.recall(body.roomId);
    const { roomReceivedGiftVo, ...result } = partyResult(world, room);
    // What a party has earned is its host's business.
    const earned = room.ownerId === me.id && { roomReceivedGiftVo };
    return { roomReceivedGift: { ...result, ...earned }, common: { accountInfo: world.recordFor(me, room.ownerId) } };
  });
  reads(ROOM_GUEST.initDetail, ({ world, me, body }) => {
    const id = Number(body.targetAccountId);
    const room = world.talks.hasBlocked(id, me.id) ? undefined : world.parties.withUser(id);
    const { vostaLvl, wealthLvl } = world.recordFor(me, id);
    const followStatus = Number(world.follows.has(me.id, id));
    return { roomUserFollow: { roomId: room?.id, roomCode: room?.code, followStatus, vostaLvl, wealthLvl } };
  });
}
