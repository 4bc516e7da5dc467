/*
 * Encodes and decodes the data of packs with codecs chosen by name, and computes the checksum of a
 * pack. A codec reports through a callback; the built-in one wraps AES, and `registerCrypto` adds
 * others or replaces one of the same name.
 */
import { AES, host, MD5, signedFields } from '../core';
import type { Pack } from './types';

type Codec = (text: string, done: (error: unknown, text?: string) => void) => void;
export const DEFAULT_CODEC = '1';

/**
 * Read at each use, so the module can load before the host is there.
 */
const key = (): string => host().deployment.keys.imPayloadKey ?? '';

/**
 * Turns a function that returns a promise into a codec; a rejection arrives as the callback's
 * error.
 */
const codec =
  (change: (text: string) => Promise<string>): Codec =>
  (text, done) =>
    void change(text).then((result) => done(undefined, result), done);

const encoders = new Map<string, Codec>([[DEFAULT_CODEC, codec((text) => AES.encode(text, key()))]]);
const decoders = new Map<string, Codec>([[DEFAULT_CODEC, codec((text) => AES.decode(text, key()))]]);

/** Registers an encoding for the data of packs; its name is sent with each pack. */
export function registerCrypto(name: string, encoder: Codec, decoder: Codec): void {
  encoders.set(name, encoder);
  decoders.set(name, decoder);
}
/**
 * A missing or unknown name gives null, which the caller must handle.
 */
export const getEncoder = (name?: string): Codec | null => encoders.get(name ?? '') ?? null;
export const getDecoder = (name?: string): Codec | null => decoders.get(name ?? '') ?? null;

/** A checksum that proves that a pack arrived unchanged. */
export function getPackSign(pack: Pack): string {
  // Empty parts are left out: type '1' and id 'x' without a token give the MD5 of '1,x'.
  const __appKey = MD5.encode([pack.type, pack.token, pack.id].filter(Boolean).join(','));
  return MD5.encode(signedFields({ ...pack, __appKey }).join('&'));
}
