interface Size {
  width: number;
  height: number;
}

const SIZE = /\/(\d+)x(\d+)\//;
const LOOSE_SIZE = /\/(\d*)x(\d*)\//;
const LENGTH = /\/pictureLength_(\d*)\//;
/** What a path that says nothing of its picture counts as. */
const UNKNOWN: Size = { width: 150, height: 150 };
const UNKNOWN_LENGTH = 499;

/** The size of a picture, as its stored path says it. */
export function getSize(path: string): Size | null {
  const [, width, height] = SIZE.exec(path) ?? [];
  return width && height ? { width: Number(width), height: Number(height) } : null;
}

/** The same with a size for every path; one side alone is enough. */
export function getSizeFromImgUrlByPattern(path: string): Size {
  const [, width = '', height = ''] = LOOSE_SIZE.exec(path) ?? [];
  return width || height ? { width: Number(width), height: Number(height) } : UNKNOWN;
}

/** The number by which small pictures are told from large ones. */
export function pictureLength(path: string): number {
  const found = LENGTH.exec(path);
  return found ? Number(found[1]) : UNKNOWN_LENGTH;
}
export const filterPictureSize = (path: string): string => path.replace(/\/pictureLength_\d*\//g, '/');
