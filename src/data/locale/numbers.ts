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

const shorten =
  (unitOf: (number: number) => string) =>
  (value?: number | string | null, decimals = 1): string => {
    const number = Number(value);
    if (!number) return '0';
    if (number < FROM) return String(value);
    const unit = unitOf(number);
    return ke.STR.placeholder(unit, { num: (number / counts(unit)).toFixed(decimals) });
  };

/** A number as short as lists need it: 9999, "12.3K", "1.2M", "25.0Million". */
export const convertNum = shorten((number) => (UNITS.find(([limit]) => number < limit) ?? UNITS[0])[1]);
/** For places that have no room for a long unit: "25.0M". */
export const briefNumber = shorten((number) => (number < 1_000_000 ? LANG.num_ten_thousand : LANG.num_million));
