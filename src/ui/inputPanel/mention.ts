export interface Mentioned {
  accountId?: number | string;
  nickname?: string;
}
export interface Selection {
  start: number;
  end: number;
}

export const mentionText = ({ nickname }: Mentioned): string => `@${nickname} `;

function rangeOf(text: string, user: Mentioned | undefined): Selection | undefined {
  const start = user ? text.indexOf(mentionText(user)) : -1;
  return user && start >= 0 ? { start, end: start + mentionText(user).length } : undefined;
}

/** The text to send: a mention contains the user's id, since names change. */
export function replaceUserNameWithId(text: string, user: Mentioned | undefined): string {
  const range = rangeOf(text, user);
  return range ? `${text.slice(0, range.start)}@${user?.accountId} ${text.slice(range.end)}` : text;
}

/** Deleting part of a mention deletes all of it; undefined means that the text needs no change. */
export function withoutBrokenMention(
  before: string,
  after: string,
  selection: Selection,
  user: Mentioned | undefined,
): string | undefined {
  const range = rangeOf(before, user);
  const removed = before.length - after.length;
  if (!range || removed <= 0) return undefined;
  const { end } = selection;
  const start = end === selection.start ? end - removed : selection.start;
  if (end <= range.start || end >= range.end) return undefined;
  const typed = after.slice(start, after.length - before.length + end);
  return before.slice(0, Math.min(start, range.start)) + typed + before.slice(range.end);
}
