import type { RecordOf } from '../../src/data/records';
import type { World } from './world';

/** The voice room that somebody is in now, as lists of people tell it. */
export function whereabouts(world: World, accountId: number): Pick<RecordOf<'IAccountInfo'>, 'roomId' | 'playName'> {
  const room = world.parties.withUser(accountId);
  return room ? { roomId: room.id, playName: room.name } : {};
}
/** The same on the person's own page. */
export function roomNotice(world: World, accountId: number): RecordOf<'IRoomBehaveData'> | undefined {
  const room = world.parties.withUser(accountId);
  return room && { roomId: room.id, roomName: room.name, gameType: room.gameType, createAccountId: room.ownerId };
}

const INTERESTS: readonly (readonly string[])[] = [
  ['Karaoke', '猫奴', 'Night owl'],
  ['Board games', 'Coffee', '慢热'],
  ['火锅', 'Travel', 'Film camera'],
  ['Hiking', '民谣'],
  [],
  ['Anime', '狼人杀', 'Sweet tooth'],
];
/** What somebody says that they like. */
export const interestsOf = (accountId: number): readonly string[] => INTERESTS[accountId % INTERESTS.length] ?? [];
