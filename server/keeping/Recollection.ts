import { frozen } from '../community/frozen';
import { give } from '../community/reader';
import { Thing } from './Ledger';
import { Source } from './Source';
import { holdsRunning, type Kind, nameIn, storesIn, type Word } from './words';

type Fields = Record<string, Word>;
interface Parts {
  places: number[];
  /** Maps have pairs of words. */
  words: (Word | [key: Word, value: Word])[];
}

/** Nobody's account may be left out: it would be gone as soon as somebody registers under its id. */
export class AccountsMissing extends Error {}

/** What was found of a community; the ledger needs the things. */
export interface Found {
  things: Iterable<Thing>;
  /** How many entries are as they were in the copy. */
  restored: number;
  /** How many accounts were in no list any more, and are in it again. */
  returned: number;
  /** How many entries are missing, as far as that is known. */
  lost: number;
  /** Which fields no store has any more: with another name, each is empty now. */
  unread: readonly string[];
}

/**
 * Puts the content of a file into a new community, and what can't be read as it was in the copy. What neither has is left
 * out, with what is useless without it, but never an account.
 */
export function recollect(world: object, path: string, copy?: string): Found {
  const source = new Source(path, copy);
  try {
    const recollection = new Recollection(world, source);
    const things = recollection.run();
    const { returned, lost, unread } = recollection;
    return { things, restored: source.restored, returned, lost: lost + source.lost, unread };
  } finally {
    source.close();
  }
}

class Recollection {
  lost = 0;
  returned = 0;
  readonly unread: string[] = [];
  private readonly stores: Map<string, object>;
  private readonly records = new Map<number, Fields>();
  private readonly parts = new Map<number, Parts>();
  private readonly found = new Map<number, Thing>();

  constructor(
    private readonly world: object,
    private readonly source: Source,
  ) {
    this.stores = storesIn(world);
  }

  run(): Iterable<Thing> {
    for (const { number, content } of this.source.read<Fields>('records')) {
      this.records.set(number, content);
    }
    let latest = 0;
    let parts: Parts = { places: [], words: [] };
    for (const { collection, place, content } of this.source.read<Word>('parts')) {
      if (collection !== latest) parts = this.partsOf(collection);
      latest = collection;
      parts.places.push(place);
      parts.words.push(content);
    }
    this.leaveOutIncomplete();
    const stores = new Map<string, Fields>();
    for (const table of ['stores_again', 'stores'] as const) {
      for (const { content, isOld } of this.source.read<[string, Fields]>(table)) {
        if (!isOld || !stores.has(content[0])) stores.set(...content);
      }
    }
    if (!stores.size) throw new Error('it is empty');
    // In the order of the ledger, so that things keep their names.
    for (const [name, store] of this.stores) this.fillStore(store, name, stores.get(name) ?? {});
    for (const name of stores.keys()) if (!this.stores.has(name)) this.lost++;
    this.returnAccounts();
    // Filling one finds the next.
    for (const thing of this.found.values()) this.fill(thing);
    for (const number of [...this.records.keys(), ...this.parts.keys()]) if (!this.found.has(number)) this.lost++;
    return this.found.values();
  }
  private isListOfAccounts({ self }: Thing): boolean {
    return self === Reflect.get(this.world, 'accounts');
  }
  /** Their list can be damaged where they aren't. */
  private returnAccounts(): void {
    const list = [...this.found.values()].find((thing) => this.isListOfAccounts(thing));
    if (!list) return;
    const { words } = this.partsOf(list.number);
    const listed = new Set(words.map((word) => Array.isArray(word) && String(word[0])));
    for (const [record, fields] of this.records) {
      if (!('uid' in fields && 'wallet' in fields && fields.id) || listed.has(String(fields.id))) continue;
      words.push([fields.id, { record }]);
      this.returned++;
    }
  }
  private partsOf(collection: number): Parts {
    const parts = this.parts.get(collection) ?? { places: [], words: [] };
    this.parts.set(collection, parts);
    return parts;
  }
  /** A user without a wallet, say, would be worse than none. */
  private leaveOutIncomplete(): void {
    for (let size = -1; size !== this.records.size; ) {
      size = this.records.size;
      for (const [number, fields] of this.records) {
        for (const field in fields) if (this.isMissing(fields[field]) && this.records.delete(number)) this.lost++;
      }
    }
  }
  private isMissing(word: Parts['words'][number] | undefined): boolean {
    if (Array.isArray(word)) return word.some((each) => this.isMissing(each));
    return typeof word === 'object' && word !== null && 'record' in word && !this.records.has(word.record);
  }

  private fillStore(store: object, name: string, fields: Fields): void {
    for (const [field, word] of Object.entries(fields)) {
      if (this.isMissing(word)) continue;
      if (!(field in store) && !this.isEmpty(word)) this.unread.push(nameIn(name, field));
      // What is computed nowadays is only read, so that the ledger finds that nothing holds it any more.
      if (field in Object.getPrototypeOf(store)) this.read(word, name, field);
      // Others would change the store's nature.
      else if (!holdsRunning(Reflect.get(store, field))) this.set(store, field, word, name);
    }
  }
  private isEmpty(word: Word): boolean {
    const { nothing, list, map, set } = Object(word);
    const parts = list ?? map ?? set;
    return nothing || (parts !== undefined && !this.parts.has(parts));
  }
  private set(thing: object, field: string, word: Word, name: string): void {
    if (typeof word === 'object' && word && 'versions' in word) give(thing, field as never, word.versions);
    else Reflect.set(thing, field, this.read(word, name, field));
  }
  private fill(thing: Thing): void {
    const { self, kind, name } = thing;
    if (kind === 'record') {
      // It still holds words instead of what they stand for, as do lists.
      const fields = self as Fields;
      for (const field in fields) {
        const word = fields[field];
        if (typeof word === 'object' && word) this.set(self, field, word, name);
      }
      return;
    }
    const { places, words } = this.partsOf(thing.number);
    thing.places = places;
    for (let at = 0; at < words.length; at++) {
      const word = words[at] as Word;
      if (this.isMissing(word)) {
        if (this.isListOfAccounts(thing)) throw new AccountsMissing();
        this.lost++;
        words.splice(at, 1);
        places.splice(at--, 1);
      } else if (Array.isArray(self)) self[at] = this.read(word, name);
      else if (self instanceof Set) self.add(this.read(word, name));
      else if (self instanceof Map && Array.isArray(word)) self.set(this.read(word[0], name), this.read(word[1], name));
    }
  }

  private read(word: Word, owner: string, field?: string): unknown {
    if (typeof word !== 'object' || word === null) return word;
    if ('value' in word) return frozen(word.value);
    if ('record' in word) return this.find('record', word.record, owner, field);
    if ('list' in word) return this.find('list', word.list, owner, field);
    if ('map' in word) return this.find('map', word.map, owner, field);
    if ('set' in word) return this.find('set', word.set, owner, field);
    if ('store' in word) return this.stores.get(word.store);
    if ('number' in word) return Number(word.number);
    if ('bytes' in word) return Buffer.from(word.bytes, 'base64');
    return undefined;
  }
  private find(kind: Kind, number: number, owner: string, field?: string): object | undefined {
    const known = this.found.get(number);
    if (known) return known.self;
    const self = kind === 'record' ? this.records.get(number) : this.emptyFor(kind, number);
    if (self) this.found.set(number, new Thing(self, kind, nameIn(owner, field), number));
    return self;
  }
  private emptyFor(kind: Kind, number: number): object {
    if (kind === 'list') return this.partsOf(number).words;
    return kind === 'map' ? new Map() : new Set();
  }
}
