import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DYNAMIC_MANIFEST } from '../src/data/generated/pictures';

const PICTURES = join(import.meta.dirname, '../dist/resources/reaction');

/** The animation of each reaction: [transformation, values]. */
const MOVES = [
  ['rotate', '-14;14;-14'],
  ['translate', '0 8;0 -22;0 8'],
  ['scale', '0.85;1.1;0.85'],
] as const;
const BEAT_S = 0.9;

/** A small drawing that can be inserted into another. */
export function thing(name: string): string | undefined {
  const checksum = DYNAMIC_MANIFEST.reaction?.[name];
  const file = join(PICTURES, `${checksum}.png`);
  return checksum && existsSync(file) ? `data:image/png;base64,${readFileSync(file).toString('base64')}` : undefined;
}

/** An animated reaction picture. */
export function drawReaction(name: string, side: number): string | undefined {
  const picture = thing(name);
  if (!picture) return undefined;
  const [type, values] = MOVES[name.length % MOVES.length] ?? MOVES[0];
  const motion = `type="${type}" values="${values}" dur="${BEAT_S}s" repeatCount="indefinite"`;
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-120 -120 240 240" width="${side}" height="${side}">`,
    `<g><image href="${picture}" x="-100" y="-100" width="200" height="200"/>`,
    `<animateTransform attributeName="transform" ${motion}/></g></svg>`,
  ].join('');
}
