import { randomUUID } from 'node:crypto';
import { HELLO } from '../../src/data/config/greeting';
import type { MessageKind } from '../../src/data/config/messageKinds';
import type { Letter } from '../../src/data/requests/letters';
import type { Face } from './accountRecords';
import { ANONYMOUS, PRIVATE, roomIdOf, typeOf } from './messages';
import { isMinor } from './orders';
import type { Account, World } from './world';

/** A conversation in the list of one of its two users. */
export interface Talk {
  roomId: string;
  peer: Account;
  chatSource: number;
  isTop: number;
  isBallHidden: number;
  /** What the peer was called when the list's owner blocked them: a new name can be a message. */
  blocked?: Pick<Face, 'nickname' | 'headImage'>;
}

/** How a conversation began on the wall, by the app's numbers: the list's owner has greeted the other user, or was greeted. */
const ON_THE_WALL = { greeted: 1, wasGreeted: 2 } as const;

/** Two users who follow each other, as a relation. */
const FRIENDS = 3;

/** Whether a user in an anonymous chat is willing to reveal their identity. */
export const REVEAL = { nothing: 0, willing: 1, refused: 2 } as const;
/** The steps of revealing identities. */
export const REVEAL_STEP = { ask: 1, refuse: 2, agree: 3 } as const;

