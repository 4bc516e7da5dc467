import { median } from './pages';

const ROUNDS = 21;

async function time<Given>(work: (given: Given) => unknown, given: Given): Promise<number> {
  const start = performance.now();
  await work(given);
  return performance.now() - start;
}

/**
 * How much longer one piece of work takes than another. They take turns: the pace of this machine changes within seconds,
 * and slows both then. What has to be there before a round costs nothing.
 */
export async function timesAsLong<Given>(
  work: (given: Given) => unknown,
  other: () => unknown,
  prepare?: () => Given,
): Promise<number> {
  const ratios: number[] = [];
  // The first round only warms up.
  for (let round = 0; round <= ROUNDS; round++) {
    const ms = await time(work, prepare?.() as Given);
    ratios.push(ms / (await time(other, undefined)));
  }
  return median(ratios.slice(1));
}
