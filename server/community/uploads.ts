import { randomUUID } from 'node:crypto';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { extensionOf, fileTypeOf, PICTURE_EXTENSIONS } from '../fileTypes';
import { Recent } from '../recent';
import { Refusal } from '../router';
import { stillOf } from '../still';
import { withoutPlace } from '../withoutPlace';
import { namedFiles, uploadIdOf } from './namedFiles';
import type { World } from './world';

const UNKNOWN = [600, 600] as const;

/** Width and height from a picture's header. */
function sizeOf(data: Buffer): readonly [width: number, height: number] {
  if (data.length < 24) return UNKNOWN;
  if (data.toString('latin1', 1, 4) === 'PNG') return [data.readUInt32BE(16), data.readUInt32BE(20)];
  if (data.toString('latin1', 0, 3) === 'GIF') return [data.readUInt16LE(6), data.readUInt16LE(8)];
  if (data.readUInt16BE(0) !== 0xffd8) return UNKNOWN;
  for (let at = 2; at + 9 < data.length; at += 2 + data.readUInt16BE(at + 2)) {
    const marker = data[at + 1] ?? 0;
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    if (isFrame) return [data.readUInt16BE(at + 7), data.readUInt16BE(at + 5)];
  }
  return UNKNOWN;
}

const HEADS = ['\x89PNG', 'GIF8', '\xff\xd8\xff', 'RIFF'];
/** Checks the content, as a file may only be named like a picture. */
const isPicture = (data: Buffer): boolean => HEADS.some((head) => data.toString('latin1', 0, head.length) === head);

export interface Uploaded {
  type: string;
  data: Buffer;
}
/** Files are uploaded without a login, so only their network address is known for sure. */
export interface Sender {
  address: string;
  accountId?: number;
}
interface Kept extends Uploaded {
  at: number;
  /** Undefined for files that exist from the start. */
  by?: Sender;
  /** Whether a post, message or anything else mentions it; the others are deleted after a day. */
  isNamed?: boolean;
}

const MB = 2 ** 20;
const LARGEST_SOUND = 10 * MB;
/** How much may wait to be named, from one address and from all. */
const MOST_WAITING = { fromOne: 300 * MB, inAll: 1000 * MB } as const;
const MOST_PERMITS = 2000;
/** Whether the app can show or play it. */
function isUsable(type: string, data: Buffer): boolean {
  if (type.startsWith('image/')) return isPicture(data);
  return type.startsWith('video/') || (type.startsWith('audio/') && data.length <= LARGEST_SOUND);
}

/** Pictures of private chats. */
export const isPrivate = (path: string): boolean => /^\/*chatImage\//.test(path);

/** All uploaded pictures, voices and videos, by their path on the file server. */
export class Uploads {
  private readonly files = new Map<string, Kept>();
  /** One-time permissions to upload a file to a path. */
  private readonly permits = new Recent<string, string>(MOST_PERMITS);
  private tidiedAt = 0;
  constructor(private readonly world: World) {}

  private pathFor(folder: string, name: string, [width, height]: readonly [number, number]): string {
    return `${folder}/upload/${width}x${height}/${randomUUID()}.${extensionOf(name) ?? 'bin'}`;
  }
  private keep(path: string, data: Buffer, by?: Sender): string {
    if (by) this.makeRoom(by, data.length);
    this.files.set(path, { data: withoutPlace(data), type: fileTypeOf(path), at: this.world.now(), by });
    return path;
  }
  /** Adds a file that exists from the start. */
  put(path: string, data: Buffer): void {
    this.keep(path, data);
  }

  private makeRoom({ address }: Sender, size: number): void {
    const waiting = (isMeant: (by: Sender) => boolean) => {
      const files = [...this.files.values()].filter(({ by, isNamed }) => by && !isNamed && isMeant(by));
      return files.reduce((sum, { data }) => sum + data.length, size);
    };
    const isFull = () =>
      waiting((by) => by.address === address) > MOST_WAITING.fromOne || waiting(() => true) > MOST_WAITING.inAll;
    const age = this.world.now() - this.tidiedAt;
    if (age > HOUR_MS || (age > MINUTE_MS && isFull())) this.tidy();
    if (isFull()) throw new Refusal(CFG_ID.c_msgCode.POST_CREATE_CONFINE);
  }
  /** Deletes what nobody has used, and the private pictures of those who have left for good. */
  private tidy(): void {
    const { world } = this;
    this.tidiedAt = world.now();
    const named = namedFiles(world, this);
    for (const [path, file] of this.files) {
      if (!file.by) continue;
      file.isNamed = named.has(uploadIdOf(path) ?? '');
      const sender = world.accounts.get(file.by.accountId ?? 0);
      const isLeft = isPrivate(path) && !!sender && !world.isHere(sender);
      if (isLeft || (!file.isNamed && file.at < this.tidiedAt - DAY_MS)) this.files.delete(path);
    }
  }

  /** The name under which a file is kept. */
  private nameOf(path: string): string | undefined {
    // Outside China the app requests small pictures from a separate folder; here they are the same files.
    const name = path.replace(/^\/*(resized-)?/, '');
    if (this.files.has(name) || !name.endsWith('.jpg')) return this.files.has(name) ? name : undefined;
    // Games request every avatar with this extension.
    return PICTURE_EXTENSIONS.map((type) => name.replace(/jpg$/, type)).find((other) => this.files.has(other));
  }
  find(path: string): Uploaded | undefined {
    return this.files.get(this.nameOf(path) ?? '');
  }
  /** The path of a video's first frame, if it can be extracted. */
  coverOf(path: string): string | undefined {
    const name = this.nameOf(path) ?? '';
    const film = this.files.get(name);
    const cover = name.replace(/\.\w+$/, '.webp');
    const still = film && !this.files.has(cover) ? stillOf(film.data) : undefined;
    return still ? this.keep(cover, still, film?.by) : this.files.has(cover) ? cover : undefined;
  }

  async take(file: unknown, by: Sender, folder: 'custom' | 'chatImage' = 'custom'): Promise<string | undefined> {
    if (!(file instanceof Blob)) return undefined;
    const data = Buffer.from(await file.arrayBuffer());
    const path = this.pathFor(folder, 'name' in file ? String(file.name) : '', sizeOf(data));
    return isUsable(fileTypeOf(path), data) ? this.keep(path, data, by) : undefined;
  }

  permit(name: string, wide: number = UNKNOWN[0], high: number = UNKNOWN[1]): { key: string; signature: string } {
    const key = this.pathFor('custom', name, [wide, high]);
    const signature = randomUUID();
    this.permits.set(signature, key);
    return { key, signature };
  }
  isPermitted(signature: string): boolean {
    return this.permits.get(signature) !== undefined;
  }
  async store(signature: string, content: Blob, by: Sender): Promise<boolean> {
    const path = this.permits.get(signature);
    this.permits.delete(signature);
    if (path) this.keep(path, Buffer.from(await content.arrayBuffer()), by);
    return !!path;
  }
}
