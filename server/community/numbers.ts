import { withoutTrunkPrefix } from '../../src/data/locale/phoneNumbers';

const CHINA = '86';

export interface Phone {
  /** Without the country code. */
  phone?: string;
  /** "86" by default. */
  countryCode?: string;
}
export const areaOf = ({ countryCode }: Phone): string => countryCode || CHINA;
/** The number within its country. */
export const numberOf = ({ phone = '', countryCode }: Phone): string =>
  withoutTrunkPrefix(areaOf({ countryCode }), phone);
/**
 * A phone number with its country code, as the same digits may exist in another country; e-mail addresses stay
 * unchanged.
 */
export const addressOf = (phone = '', countryCode?: string): string =>
  phone.includes('@') ? phone : areaOf({ countryCode }) + numberOf({ phone, countryCode });

/** Capitals matter in names, but not in e-mail addresses. */
export const loginKey = (name: string): string => (name.includes('@') ? name.toLowerCase() : name);
export const isOneOf = (logins: readonly (string | undefined)[], name: string): boolean =>
  logins.some((login) => !!login && loginKey(login) === loginKey(name));
