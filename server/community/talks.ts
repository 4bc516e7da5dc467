import { randomUUID } from 'node:crypto';
import { HELLO } from '../../src/data/config/greeting';
import { roomIdOf, typeOf } from './messages';
import type { Account, World } from './world';

/** A conversation as one of its two people keeps it in their list. */
export interface Talk {
  roomId: string;
  peer: Account;
  chatSource: number;
  isTop: number;
  isBallHidden: number;
}

export const PRIVATE = 1;
export const ANONYMOUS = 7;

/** What somebody in an anonymous conversation has said about telling who they are. */
export const REVEAL = { nothing: 0, willing: 1, refused: 2 } as const;
/** How it comes to that. */
export const REVEAL_STEP = { ask: 1, refuse: 2, agree: 3 } as const;

/** Which conversations everybody has in their list, and whom they want to hear nothing from. */
export class Talks {
  private readonly lists = new Map<number, Map<string, Talk>>();
  private readonly shields = new Set<string>();
  private readonly reveals = new Map<string, number>();
  constructor(private readonly world: World) {}

  private list(owner: Account): Map<string, Talk> {
    const list = this.lists.get(owner.id) ?? new Map<string, Talk>();
    this.lists.set(owner.id, list);
    return list;
  }
  of(owner: Account): Talk[] {
    return [...this.list(owner).values()];
  }
  open(owner: Account, peer: Account, type = PRIVATE, chatSource = 0): Talk {
    const roomId = roomIdOf(`${type}:${owner.uid},${peer.uid}`);
    const known = this.list(owner).get(roomId);
    if (known) return known;
    const talk = { roomId, peer, chatSource, isTop: 0, isBallHidden: 0 };
    this.list(owner).set(roomId, talk);
    this.tellChange(owner);
    return talk;
  }
  close(owner: Account, peer: Account, type = PRIVATE): void {
    if (this.list(owner).delete(roomIdOf(`${type}:${owner.uid},${peer.uid}`))) this.tellChange(owner);
  }
  /** The owner's other phones read the list anew. */
  tellChange({ id }: Account): void {
    this.world.notes.tell(id, 'chat_list_change');
  }

  /** What is written between two opens the conversation for both. */
  note(messageId: string): void {
    const [one, other] = (messageId.split(':')[1] ?? '').split(',').map((uid) => this.world.findByUid(uid));
    if (!one || !other) return;
    const type = Number(typeOf(messageId));
    this.open(one, other, type);
    this.open(other, one, type);
  }

  /** Whether there is anything in their conversation without names. */
  haveMet(one: Account, other: Account): boolean {
    return this.world.messages.hasAny(roomIdOf(`${ANONYMOUS}:${one.uid},${other.uid}`));
  }

  /** Writes into the conversation of two in the name of the first. */
  write(from: Account, to: Account, kind: string, value: unknown, chatType = PRIVATE, param: object = {}): void {
    const ext = { sid: from.uid, senAccountId: from.id, rid: to.uid, recAccountId: to.id, chatType, chatSource: 0 };
    const id = `${chatType}:${from.uid},${to.uid}:${randomUUID()}`;
    const footer = { SendStatus: 1, SendAccountId: from.id, prohibit: 0 };
    this.note(id);
    const data = { contents: [{ type: kind, value }], ext, param, footer };
    this.world.messages.write(from.uid, id, data, !this.reaches(from, to, chatType));
  }
  /** Whoever shields somebody reads nothing more of them, whatever is written in their name. */
  reaches(from: Account, to: Account, chatType: number): boolean {
    return this.shieldStatus(to.id, from.id, chatType === ANONYMOUS) % 2 === 0;
  }

  /** New friends who have never written begin with a word from the one who made them friends. */
  greet(from: Account, to: Account): void {
    const hasBegun = this.world.messages.hasAny(roomIdOf(`${PRIVATE}:${from.uid},${to.uid}`));
    if (!hasBegun) this.write(from, to, 'TEXT', HELLO);
  }

  reveal(who: number, to: number, status: number): void {
    this.reveals.set(`${who} ${to}`, status);
  }
  /** As the first of the two sees it. */
  revealStatus(reader: number, other: number): { hideStatus: number; anHideStatus: number } {
    const statusOf = (who: number, to: number) => this.reveals.get(`${who} ${to}`) ?? REVEAL.nothing;
    return { hideStatus: statusOf(reader, other), anHideStatus: statusOf(other, reader) };
  }

  isRevealed(one: number, other: number): boolean {
    return Object.values(this.revealStatus(one, other)).every((status) => status === REVEAL.willing);
  }

  /** Each says it of themselves; who refuses says it of the other. */
  openUp(me: Account, peer: Account, step: number): void {
    const { notes } = this.world;
    if (step === REVEAL_STEP.refuse) this.reveal(peer.id, me.id, REVEAL.refused);
    else this.reveal(me.id, peer.id, REVEAL.willing);
    if (step === REVEAL_STEP.ask && this.revealStatus(me.id, peer.id).anHideStatus === REVEAL.refused) {
      this.reveal(peer.id, me.id, REVEAL.nothing);
    }
    const isPublic = this.isRevealed(me.id, peer.id);
    const answer = step === REVEAL_STEP.refuse ? 'update_chat_reject' : 'update_chat_apply';
    notes.tell(peer.id, isPublic ? 'update_chat_pass' : answer, {});
    // Between friends stands the way back to what they wrote as strangers.
    if (isPublic) this.write(me, peer, 'HIDECHAT_ENTER', this.open(me, peer, ANONYMOUS).roomId);
  }

  shield(by: number, whom: number, isAnonymous: boolean, isOn: boolean): void {
    const key = `${by} ${whom} ${isAnonymous}`;
    if (isOn) this.shields.add(key);
    else this.shields.delete(key);
  }
  /** 1 the reader shields the other, 2 the other the reader, 3 both. */
  shieldStatus(reader: number, other: number, isAnonymous: boolean): number {
    const has = (by: number, whom: number) => Number(this.shields.has(`${by} ${whom} ${isAnonymous}`));
    return has(reader, other) + 2 * has(other, reader);
  }
  /** One of them wants to hear nothing from the other, under whichever name: chance doesn't lead them together. */
  areApart(one: number, other: number): boolean {
    return [false, true].some((isAnonymous) => this.shieldStatus(one, other, isAnonymous) !== 0);
  }
}
