interface Size {
  width: number;
  height: number;
}

const SIZE = /\/(\d+)x(\d+)\//;
const LOOSE_SIZE = /\/(\d*)x(\d*)\//;
const LENGTH = /\/pictureLength_(\d*)\//;
/** The default size for a path without one. */
const UNKNOWN: Size = { width: 150, height: 150 };
const UNKNOWN_LENGTH = 499;

/** The size of a picture, as written in its path. */
export function getSize(path: string): Size | null {
  const [, width, height] = SIZE.exec(path) ?? [];
  return width && height ? { width: Number(width), height: Number(height) } : null;
}

/** The same with a default; one side is enough. */
export function getSizeFromImgUrlByPattern(path: string): Size {
  const [, width = '', height = ''] = LOOSE_SIZE.exec(path) ?? [];
  return width || height ? { width: Number(width), height: Number(height) } : UNKNOWN;
}

/** A number that distinguishes small from large pictures. */
export function pictureLength(path: string): number {
  const found = LENGTH.exec(path);
  return found ? Number(found[1]) : UNKNOWN_LENGTH;
}
export const filterPictureSize = (path: string): string => path.replace(/\/pictureLength_\d*\//g, '/');
