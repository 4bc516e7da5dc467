/** The ids of WebM elements that contain others or a frame. */
const NESTS = new Set([0x18538067, 0x1f43b675, 0xa0]);
const FRAMES = new Set([0xa1, 0xa3]);
/** Track number, time and flags come before the frame itself. */
const FRAME_HEAD = 4;
const KEY_FRAME = Buffer.from([0x9d, 0x01, 0x2a]);
/** The first frame comes soon; films of thousands of empty parts have none. */
const MOST_PARTS = 1000;
const LARGEST_FRAME = 4 * 2 ** 20;

/** The length of a variable-length number, which its first bits encode. */
const widthOf = (first = 1): number => Math.clz32(first) - 23;

function firstFrame(film: Buffer, seen = { parts: 0 }, start = 0, end = film.length): Buffer | undefined {
  let at = start;
  while (at < end && seen.parts++ < MOST_PARTS) {
    const id = film.readUIntBE(at, widthOf(film[at]));
    at += widthOf(film[at]);
    const width = widthOf(film[at]);
    const size = [...film.subarray(at, at + width)].reduce(
      (sum, byte, place) => sum * 256 + (place ? byte : byte % 2 ** (8 - width)),
      0,
    );
    at += width;
    // A video that was streamed while recording doesn't contain its length.
    const next = Math.min(end, at + size);
    const frame = NESTS.has(id) ? firstFrame(film, seen, at, next) : undefined;
    if (frame) return frame;
    if (FRAMES.has(id)) return film.subarray(at + FRAME_HEAD, next);
    at = next;
  }
  return undefined;
}

function chunk(name: string, content: Buffer): Buffer {
  const head = Buffer.alloc(8);
  head.write(name, 'latin1');
  head.writeUInt32LE(content.length, 4);
  return Buffer.concat([head, content, Buffer.alloc(content.length % 2)]);
}

/** The first frame of a WebM video as a WebP picture, since both use the same encoding; undefined for other formats. */
export function stillOf(film: Buffer): Buffer | undefined {
  try {
    const frame = firstFrame(film);
    if (!frame?.subarray(3, 6).equals(KEY_FRAME) || frame.length > LARGEST_FRAME) return undefined;
    return chunk('RIFF', Buffer.concat([Buffer.from('WEBP'), chunk('VP8 ', frame)]));
  } catch {
    return undefined;
  }
}
