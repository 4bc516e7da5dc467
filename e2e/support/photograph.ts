import { readdirSync } from 'node:fs';
import { createCanvas, loadImage } from '@napi-rs/canvas';

const FOLDER = 'server/photographs/800x600';
const [WIDE, HIGH] = [1000, 750];

/** A photograph with as many details as those of cameras: many smaller ones. By default it has 12 megapixels and 4 MB. */
export async function photograph(width = 4000, height = 3000): Promise<Buffer> {
  const canvas = createCanvas(width, height);
  const paper = canvas.getContext('2d');
  const files = readdirSync(FOLDER);
  for (let top = 0; top < height; top += HIGH) {
    for (let left = 0; left < width; left += WIDE) {
      paper.drawImage(await loadImage(`${FOLDER}/${files.shift()}`), left, top, WIDE, HIGH);
    }
  }
  return canvas.encode('jpeg', 98);
}
