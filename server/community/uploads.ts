import { randomUUID } from 'node:crypto';
import { stillOf } from '../still';

/** File types that the app may display; all others are served as plain bytes. */
const TYPES: Readonly<Record<string, string>> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  webp: 'image/webp',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
  aac: 'audio/aac',
  m4a: 'audio/mp4',
  wav: 'audio/wav',
};
const typeOf = (path: string): string => TYPES[path.slice(path.lastIndexOf('.') + 1)] ?? 'application/octet-stream';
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

/** All uploaded pictures, voices and videos, by their path on the file server. */
export class Uploads {
  private readonly files = new Map<string, Uploaded>();
  /** One-time permissions to upload a file to a path. */
  private readonly permits = new Map<string, string>();

  private pathFor(folder: string, name: string, [width, height]: readonly [number, number]): string {
    const extension = /\.(\w+)$/.exec(name)?.[1]?.toLowerCase() ?? 'bin';
    return `${folder}/upload/${width}x${height}/${randomUUID()}.${extension in TYPES ? extension : 'bin'}`;
  }
  private keep(path: string, data: Buffer): string {
    this.files.set(path, { data, type: typeOf(path) });
    return path;
  }
  /** Adds a file that exists from the start. */
  put(path: string, data: Buffer): void {
    this.keep(path, data);
  }
  find(path: string): Uploaded | undefined {
    // Outside China the app requests small pictures from a separate folder; here they are the same files.
    const name = path.replace(/^\/*(resized-)?/, '');
    const exact = this.files.get(name);
    if (exact || !name.endsWith('.jpg')) return exact;
    // Games request every avatar with this extension.
    const kinds = Object.keys(TYPES).map((type) => this.files.get(name.replace(/jpg$/, type)));
    return kinds.find((file) => file?.type.startsWith('image/'));
  }
  /** The path of a video's first frame, if it can be extracted. */
  coverOf(path: string): string | undefined {
    const still = stillOf(this.find(path)?.data ?? Buffer.alloc(0));
    return still && this.keep(path.replace(/\.\w+$/, '.webp'), still);
  }

  async take(file: unknown, folder = 'custom'): Promise<string | undefined> {
    if (!(file instanceof Blob)) return undefined;
    const data = Buffer.from(await file.arrayBuffer());
    const path = this.pathFor(folder, 'name' in file ? String(file.name) : '', sizeOf(data));
    if (typeOf(path).startsWith('image/') && !isPicture(data)) return undefined;
    return this.keep(path, data);
  }

  permit(name: string, wide: number = UNKNOWN[0], high: number = UNKNOWN[1]): { key: string; signature: string } {
    const key = this.pathFor('custom', name, [wide, high]);
    const signature = randomUUID();
    this.permits.set(signature, key);
    return { key, signature };
  }
  async store(signature: string, content: Blob): Promise<boolean> {
    const path = this.permits.get(signature);
    this.permits.delete(signature);
    if (path) this.keep(path, Buffer.from(await content.arrayBuffer()));
    return !!path;
  }
}
