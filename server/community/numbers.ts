const CHINA = '86';

export interface Phone {
  /** Without the country code. */
  phone?: string;
  /** "86" by default. */
  countryCode?: string;
}
export const areaOf = ({ countryCode }: Phone): string => countryCode || CHINA;
/**
 * A phone number with its country code, as the same digits may exist in another country; e-mail addresses stay
 * unchanged.
 */
export const addressOf = (phone = '', countryCode?: string): string =>
  phone.includes('@') ? phone : areaOf({ countryCode }) + phone;
