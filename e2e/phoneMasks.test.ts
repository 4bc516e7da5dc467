import { expect, it } from 'vitest';
import type { Memory } from './phone/Memory';
import type { DeskPhone } from './phone/startPhone';
import { loggedIn } from './support/login';
import { pressAll, simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();
/** Numbers from here on are in no list or table. */
const UNUSED = 7_654_320;
const BLOCKED = 1;

/** Everything that can be reached from the app's namespace, as text. */
function thoughtsOf(phone: DeskPhone): string {
  const seen = new Set<unknown>();
  const words = new Set<string>();
  const open: unknown[] = [phone.app()];
  for (let thing = open.pop(); thing !== undefined || open.length; thing = open.pop()) {
    if (thing === null || (typeof thing !== 'object' && typeof thing !== 'function')) {
      words.add(String(thing));
      continue;
    }
    if (seen.has(thing)) continue;
    seen.add(thing);
    const kind = Object.prototype.toString.call(thing);
    if (kind === '[object Map]' || kind === '[object Set]') open.push(...[...(thing as Map<unknown, unknown>)].flat());
    for (const [key, { value }] of Object.entries(Object.getOwnPropertyDescriptors(thing))) open.push(key, value);
  }
  return [...words].join('\n');
}
/** Everything that the phone has stored. */
async function notesOf({ entries, databases }: Memory): Promise<string> {
  const stored = [...databases.values()].map(async (opening) => {
    const { run } = await opening;
    const tables = run("SELECT name FROM sqlite_master WHERE type = 'table'");
    return tables.map(({ name }) => JSON.stringify(run(`SELECT * FROM "${name}"`)));
  });
  return [...entries, ...(await Promise.all(stored)).flat()].join('\n');
}

it('two strangers write, give and part, and neither phone ever learns who the other was', async () => {
  const { world } = phones;
  world.accounts.set(UNUSED, world.createAccount({ leavesAt: 1 }));
  const people = ['Anna', 'Bruno'].map((nickname) =>
    world.createAccount({ nickname, sex: 1, wallet: { gold: 1000, bean: 0, dmd: 1000 } }),
  );
  const [anna, bruno] = people;
  if (!anna || !bruno) throw new Error('nobody came');
  for (const star of world.stars.all) star.heldBy = bruno.id;
  world.stars.emit(bruno, 'Who else is awake?');

  const memories = people.map((user) => loggedIn(world, user));
  const one = await phones.start('android', { memory: memories[0] });
  const two = await phones.start('ios', { memory: memories[1] });
  one.app().moduleMgr.push('CStar', { param: {} });
  await pressAll(one, 'Pick starlight');
  await one.type('Write an answer...', 'Me too!');
  one.closeKeyboard();
  await pressAll(one, 'Reply', 'Starlight messages', 'Mystery person');
  await pressAll(two, 'Messages', 'Starlight messages', 'Mystery person');
  await two.type('Write a message', 'Who are you?');
  await pressAll(two, 'Send');
  two.closeKeyboard();
  await one.see('Who are you?');
  await pressAll(one, 'More', 'Gift', 'Lollipop', 'Gift');
  await pressAll(two, 'Open', 'Close');
  await one.see('Someone has claimed your gift');
  await two.app().APIClient.shieldUserMsg(BLOCKED, world.masks.of(bruno, anna).id, 1);
  await one.type('Write a message', 'Are you still there?');
  await pressAll(one, 'Send');
  await one.see('You have been blocked and cannot send messages.');
  one.closeKeyboard();
  // Where they meet by name, the strip of playmates is loaded anew.
  for (const phone of [one, two]) phone.app().moduleMgr.reset('MyHome');
  for (const phone of [one, two]) await pressAll(phone, 'Messages');

  for (const [phone, memory, own, other] of [
    [one, memories[0], anna, bruno],
    [two, memories[1], bruno, anna],
  ] as const) {
    const known = `${thoughtsOf(phone)}\n${await notesOf(memory as Memory)}`;
    expect([own.uid, 'Who are you?', world.masks.of(own, other).uid].filter((word) => !known.includes(word))).toEqual(
      [],
    );
    expect([other.uid, other.nickname, String(other.id)].filter((word) => known.includes(word))).toEqual([]);
    expect(phone.faults).toEqual([]);
  }
}, 240_000);
