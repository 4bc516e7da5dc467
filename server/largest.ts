/** The largest sizes of what phones may send: each somewhat above what people can enter, and what the app sends. */
export const LARGEST = {
  /** How deep records may contain others. */
  depth: 12,
  items: 1000,
  /** The fields and files of a form. */
  parts: 20,
  /** The gaps in a conversation that are requested at once. */
  sections: 1000,
  /** The notes of those who forwarded a post, and the users that these mention. */
  notes: 10,
  mentions: 100,
  /** The numbers in the lines of a drawing. */
  drawing: 40_000,
} as const;

const USUAL_TEXT = 20_000;
/** The length of texts and lists by field; all others may have the usual length. */
const BY_FIELD: Readonly<Record<string, number>> = {
  nickname: 60,
  nicknameRemark: 60,
  username: 60,
  name: 200,
  roomName: 200,
  signature: 500,
  title: 500,
  formattedAddress: 500,
  starContent: 2000,
  createPostGambitVos: 3,
};
const LONG_POST = 150_000;

export function isTooLong(field: string, value: unknown, isLongPost = false): boolean {
  if (typeof value !== 'string' && !Array.isArray(value)) return false;
  const most = isLongPost && field === 'content' ? LONG_POST : Object.hasOwn(BY_FIELD, field) && BY_FIELD[field];
  return value.length > (most || (typeof value === 'string' ? USUAL_TEXT : LARGEST.items));
}
