import { ke } from '../../framework';
import { LANG, type TextKey } from '../lang';

const FROM = 10_000;
/** The unit for numbers below a limit; the last one is for all larger numbers. */
const UNITS: readonly (readonly [below: number, unit: TextKey])[] = [
  [1_000_000, 'num_ten_thousand'],
  [10_000_000, 'num_million'],
  // Above it, the number would be rounded to ten such units.
  [99_500_001, 'num_ten_million'],
  [Number.POSITIVE_INFINITY, 'num_hundred_million'],
];
const SHORT_UNITS: typeof UNITS = [
  [1_000_000, 'num_ten_thousand'],
  [Number.POSITIVE_INFINITY, 'num_million'],
];
/** What a unit stands for follows from its text, so that a language without its own units has the English ones. */
const VALUES = [
  ['K', 1000],
  ['千万', 10_000_000],
  ['万', 10_000],
  ['亿', 100_000_000],
  ['M', 1_000_000],
] as const;

const shorten =
  (units: typeof UNITS) =>
  (value?: number | string | null, decimals = 1): string => {
    const number = Number(value);
    if (!number) return '0';
    if (number < FROM) return String(value);
    const unit = LANG[units.find(([below]) => number < below)?.[1] ?? 'num_million'];
    const counts = VALUES.find(([word]) => unit.includes(word))?.[1] ?? 1;
    return ke.STR.placeholder(unit, { num: (number / counts).toFixed(decimals) });
  };

/** Shortens a number for lists: 9999, "12.3K", "1.2M", "25.0Million"; in Chinese "1.2万", "2.5千万". */
export const convertNum = shorten(UNITS);
/** For places without space for a long unit: "25.0M". */
export const briefNumber = shorten(SHORT_UNITS);
