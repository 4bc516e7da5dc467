import { createCanvas, loadImage } from '@napi-rs/canvas';

/** A photograph; by default as large as those of cameras, about 4 MB. */
export async function photograph(width = 4000, height = 3000): Promise<Buffer> {
  const canvas = createCanvas(width, height);
  const paper = canvas.getContext('2d');
  paper.drawImage(await loadImage('server/photographs/800x600/baking.jpg'), 0, 0, width, height);
  // Their grain.
  const pixels = paper.getImageData(0, 0, width, height);
  for (let at = 0; at < pixels.data.length; at++) if (at % 4 < 3) pixels.data[at]! += (at * 7919) % 13;
  paper.putImageData(pixels, 0, 0);
  return canvas.encode('jpeg', 96);
}
