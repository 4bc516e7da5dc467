import { ke } from '../../framework';
import { LANG } from '../lang';

const FROM = 10_000;
/** The unit for numbers below a limit; the last one is for all larger numbers. */
const UNITS = [
  [1_000_000, LANG.num_ten_thousand],
  [10_000_000, LANG.num_million],
  [100_000_000, LANG.num_ten_million],
  [Number.POSITIVE_INFINITY, LANG.num_hundred_million],
] as const;
/** The factor of a unit, derived from its text. */
const counts = (unit: string): number => (unit.includes('K') ? 1000 : 1_000_000);

const shorten =
  (unitOf: (number: number) => string) =>
  (value?: number | string | null, decimals = 1): string => {
    const number = Number(value);
    if (!number) return '0';
    if (number < FROM) return String(value);
    const unit = unitOf(number);
    return ke.STR.placeholder(unit, { num: (number / counts(unit)).toFixed(decimals) });
  };

/** Shortens a number for lists: 9999, "12.3K", "1.2M", "25.0Million". */
export const convertNum = shorten((number) => (UNITS.find(([limit]) => number < limit) ?? UNITS[0])[1]);
/** For places without space for a long unit: "25.0M". */
export const briefNumber = shorten((number) => (number < 1_000_000 ? LANG.num_ten_thousand : LANG.num_million));
