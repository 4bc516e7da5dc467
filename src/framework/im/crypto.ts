import { ecb } from '@noble/ciphers/aes.js';
import { utf8ToBytes } from '@noble/ciphers/utils.js';
import { host, MD5 } from '../core';
import type { Pack } from './types';

type Codec = (text: string, done: (error: unknown, text?: string) => void) => void;
export const DEFAULT_CODEC = '1';
const CHUNK = 8192;

function toBinary(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += CHUNK) text += String.fromCharCode(...bytes.subarray(at, at + CHUNK));
  return text;
}
/** Throws where the bytes are no UTF-8, which the phones' own decoder would let pass. */
const utf8 = (bytes: Uint8Array): string => decodeURIComponent(escape(toBinary(bytes)));

const cipher = () => ecb(utf8ToBytes(host().deployment.keys.imPayloadKey ?? ''));

const codec =
  (change: (text: string) => string): Codec =>
  (text, done) => {
    let result: string;
    try {
      result = change(text);
    } catch (error) {
      return done(error);
    }
    done(undefined, result);
  };

const encoders = new Map<string, Codec>([
  [DEFAULT_CODEC, codec((text) => btoa(toBinary(cipher().encrypt(utf8ToBytes(text)))))],
]);
const decoders = new Map<string, Codec>([
  [DEFAULT_CODEC, codec((text) => utf8(cipher().decrypt(Uint8Array.from(atob(text), (sign) => sign.charCodeAt(0)))))],
]);

/** A way to write and read the data of packs, by the name that travels with them. */
export function registerCrypto(name: string, encoder: Codec, decoder: Codec): void {
  encoders.set(name, encoder);
  decoders.set(name, decoder);
}
export const getEncoder = (name?: string): Codec | null => encoders.get(name ?? '') ?? null;
export const getDecoder = (name?: string): Codec | null => decoders.get(name ?? '') ?? null;

const textOf = (value: unknown): string => (typeof value === 'object' ? JSON.stringify(value) : String(value));

/** Proves that a pack has arrived as it was sent. */
export function getPackSign(pack: Pack): string {
  const __appKey = MD5.encode([pack.type, pack.token, pack.id].filter(Boolean).join(','));
  const fields = Object.entries({ ...pack, __appKey }).filter(
    ([name, value]) => name !== 'sign' && value !== undefined && value !== null,
  );
  fields.sort(([a], [b]) => (a < b ? -1 : 1));
  return MD5.encode(fields.map(([name, value]) => `${name}=${textOf(value)}`).join('&'));
}
