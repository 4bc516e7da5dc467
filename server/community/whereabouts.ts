import { ROOM_ROLE } from '../../src/data/config/rooms';
import type { RecordOf } from '../../src/data/records';
import { type Audience, isHiddenFrom } from './accountRecords';
import type { Party } from './parties';
import type { Account, World } from './world';

type Person = RecordOf<'IAccountInfo'>;
export type Whereabouts = Pick<Person, 'voiceRoomBehave' | 'gameUserBehaviorVo'>;

/** The app keeps fields that a record omits, so null is needed to clear them. */
const OVER = null as unknown as undefined;

/** What a user is doing in a room. */
function behaviourIn(room: Party, accountId: number): RecordOf<'IRoomBehaveData'> {
  const { id: roomId, name: roomName, type, ownerId: createAccountId, gameType, gameTypeStatus } = room;
  const guest = room.seats.includes(accountId) ? ROOM_ROLE.seated : ROOM_ROLE.listening;
  const roleType = accountId === createAccountId ? ROOM_ROLE.owner : guest;
  return { roleType, roomId, roomName, type, createAccountId, gameType, gameTypeStatus };
}

/** The voice room or game that a user is in, as part of their record for a reader. */
export function whereabouts(world: World, accountId: number, reader: Audience): Whereabouts {
  if (isHiddenFrom(world, reader, accountId)) return { voiceRoomBehave: OVER, gameUserBehaviorVo: OVER };
  const room = world.parties.withUser(accountId);
  return {
    voiceRoomBehave: room ? behaviourIn(room, accountId) : OVER,
    gameUserBehaviorVo: (!room && world.games.castle.behaviourOf(accountId)) || OVER,
  };
}

/** Users in lists of possible company, with the name of the room that one can join. */
export function playmates(world: World, accounts: readonly Account[], reader: Account) {
  const joined = Object.entries(world.people(accounts, reader)).map(([id, person]) => {
    const { roomId = OVER, roomName: playName = OVER } = person.voiceRoomBehave ?? {};
    return [id, { ...person, roomId, playName }] as const;
  });
  return Object.fromEntries(joined);
}
