import { createHash, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import jpeg from 'jpeg-js';
import { drawScene, type Scene } from '../scenes/draw';
import { type Pixels, shrink } from './shrink';
import { PHOTOGRAPH, PRINTS, type Size } from './sizes';

const QUALITY = 84;
const SCENES = join(import.meta.dirname, '../scenes');
const PHOTOGRAPHS = join(import.meta.dirname, '../photographs');
const GAMES = join(import.meta.dirname, '../games');
const FOLDER = join(import.meta.dirname, '../../dist/scenes');

async function filesIn(folder: string): Promise<string[]> {
  const found = await readdir(folder, { recursive: true, withFileTypes: true });
  return found.filter((entry) => entry.isFile()).map((entry) => join(entry.parentPath, entry.name));
}
/** Rendered pictures are cached until the code that makes them or a photograph changes. */
async function findEdition(): Promise<string> {
  const hash = createHash('sha256');
  const files = [...(await filesIn(SCENES)), ...(await filesIn(PHOTOGRAPHS))];
  files.push(...(await filesIn(GAMES)).filter((file) => file.endsWith('covers.ts')));
  files.push(join(import.meta.dirname, 'shrink.ts'));
  for (const file of files.sort()) hash.update(await readFile(file));
  return join(FOLDER, hash.digest('hex').slice(0, 12));
}
let edition: Promise<string> | undefined;

/** Deletes pictures that older versions of the drawing code have rendered. */
export async function removeOldEditions(): Promise<void> {
  const current = await findEdition();
  for (const name of await readdir(FOLDER).catch(() => [])) {
    const folder = join(FOLDER, name);
    if (folder !== current) await rm(folder, { recursive: true });
  }
}

const widthOf = (size: Size): number => Number.parseInt(size, 10);
const sourcesIn = (size: Size): Readonly<Record<string, Scene | typeof PHOTOGRAPH>> => PRINTS[size].scenes;
const sidesOf = (size: Size): number[] => size.split('x').map(Number);
const encode = (pixels: Pixels): Uint8Array => jpeg.encode(pixels, QUALITY).data;

async function draw(size: Size, name: string): Promise<Uint8Array> {
  const scene = sourcesIn(size)[name];
  if (!scene || scene === PHOTOGRAPH) throw new Error(`The photograph ${size}/${name}.jpg is missing`);
  const [width = 0, height = 0] = sidesOf(size);
  const drawing = await drawScene(scene, width, height);
  const options = { font: { loadSystemFonts: false }, fitTo: { mode: 'width', value: width } } as const;
  const drawn = await renderAsync(drawing, options);
  return encode({ width: drawn.width, height: drawn.height, data: drawn.pixels });
}
/** Several servers may render the same picture at once, so each file is written atomically. */
async function keep(file: string, data: Uint8Array): Promise<void> {
  const unfinished = `${file}.${randomUUID()}`;
  await mkdir(dirname(file), { recursive: true });
  await writeFile(unfinished, data);
  await rename(unfinished, file);
}

const fileOf = async (size: Size, name: string, width: number): Promise<string> => {
  const scene = sourcesIn(size)[name];
  if (scene === PHOTOGRAPH && width === widthOf(size)) return join(PHOTOGRAPHS, size, `${name}.jpg`);
  edition ??= findEdition();
  // What a scene shows may come from a table, which changes without the code.
  const content = createHash('sha256').update(JSON.stringify(scene)).digest('hex').slice(0, 8);
  return join(await edition, size, `${name}-${content}-${width}.jpg`);
};
async function develop(size: Size, name: string, width: number): Promise<Uint8Array> {
  const file = await fileOf(size, name, width);
  const kept = await readFile(file).catch(() => undefined);
  if (kept) return kept;
  const whole = width < widthOf(size) && (await printOf(size, name));
  // A copy is made faster than the scene is drawn again.
  const data = whole ? encode(shrink(jpeg.decode(whole, { useTArray: true }), width)) : await draw(size, name);
  await keep(file, data);
  return data;
}

const namesOf = (size: Size): string[] => Object.keys(PRINTS[size].scenes);
/** The names of the photographs of that size. */
export const photographsOf = (size: Size): string[] =>
  namesOf(size).filter((name) => sourcesIn(size)[name] === PHOTOGRAPH);
const widthsOf = (size: Size): number[] => [...PRINTS[size].copies, widthOf(size)];

const known = new Map<string, Promise<Uint8Array>>();
/** A photo of about the requested width; undefined if there is no such scene or size. */
export function printOf(size: string, name: string, asked = Number.POSITIVE_INFINITY): Promise<Uint8Array> | undefined {
  if (!Object.hasOwn(PRINTS, size)) return undefined;
  const shape = size as Size;
  if (!Object.hasOwn(PRINTS[shape].scenes, name)) return undefined;
  const width = widthsOf(shape).find((each) => each >= asked) ?? widthOf(shape);
  const key = `${size} ${name} ${width}`;
  const print = known.get(key) ?? develop(shape, name, width);
  known.set(key, print);
  // After a failure the next request tries again.
  print.catch(() => known.delete(key));
  return print;
}

export interface Print {
  size: Size;
  name: string;
  width: number;
}
/** Pictures that have not been rendered since the last change. */
export async function missingPrints(): Promise<Print[]> {
  const sizes = Object.keys(PRINTS) as Size[];
  const all = sizes.flatMap((size) =>
    namesOf(size).flatMap((name) => widthsOf(size).map((width): Print => ({ size, name, width }))),
  );
  const files = await Promise.all(all.map(({ size, name, width }) => fileOf(size, name, width)));
  return all.filter((_, at) => !existsSync(files[at] ?? ''));
}
