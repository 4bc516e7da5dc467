import { randomUUID } from 'node:crypto';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { extensionOf, fileTypeOf, PICTURE_EXTENSIONS, storedTypeOf } from '../fileTypes';
import { isHuge, pictureSize } from '../pictureSize';
import { Recent } from '../recent';
import { NOTHING_STORED, Refusal } from '../router';
import { stillOf } from '../still';
import { withoutPlace } from '../withoutPlace';
import { namedFiles, uploadIdOf } from './namedFiles';
import type { World } from './world';

const UNKNOWN = [600, 600] as const;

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
interface Kept {
  /** In bytes. */
  size: number;
  at: number;
  by: Sender;
  /** Whether a post, message or anything else mentions it; the others are deleted after a day. */
  isNamed?: boolean;
}

/** Where the contents of uploaded files are, by their paths. */
export interface Contents {
  read(path: string): Buffer | undefined;
  write(path: string, data: Buffer): unknown;
  delete(path: string): void;
}
class InMemory implements Contents {
  private readonly all = new Map<string, Buffer>();
  read(path: string): Buffer | undefined {
    return this.all.get(path);
  }
  write(path: string, data: Buffer): void {
    this.all.set(path, data);
  }
  delete(path: string): void {
    this.all.delete(path);
  }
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

export const coverPathOf = (film: string): string => film.replace(/\.\w+$/, '.webp');

/** Pictures of private chats. */
export const isPrivate = (path: string): boolean => /^\/*chatImage\//.test(path);

/** All uploaded pictures, voices and videos, by their path on the file server. */
export class Uploads {
  readonly files = new Map<string, Kept>();
  /** Files that exist from the start: every new server brings them. */
  readonly #given = new Map<string, Uploaded>();
  #contents: Contents = new InMemory();
  /** One-time permissions to upload a file to a path. */
  private readonly permits = new Recent<string, string>(MOST_PERMITS);
  private tidiedAt = 0;
  constructor(private readonly world: World) {}

  private pathFor(folder: string, name: string, [width, height]: readonly [number, number]): string {
    return `${folder}/upload/${width}x${height}/${randomUUID()}.${extensionOf(name) ?? 'bin'}`;
  }
  /** Only what is written counts as uploaded. */
  private async keep(path: string, data: Buffer, by: Sender): Promise<string> {
    if (isHuge(data)) throw new Refusal(CFG_ID.c_msgCode.FORMAT_NOT_SUPPORTED);
    if (!this.world.canStore()) throw new Refusal(NOTHING_STORED);
    this.makeRoom(by, data.length);
    const bare = withoutPlace(data);
    await this.#contents.write(path, bare);
    this.files.set(path, { size: bare.length, at: this.world.now(), by });
    return path;
  }
  /** Adds a file that exists from the start. */
  put(path: string, type: string, data: Buffer): void {
    this.#given.set(path, { type, data });
  }
  /** The contents are there from now on. */
  keepIn(contents: Contents): void {
    this.#contents = contents;
  }

  private makeRoom({ address }: Sender, size: number): void {
    const waiting = (isMeant: (by: Sender) => boolean) => {
      const files = [...this.files.values()].filter(({ by, isNamed }) => !isNamed && isMeant(by));
      return files.reduce((sum, file) => sum + file.size, size);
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
      file.isNamed = named.has(uploadIdOf(path) ?? '');
      const sender = world.accounts.get(file.by.accountId ?? 0);
      const isLeft = isPrivate(path) && !!sender && !world.isHere(sender);
      if (isLeft || (!file.isNamed && file.at < this.tidiedAt - DAY_MS)) {
        this.files.delete(path);
        this.#contents.delete(path);
      }
    }
  }

  has(path: string): boolean {
    return this.nameOf(path) !== undefined;
  }
  /** The name under which a file is kept. */
  private nameOf(path: string): string | undefined {
    // Outside China the app requests small pictures from a separate folder; here they are the same files.
    const name = path.replace(/^\/*(resized-)?/, '');
    const isHere = (other: string) => this.files.has(other) || this.#given.has(other);
    if (isHere(name) || !name.endsWith('.jpg')) return isHere(name) ? name : undefined;
    // Games request every avatar with this extension.
    return PICTURE_EXTENSIONS.map((type) => name.replace(/jpg$/, type)).find(isHere);
  }
  find(path: string): Uploaded | undefined {
    const name = this.nameOf(path);
    if (name === undefined) return undefined;
    const given = this.#given.get(name);
    const data = given?.data ?? this.#contents.read(name);
    return data && { type: given?.type ?? storedTypeOf(name, data), data };
  }
  /** The path of a video's first frame, if it can be extracted. */
  async coverOf(path: string): Promise<string | undefined> {
    const name = this.nameOf(path) ?? '';
    const cover = coverPathOf(name);
    if (this.has(cover)) return cover;
    const film = this.find(name);
    const by = this.files.get(name)?.by;
    const still = film && by && stillOf(film.data);
    return still ? this.keep(cover, still, by) : undefined;
  }

  async take(file: unknown, by: Sender, folder: 'custom' | 'chatImage' = 'custom'): Promise<string | undefined> {
    if (!(file instanceof Blob)) return undefined;
    const data = Buffer.from(await file.arrayBuffer());
    const path = this.pathFor(folder, 'name' in file ? String(file.name) : '', pictureSize(data) ?? UNKNOWN);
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
    if (path) await this.keep(path, Buffer.from(await content.arrayBuffer()), by);
    return !!path;
  }
}
