import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { picture, type Size } from './render';

interface IconSet {
  prefix: string;
  width?: number;
  height?: number;
  icons: Record<string, { body: string; width?: number; height?: number }>;
  aliases?: Record<string, { parent: string }>;
}

const require = createRequire(import.meta.url);
const load = (name: string): IconSet =>
  JSON.parse(readFileSync(require.resolve(`@iconify-json/${name}/icons.json`), 'utf8'));
const glyphs = load('ph');
const objects = load('fluent-emoji');

export const COLOUR = {
  main: '#A29FF0',
  line: '#7F76E2',
  idle: '#B9B7C9',
  ink: '#333333',
  sky: '#A0ADFC',
  rose: '#E9BCFD',
} as const;

function find(set: IconSet, name: string) {
  const found = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? ''];
  if (!found) throw new Error(`"${name}" is no name in node_modules/@iconify-json/${set.prefix}/icons.json`);
  return { width: found.width ?? set.width ?? 16, height: found.height ?? set.height ?? 16, body: found.body };
}

function place(set: IconSet, name: string, x: number, y: number, size: number): string {
  const { width, body } = find(set, name);
  // Gradients are referenced by id, which icons have in common.
  const own = body.replace(/\bid="([^"]+)"/g, `id="${name}-$1"`).replace(/(url\(#|href="#)/g, `$1${name}-`);
  return `<g transform="translate(${x} ${y}) scale(${size / width})">${own}</g>`;
}

export type Weight = 'regular' | 'bold' | 'fill' | 'duotone';

/** Icons that consist only of lines; their filled versions would be solid blocks. */
const LINES =
  /^(caret|arrow|text-|x$|plus$|minus$|check$|dots|hash$|at$|link|gender|translate|wave|crop|repeat|shuffle|quotes|circle-notch)/;
export const weightOf = (shape: string, others: Weight = 'fill'): Weight => (LINES.test(shape) ? 'bold' : others);

/** A flat icon, centred on (cx, cy). */
export function glyph(name: string, cx: number, cy: number, size: number, colour: string, weight: Weight = 'duotone') {
  const full = weight === 'regular' ? name : `${name}-${weight}`;
  return `<g color="${colour}">${place(glyphs, full, cx - size / 2, cy - size / 2, size)}</g>`;
}

/** A flat icon as an SVG document, centred in its box; every shape has an explicit colour. */
export function markup(name: string, colour: string, weight: Weight, box?: readonly [number, number]): string {
  const icon = find(glyphs, weight === 'regular' ? name : `${name}-${weight}`);
  const shapes = icon.body.replace(/currentColor/g, colour);
  const [width, height] = box ?? [icon.width, icon.height];
  const scale = Math.min(width / icon.width, height / icon.height);
  const [x, y] = [(width - scale * icon.width) / 2, (height - scale * icon.height) / 2];
  const placed = box ? `<g transform="translate(${x} ${y}) scale(${scale})">${shapes}</g>` : shapes;
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size} fill="none">${placed}</svg>`;
}

const OBJECT_SIZE = 256;

/**
 * A small three-dimensional object. It is drawn once at a whole multiple of its original size, as the renderer distorts
 * its shading at other sizes.
 */
export const objectUrl = (name: string): string =>
  picture({ width: OBJECT_SIZE, height: OBJECT_SIZE }, place(objects, name, 0, 0, OBJECT_SIZE));
/** The object centred on (cx, cy). */
export const object = (name: string, cx: number, cy: number, size: number): string =>
  `<image href="${objectUrl(name)}" x="${cx - size / 2}" y="${cy - size / 2}" width="${size}" height="${size}"/>`;

/** The picture of a figure or an object, lighter on the upper left and in the shade on the lower right. */
export function shaded(url: string, side: number, glow: string, shade: string): string {
  const figure = `<image href="${url}" width="${side}" height="${side}"/>`;
  const light = `<linearGradient id="light" x2="1" y2=".6"><stop stop-color="${glow}" stop-opacity=".8"/><stop offset=".5" stop-color="${glow}" stop-opacity="0"/><stop offset="1" stop-color="${shade}" stop-opacity=".6"/></linearGradient>`;
  return picture(
    { width: side, height: side },
    `<defs>${light}<mask id="figure" mask-type="alpha">${figure}</mask></defs>${figure}<g mask="url(#figure)" style="mix-blend-mode:soft-light"><rect width="${side}" height="${side}" fill="url(#light)"/></g>`,
  );
}

export function gradient(id: string, from: string, to: string, angle = 45): string {
  const turn = (angle * Math.PI) / 180;
  const [x, y] = [Math.cos(turn) / 2, Math.sin(turn) / 2].map((part) => Number(part.toFixed(3)));
  return `<linearGradient id="${id}" x1="${0.5 - x!}" y1="${0.5 - y!}" x2="${0.5 + x!}" y2="${0.5 + y!}"><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
}

/** A soft background with a few large pale circles; the seed varies the colours, so that neighbours differ. */
export function ground({ width, height }: Size, from: string, to: string, seed = 0, radius = 0): string {
  const r = Math.max(width, height);
  const circles = [0, 1, 2].map((index) => {
    const turn = seed * 1.7 + index * 2.4;
    const cx = width * (0.5 + 0.55 * Math.cos(turn));
    const cy = height * (0.5 + 0.5 * Math.sin(turn));
    return `<circle cx="${cx.toFixed(1)}" cy="${cy.toFixed(1)}" r="${(r * (0.18 + 0.08 * index)).toFixed(1)}" fill="#fff" opacity="0.12"/>`;
  });
  return `<defs>${gradient('ground', from, to, 60)}<clipPath id="edge"><rect width="${width}" height="${height}" rx="${radius}"/></clipPath></defs><g clip-path="url(#edge)"><rect width="${width}" height="${height}" fill="url(#ground)"/>${circles.join('')}</g>`;
}

export const pill = ({ width, height }: Size, from: string, to: string): string =>
  `<defs>${gradient('pill', from, to, 0)}</defs><rect width="${width}" height="${height}" rx="${height / 2}" fill="url(#pill)"/>`;

/** An object on a pale tile: how entries and tasks are marked all over the app. */
export const tiled = (name: string, side: number, [from, to]: readonly [string, string]): string =>
  `<defs>${gradient('tile', from, to, 60)}</defs><rect width="${side}" height="${side}" rx="${side * 0.3}" fill="url(#tile)" opacity="0.35"/>${object(name, side / 2, side / 2, side * 0.68)}`;

/** A number derived from a name, the same in every run. */
export function seedOf(name: string): number {
  let seed = 7;
  for (const char of name) seed = (seed * 31 + char.charCodeAt(0)) % 99991;
  return seed;
}
