import type { Account } from '../../server/community/world';
import { CHAT_PAGES } from '../../src/data/requests/chats';
import { GIFTS } from '../../src/data/requests/gifts';
import { MATCHES } from '../../src/data/requests/matches';
import { type IMMgr, PACK } from '../../src/framework/im';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import { randomOf } from './random';
import { allRequests, filled } from './routes';
import { Strangers } from './Strangers';

const PHONE = '13900000055';
const RICH = { gold: 1e6, bean: 1e6, dmd: 1e6 };
const GIVE = `/community${GIFTS.tipSave3.path}`;
const BLOCK = `/community${CHAT_PAGES.shieldUserMsg.path}`;
const MATCH = `/community${MATCHES.findMatch.path}`;
/** Fields that say whom or what a request is about. */
const NAMES_SOMETHING = /id$|ids|uid|list|target|user|account|phone|name|friends|token/i;
/** These would end the curious one's own part. */
const LEAVES = /login|logout|cancel|password|teenager/i;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** An id by itself, also in an address: a random signature may happen to contain the same digits. */
const whole = (id: string): RegExp => new RegExp(`(?:(?<![a-z0-9])|(?<=%[0-9a-f]{2}))${id}(?![a-z0-9])`, 'gi');

/** Somebody curious, who knows two people by name, and one of them behind a mask, too. */
class Curious {
  /** The ids of the others that they have seen, by names that are the same in both communities. */
  readonly seen: Record<string, number | string> = {};
  private readonly strangers = new Strangers();
  private readonly heard: unknown[] = [];
  private readonly phones: IMMgr[] = [];
  private me!: Account;
  private masked!: Account;

  async open(): Promise<void> {
    await this.strangers.open();
  }
  async meet(behind: 0 | 1): Promise<void> {
    const { world, person, logIn } = this.strangers;
    this.me = person('Curt', { wallet: { ...RICH } });
    const guests = world.matches.strangersTo(this.me, 2).filter(({ id }) => world.parties.withUser(id));
    const [anna, bea] = guests as [Account, Account];
    this.masked = behind ? bea : anna;
    this.masked.phone = PHONE;
    for (const one of [anna, bea]) {
      one.wallet = { ...RICH };
      // Those who have never logged in are simulated.
      logIn(one);
    }
    world.talks.write(this.masked, this.me, 'STAR_MSG', 'Who is awake?', 7);
    const party = world.parties.open(this.me, { name: 'At home' });
    world.parties.onTell((room, type, told) => room === party && this.heard.push([type, told]));
    world.notes.onTell((to, notice) => to === this.me.id && this.heard.push(notice));
    for (const one of [this.me, this.masked]) this.phones.push(await this.strangers.connect(one));
    this.phones[0]?.registerPackHandler(PACK.message, ({ id, data }) => this.heard.push([id, data]));
    const mask = world.masks.of(this.me, this.masked);
    const names = { anna: anna.id, bea: bea.id, annasUid: anna.uid, beasUid: bea.uid };
    Object.assign(this.seen, names, { mask: mask.id, masksUid: mask.uid, party: party.id });
  }
  leave(): Promise<void> {
    return this.strangers.leave();
  }

  /** What the app of either sends to the other's mask. */
  async write(isMine: boolean): Promise<void> {
    const [writer, reader] = isMine ? [this.me, this.masked] : [this.masked, this.me];
    const phone = this.phones[isMine ? 0 : 1] as IMMgr;
    const id = phone.$genMsgId('7', this.strangers.world.masks.of(writer, reader).uid);
    const data = { contents: [{ type: 'TEXT', value: 'Me too' }], ext: { sid: writer.uid } };
    await phone.sendPack({ type: PACK.message, id, data });
    // Earlier versions of the app repeat both names.
    const [type, people = '', own = ''] = id.split(':');
    const earlier = `${type}:${people}:${type}${people.replace(',', '')}${own}`;
    await phone.sendPack({ type: PACK.message, id: earlier, data });
  }
  /** The masked one does something to the curious one, whom the field names. */
  async suffer(path: string, field: string, body: object): Promise<void> {
    const { id } = this.strangers.world.masks.of(this.masked, this.me);
    const { status } = await this.strangers.ask(this.masked, path, { ...body, [field]: id });
    if (status !== 1) throw new Error(`${path} is refused`);
  }
  async ask(path: string, body: object): Promise<string> {
    // Earlier requests may have closed the account, or spent everything.
    Object.assign(this.me, { leavesAt: undefined, wallet: { ...RICH } });
    return this.plain(await this.strangers.ask(this.me, path, body));
  }
  async do(path: string, body: object): Promise<void> {
    if (!(await this.ask(path, body)).startsWith('{"status":1')) throw new Error(`${path} is refused`);
  }
  async visit(path: string): Promise<string> {
    return this.plain(await (await fetch(this.strangers.url + path)).text());
  }
  async hear(): Promise<string> {
    await pause(50);
    return this.plain(this.heard.splice(0));
  }
  /** Without what is random, or the community's own. */
  private plain(said: unknown): string {
    const { url, world } = this.strangers;
    const own = `c${world.id.slice(0, 8)}`;
    let text = JSON.stringify(said)
      .replace(new RegExp(`(:|%3A)${new URL(url).port}`, 'g'), '')
      .replaceAll(own, '@');
    for (const [name, id] of Object.entries(this.seen).reverse())
      text = text.replace(whole(String(id).replace(own, '@')), `<${name}>`);
    return text.replace(/[\w-]{12,}/g, (long) => (/\d/.test(long) ? '*' : long)).replace(/\*[*+/=]+/g, '*');
  }
}

