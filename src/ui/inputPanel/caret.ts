import type { Selection } from './mention';

/** The cursor position after the app has changed the text at the cursor. */
export const caretAfterEdit = (before: string, after: string, { start }: Selection): number =>
  Math.max(0, start + after.length - before.length);

/** The cursor position after the user has changed the text. Some phones report the new selection before the new text. */
export function caretAfter(before: string, after: string, { start, end }: Selection): number {
  const behind = before.slice(end);
  const caret = after.length - behind.length;
  const keepsStart = after.startsWith(before.slice(0, start));
  // The backspace key deletes what stands before the cursor.
  if (!keepsStart && after.length < before.length) return Math.max(0, caret);
  return keepsStart && caret >= start && after.endsWith(behind) ? caret : start;
}
