import { G, ke } from '../framework';

type Fields = Record<string, unknown>;

export const ENCODE = {
  /** A signature that proves to a server that the sender knows the application's key. */
  getSign(record: Fields, appId: string, key: string, skipped: readonly string[] = [], isReverse = false): string {
    const fields = ke.signedFields({ __appId: appId, __key: key, ...record }, skipped);
    if (isReverse) fields.reverse();
    return ke.MD5.encode(fields.join('&'));
  },
};

/**
 * The signature that the account server requires with each request for a verification code, made from the receiver and
 * the phone.
 */
export function signOf(receiver: string): string {
  const text = `${receiver}${G.appInfo.deviceId ?? ''}`.toLowerCase();
  return ke.MD5.encode(ke.MD5.encode(text)).toUpperCase();
}

function invalid(message: string): Error {
  const error = new Error(message);
  error.name = 'InvalidCharacterError';
  return error;
}

const bytesOf = (unit: number): number[] => {
  if (unit < 0x80) return [unit];
  if (unit < 0x800) return [0xc0 | (unit >> 6), 0x80 | (unit & 0x3f)];
  return [0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 0x3f), 0x80 | (unit & 0x3f)];
};

/**
 * Base64 as the message sockets use it: each half of a surrogate pair is encoded separately, and line ends become LF.
 */
export const B64 = {
  _utf8_encode(text: string): string {
    const plain = text.replace(/\r\n/g, '\n');
    let bytes = '';
    for (let at = 0; at < plain.length; at++) bytes += String.fromCharCode(...bytesOf(plain.charCodeAt(at)));
    return bytes;
  },
  _utf8_decode(bytes: string): string {
    return bytes.replace(/[\xc0-\xdf].|[\x80-\xbf\xe0-\xff].{1,2}/gs, (sequence) => {
      const [first = 0, second = 0, third = 0] = [...sequence].map((byte) => byte.charCodeAt(0));
      if (first >= 0xc0 && first < 0xe0) return String.fromCharCode(((first & 0x1f) << 6) | (second & 0x3f));
      return String.fromCharCode(((first & 0x0f) << 12) | ((second & 0x3f) << 6) | (third & 0x3f));
    });
  },
  encode: (text: string): string => globalThis.btoa(B64._utf8_encode(text)),
  /** Never fails: incomplete groups at the end are ignored. */
  decode(base64: string): string {
    const groups = base64.replace(/[^A-Za-z0-9+/=]/g, '').match(/.{1,4}/g) ?? [];
    const bytes = groups.map((group) => group.replace(/=.*/, '')).filter(({ length }) => length > 1);
    return B64._utf8_decode(bytes.map((group) => globalThis.atob(group)).join(''));
  },

  btoa(bytes: string): string {
    if (/[^\0-\xff]/.test(bytes)) {
      throw invalid("'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.");
    }
    return globalThis.btoa(bytes);
  },
  /** Ignores characters that are not Base64. */
  atob(base64: string): string {
    const given = base64.replace(/=+$/, '');
    if (given.length % 4 === 1) {
      throw invalid("'atob' failed: The string to be decoded is not correctly encoded.");
    }
    const known = given.replace(/[^A-Za-z0-9+/]/g, '');
    return globalThis.atob(known.length % 4 === 1 ? known.slice(0, -1) : known);
  },
};
