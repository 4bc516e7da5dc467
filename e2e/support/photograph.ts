import { createCanvas, loadImage } from '@napi-rs/canvas';

/** As large as those of cameras. */
export async function photograph(scene: string): Promise<Buffer> {
  const [width, height] = [4000, 3000];
  const canvas = createCanvas(width, height);
  const paper = canvas.getContext('2d');
  paper.drawImage(await loadImage(`server/photographs/800x600/${scene}.jpg`), 0, 0, width, height);
  // Their grain.
  const pixels = paper.getImageData(0, 0, width, height);
  for (let at = 0; at < pixels.data.length; at++) if (at % 4 < 3) pixels.data[at]! += (at * 7919) % 13;
  paper.putImageData(pixels, 0, 0);
  return canvas.encode('jpeg', 96);
}
