import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { DAY_MS, HOUR_MS, SECOND_MS } from '../src/data/durations';
import { speakingTo } from './community/reader';
import { World } from './community/world';
import { Database } from './keeping/Database';
import { Ledger } from './keeping/Ledger';
import { recollect } from './keeping/Recollection';

const UNICORN = 10061;
/** A Sunday ends, a month, and the seven days after which the community's event begins anew. */
const MIDNIGHT = Date.parse('2027-02-01T00:00:00+08:00');
const BEGINNING = MIDNIGHT - 6.5 * DAY_MS;

let now = BEGINNING;
let world: World;

/** The server ends, and begins anew with what it has stored. */
function restart(): void {
  const folder = mkdtempSync(join(tmpdir(), 'midnight-'));
  const path = join(folder, 'community.db');
  const database = new Database(path);
  speakingTo({}, () => database.write(new Ledger(world, console.error).changes()));
  database.close();
  world = new World(() => now);
  recollect(world, path);
  world.resume();
  rmSync(folder, { recursive: true });
}

it('turns what is counted by day, week or event once, at midnight of its zone, also over a restart', () => {
  vi.stubEnv('TZ', 'Asia/Shanghai');
  onTestFinished(() => void vi.unstubAllEnvs());
  world = new World(() => now);
  const { id } = world.createAccount({ nickname: 'Anna', sex: 2 });
  const give = () => {
    const [anna, { guide }] = [world.accounts.get(id)!, world];
    anna.wallet.dmd = 10_000;
    // A gift in a private chat lights no lantern.
    const [gifts] = [{ postId: 1 }, {}].map((where) => world.gifts.give(anna, [guide], UNICORN, 1, where));
    return gifts!.reduce((sum, { worth }) => sum + worth, 0);
  };
  const state = () => {
    const given = (['today', 'yesterday', 'week', 'lastWeek', 'event'] as const).map((when) => {
      const sums = new Map(world.gifts.ranking('from', world.gifts.isFrom(when)));
      return [when, sums.get(id) ?? 0];
    });
    return {
      matches: world.matches.left(world.accounts.get(id)!),
      tasks: world.tasks.list(id, 'daily').filter(({ status }) => status).length,
      ...Object.fromEntries(given),
    };
  };
  const fresh = state();

  now = MIDNIGHT - SECOND_MS;
  world.tasks.did(id, 'gift');
  world.matches.find(world.accounts.get(id)!, undefined, true);
  const worth = give();
  const sunday = {
    matches: fresh.matches - 1,
    tasks: 1,
    today: 2 * worth,
    yesterday: 0,
    week: 2 * worth,
    lastWeek: 0,
    event: worth,
  };
  expect(state()).toEqual(sunday);
  restart();
  expect(state()).toEqual(sunday);
  expect(world.tasks.endOfDay).toBe(MIDNIGHT);

  // Phones in a party learn it with the first request of the day.
  const told: string[] = [];
  world.parties.onTell((room, kind) => told.push(`${room.id} ${kind}`));
  world.changes.lookAfter();
  expect(told).toEqual([]);
  now = MIDNIGHT;
  for (const _request of [1, 2]) world.changes.lookAfter();
  expect(told).toEqual([...world.parties.rooms.keys()].map((room) => `${room} ROOM_INFO_UPDATE`));

  const monday = { ...fresh, yesterday: 2 * worth, lastWeek: 2 * worth };
  expect(state()).toEqual(monday);
  restart();
  expect(state()).toEqual(monday);
  // When the day of UTC begins, nothing turns again.
  now += 8 * HOUR_MS;
  give();
  expect(state()).toEqual({ ...monday, today: 2 * worth, week: 2 * worth, event: worth });
});

it('one Lantern Week follows another, also where the first was stored as the last', () => {
  now = BEGINNING;
  world = new World(() => now);
  const events = () => world.posts.all.filter(({ title }) => /Lantern Week|花灯周/.test(title));
  for (const { column } of events()) Object.assign(column!, { from: now, until: now + 7 * DAY_MS });
  now += 8 * DAY_MS;
  restart();
  const states = events().map(({ column: { from = 0, until = 0 } = { id: 0 } }) => [from <= now, now < until]);
  expect(states.sort()).toEqual([
    [false, true],
    [true, true],
  ]);
});
