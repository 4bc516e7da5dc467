/** Skies from morning to night: top, horizon, sun. */
const SKIES = [
  ['#8ec5fc', '#fde2c4', '#fff6d6'],
  ['#5b86e5', '#a8e6f0', '#ffffff'],
  ['#f857a6', '#ffc371', '#fff1a8'],
  ['#355c7d', '#f67280', '#ffd9a0'],
  ['#0f2027', '#2c5364', '#f5f3ce'],
  ['#7f7fd5', '#f0c8e0', '#ffe9f3'],
] as const;
/**
 * Five colours against six skies, so the combination of sky and hills repeats only after 30 seeds.
 */
const HILLS = ['#4f7f6e', '#3d6a78', '#6b5b8c', '#84596b', '#2f4858'] as const;

/** Numbers that look like chance and are the same for the same picture. */
function dice(seed: number): () => number {
  // The added 17 keeps seed 0 from starting at 0, where multiplying would stay forever. The
  // products remain below 2^53 and therefore exact. Seed 1 starts at 7936, and its first roll is
  // about 0.178.
  let state = seed * 7919 + 17;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

/** The photographs of those who live here: a landscape for every number. */
export function drawScene(seed: number, width: number, height: number): string {
  // All rolls come from one sequence: the sun takes the first two, then each ridge takes seven.
  // Another order, or one more roll in between, changes the landscape of every seed.
  const roll = dice(seed);
  const [top, horizon, sun] = SKIES[seed % SKIES.length] ?? SKIES[0];
  const ridge = (depth: number): string => {
    // The ridges start at 0.5, 0.64, 0.78 and 0.92 of the height and are drawn in that order, so
    // nearer ones cover farther ones. Their opacity rises from 0.55 to 1.
    const base = height * (0.5 + depth * 0.14);
    const points = Array.from({ length: 7 }, (_, index) => {
      const y = base - roll() * height * 0.18;
      return `${(width / 6) * index},${y.toFixed()}`;
    });
    const colour = HILLS[(seed + depth) % HILLS.length];
    const shape = `M0,${height} L${points.join(' L')} L${width},${height} Z`;
    return `<path d="${shape}" fill="${colour}" opacity="${(0.55 + depth * 0.15).toFixed(2)}"/>`;
  };
  const sunAt = `cx="${(width * (0.2 + roll() * 0.6)).toFixed()}" cy="${(height * (0.2 + roll() * 0.2)).toFixed()}"`;
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">`,
    `<linearGradient id="s" x2="0" y2="1"><stop stop-color="${top}"/><stop offset=".7" stop-color="${horizon}"/></linearGradient>`,
    `<rect width="100%" height="100%" fill="url(#s)"/><circle ${sunAt} r="${(height * 0.09).toFixed()}" fill="${sun}"/>`,
    ...[0, 1, 2, 3].map(ridge),
    '</svg>',
  ].join('');
}
