import { EmojiReader } from './emoji';

/** At most `length` characters, an emoji counting as one. */
export function shortenText(text: string, length: number, ellipsis = true): string {
  if (!text || EmojiReader.getTextLength(text) <= length) return text;
  return EmojiReader.subSequence(text, 0, length) + (ellipsis ? '...' : '');
}

/** "+8613812345678" as "+8613*****5678". */
export function maskPhoneNumber(phone: string): string {
  if (!phone) return '';
  const text = phone.startsWith('+') ? phone : `+${phone}`;
  const stars = Math.floor(text.length / 2) - 2;
  if (stars <= 0) return text;
  const shown = Math.floor((text.length - stars) / 2) + 1;
  return text.slice(0, shown) + '*'.repeat(stars) + text.slice(shown + stars);
}

/** "sunflower@home.example" as "sun******@home.example". */
export function maskEmail(email: string): string {
  if (!email) return '';
  const at = email.indexOf('@');
  if (at < 0) return email;
  const name = email.slice(0, at);
  return name.slice(0, 3) + '*'.repeat(Math.max(0, name.length - 3)) + email.slice(at);
}

/** The lower-case text after the last dot; all of it when there is none. */
export const getFileExtFromUri = (uri?: string): string => (uri ?? '').split('.').at(-1)?.toLowerCase() ?? '';

/** 1, -1 or 0; a part that one side lacks decides nothing. */
export function compareVersion(one: string, other: string): -1 | 0 | 1 {
  const others = other.split('.').map(Number);
  for (const [index, part] of one.split('.').map(Number).entries()) {
    const rival = others[index] ?? Number.NaN;
    if (part > rival) return 1;
    if (part < rival) return -1;
  }
  return 0;
}
