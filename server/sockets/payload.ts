import { createCipheriv, createDecipheriv } from 'node:crypto';
import { LOCAL_KEYS } from '../../src/host/browser/keys';

/** The codec that a pack names as its `encodeType`. */
export const CODEC = '1';
const ALGORITHM = 'aes-192-ecb';
const KEY = Buffer.from(LOCAL_KEYS.imPayloadKey);

/** The content of a pack, as it is sent. */
export function encode(data: object): string {
  const cipher = createCipheriv(ALGORITHM, KEY, null);
  return cipher.update(JSON.stringify(data), 'utf8', 'base64') + cipher.final('base64');
}
/** Throws on anything else than an encoded content. */
export function decode(data: unknown): Record<string, unknown> {
  const cipher = createDecipheriv(ALGORITHM, KEY, null);
  return JSON.parse(cipher.update(String(data), 'base64', 'utf8') + cipher.final('utf8'));
}
