import { afterAll, beforeAll } from 'vitest';
import { createCommunity } from '.';

/** A community that is there for all tests of a file. */
export function openCommunity() {
  const community = createCommunity({ strict: true });
  let server: Awaited<ReturnType<typeof community.listen>>;
  beforeAll(async () => {
    server = await community.listen();
  });
  afterAll(() => server.close());

  const request = (path: string, settings?: RequestInit) => fetch(server.url + path, settings);
  /** What it answers to a phone. */
  async function post(path: string, body: object = {}, headers: Readonly<Record<string, string>> = {}) {
    const reply = await request(path, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...headers },
      body: JSON.stringify(body),
    });
    return reply.json();
  }
  return { community, world: community.world, request, post };
}
