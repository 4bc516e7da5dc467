import type { RecordOf } from '../../src/data/records';
import type { World } from './world';

/** The voice room or the game that somebody is in now, as lists of people tell it. */
export function whereabouts(
  world: World,
  accountId: number,
): Pick<RecordOf<'IAccountInfo'>, 'roomId' | 'playName' | 'gameUserBehaviorVo'> {
  const room = world.parties.withUser(accountId);
  if (room) return { roomId: room.id, playName: room.name };
  const gameUserBehaviorVo = world.games.behaviourOf(accountId);
  return gameUserBehaviorVo ? { gameUserBehaviorVo } : {};
}
/** The same on the person's own page. */
export function roomNotice(world: World, accountId: number): RecordOf<'IRoomBehaveData'> | undefined {
  const room = world.parties.withUser(accountId);
  return room && { roomId: room.id, roomName: room.name, gameType: room.gameType, createAccountId: room.ownerId };
}
