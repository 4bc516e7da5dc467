import { existsSync, readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { soundOf } from '../art/sound';
import { SEX } from '../src/data/config/sex';
import { ROLES } from './community/gameCircle';
import { recordingOf } from './community/recordings';
import { isPrivate, type Uploaded, type Uploads } from './community/uploads';
import type { World } from './community/world';
import { askedWidth, inTurn, sendPhotograph, sendSign } from './drawings';
import { A_MONTH_S, addressOf, parseBody, readBody, send, sendUpload } from './http';
import { printOf } from './prints/print';
import { smallCopy } from './prints/smallCopy';
import { reactionOf } from './reactions';
import { Recent } from './recent';
import { Refusal } from './router';
import { faceOf, POSTER_WIDTH, posterOf } from './scenes/faces';

const RESOURCES = join(import.meta.dirname, '../dist/resources');
const TYPES: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  gif: 'image/gif',
  pag: 'application/json',
  mp3: 'audio/wav',
};
const STRANGER_WIDTH = 200;
/** The app's own pictures, each under the checksum of its content. */
export function serveResource(path: string, response: ServerResponse, log: (line: string) => void): void {
  const file = /^\/resource\/((?:[\w-]+\/)+[0-9a-f]+\.(\w+))$/.exec(path);
  const full = file && join(RESOURCES, file[1] ?? '');
  if (!full || !existsSync(full)) {
    log(`There is no picture at ${path}`);
    return send(response, 404, 'text/plain', 'not found');
  }
  send(response, 200, TYPES[file[2] ?? ''] ?? 'application/octet-stream', readFileSync(full), A_MONTH_S);
}

/** What simulated users say in parties. */
export function serveRecording(path: string, response: ServerResponse): void {
  const recording = recordingOf(/^\/([\w-]+)\.wav$/.exec(path)?.[1] ?? '');
  if (recording) send(response, 200, 'audio/wav', Buffer.from(recording), A_MONTH_S);
  else send(response, 404, 'text/plain', 'not found');
}

const SCALE = [262, 294, 330, 392, 440, 523];
const hummed = new Recent<string, Uint8Array>(50);
/** The voice recordings of simulated users are short tunes. */
function hum(seconds: number, seed: number): Uint8Array {
  const first = seed % SCALE.length;
  const tune = `${seconds} ${first}`;
  const sound =
    hummed.get(tune) ??
    soundOf(
      Array.from(
        { length: seconds * 2 },
        (_, at) => [SCALE[(first + at * at) % SCALE.length] ?? 262, at / 2, 0.5] as const,
      ),
    );
  hummed.set(tune, sound);
  return sound;
}

async function sendPrint(response: ServerResponse, print: Promise<Uint8Array> | undefined): Promise<void> {
  const picture = await print;
  if (picture) send(response, 200, 'image/jpeg', picture, A_MONTH_S);
  else send(response, 404, 'text/plain', 'not found');
}

/** Faces whose address says how to draw them: characters of games, and users who have not told their sex. */
const DRAWN_AS = { she: SEX.woman, any: 'any' } as const;

/** Uploaded files, and the faces and photos of the simulated users. */
export function serveFile(
  path: string,
  query: URLSearchParams,
  response: ServerResponse,
  { uploads, accounts }: World,
): Promise<void> | void {
  // Only what exists: others would let strangers keep the server busy for minutes, or fill its memory.
  const isRole = (id: string) => ROLES.some(({ roleId }) => roleId === Number(id));
  const face = /\/face\/(\d+)x\d+\/(any|she)?([1-9]\d*)\.(?:svg|jpg)$/.exec(path);
  const [, width, drawnAs, id = ''] = face ?? [];
  if (accounts.has(Number(id)) || isRole(id)) {
    const sex = drawnAs ? DRAWN_AS[drawnAs as keyof typeof DRAWN_AS] : accounts.get(Number(id))?.sex;
    const drawing = faceOf(id, sex);
    return sendPhotograph(response, drawing, Number(width), query);
  }
  const [, posterHeight, hero, role = ''] = /\/poster\/750x(1062|700)\/(she)?([1-9]\d*)\.svg$/.exec(path) ?? [];
  if (isRole(role))
    return sendPhotograph(
      response,
      posterOf(role, hero ? SEX.woman : undefined, Number(posterHeight)),
      POSTER_WIDTH,
      query,
    );
  const [, stranger, number = ''] = /\/default-headimg\/def_(man|woman)_0([1-4])\.png$/.exec(path) ?? [];
  if (stranger) {
    return sendPhotograph(
      response,
      faceOf(number === '1' ? stranger : stranger + number, stranger === 'woman' ? SEX.woman : undefined),
      STRANGER_WIDTH,
      query,
    );
  }
  const [, size, scene = ''] = /\/scene\/(\d+x\d+)\/(\w+)\.jpg$/.exec(path) ?? [];
  if (size) return sendPrint(response, printOf(size, scene, askedWidth(query)));
  // Both were drawings once, and older messages and communities still call them so.
  const [, sticker = ''] = /\/reaction\/\d+x\d+\/([a-z-]+)\.(?:gif|svg)$/.exec(path) ?? [];
  const reaction = sticker && reactionOf(sticker);
  if (reaction) return send(response, 200, 'image/gif', reaction, A_MONTH_S);
  const [, signWidth, signHeight, sign = ''] = /\/sign\/(\d+)x(\d+)\/([\w-]+)\.(?:webp|svg)$/.exec(path) ?? [];
  if (sign) return sendSign(response, sign, Number(signWidth), Number(signHeight));
  const voice = /\/voice\/([1-5]?\d)\/(\d+)\.wav$/.exec(path);
  if (voice) return send(response, 200, 'audio/wav', Buffer.from(hum(Number(voice[1]), Number(voice[2]))), A_MONTH_S);
  const upload = uploads.find(path);
  if (upload) return sendFitting(path, query, response, upload);
  send(response, 404, 'text/plain', 'not found');
}

const copies = new Recent<string, Promise<Uploaded | undefined>>(500);
/** Lists and conversations ask for small copies of photographs: phones would have to load and hold all of their pixels. */
async function sendFitting(
  path: string,
  query: URLSearchParams,
  response: ServerResponse,
  upload: Uploaded,
): Promise<void> {
  const key = `${path} ${query.get('x-oss-process')} ${query.get('dumpThumbnail')}`;
  const copy = copies.get(key) ?? inTurn(() => smallCopy(upload.data, path, query));
  copies.set(key, copy);
  // What can't be drawn here may be shown by the phone.
  const fitting = (await copy.catch(() => undefined)) ?? upload;
  sendUpload(response, fitting, A_MONTH_S, isPrivate(path) ? 'private' : 'public');
}

/** Stores an uploaded file if there is a permission for it: sent as a form in China, elsewhere as plain bytes. */
export async function storeFile(
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
  uploads: Uploads,
): Promise<void> {
  const signature = url.searchParams.get('signature') ?? '';
  if (!uploads.isPermitted(signature)) return send(response, 403, 'text/plain', '');
  try {
    const raw = await readBody(request, 'film');
    const form = request.method === 'POST' && ((await parseBody(raw, request.headers['content-type'])) as FormData);
    const file = form ? form.get('file') : new Blob([new Uint8Array(raw)]);
    const isStored = file instanceof Blob && (await uploads.store(signature, file, { address: addressOf(request) }));
    send(response, isStored ? 200 : 403, 'text/plain', '');
  } catch (error) {
    if (error instanceof Refusal) send(response, 507, 'text/plain', 'There is no room for the file');
    else send(response, 400, 'text/plain', 'That is no file');
  }
}
