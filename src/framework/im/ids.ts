import { genUk } from '../core';

/**
 * The kinds of conversations; conversation ids start with it. In anonymous ones neither user knows who the other is.
 */
export const TALK = { private: 1, party: 2, anonymous: 7 } as const;

/** Kinds of conversations between two people; others are identified by a single id. */
const PAIRED: readonly string[] = [TALK.private, TALK.anonymous].map(String);
/** Kinds whose messages are stored on this device. */
const STORED: readonly string[] = Object.values(TALK).map(String);
type Id = string | number;

export const isPaired = (type: Id | null | undefined): boolean => PAIRED.includes(String(type));
export const isStored = (type: Id | null | undefined): boolean => STORED.includes(String(type));
export const isParty = (type: Id | null | undefined): boolean => String(type) === String(TALK.party);

const known = (part: string | undefined): string | null => (part && part !== 'null' ? part : null);
const peopleOf = (id: string): string[] => known(id.split(':')[1])?.split(',') ?? [];

/** Both users of a pair get the same id; a room has its own. */
export function genRoomId(type: Id, own: Id, other: Id): string {
  if (!isPaired(type)) return `${type}:${other}`;
  return `${type}:${[String(own), String(other)].sort().join(',')}`;
}

export function genMsgId(type: Id, sender: Id, receiver: Id): string {
  const room = isPaired(type) ? `${type}:${sender},${receiver}` : `${type}:${receiver}`;
  // The rest names nobody: in anonymous chats the other user gets it, too.
  return `${room}:${genUk()}`;
}

export const getRoomType = (id?: string | null): string | null => known(id?.split(':')[0]);

/** The conversation id for a message id, or for a room id with its users in any order. */
export function getRoomId(id?: string | null): string | null {
  const type = getRoomType(id);
  const [first, second] = peopleOf(id ?? '');
  if (!type || !first) return null;
  return second === undefined ? `${type}:${first}` : genRoomId(type, first, second);
}

export const getSenderId = (id?: string | null): string | null => known(peopleOf(id ?? '')[0]);
export const getReceiverId = (id?: string | null): string | null => known(peopleOf(id ?? '')[1]);

/** The other user of a pair; for a room, the room itself. */
export function getReceiverIdFromRoomId(
  roomId: string | null | undefined,
  userId: Id | null | undefined,
): string | null {
  const people = peopleOf(roomId ?? '');
  if (people.length < 2) return people[0] ?? null;
  return people.includes(String(userId)) ? (people.find((id) => id !== String(userId)) ?? null) : null;
}
