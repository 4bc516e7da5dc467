import type { RecordOf } from '../../src/data/records';
import type { World } from './world';

/** The voice room that somebody is in now, as lists of people tell it. */
export function whereabouts(world: World, accountId: number): Pick<RecordOf<'IAccountInfo'>, 'roomId' | 'playName'> {
  const room = world.parties.withUser(accountId);
  return room ? { roomId: room.id, playName: room.name } : {};
}
