import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DYNAMIC_MANIFEST } from '../src/data/generated/pictures';

const PICTURES = join(import.meta.dirname, '../dist/resources/reaction');

function read(key: string, extension: 'png' | 'gif'): Buffer | undefined {
  const checksum = DYNAMIC_MANIFEST.reaction?.[key];
  const file = join(PICTURES, `${checksum}.${extension}`);
  return checksum && existsSync(file) ? readFileSync(file) : undefined;
}

/** A small drawing that can be inserted into another. */
export function thing(name: string): string | undefined {
  const picture = read(name, 'png');
  return picture && `data:image/png;base64,${picture.toString('base64')}`;
}

/** A sticker that moves. */
export const reactionOf = (name: string): Buffer | undefined => read(`${name}.gif`, 'gif');
