import { utf8ToBytes } from '@noble/ciphers/utils.js';
import { loadChunk } from '../../host/loadChunk';

const CHUNK = 8192;

function toBinary(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += CHUNK) text += String.fromCharCode(...bytes.subarray(at, at + CHUNK));
  return text;
}
/** Throws on invalid UTF-8, which the phones' own decoder would accept. */
const utf8 = (bytes: Uint8Array): string => decodeURIComponent(escape(toBinary(bytes)));

/** A plain loop, as phones call a function for each byte much more slowly, and a notice of a party has 100,000. */
function fromBinary(text: string): Uint8Array {
  const bytes = new Uint8Array(text.length);
  for (let at = 0; at < text.length; at++) bytes[at] = text.charCodeAt(at);
  return bytes;
}

type Cipher = typeof import('@noble/ciphers/aes.js');
let loading: Promise<Cipher> | undefined;
/** Loaded with the first message: it calculates tables, which would delay every start. */
function cipher(): Promise<Cipher> {
  loading ??= loadChunk(() => import('@noble/ciphers/aes.js')).catch((error: unknown) => {
    loading = undefined;
    throw error;
  });
  return loading;
}

/** Encrypts texts to Base64 with a key of 16, 24 or 32 bytes, in the form that the community's servers read. */
export const AES = {
  async encode(text: string, key: string): Promise<string> {
    const { ecb } = await cipher();
    return btoa(toBinary(ecb(utf8ToBytes(key)).encrypt(utf8ToBytes(text))));
  },
  async decode(text: string, key: string): Promise<string> {
    const { ecb } = await cipher();
    return utf8(ecb(utf8ToBytes(key)).decrypt(fromBinary(atob(text))));
  },
};
