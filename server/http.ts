import type { IncomingMessage, ServerResponse } from 'node:http';
import { wordsOf } from './failures';

const BODY_LIMIT = 60 * 1024 * 1024;

const CORS = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, OPTIONS',
  'access-control-allow-headers':
    'token, lang, rnVersion, appVersion, platform, packageName, packageChannelName, deviceId, appId, clid, content-type',
};

/** Logins and codes for the test page, which other pages in the same browser must not read. */
const isForDesk = (url = ''): boolean => url.startsWith('/test/');

/** An invalid request: aborted, too large or unreadable. */
export class BadRequest extends Error {}

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  try {
    for await (const part of request) {
      size += (part as Buffer).length;
      if (size > BODY_LIMIT) throw new Error('too large');
      parts.push(part as Buffer);
    }
  } catch (error) {
    throw new BadRequest(wordsOf(error));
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

/** Parses forms as forms, everything else as JSON. */
export async function parseBody(raw: Buffer, type = ''): Promise<unknown> {
  if (!raw.length) return {};
  if (!type.startsWith('multipart/')) return readJson(raw.toString('utf8'));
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

export function send(
  response: ServerResponse,
  status: number,
  type: string,
  body: string | Uint8Array,
  maxAge = 0,
): void {
  // Once the headers are sent, a response can only be aborted; sending them again would throw.
  if (response.headersSent) return void response.destroy();
  const isFile = status === 200 && typeof body !== 'string';
  const part = isFile ? partOf(response.req.headers.range, body.length) : undefined;
  response.writeHead(part ? 206 : status, {
    ...(!isForDesk(response.req.url) && CORS),
    'content-type': type,
    'cache-control': maxAge ? `public, max-age=${maxAge}, immutable` : 'no-store',
    ...(isFile && { 'accept-ranges': 'bytes' }),
    ...(part && { 'content-range': `bytes ${part[0]}-${part[1]}/${body.length}` }),
  });
  response.end(part ? body.slice(part[0], part[1] + 1) : body);
}

export const sendJson = (response: ServerResponse, value: unknown): void =>
  send(response, 200, 'application/json', JSON.stringify(value));
