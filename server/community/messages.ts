import { frozen } from './frozen';

/** Indexes from..to; a single number is a range of one. */
export type Range = number[];

export interface Message {
  id: string;
  /** The sender's uid. */
  from: string;
  data: object;
  cms: number;
  sms: number;
  idx: number;
  /** Visible only to its sender. */
  isHidden: boolean;
  /** When it was last changed, in ms. */
  changedAt?: number;
}

/** The state of a conversation for one of its users. */
export interface RoomState {
  id: string;
  redCount: number;
  /** The indexes that this user has deleted. */
  delSections: Range[];
}

/** A phone on which a conversation is open. Its user reads new messages at once. */
interface Opened {
  uid: string;
  /** It only sends something, such as a gift from a post: the user sees no messages. */
  isVisit: boolean;
  login?: string;
}

/** The kinds of conversations; their ids begin with it. In anonymous ones neither user knows who the other is. */
export const PRIVATE = 1;
const PARTY = 2;
export const ANONYMOUS = 7;
const PAIRED = [PRIVATE, ANONYMOUS].map(String);
const TYPES = [...PAIRED, String(PARTY)];

/** The type at the start of an id; empty if it is none, however similar: "07" is no anonymous chat. */
export function typeOf(id: string): string {
  const [type = ''] = id.split(':');
  return TYPES.includes(type) ? type : '';
}
const isPaired = (roomId: string): boolean => PAIRED.includes(typeOf(roomId));
export const peopleOf = (id: string): string[] => (id.split(':')[1] ?? '').split(',');

/** The conversation of a message id; it is the same for both users of a pair. */
export function roomIdOf(id: string): string {
  const people = peopleOf(id);
  return `${typeOf(id)}:${isPaired(id) ? people.sort().join(',') : people[0]}`;
}

const ascending = (a: number, b: number): number => a - b;
function rangesOf(indexes: readonly number[]): Range[] {
  const ranges: Range[] = [];
  for (const index of indexes) {
    const last = ranges.at(-1);
    if (last && (last[1] ?? last[0]) === index - 1) last[1] = index;
    else ranges.push([index]);
  }
  return ranges;
}
const isIn = (ranges: readonly Range[], index: number): boolean =>
  ranges.some(([from = 0, to = from]) => from <= index && index <= to);

/** The star that an answer belongs to: together they are one unread message. */
const isAnswered = (data: unknown): boolean =>
  (data as { contents?: { type?: string }[] } | undefined)?.contents?.[0]?.type === 'STAR_MSG';

const NONE: readonly Message[] = [];
const EVERYTHING: readonly Range[] = [[0, Number.POSITIVE_INFINITY]];
/** Not their number: a damaged file may have cost some. */
const lastIndexOf = (messages = NONE): number => messages.at(-1)?.idx ?? 0;

/** All conversations: their messages in order, and who has read or deleted which. */
export class Messages {
  /** In the order of their indexes, by conversation. */
  private readonly rooms = new Map<string, Message[]>();
  /** The chats of parties and games, which end with the server. */
  readonly #passing = new Map<string, Message[]>();
  /** How many messages users haven't read, and the indexes of those that they have deleted, by user and conversation. */
  private readonly unreadCounts = new Map<string, number>();
  private readonly deletions = new Map<string, Set<number>>();
  /** When users last read or deleted something, by user and conversation, and since when that is noted. */
  private readonly touched = new Map<string, number>();
  private readonly notesSince: number;
  /** Up to which time each phone has received everything. */
  readonly heard = new Map<string, number>();
  /** Where each message stands in its conversation. */
  readonly #places = new WeakMap<readonly Message[], Map<string, number>>();
  /** The phones on which each conversation is open. */
  readonly #open = new Map<string, Map<unknown, Opened>>();
  private readonly listeners = new Set<(message: Message) => void>();
  private readonly watchers = new Set<(uid: string, state: RoomState) => void>();
  constructor(private readonly now: () => number) {
    this.notesSince = now();
  }

