import { idAfter } from '../ids';
import { kindOf, withOwnPost } from './letters';
import { ANONYMOUS, peopleOf, typeOf } from './messages';
import type { Account, World } from './world';

type Mask = Pick<Account, 'id' | 'uid'>;
const pairOf = (reader: Account, other: Account): string => `${reader.id} ${other.id}`;
/** Above the numbers of all accounts. */
const FIRST_ID = 1_900_000_001;

/**
 * In anonymous chats strangers know each other by other ids than everywhere else, different ones for each pair. So nobody
 * can look up who somebody is before both have said so. Phones get and send these ids; the community uses the real ones.
 */
export class Masks {
  private readonly worn = new Map<string, Mask>();
  /** Who is behind a mask, by who sees it. */
  private readonly faces = new Map<string, number>();
  constructor(private readonly world: World) {}

  of(reader: Account, other: Account): Mask {
    if (reader === other) return other;
    const pair = pairOf(reader, other);
    const known = this.worn.get(pair);
    if (known) return known;
    const id = idAfter(
      [...this.worn.values()].map((mask) => mask.id),
      FIRST_ID,
    );
    const mask = { id, uid: `mask${id}` };
    this.worn.set(pair, mask);
    for (const name of [mask.id, mask.uid]) this.faces.set(`${reader.id} ${name}`, other.id);
    return mask;
  }
  /** Another mask for each star that somebody catches, or two by the same author would look alike. */
  ofStar(reader: Account, author: Account): Mask {
    this.putAside(pairOf(reader, author));
    return this.of(reader, author);
  }
  /** The reader answers a star: its mask is that of the whole conversation. */
  keep(reader: Account, author: Account, id: unknown): void {
    const pair = pairOf(reader, author);
    const mask = this.worn.get(`${pair} ${id}`);
    if (!mask) return;
    this.putAside(pair);
    this.worn.set(pair, mask);
  }
  private putAside(pair: string): void {
    const mask = this.worn.get(pair);
    if (mask) this.worn.set(`${pair} ${mask.id}`, mask);
    this.worn.delete(pair);
  }
  /** Whom the reader means by an id, in an anonymous chat or about one. */
  find(reader: Account, id: unknown): Account | undefined {
    return this.world.accounts.get(this.faces.get(`${reader.id} ${id}`) ?? 0);
  }

  /** The id of a conversation or message, as this reader's phone knows it. */
  hide(reader: Account, id: string): string {
    return this.change(id, (uid) => {
      const other = this.world.findByUid(uid);
      return other ? this.of(reader, other).uid : uid;
    });
  }
  /** The real id of a conversation or message. Other real ids in it would be guesses at who somebody is. */
  reveal(reader: Account, id: string): string {
    return this.change(id, (uid) => (uid === reader.uid ? uid : (this.find(reader, uid)?.uid ?? '')));
  }
  private change(id: string, change: (uid: string) => string): string {
    if (typeOf(id) !== String(ANONYMOUS)) return id;
    const [type, , ...rest] = id.split(':');
    const [sender = '', ...others] = peopleOf(id);
    const people = [sender, ...others].map(change);
    if (!rest.length) return `${type}:${people.sort()}`;
    // The id of a message begins with its sender, whom earlier versions of the app name in the rest, too.
    return `${type}:${people}:${rest.join(':').replaceAll(sender, people[0] ?? '')}`;
  }

  /** The content of a message for this reader. */
  contentFor(reader: Account, id: string, written: object): object {
    const data = withOwnPost(reader, written, this.world);
    if (kindOf(data) === 'HIDECHAT_ENTER') {
      const { contents: [content] = [] } = data as { contents?: { value?: unknown }[] };
      return { ...data, contents: [{ ...content, value: this.hide(reader, String(content?.value)) }] };
    }
    if (typeOf(id) !== String(ANONYMOUS)) return data;
    const other = this.world.findByUid(peopleOf(id).find((uid) => uid !== reader.uid));
    if (!other) return data;
    const mask = this.of(reader, other);
    const ids = new RegExp(`("\\w*account_?id\\\\*":\\\\*"?)${other.id}\\b`, 'gi');
    return JSON.parse(JSON.stringify(data).replaceAll(other.uid, mask.uid).replace(ids, `$1${mask.id}`));
  }
}
