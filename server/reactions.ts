/** What a sign does, again and again: [kind of change, values]. */
const MOVES = [
  ['rotate', '-14;14;-14'],
  ['translate', '0 8;0 -22;0 8'],
  ['scale', '0.85;1.1;0.85'],
] as const;
const BEAT_S = 0.9;

/** A sign in motion, for those to whom words are too slow. */
export function drawReaction(code: number, size: number): string | undefined {
  if (code > 0x10ffff) return undefined;
  const [type, values] = MOVES[code % MOVES.length] ?? MOVES[0];
  const motion = `type="${type}" values="${values}" dur="${BEAT_S}s" repeatCount="indefinite"`;
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-100 -100 200 200" width="${size}" height="${size}">`,
    '<text font-size="120" text-anchor="middle" dominant-baseline="central">',
    `&#${code};<animateTransform attributeName="transform" ${motion}/></text></svg>`,
  ].join('');
}