  /** After a restart. What earlier versions have stored still contains the chats of parties and games. */
  resume(): void {
    for (const id of this.rooms.keys()) if (!isPaired(id)) this.rooms.delete(id);
  }
  private messagesIn(roomId: string): Message[] | undefined {
    return (isPaired(roomId) ? this.rooms : this.#passing).get(roomId);
  }
  private phonesIn(roomId: string): Map<unknown, Opened> {
    const phones = this.#open.get(roomId) ?? new Map<unknown, Opened>();
    this.#open.set(roomId, phones);
    return phones;
  }
  private placesIn(messages: readonly Message[]): Map<string, number> {
    const places = this.#places.get(messages) ?? new Map(messages.map(({ id }, at) => [id, at]));
    this.#places.set(messages, places);
    return places;
  }

  /** Only the two users of a conversation may read it. */
  mayRead(uid: string, roomId: string): boolean {
    return !isPaired(roomId) || peopleOf(roomId).includes(uid);
  }
  find(id: string): Message | undefined {
    const messages = this.messagesIn(roomIdOf(id)) ?? NONE;
    return messages[this.placesIn(messages).get(id) ?? -1];
  }
  hasAny(roomId: string): boolean {
    return !!this.messagesIn(roomId)?.length;
  }
  isInside(uid: string, roomId: string): boolean {
    return [...this.phonesIn(roomId).values()].some((phone) => phone.uid === uid);
  }

  /**
   * What stands for the phone with this login while it has the conversation open: another thing after each reconnection,
   * and none while an earlier connection may still be thought to be open.
   */
  stayOf(login: string | undefined, roomId: string): object | undefined {
    const [stay, ...others] = [...this.phonesIn(roomId).values()].filter((phone) => phone.login === login);
    return login && !others.length ? stay : undefined;
  }

  private visibleTo(uid: string, roomId: string): Message[] {
    const deleted = this.deletions.get(`${uid} ${roomId}`);
    const isVisible = ({ isHidden, from, idx }: Message) => (!isHidden || from === uid) && !deleted?.has(idx);
    return (this.messagesIn(roomId) ?? NONE).filter(isVisible);
  }

  /** Assigns an index to a message; the same message sent again keeps its index. Only the community's own may be older. */
  post(
    from: string,
    { id, data, cms, isHidden, sms = this.now() }: Omit<Message, 'from' | 'sms' | 'idx'> & { sms?: number },
  ): { message: Message; isNew: boolean } {
    const known = this.find(id);
    if (known) return { message: known, isNew: false };
    const roomId = roomIdOf(id);
    const messages = this.messagesIn(roomId) ?? [];
    (isPaired(roomId) ? this.rooms : this.#passing).set(roomId, messages);
    this.placesIn(messages).set(id, messages.length);
    const message = frozen({ id, from, data, cms, isHidden, sms, idx: lastIndexOf(messages) + 1 });
    messages.push(message);
    const isCounted = isPaired(roomId) && !isHidden && !isAnswered(data);
    for (const uid of isCounted ? peopleOf(roomId) : []) {
      const key = `${uid} ${roomId}`;
      if (uid !== from) this.unreadCounts.set(key, (this.unreadCounts.get(key) ?? 0) + 1);
    }
    return { message, isNew: true };
  }
  /** Sends a message on behalf of somebody; both users get it at once. */
  write(from: string, id: string, data: object, isHidden = false): void {
    const { message } = this.post(from, { id, data, cms: this.now(), isHidden });
    for (const listener of this.listeners) listener(message);
  }
  /**
   * Updates the state of a message, for example to "opened"; false if it already has that state. The text below it may
   * change too.
   */
  mark(uid: string, id: string, param: Readonly<Record<string, unknown>>, footer?: object): boolean {
    const roomId = roomIdOf(id);
    const messages = this.messagesIn(roomId);
    const message = this.find(id);
    if (!messages || !message || !isPaired(roomId) || !this.mayRead(uid, roomId)) return false;
    const data = message.data as { param?: Record<string, unknown>; footer?: object };
    const marks = data.param ?? {};
    if (Object.entries(param).every(([name, value]) => marks[name] === value)) return false;
    const changed = { ...data, param: { ...marks, ...param }, footer: { ...data.footer, ...footer } };
    const marked = frozen({ ...message, data: changed, changedAt: this.now() });
    messages[messages.indexOf(message)] = marked;
    for (const listener of this.listeners) listener(marked);
    return true;
  }
  onChange(listener: (message: Message) => void): void {
    this.listeners.add(listener);
  }
  readersOf(message: Message): string[] {
    const roomId = roomIdOf(message.id);
    const inside = [...this.phonesIn(roomId).values()].map(({ uid }) => uid);
    const readers = new Set(isPaired(roomId) ? peopleOf(roomId) : inside);
    return [...readers].filter((uid) => !message.isHidden || uid === message.from);
  }

  /** Subscribes to changes in what a user has read or deleted, which their other phones need to know. */
  onState(watcher: (uid: string, state: RoomState) => void): void {
    this.watchers.add(watcher);
  }
  private announceState(uid: string, roomId: string): void {
    this.touched.set(`${uid} ${roomId}`, this.now());
    for (const watcher of this.watchers) watcher(uid, this.stateOf(uid, roomId));
  }
  private stateOf(uid: string, roomId: string): RoomState {
    const key = `${uid} ${roomId}`;
    const deleted = [...(this.deletions.get(key) ?? [])].sort(ascending);
    return { id: roomId, redCount: this.unreadCounts.get(key) ?? 0, delSections: rangesOf(deleted) };
  }
  private markRead(uid: string, roomId: string): void {
    if (this.unreadCounts.delete(`${uid} ${roomId}`)) this.announceState(uid, roomId);
  }

  /** Registers a phone that has opened the conversation. */
  enter(
    uid: string,
    roomId: string,
    { isVisit = false, phone = uid, login }: { isVisit?: boolean; phone?: unknown; login?: string } = {},
  ): { maxIndex: number; sections: Range[]; delSections: Range[] } {
    this.phonesIn(roomId).set(phone, { uid, isVisit, login });
    if (!isVisit) this.markRead(uid, roomId);
    const visible = this.visibleTo(uid, roomId);
    const maxIndex = lastIndexOf(this.messagesIn(roomId));
    // An empty list of sections would mean "all".
    if (maxIndex && !visible.length) return { maxIndex, sections: [], delSections: [[0, maxIndex]] };
    const { delSections } = this.stateOf(uid, roomId);
    return { maxIndex, sections: rangesOf(visible.map(({ idx }) => idx)), delSections };
  }
  /** Removes one phone, or all phones of a user. */
  exit(who: unknown, roomId?: string): void {
    for (const phones of roomId ? [this.phonesIn(roomId)] : this.#open.values()) {
      for (const [phone, { uid }] of phones) if (who === phone || who === uid) phones.delete(phone);
    }
  }

  history(uid: string, roomId: string, sections: readonly Range[] = EVERYTHING): Message[] {
    return this.visibleTo(uid, roomId).filter(({ idx }) => isIn(sections, idx));
  }
  /** Deletes messages for this user only. */
  delete(uid: string, roomId: string, ids: readonly string[], sections: readonly Range[]): Range[] {
    const key = `${uid} ${roomId}`;
    const deleted = this.deletions.get(key) ?? new Set();
    this.deletions.set(key, deleted);
    for (const { id, idx } of this.messagesIn(roomId) ?? NONE)
      if (ids.includes(id) || isIn(sections, idx)) deleted.add(idx);
    // What is gone can't be read any more.
    if (!this.visibleTo(uid, roomId).length) this.unreadCounts.delete(key);
    this.announceState(uid, roomId);
    return rangesOf([...deleted].sort(ascending));
  }

  /**
   * The number of unread messages when the latest has arrived. A phone whose connection was already dead has read
   * nothing.
   */
  unread(uid: string, roomId: string): number {
    const isReading = [...this.phonesIn(roomId).values()].some((phone) => phone.uid === uid && !phone.isVisit);
    if (isReading) this.markRead(uid, roomId);
    return this.unreadCounts.get(`${uid} ${roomId}`) ?? 0;
  }
  /** A user's conversations, each with its latest message. */
  of(uid: string): { id: string; redCount: number; lastMsg?: Message }[] {
    return this.newsFor(uid).filter(({ lastMsg }) => lastMsg);
  }
  /**
   * The conversations of which a phone has to hear that was last connected at that time, with the changes to older
   * messages; without a time all, for a new phone.
   */
  newsFor(uid: string, since?: number): (RoomState & { lastMsg?: Message; changed: Message[] })[] {
    const own = [...this.rooms.keys()].filter((id) => id.includes(uid) && isPaired(id) && this.mayRead(uid, id));
    return own.flatMap((id) => {
      const state = this.stateOf(uid, id);
      const visible = this.visibleTo(uid, id);
      const lastMsg = visible.at(-1);
      if (since === undefined) return { ...state, lastMsg, changed: [] };
      const changed = visible.filter(({ changedAt = 0 }) => changedAt >= since);
      const latest = Math.max(lastMsg?.sms ?? 0, this.touched.get(`${uid} ${id}`) ?? this.notesSince);
      // Phones that were closed don't remember what is unread.
      return state.redCount || changed.length || latest >= since ? { ...state, lastMsg, changed } : [];
    });
  }
}
