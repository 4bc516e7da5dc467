import type { IncomingMessage, ServerResponse } from 'node:http';

/** A simulated bad connection: answers of the community arrive late and out of order, or some are lost. */
export type Line = 'late' | 'lossy';

const LONGEST_DELAY_MS = 3000;
const ONE_LOST_IN = 10;
/** Requests of the app; pages, pictures and the journeys' own requests are not affected. */
const ASKED = /^\/(community|account|sdk)\//;

/** Seeded random numbers, so that a failure can be reproduced. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}

/** Call it for each request before the community handles it. */
export function delayAnswers(
  line: Line | undefined,
  seed = 1,
): (request: IncomingMessage, response: ServerResponse) => void {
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
