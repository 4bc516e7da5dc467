import { GAME_STATUS } from '../../../src/data/config/rooms';
import { DENIED, Refusal, type Router } from '../../router';
import { answers, by, mark, ROOM, type Visit } from './replies';

const SIT = 1;
const OFF = 1;
const CLOSED = -1;
const STATES: readonly number[] = Object.values(GAME_STATUS);

const member = ({ me, body }: Visit): number => Number(body.accountId ?? me.id);

/** Seats, microphones and the games of a party. */
export function seats(router: Router): void {
  const { on, change } = answers(router);
  change(`${ROOM}/setMicrophone/common`, by.anybodyInside, (call, room) => {
    const { parties } = call.world;
    const { me, body } = call;
    if (body.type === SIT) parties.sit(room, me.id, Number(body.index));
    else {
      if (member(call) !== me.id) parties.checkOver(room, me, member(call));
      parties.standUp(room, member(call));
    }
  });
  change(`${ROOM}/enableSeat/common`, by.keepers, ({ world, me, body }, room) =>
    world.parties.lockSeat(room, me, Number(body.index), body.status === CLOSED),
  );
  change(`${ROOM}/setMicrophoneStatus/common`, by.keepers, (call, room) => {
    call.world.parties.checkOver(room, call.me, member(call));
    mark(room.mutedByOwner, member(call), call.body.status === OFF);
  });
  change(`${ROOM}/setLocalMicrophoneMute/common`, by.anybodyInside, ({ me, body }, room) =>
    mark(room.muted, me.id, body.status === OFF),
  );
  change(`${ROOM}/clearRoomExcitingInfo/common`, by.anybodyInside, ({ world, me }, room) =>
    world.parties.heartsIn(room).set(me.id, 0),
  );

  for (const path of ['/game/sud/startGame', '/game/sud/startGame/v2']) {
    change(path, by.anybodyInside, ({ world, body }, room) => {
      const status = Number(body.gameTypeStatus ?? room.gameTypeStatus);
      if (!STATES.includes(status)) throw new Refusal(DENIED);
      // A phone may say that a game runs which nobody plays: then no others would be led to this party.
      room.gameTypeStatus = world.games.isPlaying(room) ? GAME_STATUS.running : GAME_STATUS.idle;
    });
  }
  on('/game/sudInfo/login', ({ world, headers }) => ({
    dataInfoTot: { sudCode: world.games.admit(headers.token ?? '') },
  }));
  // Statistics, which need no answer.
  for (const path of ['/game/ranking/list/data/collect', '/game/sud/addMicNum', `${ROOM}/sendGuessMessage/common`]) {
    on(path, () => ({}));
  }
}
