import { median } from './pages';

const ROUNDS = 21;

async function time<Given>(work: (given: Given) => unknown, given: Given): Promise<number> {
  const start = performance.now();
  await work(given);
  return performance.now() - start;
}

/**
 * The ratio between the durations of two operations. They run alternately, as this machine's speed changes within
 * seconds. Preparations before a round are not measured.
 */
export async function timesAsLong<Given>(
  work: (given: Given) => unknown,
  other: () => unknown,
  prepare?: () => Given,
): Promise<number> {
  const ratios: number[] = [];
  // The first round is a warm-up.
  for (let round = 0; round <= ROUNDS; round++) {
    const ms = await time(work, prepare?.() as Given);
    ratios.push(ms / (await time(other, undefined)));
  }
  return median(ratios.slice(1));
}