/** Everybody's list of conversations, and whom they have blocked. */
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
  /** What somebody has written with a user whose account was deleted stays theirs. */
  of(owner: Account): Talk[] {
    const { messages } = this.world;
    const hasWords = ({ roomId }: Talk) => messages.history(owner.uid, roomId).length > 0;
    return [...this.list(owner).values()].filter((talk) => this.world.isHere(talk.peer) || hasWords(talk));
  }
  open(owner: Account, peer: Account, type = PRIVATE, chatSource = 0): Talk {
    const roomId = roomIdOf(`${type}:${owner.uid},${peer.uid}`);
    const known = this.list(owner).get(roomId);
    if (known) return known;
    const talk = { roomId, peer, chatSource, isTop: 0, isBallHidden: 0 };
    this.list(owner).set(roomId, talk);
    this.announceChange(owner);
    return talk;
  }
  close(owner: Account, peer: Account, type = PRIVATE): void {
    if (this.list(owner).delete(roomIdOf(`${type}:${owner.uid},${peer.uid}`))) this.announceChange(owner);
  }
  /** The user's other phones reload the list. */
  announceChange({ id }: Pick<Account, 'id'>): void {
    this.world.notes.tell(id, 'chat_list_change');
  }

  /**
   * A message adds the conversation to the lists of both users, a hidden one only to its sender's; `chatSource` is how it
   * began for the sender.
   */
  note(messageId: string, { chatSource = 0, isHidden = false } = {}): void {
    const [one, other] = (messageId.split(':')[1] ?? '').split(',').map((uid) => this.world.findByUid(uid));
    if (!one || !other) return;
    const type = Number(typeOf(messageId));
    this.open(one, other, type, chatSource);
    if (!isHidden) this.open(other, one, type, chatSource === ON_THE_WALL.greeted ? ON_THE_WALL.wasGreeted : 0);
  }

  haveTalked(one: Account, other: Account): boolean {
    return this.world.messages.hasAny(roomIdOf(`${PRIVATE}:${one.uid},${other.uid}`));
  }
  /** Whether their anonymous chat contains any messages. */
  haveMet(one: Account, other: Account): boolean {
    return this.world.messages.hasAny(roomIdOf(`${ANONYMOUS}:${one.uid},${other.uid}`));
  }

  /** Writes a message in the name of the first user. */
  write(
    from: Account,
    to: Account,
    kind: MessageKind,
    value: unknown,
    chatType = PRIVATE,
    param: Letter['param'] = {},
  ): void {
    const ext = { sid: from.uid, senAccountId: from.id, rid: to.uid, recAccountId: to.id, chatType, chatSource: 0 };
    const id = `${chatType}:${from.uid},${to.uid}:${randomUUID()}`;
    const footer = { SendStatus: 1, SendAccountId: from.id, prohibit: 0 };
    const isHidden = !this.reaches(from, to, chatType);
    this.note(id, { isHidden });
    const data: Letter = { contents: [{ type: kind, value }], ext, param, footer };
    this.world.messages.write(from.uid, id, data, isHidden);
  }
  /** Only a star begins an anonymous chat; otherwise those who are blocked by name would come without one. */
  isOpen(one: Account, other: Account, chatType: number): boolean {
    return chatType !== ANONYMOUS || this.haveMet(one, other);
  }
  /** A user who has blocked somebody gets no messages from them, not even automatic ones. */
  reaches(from: Account, to: Account, chatType: number): boolean {
    return !this.hasBlocked(to.id, from.id, chatType === ANONYMOUS);
  }
  /**
   * Whom somebody has blocked by name, neither writes to them, also not by comments and notices, nor learns what they do.
   */
  hasBlocked(by: number, whom: number, isAnonymous = false): boolean {
    return this.shields.has(`${by} ${whom} ${isAnonymous}`);
  }

  /** New friends without a conversation get a first message from the user who accepted. */
  greet(from: Account, to: Account): void {
    if (!this.haveTalked(from, to)) this.write(from, to, 'TEXT', HELLO);
  }

  reveal(who: number, to: number, status: number): void {
    this.reveals.set(`${who} ${to}`, status);
  }
  /** From the point of view of the first user. */
  revealStatus(reader: number, other: number): { hideStatus: number; anHideStatus: number } {
    const statusOf = (who: number, to: number) => this.reveals.get(`${who} ${to}`) ?? REVEAL.nothing;
    return { hideStatus: statusOf(reader, other), anHideStatus: statusOf(other, reader) };
  }

  isRevealed(one: number, other: number): boolean {
    return Object.values(this.revealStatus(one, other)).every((status) => status === REVEAL.willing);
  }

  /** Each user agrees for themselves; a refusal counts for both. */
  openUp(me: Account, peer: Account, step: number): void {
    const { notes } = this.world;
    // Who has heard no answer agrees again.
    if (this.isRevealed(me.id, peer.id)) return;
    if (step === REVEAL_STEP.refuse) this.reveal(peer.id, me.id, REVEAL.refused);
    else this.reveal(me.id, peer.id, REVEAL.willing);
    if (step === REVEAL_STEP.ask && this.revealStatus(me.id, peer.id).anHideStatus === REVEAL.refused) {
      this.reveal(peer.id, me.id, REVEAL.nothing);
    }
    const isPublic = this.isRevealed(me.id, peer.id);
    const answer = step === REVEAL_STEP.refuse ? 'update_chat_reject' : 'update_chat_apply';
    notes.tell(peer.id, isPublic ? 'update_chat_pass' : answer, {});
    // The normal chat of new friends begins with a link to their anonymous one.
    if (isPublic) this.write(me, peer, 'HIDECHAT_ENTER', this.open(me, peer, ANONYMOUS).roomId);
  }

  shield(by: number, whom: number, isAnonymous: boolean, isOn: boolean): void {
    const key = `${by} ${whom} ${isAnonymous}`;
    if (this.shields.has(key) === isOn) return;
    if (isOn) this.shields.add(key);
    else this.shields.delete(key);
    const { accounts, masks, notes, posts } = this.world;
    const [owner, peer] = [by, whom].map((id) => accounts.get(id));
    if (!owner || !peer) return;
    // Both may have the conversation open, and the user on another phone, too.
    for (const [reader, other] of [
      [peer, owner],
      [owner, peer],
    ] as const) {
      const { id: accountId } = isAnonymous ? masks.of(reader, other) : other;
      const shieldStatus = this.shieldStatus(reader.id, other.id, isAnonymous);
      notes.tell(reader.id, 'shield_notice', { accountId, shieldStatus });
    }
    if (isAnonymous) return;
    // Blocked, they no longer hear where the user is, so what they know of it has to end now.
    notes.tell(whom, 'G_CHANGE_ROOMBEHAVE', { accountId: by, ...this.world.whereabouts(by, peer) });
    // Whoever may write again is read again, too.
    if (!isOn) posts.hide(by, whom, false);
    const talk = this.list(owner).get(roomIdOf(`${PRIVATE}:${owner.uid},${peer.uid}`));
    if (talk) {
      const { nickname, headImage } = this.world.faceFor(owner, peer);
      talk.blocked = isOn ? { nickname, headImage } : undefined;
    }
    // The other's notices go and come with it.
    this.announceChange({ id: by });
  }
  /** 1 the reader has blocked the other, 2 the other the reader, 3 both. */
  shieldStatus(reader: number, other: number, isAnonymous: boolean): number {
    const has = (by: number, whom: number) => Number(this.hasBlocked(by, whom, isAnonymous));
    return has(reader, other) + 2 * has(other, reader);
  }
  /**
   * For what only friends learn and earn: without those of whom one has blocked the other, though both still follow each
   * other.
   */
  friendsOf(id: number): number[] {
    return this.world.follows.friendsOf(id).filter((friend) => this.shieldStatus(id, friend, false) === 0);
  }
  private areOnOneSide(...ids: [number, number]): boolean {
    const [one, other] = ids.map((id) => {
      const account = this.world.accounts.get(id);
      return account && isMinor(account, this.world.now());
    });
    return one === undefined || other === undefined || one === other;
  }
  /**
   * Whom the server never brings together, be it in a list, a party or a game: one has blocked the other by name, or they are
   * strangers and only one of them is a minor.
   */
  areApart(one: number, other: number): boolean {
    if (this.shieldStatus(one, other, false)) return true;
    return !this.areOnOneSide(one, other) && this.world.follows.relation(one, other) !== FRIENDS;
  }
  /** Who is banned, in the teenager mode, or has deleted their account can't answer, though all may still come back. */
  private isAway(id: number): boolean {
    const { accounts, bans } = this.world;
    const account = accounts.get(id);
    return !!account && (!!account.leavesAt || bans.isShutOut(account) || !bans.mayChat(account));
  }
  /**
   * Whether to suggest the other user in a list with names. Leaving out somebody who is blocked in an anonymous chat would
   * reveal who that is.
   */
  mayMeet(one: number, other: number): boolean {
    return !this.isAway(other) && !this.areApart(one, other);
  }
  /** Whether the other user can write back: nobody has blocked anybody in any chat. */
  mayAnswer(one: number, other: number): boolean {
    return !this.isAway(other) && [false, true].every((isMasked) => this.shieldStatus(one, other, isMasked) === 0);
  }
  /** Whether to begin a chat of the two, in which even friends are strangers. */
  mayMatch(one: number, other: number): boolean {
    return this.mayAnswer(one, other) && this.areOnOneSide(one, other);
  }
}
