export interface Area {
  left: number;
  top: number;
  width: number;
  height: number;
}
export interface Paper {
  width: number;
  height: number;
  /** "image/jpeg" or "image/png". */
  type: string;
  /** Up to 1. */
  quality: number;
}

/**
 * A picture as the browser shows it: upright, and also if its end is missing, which `createImageBitmap` refuses. Rejects if the
 * browser can't show it.
 */
export function pictureAt(uri: string): Promise<HTMLImageElement> {
  const picture = new Image();
  return new Promise((resolve, reject) => {
    picture.onload = () => resolve(picture);
    picture.onerror = () => reject(new Error('The browser cannot show this picture'));
    picture.src = uri;
  });
}

/** A part of a picture as a file of its own; null if the browser can't write it. */
export function drawn(picture: CanvasImageSource, part: Area, { type, quality, ...size }: Paper): Promise<Blob | null> {
  const canvas = Object.assign(document.createElement('canvas'), size);
  const { left, top, width, height } = part;
  const paper = canvas.getContext('2d');
  if (paper && type === 'image/jpeg') {
    // A JPEG has no transparent parts: without a ground they would be black.
    paper.fillStyle = '#FFF';
    paper.fillRect(0, 0, size.width, size.height);
  }
  paper?.drawImage(picture, left, top, width, height, 0, 0, size.width, size.height);
  return new Promise((resolve) => canvas.toBlob(resolve, type, quality));
}
