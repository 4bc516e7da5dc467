import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { BadRequest, readBody, send, sendJson } from '../http';
import { drawScene } from '../scenes';

interface Item {
  name: string;
  type: string;
  /** In seconds. */
  timestamp: number;
  width: number;
  height: number;
  /** In seconds, of videos. */
  playableDuration?: number;
  album?: string;
  /** Drawn when it is first asked for. */
  data: () => Uint8Array;
}

const PICTURES = 70;
const SHAPES = [
  [480, 640],
  [640, 480],
  [480, 480],
  [480, 1500],
] as const;
const ALBUMS = ['Travel', 'Friends', 'Screenshots'] as const;
const HOUR_S = 3600;
const TAKEN = /^(image|video)\/(?!svg)/;
/** Two among the still pictures, from the files beside this one. */
const MOVING: Readonly<
  Record<number, Pick<Item, 'type' | 'width' | 'height' | 'playableDuration'> & { file: string }>
> = {
  2: { file: 'evening.webm', type: 'video/webm', width: 360, height: 640, playableDuration: 4 },
  6: { file: 'skies.gif', type: 'image/gif', width: 240, height: 320 },
};
const read = (file: string) => readFileSync(join(import.meta.dirname, file));

function once(make: () => Uint8Array): () => Uint8Array {
  let made: Uint8Array | undefined;
  return () => {
    made ??= make();
    return made;
  };
}

function taken(index: number): Item {
  const [width, height] = SHAPES[index % SHAPES.length] ?? SHAPES[0];
  const name = `IMG_${String(PICTURES - index).padStart(4, '0')}`;
  const timestamp = Math.floor(Date.now() / 1000) - index * 5 * HOUR_S;
  const item = { name: `${name}.png`, type: 'image/png', timestamp, width, height, album: ALBUMS[index % 5] };
  const moving = MOVING[index];
  if (moving)
    return { ...item, ...moving, name: `${name}${extname(moving.file)}`, data: once(() => read(moving.file)) };
  return { ...item, data: once(() => new Resvg(drawScene(index + 300, width, height)).render().asPng()) };
}

/** The photo library of the phone that a browser stands for: real files, newest first. */
export class Album {
  readonly items: Item[] = Array.from({ length: PICTURES }, (_, index) => taken(index));

  /** A list by its query, one file by its name, or a new file by a post. */
  async serve(path: string, url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
    const name = decodeURIComponent(path.slice(1));
    if (request.method === 'POST') {
      const type = request.headers['content-type'] ?? 'image/png';
      // Pages would run as the app's own.
      if (!TAKEN.test(type)) throw new BadRequest(`${type} is no photograph`);
      const data = await readBody(request);
      const timestamp = Math.floor(Date.now() / 1000);
      this.items.unshift({ name, type, timestamp, width: 0, height: 0, data: () => data });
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
    send(response, 200, item.type, Buffer.from(item.data()));
  }

  private page(query: URLSearchParams): object {
    const album = query.get('album');
    const all = album ? this.items.filter((item) => item.album === album) : this.items;
    const start = all.findIndex(({ name }) => name === query.get('after')) + 1;
    const end = start + Number(query.get('count'));
    const items = all.slice(start, end).map(({ data, album: _, ...item }) => ({ ...item, fileSize: data().length }));
    return { items, next: end < all.length ? all[end - 1]?.name : undefined };
  }
}
