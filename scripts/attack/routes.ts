import { createCommunity } from '../../server';
import { REPLIES } from '../../server/replies';
import { type Call, Router } from '../../server/router';
import { validated } from '../../server/validation';

const nested = (levels: number): string => '['.repeat(levels) + ']'.repeat(levels);
/** Unexpected values, as JSON. */
const ODD = [
  ...[
    'null',
    '0',
    '-1',
    '1.5',
    '1e308',
    '1e999',
    'true',
    '10002',
    '""',
    '"-1"',
    '"abc"',
    '"__proto__"',
    '"constructor"',
  ],
  ...['[]', '[null]', '[10002,10003]', '[{}]', '[[1]]', '{}', '{"a":1}', '{"toString":1,"valueOf":1}'],
  ...['"<img src=x onerror=alert(1)>"', `"${'x'.repeat(100_000)}"`, nested(3000), nested(30_000)],
];
const ROUTES_EACH = 40;
/** Invalid request bodies. */
const BODIES = [
  'null',
  '[]',
  '"x"',
  '0',
  '{}',
  '{"__proto__":{"polluted":1},"constructor":{"prototype":{"polluted":1}}}',
];

/** The fields that a handler reads, found by running it with recording bodies. */
function fieldsOf(run: (call: Call<never>) => unknown, { world }: ReturnType<typeof createCommunity>): string[] {
  const read = new Set<string>();
  const me = world.createAccount({ nickname: 'Scout', sex: 1 });
  for (const value of [undefined, 1, 'abc', [1], world.guide.id, [world.guide.id]]) {
    const body = new Proxy({}, { get: (_none, name) => read.add(String(name)) && value });
    const call = { world, me, path: '', method: 'POST', body, query: new URLSearchParams(), headers: { host: 'x' } };
    try {
      void Promise.resolve(run(call as unknown as Call<never>)).catch(() => {});
    } catch {
      // The fields have been recorded, so errors don't matter.
    }
  }
  return [...read].filter((name) => /^[a-z]\w+$/i.test(name) && name !== 'then' && name !== 'toJSON');
}

/** All requests that phones may send, with the fields that the server reads. */
export async function allRequests(): Promise<{ path: string; fields: string[]; isReading: boolean }[]> {
  const router = new Router();
  for (const reply of REPLIES) reply(router);
  const scouted = createCommunity();
  const requests = router.all.map(([role, path, run]) => ({
    path: `/${role}${path}`,
    fields: fieldsOf(run, scouted),
    isReading: router.find(role, path)?.effect === 'reads',
  }));
  await scouted.close();
  return requests;
}
function isTaken(field: string, value: unknown): boolean {
  try {
    return Reflect.get(validated({ [field]: value }), field) !== undefined;
  } catch {
    return false;
  }
}
/** A body with a value in each field, in a list if the server expects that. */
export const filled = (fields: readonly string[], valueFor: (field: string) => unknown): object =>
  Object.fromEntries(
    fields.map((field) => {
      const value = valueFor(field);
      return [field, [value, [value]].find((one) => isTaken(field, one))];
    }),
  );

const WRITES =
  /create|delete|update|save|remove|join|quit|logout|leave|enter|exit|send|give|exchange|sign|apply|buy|use|follow|like|set|bind|dismiss|switch|match|draw|claim|receive|reward|open|start|cancel|shield|expire|login|register|withdraw|add|kick|ban/i;
const harmless = (value: string): string => (value.length > 60 ? `${value.slice(0, 60)}…` : value);

/**
 * Sends unexpected values, or a share of them, for each field of every route, and checks after each route that another
 * user can still read everything. Returns what went wrong.
 */
export async function attackRoutes(random: () => number, share = 1): Promise<{ sent: number; faults: string[] }> {
  const fields = new Map((await allRequests()).map((request) => [request.path, request.fields]));

  const faults: string[] = [];
  const community = createCommunity({ log: (line) => (said = line) });
  const { world } = community;
  const { url, close } = await community.listen();
  let said = '';
  let sent = 0;
  const ask = async (path: string, token: string, body: string): Promise<number> => {
    said = '';
    sent++;
    const headers = { token, 'content-type': 'application/json', deviceid: 'attack' };
    const reply = await fetch(url + path, { method: 'POST', headers, body }).catch(() => undefined);
    await reply?.arrayBuffer();
    return reply?.status ?? 0;
  };

  const witness = world.logins.start(world.guide, 'community');
  const reads: string[] = [];
  for (const path of fields.keys()) {
    if (!WRITES.test(path.split('/').slice(-2).join('/')) && (await ask(path, witness, '{}')) === 200) reads.push(path);
  }
  const broken = new Set<string>();

  let me = world.guide;
  for (const [at, [path, names]] of [...fields].entries()) {
    // Replaced regularly, as the requests may damage the user's own account.
    if (at % ROUTES_EACH === 0) me = world.createAccount({ nickname: 'Mallory', sex: 1 });
    me.wallet = { gold: 1e5, bean: 1e5, dmd: 1e5 };
    const plain = names.map((name) => `"${name}":1`);
    const one = (name: string, value: string) => `{${[...(random() < 0.5 ? plain : []), `"${name}":${value}`].join()}}`;
    const chosen = () => random() < share;
    const odd = names.flatMap((name) => ODD.filter(chosen).map((value) => one(name, value)));
    for (const body of [...[...BODIES, `{${plain.join()}}`].filter(chosen), ...odd]) {
      const status = await ask(path, world.logins.start(me, 'community'), body);
      if (status >= 500 || !status) faults.push(`${path} ${harmless(body)}: ${status} ${said}`);
      const { gold, bean, dmd } = me.wallet;
      if (!(Math.min(gold, bean, dmd) >= 0))
        faults.push(`${path} ${harmless(body)} makes money odd: ${[gold, bean, dmd]}`);
      if ('polluted' in {}) faults.push(`${path} ${harmless(body)} reaches what all objects share`);
    }
    const seen = reads.filter(chosen);
    for (const read of seen) {
      if (broken.has(read) || (await ask(read, witness, '{}')) === 200) continue;
      broken.add(read);
      faults.push(`${path} has taken ${read} from somebody else: ${said}`);
    }
  }
  close();
  await community.close();
  return { sent, faults };
}
