import { statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { fileTypeOf } from '../fileTypes';
import { BadRequest, isFromOtherSite, readBody, send, sendJson, sendUpload } from '../http';
import { pictureSize } from '../pictureSize';
import { photographsOf, printOf } from '../prints/print';

interface Item {
  name: string;
  type: string;
  /** In seconds since 1970. */
  timestamp: number;
  width: number;
  height: number;
  /** The length of a video in seconds. */
  playableDuration?: number;
  album?: string;
  fileSize: number;
  /** Read on request. */
  data: () => Promise<Uint8Array>;
}

const PICTURES = 70;
const SHAPES = ['600x800', '800x600', '300x300', '480x1500'] as const;
/** The average file size, as files are read only on request. */
const BYTES_A_PIXEL = 0.08;
const ALBUMS = ['Travel', 'Friends', 'Screenshots'] as const;
const HOUR_S = 3600;
const TAKEN = /^(image|video)\//;
/** Two videos between the photos, from the files in this folder. */
const MOVING: Readonly<
  Record<number, Pick<Item, 'type' | 'width' | 'height' | 'playableDuration'> & { file: string }>
> = {
  2: { file: 'fire.webm', type: 'video/webm', width: 720, height: 1280, playableDuration: 5 },
  6: { file: 'skies.gif', type: 'image/gif', width: 240, height: 320 },
};

function taken(index: number): Item {
  const name = `IMG_${String(PICTURES - index).padStart(4, '0')}`;
  const timestamp = Math.floor(Date.now() / 1000) - index * 5 * HOUR_S;
  const item = { timestamp, album: ALBUMS[index % 5] };
  const moving = MOVING[index];
  if (moving) {
    const { file, ...film } = moving;
    const path = join(import.meta.dirname, file);
    const fileSize = statSync(path).size;
    return { ...item, ...film, name: `${name}${extname(file)}`, fileSize, data: () => readFile(path) };
  }
  const shape = SHAPES[index % SHAPES.length] ?? SHAPES[0];
  const [width = 0, height = 0] = shape.split('x').map(Number);
  const scenes = photographsOf(shape);
  const scene = scenes[Math.floor(index / SHAPES.length) % scenes.length] ?? '';
  const picture = { name: `${name}.jpg`, type: 'image/jpeg', width, height };
  const fileSize = Math.round(width * height * BYTES_A_PIXEL);
  return { ...item, ...picture, fileSize, data: async () => (await printOf(shape, scene)) ?? new Uint8Array() };
}

/** The photo library of the phone that a browser simulates: real files, newest first. */
export class Album {
  readonly items: Item[] = Array.from({ length: PICTURES }, (_, index) => taken(index));

  /** Serves a list by query and a file by name; a POST adds a file. */
  async serve(path: string, url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
    const name = decodeURIComponent(path.slice(1));
    if (request.method === 'POST') {
      const type = fileTypeOf(name);
      if (isFromOtherSite(request) || !TAKEN.test(type)) throw new BadRequest(`${name} is no photograph of this phone`);
      const data = await readBody(request, 'film');
      const timestamp = Math.floor(Date.now() / 1000);
      const [width, height] = pictureSize(data) ?? [0, 0];
      this.items.unshift({ name, type, timestamp, width, height, fileSize: data.length, data: async () => data });
      return sendJson(response, {});
    }
    if (name === 'albums') {
      const countOf = (title: string) => this.items.filter(({ album }) => album === title).length;
      return sendJson(
        response,
        [...ALBUMS, 'Empty'].map((title) => ({ title, count: countOf(title) })),
      );
    }
    if (!name) return sendJson(response, this.page(url.searchParams));
    const item = this.items.find((each) => each.name === name);
    if (!item) return send(response, 404, 'text/plain', 'not found');
    sendUpload(response, { type: item.type, data: Buffer.from(await item.data()) });
  }

  private page(query: URLSearchParams): object {
    const album = query.get('album');
    const all = album ? this.items.filter((item) => item.album === album) : this.items;
    const start = all.findIndex(({ name }) => name === query.get('after')) + 1;
    const end = start + Number(query.get('count'));
    const items = all.slice(start, end).map(({ data: _data, album: _album, ...item }) => item);
    return { items, next: end < all.length ? all[end - 1]?.name : undefined };
  }
}
