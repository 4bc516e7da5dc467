/** Country codes without "+". */
export const AREA = { america: '1', china: '86' } as const;

const CHINA_DIGITS = 11;
const MOST_DIGITS = 30;

export const mostDigits = (area: string | undefined): number => (area === AREA.china ? CHINA_DIGITS : MOST_DIGITS);

/** Whether the number seems to have all its digits. */
export const isWholeNumber = (area: string | undefined, number: string | null | undefined): boolean =>
  !!number && (area !== AREA.china || number.length === CHINA_DIGITS);
