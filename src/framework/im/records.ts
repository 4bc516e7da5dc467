import { DATE, fromJson } from '../core';
import type { MessageRow } from './DbOper';
import { getReceiverId, getRoomId, getRoomType, getSenderId, isPaired } from './ids';
import { MESSAGE_PARTS, type MessagePayload, type MessageRecord, type Pack } from './types';

const ID = /^[\w-]+:[\w-]+|[\w-]+:[\w-]+$/;

/** Adds the conversation, sender and receiver, which are part of a message's id. */
export function fillMsg<Message extends { id?: unknown }>(pack: Message): Message {
  const { id } = pack;
  if (typeof id !== 'string' || !ID.test(id)) return pack;
  const roomType = getRoomType(id);
  const people = { rid: getReceiverId(id), ...(isPaired(roomType) && { sid: getSenderId(id) }) };
  return Object.assign(pack, { roomType, roomId: getRoomId(id), ...people });
}

const count = (value: unknown): number | undefined =>
  Number.isSafeInteger(value) && Number(value) > 0 ? Number(value) : undefined;
/** Index and timestamps, if they are valid numbers. */
function numbersOf({ idx, cms, sms }: Pack): { idx?: number; cms?: number; sms?: number } {
  const numbers = Object.entries({ idx: count(idx), cms: count(cms), sms: count(sms) });
  return Object.fromEntries(numbers.filter(([, value]) => value !== undefined));
}

/** Converts a pack to the record that screens show; without a payload it holds only the pack's own fields. */
export function recordOf(pack: Pack): MessageRecord {
  const { id = '', data } = pack;
  const record: MessageRecord = fillMsg({ id, ...numbersOf(pack) });
  const payload = (typeof data === 'string' ? fromJson(data) : data) as MessagePayload | null | undefined;
  if (!payload) return record;
  const { type } = payload;
  for (const part of MESSAGE_PARTS) record[part] = payload[part];
  return Object.assign(record, { type });
}

/** The state of a message, such as an opened gift, only moves forward: a lower number is older than what is known. */
export function isOutdated({ param }: MessagePayload, known: MessagePayload = {}): boolean {
  const marks = Object.entries((known.param ?? {}) as Record<string, unknown>);
  return marks.some(([name, mark]) => Number((param as Record<string, unknown> | undefined)?.[name]) < Number(mark));
}

export function rowOf(pack: Pack): MessageRow {
  const { id = '' } = pack;
  const payload = (pack.data ?? {}) as MessagePayload;
  const { roomType, roomId, sid, rid } = fillMsg<Partial<Pack>>({ id });
  const parts = MESSAGE_PARTS.filter((part) => payload[part] !== undefined);
  return {
    id,
    roomType,
    roomId,
    sid,
    rid,
    ...numbersOf(pack),
    recordMs: DATE.now(),
    ...(payload.type !== undefined && payload.type !== null && { type: String(payload.type) }),
    ...Object.fromEntries(parts.map((part) => [part, JSON.stringify(payload[part])])),
  };
}

export function messageOf(row: MessageRow): MessageRecord {
  const record = { ...row } as Record<string, unknown>;
  for (const part of MESSAGE_PARTS) if (row[part]) record[part] = fromJson(row[part]);
  delete record.recordMs;
  return Object.fromEntries(
    Object.entries(record).filter(([, value]) => value !== null && value !== undefined),
  ) as unknown as MessageRecord;
}
