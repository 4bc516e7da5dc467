import dayjs from 'dayjs';
import { G, ke } from '../../framework';
import { LANG, type TextKey } from '../lang';
import { isSpoken } from '../lang/languages';
import { isShortLang } from './LangAdapter';
import { standardCode } from './languageCodes';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const two = (value: number): string => String(value).padStart(2, '0');

export const timestampGetYear = (instant: number): number => new Date(instant).getFullYear();
export const timestampGetMonth = (instant: number): number => new Date(instant).getMonth() + 1;
export const timestampGetDay = (instant: number): string => two(new Date(instant).getDate());

/** The words after year, month and day; the table of texts contains only English ones. */
const UNITS = { zh: ['年', '月', '日'], kor: ['년', '월', '일'] };
const units = (): readonly string[] => (G.sdkCfg.appConfigData.rnLang === 'kor' ? UNITS.kor : UNITS.zh);

const dateParts = (instant: number) => [
  String(timestampGetYear(instant)),
  two(timestampGetMonth(instant)),
  timestampGetDay(instant),
];
const inWords = (parts: readonly string[]): string =>
  parts.map((part, place) => part + units().slice(-parts.length)[place]).join('');

/** In Chinese and Korean the year comes first, with a word after each part; in other languages the day, with "-". */
function dateText(instant: number, withYear: boolean): string {
  const parts = dateParts(instant).slice(withYear ? 0 : 1);
  return isShortLang() ? inWords(parts) : parts.reverse().join('-');
}

/** [upper limit in seconds, text, seconds per unit]. */
type Step = readonly [below: number, text: TextKey, unit: number];
const AGO: readonly Step[] = [
  [MINUTE, 'time_just_now', 1],
  [HOUR, 'time_minute_ago', MINUTE],
  [DAY, 'time_hour_ageo', HOUR],
  [3 * DAY, 'time_days_ago', DAY],
];
const RECOMMENDED: readonly Step[] = [
  [1, 'recommend_just', 1],
  [MINUTE, 'recommend_second_ago', 1],
  [HOUR, 'recommend_minute_ago', MINUTE],
  [DAY, 'recommend_hour_ago', HOUR],
  [365 * HOUR, 'recommend_days_ago', DAY],
];

function relative(instant: number, steps: readonly Step[], mayShowYear: boolean): string {
  const now = ke.DATE.now();
  const elapsed = Math.floor((now - instant) / 1000);
  if (Number.isNaN(elapsed)) return '';
  const step = steps.find(([below]) => elapsed < below);
  if (step) return ke.STR.placeholder(LANG[step[1]], { num: Math.floor(elapsed / step[2]) });
  return dateText(instant, mayShowYear && timestampGetYear(instant) !== timestampGetYear(now));
}

export const timeFormat = (instant: number): string => relative(instant, AGO, true);
export const timeWithoutYear = (instant: number): string => relative(instant, AGO, false);
export const timeOfRecommended = (instant: number): string => relative(instant, RECOMMENDED, true);

/** A date with its year, in the format of the user's language. */
export function formatDatetime(instant: number): string {
  const parts = dateParts(instant);
  if (!isShortLang()) return parts.reverse().join('-');
  return G.appInfo.isCN ? inWords(parts) : parts.join('-');
}

const SHORT_DATE = { year: 'numeric', month: 'short', day: 'numeric' } as const;
const inOwnLanguage = (at: Date, parts: Intl.DateTimeFormatOptions): string => {
  const { rnLang = 'en' } = G.sdkCfg.appConfigData;
  // Thai dates would count the years of another calendar than the app's wheels. iPhones ignore the option of that name.
  return at.toLocaleString(`${standardCode(rnLang)}-u-ca-gregory`, parts);
};
/** A date in the format of the user's language, with the month as a word, since a purely numeric date is ambiguous. */
export const formatDay = (instant: number): string => inOwnLanguage(new Date(instant), SHORT_DATE);
/** Date and time in the format of the user's language; empty without a time. */
export function formatMoment(moment: number | string = ''): string {
  const at = new Date(moment);
  if (Number.isNaN(at.getTime())) return '';
  return inOwnLanguage(at, { weekday: 'short', ...SHORT_DATE, hour: 'numeric', minute: '2-digit' });
}

/** The short name of a month from 1 to 12, also in languages that the app itself doesn't speak. */
export function monthName(month: number): string {
  const { rnLang = 'en' } = G.sdkCfg.appConfigData;
  if (isSpoken(rnLang)) return LANG[`month_${month}` as 'month_1'];
  // In the middle of the month, for the reason given at `dateOf`.
  return inOwnLanguage(new Date(2000, month - 1, 15), { month: 'short' });
}

/** The length of a recording in minutes and seconds; "00:00" if it is missing. */
export function formatSeconds(length: number | string = 0): string {
  const seconds = Math.trunc(Number(length)) || 0;
  if (seconds < MINUTE) return `00:${two(seconds)}`;
  const minutes = Math.floor((seconds % HOUR) / MINUTE);
  const rest = two(seconds % MINUTE);
  return seconds < HOUR ? `${minutes}:${rest}` : `${Math.floor(seconds / HOUR)}:${two(minutes)}:${rest}`;
}

/** A server's time in digits, the same in every language; empty without a time. */
export const inFigures = (time: number | string | undefined, pattern = 'YYYY-MM-DD HH:mm:ss'): string =>
  time ? dayjs(Number(time) || time).format(pattern) : '';
