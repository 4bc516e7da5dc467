const CHINA = '86';

export interface Phone {
  /** Without the code of its country. */
  phone?: string;
  /** "86" where nobody says another. */
  countryCode?: string;
}
export const areaOf = ({ countryCode }: Phone): string => countryCode || CHINA;
/** The number with its country, since the same digits are somebody else's elsewhere; an e-mail address as it is. */
export const addressOf = (phone = '', countryCode?: string): string =>
  phone.includes('@') ? phone : areaOf({ countryCode }) + phone;
