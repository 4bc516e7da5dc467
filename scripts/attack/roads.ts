import type { Account } from '../../server/community/world';
import { allRequests, filled } from './routes';
import { Strangers } from './Strangers';

/** Stands in all that Mia has written since. */
const MARK = 'zebra';
/** What other fields contain, such as types and switches. */
const FLAGS = [undefined, 0, 1, 2];
/** These fields aren't among those that are found, as the server looks for the receiver first. */
const GIFT = { tipGiftId: 10001, giftStatus: 0 };
/** These would end the other's own part. */
const LEAVES = /logout|cancel|teenager/;
/** What phones only note: who follows the user or has blocked them, who is in a party, and that somebody has posted. */
const SILENT = /follow_note|follow_post_notice|shield_notice|G_CHANGE_ROOMBEHAVE/;

/** Mia, her partner, and another friend, whom she may have blocked. */
class Neighbours {
  private readonly strangers = new Strangers();
  private readonly world = this.strangers.world;
  private readonly mia = this.strangers.person('Mia');
  private readonly partner = this.strangers.person('Leo');
  private readonly other = this.strangers.person('Ben');
  /** The community's own circles belong to simulated users. */
  private readonly circle = this.world.circles.need(1);
  private readonly heard: unknown[] = [];
  private readonly elsewhere = this.world.posts.publish(this.partner, { content: 'Hello' }).id;
  private readonly post: number;
  private readonly comment: number;

  constructor(isBlocked: boolean) {
    const { world, mia, partner, other, circle } = this;
    for (const [one, another] of [
      [mia, other],
      [other, mia],
    ] as const)
      world.follows.set(one.id, another.id, true);
    world.talks.write(mia, other, 'TEXT', 'Hello');
    world.talks.shield(mia.id, other.id, false, isBlocked);
    Object.assign(mia, { signature: MARK, background: MARK });
    circle.ownerId = mia.id;
    this.post = world.posts.publish(mia, { content: MARK }).id;
    this.comment = world.posts.comments.publish(mia, { postId: this.elsewhere, content: 'Good morning' }).id;
    world.bonds.relate(mia, partner, 1);
    world.notes.onTell((to, notice) => to === mia.id && !SILENT.test(notice.code) && this.heard.push(notice));
  }
  open = () => this.strangers.open();
  leave = () => this.strangers.leave();

  /** The party may have been ended by an earlier request. */
  private get party() {
    const { world, mia } = this;
    return world.parties.ownedBy(mia.id) ?? world.parties.open(mia, { name: MARK });
  }
  /** Each field contains the thing after which it is called. */
  private bodiesFor(fields: readonly string[], about: Account): object[] {
    const places = [
      { postId: this.post, id: this.post },
      { postId: this.elsewhere, id: this.comment },
    ];
    const valueFor = (field: string, { postId, id }: { postId: number; id: number }, flag?: number): unknown => {
      if (/content|message|name|title|desc|keyword|value|criteria/i.test(field)) return MARK;
      if (/comment/i.test(field)) return this.comment;
      if (/post/i.test(field)) return postId;
      if (/room|realId/i.test(field)) return this.party.id;
      if (/circle/i.test(field)) return this.circle.circleId;
      if (/account|user|target|another|vosta/i.test(field)) return about.id;
      return field === 'id' ? id : flag;
    };
    const bodies = places.flatMap((place) =>
      FLAGS.map((flag) => filled(fields, (field) => valueFor(field, place, flag))),
    );
    return [...new Map(bodies.map((body) => [JSON.stringify(body), body])).values()];
  }
  private ask(path: string, body: object) {
    // Earlier requests may have spent everything.
    this.other.wallet = { gold: 1e6, bean: 1e6, dmd: 1e6 };
    return this.strangers.ask(this.other, path, body);
  }
  /** Whether the answers tell what Mia has written, or that the two are a couple. */
  async learn(path: string, fields: readonly string[]): Promise<boolean> {
    for (const about of [this.mia, this.partner])
      for (const body of this.bodiesFor(fields, about)) {
        const answer = JSON.stringify(await this.ask(path, body));
        if (answer.includes(MARK) || /"intimacyType":1\b/.test(answer)) return true;
      }
    return false;
  }
  /** Whether Mia hears of it, or finds anything new where she is at home. */
  async reach(path: string, fields: readonly string[]): Promise<boolean> {
    for (const body of this.bodiesFor(fields, this.mia)) {
      const before = this.home();
      this.heard.length = 0;
      await this.ask(path, { ...GIFT, ...body });
      const { id, uid } = this.other;
      const isHeard = [id, uid].some((name) => JSON.stringify(this.heard).includes(String(name)));
      if (isHeard || this.home() !== before) return true;
    }
    return false;
  }
  private home(): string {
    const { world, mia, other, circle, party, post, comment } = this;
    const { posts, notes, messages } = world;
    const isHere = (postId: number, above?: number) => postId === post || above === comment;
    return JSON.stringify([
      (['sys', 'interaction', 'fan'] as const).map((category) => notes.of(mia, category)),
      messages.of(mia.uid),
      [...party.audiences, ...party.seats],
      circle.fans.has(other.id),
      posts.all.filter(({ circleId, createAccountId }) => circleId === circle.circleId && createAccountId === other.id),
      posts.comments.all.filter(
        ({ accountId, postId, parentId }) => accountId === other.id && isHere(postId, parentId),
      ),
    ]);
  }
}

/** By which requests a friend learns something of Mia, and by which they reach her. */
export async function roadsTo(isBlocked: boolean): Promise<{ learning: string[]; reaching: string[] }> {
  const neighbours = new Neighbours(isBlocked);
  await neighbours.open();
  const requests = (await allRequests()).filter(({ path }) => path.startsWith('/community') && !LEAVES.test(path));
  const roads = { learning: [] as string[], reaching: [] as string[] };
  const note = (paths: string[], path: string) => paths.push(path.replace('/community', ''));
  for (const { path, fields, isReading } of requests)
    if (isReading && (await neighbours.learn(path, fields))) note(roads.learning, path);
  for (const { path, fields, isReading } of requests)
    if (!isReading && (await neighbours.reach(path, fields))) note(roads.reaching, path);
  await neighbours.leave();
  return roads;
}
