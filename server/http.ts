import type { IncomingMessage, ServerResponse } from 'node:http';

const BODY_LIMIT = 60 * 1024 * 1024;

const CORS = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, OPTIONS',
  'access-control-allow-headers':
    'token, lang, rnVersion, appVersion, platform, packageName, packageChannelName, deviceId, appId, clid, content-type',
};

export async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += (part as Buffer).length;
    if (size > BODY_LIMIT) throw new Error('The request is too large');
    parts.push(part as Buffer);
  }
  return Buffer.concat(parts);
}

/** A form as such, anything else as JSON. */
export async function parseBody(raw: Buffer, type = ''): Promise<unknown> {
  if (!raw.length) return {};
  if (!type.startsWith('multipart/')) return JSON.parse(raw.toString('utf8'));
  return new Response(new Uint8Array(raw), { headers: { 'content-type': type } }).formData();
}

export function send(
  response: ServerResponse,
  status: number,
  type: string,
  body: string | Uint8Array,
  maxAge = 0,
): void {
  response.writeHead(status, {
    ...CORS,
    'content-type': type,
    'cache-control': maxAge ? `public, max-age=${maxAge}, immutable` : 'no-store',
  });
  response.end(body);
}

export const sendJson = (response: ServerResponse, value: unknown): void =>
  send(response, 200, 'application/json', JSON.stringify(value));
