import { crc32 } from 'node:zlib';

/** Where a part of a file ends, and what stays of it; by default everything. */
type Part = readonly [end: number, kept?: Buffer];
/** More than any camera writes. */
const MOST_PARTS = 20_000;
const NOTHING = Buffer.alloc(0);

function rebuilt(data: Buffer, start: number, partAt: (at: number) => Part): Buffer {
  const kept = [data.subarray(0, start)];
  for (let at = start; at < data.length; ) {
    const [end, part = data.subarray(at, end)] = partAt(at);
    if (end <= at || kept.push(part) > MOST_PARTS) throw new Error('damaged');
    at = end;
  }
  return Buffer.concat(kept);
}

const ORIENTATION = 0x0112;
const UPRIGHT = 1;
/** The orientation in the notes of a camera, a small TIFF file. */
function orientationIn(notes: Buffer): number {
  const isLittle = notes.toString('latin1', 0, 2) === 'II';
  const short = (at: number) => (isLittle ? notes.readUInt16LE(at) : notes.readUInt16BE(at));
  const table = isLittle ? notes.readUInt32LE(4) : notes.readUInt32BE(4);
  for (let entry = table + 2; entry < table + 2 + short(table) * 12; entry += 12) {
    if (short(entry) === ORIENTATION) return short(entry + 8);
  }
  return UPRIGHT;
}
/** From this orientation on, the picture is shown turned by a quarter. */
const TURNED = 5;
export function isTurned(notes: Buffer): boolean {
  try {
    return orientationIn(notes) >= TURNED;
  } catch {
    return false;
  }
}
/** The notes with nothing but the orientation, without which the picture would lie on its side. */
function shortened(notes: Buffer): Buffer | undefined {
  const orientation = orientationIn(notes);
  if (orientation === UPRIGHT) return undefined;
  const short = Buffer.from('II*\0\x08\0\0\0\x01\0\x12\x01\x03\0\x01\0\0\0\0\0\0\0\0\0\0\0', 'latin1');
  short.writeUInt16LE(orientation, 18);
  return short;
}

const MARK = 0xff;
const JPEG = { firstRestart: 0xd0, lastRestart: 0xd7, end: 0xd9, pixels: 0xda, comment: 0xfe } as const;
/** Parts that programs have added: JPEG's own head, notes and colour profiles. */
const ADDED = { first: 0xe0, exif: 0xe1, profile: 0xe2, colours: 0xee, last: 0xef } as const;
export const EXIF = 'Exif\0\0';
/** Escaped bytes and restart marks belong to the pixels. */
const isPixel = (next: number): boolean =>
  next === 0 || next === MARK || (next >= JPEG.firstRestart && next <= JPEG.lastRestart);

const bareJpeg = (data: Buffer): Buffer =>
  rebuilt(data, 2, (at) => {
    const mark = data.readUInt8(at + 1);
    if (data[at] !== MARK) throw new Error('damaged');
    // Behind the end, phones put further pictures and films with notes of their own.
    if (mark === JPEG.end) return [data.length, data.subarray(at, at + 2)];
    let end = at + 2 + data.readUInt16BE(at + 2);
    if (mark === JPEG.pixels) while (end < data.length && (data[end] !== MARK || isPixel(data[end + 1] ?? 0))) end++;
    const name = data.toString('latin1', at + 4, at + 10);
    const isColour = (mark === ADDED.profile && name === 'ICC_PR') || mark === ADDED.colours;
    const isNote = mark === JPEG.comment || (mark > ADDED.first && mark <= ADDED.last && !isColour);
    if (!isNote) return [end];
    const notes = mark === ADDED.exif && name === EXIF && shortened(data.subarray(at + 10, end));
    if (!notes) return [end, NOTHING];
    return [
      end,
      Buffer.concat([Buffer.from([MARK, mark, 0, 2 + EXIF.length + notes.length]), Buffer.from(EXIF), notes]),
    ];
  });

const barePng = (data: Buffer): Buffer =>
  rebuilt(data, 8, (at) => {
    const end = at + 12 + data.readUInt32BE(at);
    const name = data.toString('latin1', at + 4, at + 8);
    if (name === 'IEND') return [data.length, data.subarray(at, end)];
    const notes = name === 'eXIf' && shortened(data.subarray(at + 8, end - 4));
    if (!notes) return [end, ['eXIf', 'tEXt', 'zTXt', 'iTXt', 'tIME'].includes(name) ? NOTHING : undefined];
    const chunk = Buffer.concat([data.subarray(at, at + 8), notes, Buffer.alloc(4)]);
    chunk.writeUInt32BE(notes.length);
    chunk.writeUInt32BE(crc32(chunk.subarray(4, -4)), chunk.length - 4);
    return [end, chunk];
  });

/** The bits in the head of a WebP picture that announce notes. */
const WEBP = { flags: 20, hasExif: 8, hasXmp: 4 } as const;
function bareWebp(data: Buffer): Buffer {
  let flags = (data[WEBP.flags] ?? 0) & ~WEBP.hasExif & ~WEBP.hasXmp;
  const bare = rebuilt(data, 12, (at) => {
    const size = data.readUInt32LE(at + 4);
    const end = at + 8 + size + (size % 2);
    const name = data.toString('latin1', at, at + 4);
    const notes = name === 'EXIF' && shortened(data.subarray(at + 8, end));
    if (!notes) return [end, name === 'EXIF' || name === 'XMP ' ? NOTHING : undefined];
    flags |= WEBP.hasExif;
    return [end, Buffer.concat([Buffer.from('EXIF'), Buffer.from([notes.length, 0, 0, 0]), notes])];
  });
  bare.writeUInt32LE(bare.length - 8, 4);
  // Only the extended format has these bits.
  if (bare.toString('latin1', 12, 16) === 'VP8X') bare.writeUInt8(flags, WEBP.flags);
  return bare;
}

/** The notes of a film become free space, as other parts say at which byte its pictures begin. */
function bareFilm(data: Buffer): Buffer {
  const film = Buffer.from(data);
  // Outside of these a "meta" holds the picture itself, in formats that also begin like films.
  const clear = (start: number, last: number, notes: readonly string[]): void => {
    for (let at = start; at + 8 <= last; ) {
      const said = film.readUInt32BE(at);
      const head = said === 1 ? 16 : 8;
      const size = said === 1 ? Number(film.readBigUInt64BE(at + 8)) : said || last - at;
      const end = Math.min(last, at + Math.max(head, size));
      const name = film.toString('latin1', at + 4, at + 8);
      if (name === 'moov' || name === 'trak') clear(at + head, end, ['udta', 'meta', 'uuid']);
      if (notes.includes(name)) film.fill(0, at + head, end).write('free', at + 4, 'latin1');
      at = end;
    }
  };
  clear(0, film.length, ['uuid']);
  return film;
}

const KINDS = [
  [0, '\xff\xd8\xff', bareJpeg],
  [0, '\x89PNG', barePng],
  [8, 'WEBP', bareWebp],
  [4, 'ftyp', bareFilm],
] as const;
/**
 * A picture or film without its camera's notes about where, when and with which device it was taken. Damaged files stay
 * as they are.
 */
export function withoutPlace(data: Buffer): Buffer {
  const [, , bare] = KINDS.find(([at, head]) => data.toString('latin1', at, at + head.length) === head) ?? [];
  try {
    return bare?.(data) ?? data;
  } catch {
    return data;
  }
}
