/** Country codes without "+". */
export const AREA = { america: '1', china: '86' } as const;

const CHINA_DIGITS = 11;
const MOST_DIGITS = 30;

export const mostDigits = (area: string | undefined): number => (area === AREA.china ? CHINA_DIGITS : MOST_DIGITS);

const LEAST_DIGITS = 7;
/** The country code of a pasted number that begins with "+", if one of these countries has it. */
export function areaIn(text: string, countries: readonly { areaCode?: string }[]): string | undefined {
  const number = text.replace(/[^\d+]/g, '');
  if (number.length <= LEAST_DIGITS) return undefined;
  const codes = countries.map(({ areaCode = '' }) => areaCode).filter((code) => code && number.startsWith(code));
  return codes.sort((one, other) => other.length - one.length)[0]?.slice(1);
}

/** The digits within the country: a pasted number may contain spaces, or begin with the country code. */
export function nationalDigits(area = '', text = ''): string {
  const digits = text.replace(/\D/g, '');
  const [code = ''] = new RegExp(`^(?:\\+|00)${area}`).exec(text.replace(/[^\d+]/g, '')) ?? [];
  // Chinese numbers have a fixed length, so a longer one begins with the country's code.
  const isLonger = area === AREA.china && digits.length > CHINA_DIGITS && digits.startsWith(area);
  const national = digits.slice(code ? code.replace('+', '').length : isLonger ? area.length : 0);
  return national.slice(0, mostDigits(area));
}

const ZERO_FIRST = `20 27 31 32 33 40 41 43 44 46 49 51 53 54 55 57 58 60 61 62 63 64 66 81 82 84 90 91 92 93 94 95 98
  211 212 213 218 231 232 233 234 243 249 250 251 252 254 255 256 260 261 262 263 264 265 291 353 355 358 359 373 374
  380 381 382 383 385 386 387 389 421 593 595 598 855 856 880 886 961 962 963 964 966 967 970 971 972 976 977 994 995
  996`.split(/\s+/);
/**
 * What people dial before a number only within their country. Elsewhere, as in Italy, a 0 at the beginning belongs to the
 * number.
 */
const TRUNK_PREFIXES: Readonly<Record<string, RegExp>> = {
  ...Object.fromEntries(ZERO_FIRST.map((area) => [area, /^0/])),
  1: /^1/,
  // In Russia and Kazakhstan numbers of ten digits can begin with 8 as well.
  7: /^8(?=\d{10}$)/,
  36: /^06/,
  370: /^[08]/,
  375: /^80?/,
  993: /^8/,
};

/** The digits that follow the country code: the same however the user has typed the number. */
export function withoutTrunkPrefix(area: string, number: string): string {
  const prefix = TRUNK_PREFIXES[area];
  return prefix ? number.replace(prefix, '') : number;
}

/** Whether the number seems to have all its digits. */
export const isWholeNumber = (area: string | undefined, number: string | null | undefined): boolean =>
  !!number && (area !== AREA.china || number.length === CHINA_DIGITS);
