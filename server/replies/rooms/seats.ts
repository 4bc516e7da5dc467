import { GAME_STATUS } from '../../../src/data/config/rooms';
import { ROOM, ROOM_ACTIONS, ROOMS } from '../../../src/data/requests/parties';
import { DENIED, Refusal, type Router } from '../../router';
import { answers, by, mark, type Visit } from './replies';

const SIT = 1;
const OFF = 1;
const CLOSED = -1;
const STATES: readonly number[] = Object.values(GAME_STATUS);

const member = ({ me, body }: Visit): number => Number(body.accountId ?? me.id);

/** Seats, microphones and the games of a party. */
export function seats(router: Router): void {
  const { on, change } = answers(router);
  change(ROOM_ACTIONS.takeSeat, by.anybodyInside, (call, room) => {
    const { parties } = call.world;
    const { me, body } = call;
    if (body.type === SIT) parties.sit(room, me.id, Number(body.index));
    else {
      const isRemoved = member(call) !== me.id;
      if (isRemoved) parties.checkOver(room, me, member(call));
      parties.standUp(room, member(call), isRemoved);
    }
  });
  change(ROOM.updateSeatEnable, by.keepers, ({ world, me, body }, room) =>
    world.parties.lockSeat(room, me, Number(body.index), body.status === CLOSED, Number(body.targetAccountId)),
  );
  change(ROOM.updateMicDisabledByOwner, by.keepers, (call, room) => {
    call.world.parties.checkOver(room, call.me, member(call));
    mark(room.mutedByOwner, member(call), call.body.status === OFF);
  });
  change(ROOM.updateMicDisable, by.anybodyInside, ({ me, body }, room) => mark(room.muted, me.id, body.status === OFF));
  change(ROOM.clearRoomExcitingInfo, by.anybodyInside, ({ world, me }, room) =>
    world.parties.heartsIn(room).set(me.id, 0),
  );

  for (const request of [ROOM.startGame, ROOM.startGameNotSendIm]) {
    change(request, by.anybodyInside, ({ world, body }, room) => {
      const status = Number(body.gameTypeStatus ?? room.gameTypeStatus);
      if (!STATES.includes(status)) throw new Refusal(DENIED);
      // A phone may say that a game runs which nobody plays: then no others would be led to this party.
      const now = world.games.isPlaying(room) ? GAME_STATUS.running : GAME_STATUS.idle;
      // The host's phone reports who plays together; simulated hosts have none.
      const isNew = now === GAME_STATUS.running && room.gameTypeStatus !== now;
      if (isNew && !world.isReal({ id: room.ownerId })) world.bonds.playedTogether(room.seats);
      room.gameTypeStatus = now;
    });
  }
  on(ROOM.sudLoginCode, ({ world, headers }) => ({
    dataInfoTot: { sudCode: world.games.admit(headers.token ?? '') },
  }));
  // Statistics, which need no answer.
  for (const request of [ROOM_ACTIONS.reportVisit, ROOMS.collectMicNum, ROOM.sendGuessMessage]) {
    on(request, () => ({}));
  }
}
