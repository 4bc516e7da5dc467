import { EXIF, isTurned } from './withoutPlace';

type Size = readonly [width: number, height: number];

/** The head of a WebP picture says how it is compressed, and so where its size stands. */
function sizeOfWebP(data: Buffer): Size | undefined {
  switch (data.toString('latin1', 12, 16)) {
    case 'VP8X':
      return [1 + data.readUIntLE(24, 3), 1 + data.readUIntLE(27, 3)];
    case 'VP8L':
      return [1 + (data.readUInt32LE(21) & 0x3fff), 1 + ((data.readUInt32LE(21) >>> 14) & 0x3fff)];
    case 'VP8 ':
      return [data.readUInt16LE(26) & 0x3fff, data.readUInt16LE(28) & 0x3fff];
  }
  return undefined;
}
/** Phones hold upright photographs as wide ones that are to be turned: the size is that of the picture people see. */
function sizeOfJpeg(data: Buffer): Size | undefined {
  let isOnItsSide = false;
  for (let at = 2; at + 9 < data.length; at += 2 + data.readUInt16BE(at + 2)) {
    const marker = data[at + 1] ?? 0;
    if (data.toString('latin1', at + 4, at + 10) === EXIF) isOnItsSide = isTurned(data.subarray(at + 10));
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);
    if (!isFrame) continue;
    const [height, width] = [data.readUInt16BE(at + 5), data.readUInt16BE(at + 7)];
    return isOnItsSide ? [height, width] : [width, height];
  }
  return undefined;
}

/** Width and height from a picture's header. */
export function pictureSize(data: Buffer): Size | undefined {
  if (data.length < 30) return undefined;
  const head = data.toString('latin1', 0, 4);
  if (head === '\x89PNG') return [data.readUInt32BE(16), data.readUInt32BE(20)];
  if (head === 'GIF8') return [data.readUInt16LE(6), data.readUInt16LE(8)];
  if (head === 'RIFF') return sizeOfWebP(data);
  return data.readUInt16BE(0) === 0xffd8 ? sizeOfJpeg(data) : undefined;
}

/** Phones take photographs of up to 64 megapixels. Empty ones of any size fit into a small file, and stop those who see them. */
const MOST_POINTS = 65_000_000;
export function isHuge(data: Buffer): boolean {
  const [width, height] = pictureSize(data) ?? [0, 0];
  return width * height > MOST_POINTS;
}