/** The id in all fields where there could be one. */
const bodyOf = (fields: readonly string[], id: number | string | undefined, flag?: number): object =>
  filled(fields, (field) => (NAMES_SOMETHING.test(field) ? id : flag));
/** The first place where two answers differ. */
function differenceOf(one: string, other: string): string {
  const at = [...one].findIndex((letter, place) => letter !== other[place]);
  const from = Math.max(0, (at < 0 ? one.length : at) - 60);
  return `…${one.slice(from, from + 120)}… or …${other.slice(from, from + 120)}…`;
}

/**
 * Lets somebody curious ask for everything, with every id that they have seen, in two communities that differ only in who
 * wears a mask and has a certain telephone number. Returns what isn't the same in both: it tells them who that is. With a
 * share, they ask for less.
 */
export async function attackMasks(random: () => number, share = 1): Promise<{ asked: number; faults: string[] }> {
  const faults = new Map<string, string>();
  let asked = 0;
  let deed = 'At first';
  const [chance, { now }] = [Math.random, Date];
  const began = now();
  /** At the same time and with the same luck in both communities. */
  const evenly = async <Result>(act: () => Promise<Result>): Promise<Result> => {
    Math.random = randomOf(asked);
    Date.now = () => began + asked;
    return act();
  };
  const twins = [await evenly(async () => new Curious()), await evenly(async () => new Curious())] as const;
  for (const one of twins) await one.open();
  await evenly(() => twins[0].meet(0));
  await evenly(() => twins[1].meet(1));
  const [{ seen }] = twins;
  const compare = async (what: string, act: (one: Curious) => Promise<string>, with_ = '') => {
    asked++;
    const [one, other] = [await evenly(() => act(twins[0])), await evenly(() => act(twins[1]))];
    const place = `${deed}, ${what}`;
    if (one !== other && !faults.has(place)) faults.set(place, `${place} ${with_} says ${differenceOf(one, other)}`);
  };
  const ask = (path: string, bodyFor: (ids: Curious['seen']) => object) =>
    compare(path, (one) => one.ask(path, bodyFor(one.seen)), JSON.stringify(bodyFor(seen)));

  const requests = await allRequests();
  const askFor = async (isMeant: (request: (typeof requests)[number]) => boolean) => {
    for (const { path, fields } of requests.filter(isMeant)) {
      const bodies = Object.keys(seen).flatMap((name) => [undefined, 1].map((flag) => [name, flag] as const));
      const different = new Map(bodies.map((body) => [JSON.stringify(bodyOf(fields, seen[body[0]], body[1])), body]));
      for (const [name, flag] of different.values())
        if (random() < share) await ask(path, (ids) => bodyOf(fields, ids[name], flag));
    }
    for (const name of ['anna', 'bea', 'mask'])
      for (const kind of ['wealthlevel', 'vostanesslevel', 'level'])
        await compare(
          `the page "${kind}"`,
          (one) => one.visit(`/pages/levels/${one.seen[name]}/${kind}/`),
          `of ${name}`,
        );
    await compare('what arrives', (one) => one.hear());
  };
  const after = async (what: string, act: (one: Curious) => Promise<unknown>) => {
    deed = what;
    asked++;
    for (const one of twins) await evenly(() => act(one));
    await askFor(({ isReading }) => isReading);
  };

  const gift = { tipGiftId: 10007, tipNumber: 1, chatType: 1, giftStatus: 0 };
  const block = (one: Curious, name: 'mask' | 'anna', status: number) =>
    one.do(BLOCK, { anotherId: one.seen[name], isHide: Number(name === 'mask'), status });
  await askFor(({ isReading }) => isReading);
  await after('After messages', async (one) => {
    for (const isMine of [false, true, false]) await one.write(isMine);
  });
  await after('After a gift to the mask', (one) => one.do(GIVE, { ...gift, target: one.seen.mask }));
  await after('After a gift from the mask', (one) => one.suffer(GIVE, 'target', gift));
  await after('After a gift to the mask in a party', (one) =>
    one.ask(GIVE, { ...gift, target: one.seen.mask, realId: one.seen.party }),
  );
  await after('With the mask blocked', (one) => block(one, 'mask', 1));
  await after('With somebody blocked by name, too', (one) => block(one, 'anna', 1));
  // Who is found is left to chance.
  await compare('the number of candidates', async (one) =>
    String(/"poolPeople":\d+/.exec(await one.ask(MATCH, { matchCount: 2 }))),
  );
  await after('Blocked by the mask', async (one) => {
    await block(one, 'mask', 0);
    await block(one, 'anna', 0);
    await one.suffer(BLOCK, 'anotherId', { isHide: 1, status: 1 });
  });
  deed = 'With the telephone number';
  for (const { path } of requests.filter((request) => /login|bind|reset|password/i.test(request.path)))
    await ask(path, () => ({ accessToken: `${LOCAL_KEYS.providerProof}${PHONE}`, phone: PHONE, name: PHONE }));
  deed = 'In the end';
  await askFor(({ path, isReading }) => !isReading && !LEAVES.test(path));
  Object.assign(Math, { random: chance });
  Object.assign(Date, { now });
  for (const one of twins) await one.leave();
  return { asked, faults: [...faults.values()] };
}
