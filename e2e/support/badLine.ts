import type { IncomingMessage, ServerResponse } from 'node:http';

/** What a bad line does to the answers of the community: they come late and out of order, or now and then not at all. */
export type Line = 'late' | 'lossy';

const LONGEST_DELAY_MS = 3000;
const ONE_LOST_IN = 10;
/** What the app asks by itself or for its user; pages, pictures and the journeys' own requests come as ever. */
const ASKED = /^\/(community|account|sdk)\//;

/** The same figures in each run, so that what failed once fails again. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}

/** Call it for each request before the community sees it. */
export function spoil(line: Line | undefined, seed = 1): (request: IncomingMessage, response: ServerResponse) => void {
  if (!line) return () => {};
  const next = dice(seed);
  return (request, response) => {
    if (request.method === 'OPTIONS' || !ASKED.test(request.url ?? '')) return;
    const chance = next();
    const end = response.end.bind(response) as (...rest: unknown[]) => ServerResponse;
    response.end = ((...rest: unknown[]) => {
      if (line === 'late') setTimeout(end, chance * LONGEST_DELAY_MS, ...rest);
      else if (chance < 1 / ONE_LOST_IN) request.socket.destroy();
      else end(...rest);
      return response;
    }) as typeof response.end;
  };
}
