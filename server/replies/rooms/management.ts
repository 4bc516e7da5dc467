/*
 * Carries out what owners and keepers do to a party and its guests. Requests registered with
 * `change` pass a check from `by`, run the edit, and then have the new state announced and
 * returned. Bans and silences use `on` because they answer with something else, so they call `by`
 * themselves and announce only where their own code does. Silences are kept in `room.silenced` as
 * end times, which the ban status compares with the clock.
 */
import { MINUTE_MS } from '../../../src/data/durations';
import { CFG_ID } from '../../../src/data/messages';
import { BLACKLIST, PARTY_PAGES, ROOM, ROOM_ACTIONS, ROOMS } from '../../../src/data/requests/parties';
import { chosenBackdrop } from '../../community/backdrops';
import type { Party } from '../../community/parties';
import { guestFace } from '../../community/partyGifts';
import { EVERYBODY } from '../../community/reader';
import { decent } from '../../community/words';
import { Refusal, type Router } from '../../router';
import { answers, by, mark, type Visit } from './replies';

const { VOICE_ROOM_USER_NOT_EXIT } = CFG_ID.c_msgCode;

const blacklist = ({ blacklist: ids }: Party, { world, me }: Visit) => ({
  roomBlackList: { list: world.whoOf([...ids]).map((guest) => world.recordFor(me, guest)) },
});
/** Forbids a guest to speak until that time. */
const silence = (call: Visit, forbidTime: number) => {
  const { world, me, body } = call;
  const room = by.keepers(call);
  const forbidAccountId = Number(body.forbidAccountId);
  // Comes before the first change, so a throw from it leaves the guest as they were.
  world.parties.checkOver(room, me, forbidAccountId);
  // Lifting a silence stores 0 instead of deleting the entry; 0 is never later than now, so it
  // reads as allowed.
  room.silenced.set(forbidAccountId, forbidTime);
  // A guest who may not speak loses their seat.
  if (forbidTime) {
    world.parties.standUp(room, forbidAccountId, true);
    world.parties.announceState(room);
  }
  world.parties.tell(room, 'ROOM_USER_BID_SPEAK', { data: { forbidAccountId, forbidTime, roomId: room.id } });
  return {};
};

/** How owners change their parties, and how they and their helpers manage guests. */
export function management(router: Router): void {
  const { on, reads, change } = answers(router);
  change(ROOM.updateName, by.owner, ({ body }, room) => {
    // When `decent` leaves nothing of the new name, the old one stays.
    room.name = decent(body.name) || room.name;
  });
  change(ROOM_ACTIONS.changeSettings, by.owner, ({ me, body, world }, room) => {
    const { roomName, cover, bg } = body;
    const name = decent(roomName);
    // Chosen before the name and cover are touched, so a throw from `chosenBackdrop` leaves all
    // three unchanged.
    if (bg) room.bg = chosenBackdrop(world, me.id, bg);
    if (name) room.name = name;
    world.partyPictures.offerCover(me, room, cover);
  });
  change(ROOM.updateRoomAnnounce, by.owner, ({ body }, room) => {
    room.announce = { msg: decent(body.msg), showFlag: Number(body.showFlag) };
  });
  change(ROOM.switchGame, by.owner, ({ world, body }, room) => world.parties.changeType(room, Number(body.gameType)));
  change(ROOM.updatePlayWay, by.owner, ({ me, body, world }, room) => {
    const { id, name = '', desc = '', type } = body;
    if (!Number(body.enableStatus)) {
      room.playWay = undefined;
      // Ends only the edit: `change` ignores the returned value and still announces the party
      // without its topic.
      return world.partyPictures.forgetTopic(me);
    }
    const words = { name: decent(name), desc: decent(desc) };
    const bg = world.partyPictures.offerTopic(me, room, body.bg);
    room.playWay = { id: String(id || room.id), ...words, ...(bg && { bg }), type: Number(type ?? 0) };
  });
  change(ROOM.setRoomAdmin, by.owner, ({ body, world }, room) => {
    const accountId = Number(body.accountId);
    const isSet = body.checkHandle === 1;
    // Another keeper may have removed them since their card was opened.
    if (isSet && !world.parties.isWelcome(room, accountId)) throw new Refusal(VOICE_ROOM_USER_NOT_EXIT);
    mark(room.admins, accountId, isSet);
    const adminList = world.whoOf([...room.admins]).map(({ id }, sort) => ({ accountId: id, sort }));
    const userInfo = guestFace(world, accountId);
    world.parties.tell(room, 'ROOM_ADMIN_UPDATE', { accountId, handle: body.checkHandle, adminList, userInfo });
  });

  // Removing and muting guests

  change(ROOM.kickOutRoomUser, by.keepers, ({ world, me, body }, room) => {
    const target = Number(body.targetAccountId);
    world.parties.remove(room, me, target);
    // Notes under the guest's id who removed them, with the nickname as everybody sees it.
    room.dismissed.set(target, { nickname: world.faceFor(EVERYBODY, me).nickname, isOwner: me.id === room.ownerId });
  });
  reads(BLACKLIST.receiveList, (call) => blacklist(by.owner(call), call));
  on(BLACKLIST.updateBlackList, (call) => {
    const { world, me, body } = call;
    const room = by.owner(call);
    const target = Number(body.targetAccountId);
    if (body.type === 1) {
      // The guest is removed first and then added to the blacklist. Any type other than 1 lifts
      // the ban.
      world.parties.remove(room, me, target, 'ROOM_ADD_BLACK');
      room.blacklist.add(target);
    } else world.parties.forgive(room, target);
    return blacklist(room, call);
  });

  router.reads.on(PARTY_PAGES.getChatBanStatus, ({ world, me, body }) => {
    // Without an account id users ask about themselves, and a guest who was never silenced gets 0.
    // After a silence has run out, `isForbid` is 0 while `forbidTime` still gives the past end.
    const until = world.parties.find(body.roomId).silenced.get(Number(body.forbidAccountId ?? me.id)) ?? 0;
    return { isForbid: Number(until > world.now()), forbidTime: until };
  });
  // The request gives a length in minutes, which becomes an end time: 10 is stored as now plus 10
  // * `MINUTE_MS`.
  on(ROOMS.forbidSpeak, (call) => silence(call, call.world.now() + Number(call.body.forbidTime) * MINUTE_MS));
  on(ROOMS.relieveForbidSpeak, (call) => silence(call, 0));
}
