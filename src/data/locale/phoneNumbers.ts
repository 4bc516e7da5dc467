/** Country codes without "+". */
export const AREA = { america: '1', china: '86' } as const;

const CHINA_DIGITS = 11;
const MOST_DIGITS = 30;

export const mostDigits = (area: string | undefined): number => (area === AREA.china ? CHINA_DIGITS : MOST_DIGITS);

/** The digits within the country: a pasted number may contain spaces, or begin with the country code. */
export function nationalDigits(area = '', text = ''): string {
  const digits = text.replace(/\D/g, '');
  const national = text.trim().startsWith(`+${area}`) ? digits.slice(area.length) : digits;
  return national.slice(0, mostDigits(area));
}

/** Whether the number seems to have all its digits. */
export const isWholeNumber = (area: string | undefined, number: string | null | undefined): boolean =>
  !!number && (area !== AREA.china || number.length === CHINA_DIGITS);
