/*
 * Reads built pictures from disk by way of the manifest, which maps a group and key to the
 * checksum that names the file. An unknown key or a missing file passes through as undefined.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ITEMS } from '../src/data/config/items';
import { DYNAMIC_MANIFEST } from '../src/data/generated/pictures';

const PICTURES = join(import.meta.dirname, '../dist/resources');

function read(key: string, extension: 'png' | 'gif', group = 'reaction'): Buffer | undefined {
  const checksum = DYNAMIC_MANIFEST[group]?.[key];
  const file = join(PICTURES, group, `${checksum}.${extension}`);
  return checksum && existsSync(file) ? readFileSync(file) : undefined;
}

/**
 * The address always says PNG, so only pictures read as png belong here.
 */
const inserted = (picture: Buffer | undefined): string | undefined =>
  picture && `data:image/png;base64,${picture.toString('base64')}`;
/** A small drawing that can be inserted into another. */
export const thing = (name: string): string | undefined => inserted(read(name, 'png'));
export const pictureOfGift = (id: number): string | undefined =>
  inserted(read(ITEMS.rows[id]?.icon ?? '', 'png', 'dy/animation/gift'));

/** A sticker that moves. */
export const reactionOf = (name: string): Buffer | undefined => read(`${name}.gif`, 'gif');
