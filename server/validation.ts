import { isLong } from '../src/data/config/posts';
import type { PlainKinds } from '../src/data/records';
import { RECORDS } from '../src/data/records/schema';
import { ownFiles } from './community/ownFiles';
import { asName } from './community/words';
import { BadRequest } from './http';
import { isTooLong, LARGEST } from './largest';

/** Converts a value to the type of its field, or throws. */
type Parser = (value: unknown, depth: number) => unknown;

function refuse(): never {
  throw new BadRequest('not of its kind');
}
const isRow = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const value: Parser = (given) => (typeof given === 'object' || Number.isNaN(given) ? refuse() : given);
const text: Parser = (given) => String(value(given, 0));
const number: Parser = (given) => {
  // An empty text means that nothing was selected.
  if (given === '') return given;
  const read = Number(value(given, 0));
  return Number.isFinite(read) ? read : refuse();
};
const list =
  (of: Parser): Parser =>
  (given, depth) =>
    Array.isArray(given) && depth < LARGEST.depth && given.length <= LARGEST.items
      ? given.map((item) => of(item ?? refuse(), depth + 1))
      : refuse();
const map =
  (of: Parser): Parser =>
  (given, depth) =>
    isRow(given) && depth < LARGEST.depth ? fieldsOf(given, () => of, depth) : refuse();
/** Nested fields are checked by their names too. */
const row: Parser = (given, depth) =>
  isRow(given) && depth < LARGEST.depth ? fieldsOf(given, parserOf, depth) : refuse();
const any: Parser = (given, depth) => {
  if (Array.isArray(given)) return list(any)(given, depth);
  return isRow(given) ? map(any)(given, depth) : value(given, depth);
};
const nameText: Parser = (given) => asName(value(given, 0));
const file: Parser = (given) => ownFiles(String(value(given, 0))) ?? refuse();
const oneOrMore: Parser = (given, depth) => (Array.isArray(given) ? list(value) : value)(given, depth);

function fieldsOf(
  given: Record<string, unknown>,
  parser: (name: string) => Parser,
  depth: number,
  isLongPost = false,
): Record<string, unknown> {
  // Null means the same as a missing field.
  const said = Object.entries(given).filter(
    ([name, each]) => name !== '__proto__' && (each ?? undefined) !== undefined,
  );
  return Object.fromEntries(
    said.map(([name, each]) => {
      try {
        const read = parser(name)(each, depth + 1);
        return [name, isTooLong(name, read, isLongPost) ? refuse() : read];
      } catch {
        throw new BadRequest(`"${name}" is not what it has to be`);
      }
    }),
  );
}

const PLAIN: Readonly<Record<keyof PlainKinds, Parser>> = {
  text,
  number,
  value,
  time: value,
  flag: value,
  any,
  list: list(any),
};
const parserFor = (kind: string): Parser => {
  if (kind.endsWith('[]')) return list(parserFor(kind.slice(0, -2)));
  if (kind in PLAIN) return PLAIN[kind as keyof PlainKinds];
  return kind.startsWith('{') ? map(any) : row;
};
/** Fields have the same names in requests as in records. */
const KNOWN = new Map(
  Object.values(RECORDS).flatMap((fields) =>
    Object.entries<string>(fields).map(([name, kind]) => [name, parserFor(kind)] as const),
  ),
);
/** Pictures, films and sounds, which phones load by themselves. */
const FILES = `background cover coverPhotoUrl deputyRoleImage headImage icon image imageUrl img photo roleHeadImg roleImage
videoUrl voiceUrl`;
/** Fields that no record has, or that have another type there. Fields in neither table are single plain values. */
const ASKED: Readonly<Record<string, Parser>> = {
  ...Object.fromEntries(FILES.split(/\s+/).map((name) => [name, file])),
  accountIds: list(value),
  allRoomIdsMap: map(list(value)),
  awsS3FileDtoList: list(row),
  ...Object.fromEntries(
    `account birthday certifyId certName certNo checkStr code content country email fileName info language logonId message
    messageContent messageType msgId name networkCountryCode newPassword oldPassword onceId openId packageName password phone
    pwd relationInviteId rid searchCriteria simCountryCode smsSign starContent targetLanguage username`
      .split(/\s+/)
      .map((name) => [name, text]),
  ),
  createPostGambitVos: list(row),
  ext: row,
  fanAccountIds: list(value),
  fansList: list(row),
  friends: list(row),
  inviteAccountInfos: list(row),
  name: nameText,
  nameInfo: list(row),
  nickname: nameText,
  ...Object.fromEntries(['gambitName', 'remarkName', 'roomName'].map((name) => [name, nameText])),
  newSortDtoList: list(row),
  orderNo: oneOrMore,
  param: any,
  pics: list(file),
  rankingHeadImages: list(text),
  roomIdList: list(value),
  target: oneOrMore,
  targetVostaIdList: list(value),
  templateIds: list(value),
  templates: list(row),
  title: (given, depth) => (Array.isArray(given) ? list(row) : text)(given, depth),
  type: value,
  unionIds: list(text),
  userTagIdList: list(value),
  video: row,
  voice: row,
  vostaIdList: list(value),
};
function parserOf(name: string): Parser {
  return (Object.hasOwn(ASKED, name) && ASKED[name]) || KNOWN.get(name) || value;
}

/** For the moderation, a shared post is one text with its whole record. */
const CARD = 5;

/**
 * Validates a request before its reply reads it: every field must have the type that its name promises, or the request
 * is refused. Fields that nobody reads are harmless.
 */
export function validated(body: unknown, note: (field: string) => void = () => {}): object {
  if (body instanceof FormData) return body;
  if (!isRow(body)) throw new BadRequest('There are no fields');
  const type = typeof body.type === 'object' ? 0 : Number(body.type);
  const isLongPost = isLong({ type }) || type === CARD;
  return new Proxy(body, {
    get(said, name) {
      if (typeof name !== 'string' || !Object.hasOwn(said, name)) return undefined;
      note(name);
      return fieldsOf({ [name]: said[name] }, parserOf, 0, isLongPost)[name];
    },
  });
}
