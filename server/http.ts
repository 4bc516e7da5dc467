import type { IncomingMessage, ServerResponse } from 'node:http';
import { gzipSync } from 'node:zlib';
import { wordsOf } from './failures';
import { LARGEST } from './largest';

const MB = 2 ** 20;
/**
 * The largest bodies, in bytes: only films that the phone has announced are larger than its pictures. In chats the app
 * takes films of up to 100 MB.
 */
const LONGEST = { words: MB / 4, picture: 21 * MB, film: 101 * MB } as const;
/** All bodies that are just arriving, together. */
const MOST_ARRIVING = 400 * MB;
let arriving = 0;

const CORS = { 'access-control-allow-origin': '*' };
/** Browsers ask for these before some requests; in every answer they would be longer than many answers. */
const PREFLIGHT = {
  'access-control-allow-methods': 'GET, POST, PUT, OPTIONS',
  'access-control-allow-headers':
    'token, lang, rnVersion, appVersion, platform, packageName, packageChannelName, deviceId, appId, clid, content-type',
};

/** The phone's album and the logins of the test page, which other websites in the same browser must not read. */
const isForUsOnly = (url = ''): boolean => /^\/(test|files\/album|files\/store)\b/.test(url);

/** Whether a page of another website has sent the request; older browsers and other programs don't say. */
export const isFromOtherSite = ({ headers }: IncomingMessage): boolean =>
  !['same-origin', 'none'].includes(String(headers['sec-fetch-site'] ?? 'none'));

/** From where a request comes, to count what somebody without a login does. */
export const addressOf = ({ socket }: IncomingMessage): string => socket.remoteAddress ?? '';

/** An invalid request: aborted, too large or unreadable. */
export class BadRequest extends Error {}

export async function readBody(request: IncomingMessage, kind: keyof typeof LONGEST = 'words'): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  try {
    for await (const part of request) {
      size += (part as Buffer).length;
      arriving += (part as Buffer).length;
      if (size > LONGEST[kind] || arriving > MOST_ARRIVING) throw new Error('too large');
      parts.push(part as Buffer);
    }
  } catch (error) {
    throw new BadRequest(wordsOf(error));
  } finally {
    arriving -= size;
  }
  return Buffer.concat(parts);
}

export function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new BadRequest(wordsOf(error));
  }
}

/** Thousands of empty parts fit into a small form, and keep the server busy. */
function hasManyParts(form: Buffer, type: string): boolean {
  const [, quoted, bare = ''] = /boundary=(?:"([^"]+)"|([^;\s]+))/i.exec(type) ?? [];
  const boundary = `--${quoted ?? bare}`;
  let count = 0;
  for (let at = form.indexOf(boundary); at >= 0 && count <= LARGEST.parts; at = form.indexOf(boundary, at + 2)) count++;
  return count > LARGEST.parts;
}

/** Parses forms as forms, everything else as JSON. */
export async function parseBody(raw: Buffer, type = ''): Promise<unknown> {
  if (!raw.length) return {};
  if (!type.startsWith('multipart/')) return readJson(raw.toString('utf8'));
  if (hasManyParts(raw, type)) throw new BadRequest('too many parts');
  try {
    return await new Response(new Uint8Array(raw), { headers: { 'content-type': type } }).formData();
  } catch (error) {
    throw new BadRequest(wordsOf(error));
  }
}

/** The first and last byte of a range request: a player that seeks needs a later part of the file. */
function partOf(range: string | undefined, size: number): readonly [first: number, last: number] | undefined {
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if (!from && !to) return undefined;
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  return first <= last ? [first, last] : undefined;
}

/** In bytes; smaller texts hardly shrink. */
const WORTH_PACKING = 250;
const isText = (type: string): boolean => /^text\/|json|javascript|svg/.test(type);
const accepts = ({ headers }: IncomingMessage, encoding: string): boolean =>
  String(headers['accept-encoding'] ?? '').includes(encoding);

/** How long phones may keep what never changes. */
export const A_MONTH_S = 30 * 24 * 3600;

export function send(
  response: ServerResponse,
  status: number,
  type: string,
  body: string | Uint8Array,
  maxAge = 0,
  readers: 'public' | 'private' = 'public',
): void {
  // Once the headers are sent, a response can only be aborted; sending them again would throw.
  if (response.headersSent) return void response.destroy();
  const isFile = status === 200 && typeof body !== 'string';
  const part = isFile ? partOf(response.req.headers.range, body.length) : undefined;
  const isPacked = !part && isText(type) && body.length > WORTH_PACKING && accepts(response.req, 'gzip');
  const packed = isPacked ? gzipSync(body) : body;
  const sent = part ? packed.slice(part[0], part[1] + 1) : packed;
  const { url, method, headers } = response.req;
  // Most answers are short: whatever they repeat costs phones more than what they say.
  response.removeHeader('connection');
  response.writeHead(part ? 206 : status, {
    // Phones name no origin, but what a browser keeps may be asked for by several.
    ...(!isForUsOnly(url) && (headers.origin || maxAge) && CORS),
    ...(!isForUsOnly(url) && method === 'OPTIONS' && PREFLIGHT),
    'content-length': Buffer.byteLength(sent),
    'content-type': type,
    'x-content-type-options': 'nosniff',
    // Nothing keeps the answers to POST.
    ...(method !== 'POST' && { 'cache-control': maxAge ? `${readers}, max-age=${maxAge}, immutable` : 'no-store' }),
    ...(isFile && !isPacked && { 'accept-ranges': 'bytes' }),
    ...(isText(type) && maxAge && { vary: 'accept-encoding' }),
    ...(isPacked && { 'content-encoding': 'gzip' }),
    ...(part && { 'content-range': `bytes ${part[0]}-${part[1]}/${body.length}` }),
  });
  response.end(sent);
}

/** Sends what a user has uploaded: opened in a tab of its own, it must not act as a page of the app. */
export function sendUpload(
  response: ServerResponse,
  { type, data }: { type: string; data: Uint8Array },
  maxAge?: number,
  readers?: 'public' | 'private',
): void {
  response.setHeader('content-security-policy', 'sandbox');
  send(response, 200, type, data, maxAge, readers);
}

export const sendJson = (response: ServerResponse, value: unknown): void =>
  send(response, 200, 'application/json', JSON.stringify(value));
