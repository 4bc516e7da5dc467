import { ke } from '../../framework';
import { LANG } from '../lang';

const FROM = 10_000;
/** The unit text for numbers below a limit; the last one is for everything above. */
const UNITS = [
  [1_000_000, LANG.num_ten_thousand],
  [10_000_000, LANG.num_million],
  [100_000_000, LANG.num_ten_million],
  [Number.POSITIVE_INFINITY, LANG.num_hundred_million],
] as const;
/** What a unit counts in, by what its text says. */
const counts = (unit: string): number => (unit.includes('K') ? 1000 : 1_000_000);

/** A number as short as lists need it: 9999, "12.3K", "1.2M". */
export function convertNum(value?: number | string | null, decimals = 1): string {
  const number = Number(value);
  if (!number) return '0';
  if (number < FROM) return String(value);
  const [, unit] = UNITS.find(([limit]) => number < limit) ?? UNITS[0];
  return ke.STR.placeholder(unit, { num: (number / counts(unit)).toFixed(decimals) });
}
