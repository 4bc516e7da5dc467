import type { Selection } from './mention';

/** The cursor position after the selection was replaced. Some phones report the new selection before the new text. */
export function caretAfter(before: string, after: string, { start, end }: Selection): number {
  const behind = before.slice(end);
  const caret = after.length - behind.length;
  const isThere = caret >= start && after.startsWith(before.slice(0, start)) && after.endsWith(behind);
  return isThere ? caret : start;
}
