import { ke } from '../../framework';
import type { Mention, PostContents } from './posts';
import { RECORDS } from './schema';

export { RECORDS };

type Records = typeof RECORDS;
export type RecordName = keyof Records;

/** The kinds of fields in the schema that are no records, with what the app reads. */
export interface PlainKinds {
  text: string;
  number: number;
  flag: boolean;
  value: string | number;
  time: string | number;
  list: readonly unknown[];
  any: unknown;
}
type Value<Type> = Type extends keyof PlainKinds
  ? PlainKinds[Type]
  : Type extends `${infer Item}[]`
    ? Value<Item>[]
    : Type extends `{${infer Item}}`
      ? Record<string, Value<Item> | null>
      : Type extends RecordName
        ? RecordOf<Type>
        : never;

/** The types of fields that are "list" or "any" in the schema. */
interface Contents {
  IPostInfoItem: PostContents;
  IPostComment: { inviteAccountInfos: readonly Mention[] };
  IRoomReceivedGift: { roomReceivedGiftVo: Income };
  IMusicInfo: SungBy;
  IMusicPlayerInfo: SungBy;
}
/** What a party has earned. */
interface Income {
  vostanessNum?: number;
  diamondNum?: number;
  goldCoinNum?: number;
  beanNum?: number;
}
/** Some servers name several singers. */
interface SungBy {
  singerName?: string | readonly string[];
}
type ContentOf<Name> = Name extends keyof Contents ? Contents[Name] : object;

/** The type of a record according to its schema; the server omits unchanged fields. */
export type RecordOf<Name extends RecordName> = {
  -readonly [Field in keyof Records[Name]]?: Field extends keyof ContentOf<Name>
    ? ContentOf<Name>[Field]
    : Value<Records[Name][Field]>;
};

export type SyncData = RecordOf<'ISyncData'>;

/** The names of all fields that hold a moment; the first ones are only in replies of the REST client. */
let times: ReadonlySet<string> | undefined;
function findTimes(): ReadonlySet<string> {
  const fields = Object.values(RECORDS).flatMap((record) => Object.entries<string>(record));
  const found = fields.flatMap(([field, type]) => (type === 'time' ? field : []));
  return new Set(['auditTime', 'commentCreateTime', 'sendTime', ...found]);
}
/** Replies of the REST client and notices are no records, but name their moments alike. Changes the given reply. */
export function readTimes<Reply>(reply: Reply): Reply {
  times ??= findTimes();
  for (const [field, value] of Object.entries(reply ?? {})) {
    if (typeof value === 'object') readTimes(value);
    else if (times.has(field)) Reflect.set(reply as object, field, ke.DS.readTime(value));
  }
  return reply;
}

/** Registers the schemas for decoding. */
export function registerRecords(): void {
  for (const [name, fields] of Object.entries(RECORDS)) {
    ke.DS.setSingle(`G.${name}`, () =>
      Object.fromEntries(Object.entries(fields).map(([field, type], number) => [field, `${number}:${decoded(type)}`])),
    );
  }
}

/** The type for the decoder; "" for plain values. */
const decoded = (type: string): string => {
  if (type in DECODED) return DECODED[type as keyof PlainKinds];
  if (type.endsWith('[]')) return decoded(type.slice(0, -2)) && `${decoded(type.slice(0, -2))}[]`;
  if (type.startsWith('{')) return decoded(type.slice(1, -1)) && `{[key:string]:${decoded(type.slice(1, -1))}}`;
  return type;
};
const DECODED: Readonly<Record<keyof PlainKinds, string>> = {
  text: 'single',
  number: 'single',
  flag: 'single',
  value: 'single',
  time: 'time',
  list: '',
  any: '',
};
