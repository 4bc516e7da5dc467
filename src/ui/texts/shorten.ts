import { EmojiReader } from './emoji';

/** At most `length` characters, with an emoji counting as one. */
export function shortenText(text: string, length: number, ellipsis = true): string {
  if (!text || EmojiReader.getTextLength(text) <= length) return text;
  return EmojiReader.subSequence(text, 0, length) + (ellipsis ? '...' : '');
}

/** Turns "+8613812345678" into "+8613*****5678". */
export function maskPhoneNumber(phone: string): string {
  if (!phone) return '';
  const text = phone.startsWith('+') ? phone : `+${phone}`;
  const stars = Math.floor(text.length / 2) - 2;
  if (stars <= 0) return text;
  const shown = Math.floor((text.length - stars) / 2) + 1;
  return text.slice(0, shown) + '*'.repeat(stars) + text.slice(shown + stars);
}

/** Turns "sunflower@home.example" into "sun******@home.example". */
export function maskEmail(email: string): string {
  if (!email) return '';
  const at = email.indexOf('@');
  if (at < 0) return email;
  const name = email.slice(0, at);
  return name.slice(0, 3) + '*'.repeat(Math.max(0, name.length - 3)) + email.slice(at);
}

/** The lower-case extension after the last dot; the whole text if there is no dot. */
export const getFileExtFromUri = (uri?: string): string => (uri ?? '').split('.').at(-1)?.toLowerCase() ?? '';

/** Returns 1, -1 or 0; parts that exist on one side only are ignored. */
export function compareVersion(one: string, other: string): -1 | 0 | 1 {
  const others = other.split('.').map(Number);
  for (const [index, part] of one.split('.').map(Number).entries()) {
    const rival = others[index] ?? Number.NaN;
    if (part > rival) return 1;
    if (part < rival) return -1;
  }
  return 0;
}
