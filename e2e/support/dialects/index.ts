import type { World } from '../../../server/community/world';
import type { ChangeRecord, Plain } from './records';

/** Something that the server sends: an answer, a notice or a message. */
export type Frame = Plain & { data?: unknown };

/** What a server may do within the protocol, but ours doesn't. */
export interface Dialect {
  record?: ChangeRecord;
  /** Changes every value, as for `JSON.stringify`. */
  value?: (key: string, value: unknown) => unknown;
  /** Without a result the frame isn't sent. */
  frame?: (frame: Frame) => Frame | undefined;
  /** What can't be changed on the way. */
  prepare?: (world: World) => void;
}

const HOUR_MS = 3_600_000;
/** Lists whose pages have fewer rows than the app asks for. */
const SHORT_LISTS = /^\S+ \/post\/(plaza\/gambit|circle)\/list /;
const SHORT_PAGE = 10;

const ID = /^(id|\w+Ids?|seats|audiences|admins)$/;
const asText = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(asText);
  return typeof value === 'number' ? String(value) : value;
};
const isEmpty = (value: unknown): boolean =>
  value === '' || (typeof value === 'object' && !!value && !Object.keys(value).length);

/** Records that are complete when they have this field: then what they lack is none. Others name only what has changed. */
const COMPLETE: Readonly<Record<string, string>> = {
  IAccountInfo: 'nickname',
  IPostInfoItem: 'createTime',
  IPostComment: 'createTime',
  IRoomDetail: 'ownerId',
};

/** Fields, switches and news that only our own server has; the app is right without them. */
const OURS = ['asOf', 'takes_once', 'community', 'changed', 'people', 'hasLeft'];
const OUR_NEWS: readonly unknown[] = [
  'syncDataToClient',
  'chat_list_change',
  'party_game_turn',
  'ROOM_CHANGED',
  'ROOM_CLOSED',
];
interface News {
  code?: string;
  event?: string;
  contents?: { type?: string }[];
  data?: Plain;
}
function isOurNews(frame: Frame): boolean {
  const { code, event, contents, data } = (frame.data ?? {}) as News;
  // Others don't tell the user's own phones whom they follow.
  const isOwnFollow = code === 'follow_note' && !!data && 'followStatus' in data;
  return isOwnFollow || [code, event, contents?.[0]?.type].some((kind) => OUR_NEWS.includes(kind));
}
/** With a login, others only say of each conversation what is unread. */
const withoutDeletions = (rooms: readonly Plain[]): Plain[] => rooms.map(({ delSections: _, ...room }) => room);

/** Together they are spoken in this order: records have no names any more after the last. */
export const DIALECTS = {
  'only what is promised': {
    record: (record, fields) =>
      Object.fromEntries(Object.entries(record).filter(([field]) => fields.includes(field) || field.startsWith('$'))),
    value(key, value) {
      if (key === 'roomList' && Array.isArray(value)) return withoutDeletions(value);
      return OURS.includes(key) ? undefined : value;
    },
    frame: (frame) => (isOurNews(frame) ? undefined : frame),
    // Each request switches a like, whatever state the app wants.
    prepare: ({ posts, messages, onceOnly }) => {
      const like = posts.like.bind(posts);
      posts.like = (liked, by) => like(liked, by);
      // Nor does it remember what a phone has heard: each login brings all conversations, each update the whole party.
      messages.heard.get = () => undefined;
      messages.stayOf = () => undefined;
      // Nor does it recognise a request that comes twice.
      onceOnly.run = (_sender, _id, act) => act();
    },
  },
  'pages of the present list': {
    // Rows that come or go move the others to other pages.
    prepare: ({ pagedLists }) => {
      pagedLists.cut = (_list, rows, [page, size], _idOf, _goesOn, isShown = () => true) =>
        rows.filter(isShown).slice((page - 1) * size, page * size);
    },
  },
  'short pages': {
    prepare: ({ pagedLists }) => {
      const cut = pagedLists.cut.bind(pagedLists);
      pagedLists.cut = (list, rows, [page, size], ...more) =>
        cut(list, rows, [page, SHORT_LISTS.test(list) ? Math.min(size, SHORT_PAGE) : size], ...more);
    },
  },
  'rankings that stay fresh': {
    record: (record, _fields, name) =>
      name === 'IRanking' ? { ...record, expireMs: Number(record.ms) + HOUR_MS } : record,
  },
  'null for none': {
    record: (record, fields, name) =>
      (COMPLETE[name] ?? '') in record
        ? { ...Object.fromEntries(fields.map((field) => [field, null])), ...record }
        : record,
    value: (_key, value) => (isEmpty(value) ? null : value),
  },
  'ids as texts': {
    value: (key, value) => (ID.test(key) ? asText(value) : value),
  },
  'records by number': {
    record: (record, fields) =>
      Object.fromEntries(
        Object.entries(record).map(([field, value]) => [fields.includes(field) ? fields.indexOf(field) : field, value]),
      ),
  },
} satisfies Record<string, Dialect>;

/** The one with this name, or "all". */
export const dialectsNamed = (wanted?: string): Dialect[] =>
  Object.entries<Dialect>(DIALECTS).flatMap(([name, dialect]) => ([name, 'all'].includes(wanted ?? '') ? dialect : []));
