import { digitsIn } from '../../data/locale/digits';

/** An empty field counts as one. */
export const countOf = (typed: string): number => Number(typed) || 1;

/** The field's value after the user has typed; undefined if the number would be too high. */
export function quantityOf(text: string, before: string, most: number): string | undefined {
  const digits = digitsIn(text);
  if (Number(digits) > most) return undefined;
  return digits && Number(digits) < 1 && !before ? '1' : digits;
}
