/*
 * Carries an invitation from its sending to its end: agreed, refused or expired. The sender pays
 * in send(), which also writes a letter into the conversation; answer() then relates the two
 * users, or the price goes back. No timer runs: waiting() closes whatever is over, and the other
 * methods look at invitations through it, so expiry and refund happen at the next access. Each
 * invitation leaves the waiting state through close(), which keeps letter, state and refund in
 * step.
 */
import { randomUUID } from 'node:crypto';
import { CURRENCY } from '../../src/data/config/currency';
import { INVITE_CARD_PRICE, MIN_FREE_CONFIRM_INTIMACY_EXP } from '../../src/data/config/intimacy';
import { WEEK_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import type { Letter } from '../../src/data/requests/letters';
import { Refusal } from '../router';
import { COUPLE, KINDS } from './bonds';
import { PRIVATE } from './messages';
import { pay } from './wallet';
import type { Account, World } from './world';

const LASTS_MS = WEEK_MS;
/** The states of an invitation. */
const LETTER = { waiting: '102', agreed: '103', refused: '104', expired: '105' } as const;
/** The notice below an accepted invitation. */
const RELATED = 8;

/**
 * Both accounts are kept as objects, not ids: they are compared by identity, and a refund goes
 * straight into the sender's wallet.
 */
interface Invitation {
  id: string;
  from: Account;
  to: Account;
  type: number;
  time: number;
  paid: number;
  /** Whether the price contains a slot, which the other user gets by accepting. */
  withSeat: boolean;
  /**
   * The key under which the letter was written, needed again to mark that same letter when the
   * state changes.
   */
  letter: string;
  state: keyof typeof LETTER;
}

/**
 * "Own" and "their" are meant from the view of whoever makes the request: the sender in send(),
 * the receiver in answer().
 */
const {
  INTIMACY_CHUMMY_NO_UNLOCK: OWN_SEATS_END,
  INTIMACY_CHUMMY_NO_UNLOCK_1: THEIR_SEATS_END,
  INTIMACY_SEND_RELATION_INVITE: ASKED_ANOTHER,
  INTIMACY_INVITATION_WAIT_CONFIRM: ASKED_ALREADY,
  INTIMACY_EXPIRED: EXPIRED,
  INTIMACY_HAVE_CP: HAS_PARTNER,
  INTIMACY_HAVE_TA_CP: OTHER_HAS_PARTNER,
  INVITATION_FAILED: NOT_FREE,
  INTIMACY_SHIELD_UNCONFIRMED: BLOCKED,
} = CFG_ID.c_msgCode;

/** What the sender has agreed to pay for: the invitation card, and another slot if needed. */
export interface Agreed {
  /**
   * Consent only. The price is worked out in send(), and agreeing to something that turns out not
   * to be needed costs nothing.
   */
  card?: boolean;
  seat?: boolean;
}

/** Invitations to a closer relation; the price is refunded unless the other user accepts. */
export class Invitations {
  /**
   * Closed invitations stay here, so that stateOf() can still tell how they ended.
   */
  private readonly invitations = new Map<string, Invitation>();
  constructor(private readonly world: World) {}

  /**
   * More than a reading: it may refund prices and send notices. An invitation is over exactly a
   * week after its time, or as soon as either user is gone.
   */
  waiting(): Invitation[] {
    for (const invitation of this.invitations.values()) {
      const { from, to, state, time } = invitation;
      const isOver = time + LASTS_MS <= this.world.now() || [from, to].some(({ id }) => this.world.isGone(id));
      // Checking the state keeps a closed invitation from being refunded again.
      if (state === 'waiting' && isOver) this.close(invitation, 'expired');
    }
    return [...this.invitations.values()].filter(({ state }) => state === 'waiting');
  }
  /**
   * Finds it whoever of the two has asked. The ids must differ, or any invitation of that user
   * would match.
   */
  between(a: number, b: number): Invitation | undefined {
    return this.waiting().find(({ from, to }) => [from.id, to.id].includes(a) && [from.id, to.id].includes(b));
  }
  /**
   * The call to waiting() is made for its effect, or an outdated invitation would still be
   * reported as waiting.
   */
  stateOf(id: string): Invitation['state'] | undefined {
    this.waiting();
    return this.invitations.get(id)?.state;
  }

  /**
   * All conditions are checked before the payment, so a refused request costs nothing and leaves
   * no letter.
   */
  send(from: Account, to: Account, type: number, agreed: Agreed): void {
    const { bonds } = this.world;
    if (from === to || !KINDS.includes(type)) throw new Refusal(EXPIRED);
    if (!this.world.talks.reaches(from, to, PRIVATE)) throw new Refusal(BLOCKED);
    if (bonds.of(from.id, to.id).type || this.between(from.id, to.id)) throw new Refusal(ASKED_ALREADY);
    if (type === COUPLE) {
      this.requireSingles(from, to);
      // This limits the sender alone. Somebody may receive several such invitations, which is why
      // answer() checks again that both are single.
      if (this.waiting().some((asked) => asked.from === from && asked.type === COUPLE))
        throw new Refusal(ASKED_ANOTHER);
    }
    if (bonds.isFull(from.id)) throw new Refusal(OWN_SEATS_END);
    if (bonds.isFull(to.id) && !agreed.seat) throw new Refusal(THEIR_SEATS_END);
    const card = bonds.of(from.id, to.id).points >= MIN_FREE_CONFIRM_INTIMACY_EXP ? 0 : INVITE_CARD_PRICE;
    // The pair has lost points meanwhile, but the phone may still show the old number.
    if (card && !agreed.card) throw new Refusal(NOT_FREE);
    const withSeat = bonds.isFull(to.id);
    // Others may be promised the same slot: only an answer decides who gets it, or strangers could use up all of them.
    const seat = withSeat ? bonds.nextSeat(to.id) : 0;
    if (seat === undefined) throw new Refusal(THEIR_SEATS_END);
    // With enough points and a free slot on the other side this is 0, and close() then has nothing
    // to refund.
    const paid = card + seat;
    pay(from, [CURRENCY.diamond, paid]);
    const id = randomUUID();
    const letter = `${PRIVATE}:${from.uid},${to.uid}:${id}`;
    const time = this.world.now();
    this.invitations.set(id, { id, from, to, type, time, paid, withSeat, letter, state: 'waiting' });
    this.world.talks.note(letter);
    const data: Letter = {
      contents: [{ type: 'RelationInvitation', value: { relationType: String(type) } }],
      ext: {
        sid: from.uid,
        senAccountId: from.id,
        rid: to.uid,
        recAccountId: to.id,
        chatType: PRIVATE,
        chatSource: 0,
        intimacyInviteRecordId: id,
        intimacyInviteSendAccountId: from.id,
      },
      param: { otherStatus: LETTER.waiting },
      footer: { SendStatus: 1, SendAccountId: from.id, prohibit: 0 },
    };
    this.world.messages.write(from.uid, letter, data);
    this.world.notes.tell(to.id, 'new_intimacy_relation', {});
  }

  /**
   * The order of the arguments decides which message appears: the first is the user who makes the
   * request.
   */
  private requireSingles(asking: Account, other: Account): void {
    const { bonds } = this.world;
    if (bonds.isCoupled(asking.id)) throw new Refusal(HAS_PARTNER);
    if (bonds.isCoupled(other.id)) throw new Refusal(OTHER_HAS_PARTNER);
  }

  /**
   * Much may have changed since the sending, so the conditions are checked again. If one fails,
   * the invitation keeps waiting and can be answered later, until it expires.
   */
  answer(by: Account, id: string, agrees: boolean): void {
    const { bonds } = this.world;
    const invitation = this.waiting().find((asked) => asked.id === id && asked.to === by);
    if (!invitation) throw new Refusal(EXPIRED);
    const { from, type, withSeat } = invitation;
    // Comes before the checks, so that refusing works even if the relation would no longer be
    // possible.
    if (!agrees) return this.close(invitation, 'refused');
    if (!this.world.talks.reaches(by, from, PRIVATE)) throw new Refusal(BLOCKED);
    if (type === COUPLE) this.requireSingles(by, from);
    // With a paid slot it's enough that another one can still be added; otherwise the receiver
    // needs a free one now.
    const canHold = withSeat ? bonds.nextSeat(by.id) !== undefined : !bonds.isFull(by.id);
    if (!canHold) throw new Refusal(OWN_SEATS_END);
    if (bonds.isFull(from.id)) throw new Refusal(THEIR_SEATS_END);
    // Only now: whoever else is accepted first would take it.
    if (withSeat) bonds.addSeat(by.id);
    this.close(invitation, 'agreed');
    bonds.relate(from, by, type);
  }
  private close(invitation: Invitation, state: Invitation['state']): void {
    const { from, to, letter, paid } = invitation;
    const { bonds } = this.world;
    // Set before anything is announced: a call to waiting() from there would otherwise find it
    // still open and refund it twice.
    invitation.state = state;
    const footer = state === 'agreed' ? { SendStatus: RELATED } : undefined;
    this.world.messages.mark(from.uid, letter, { otherStatus: LETTER[state] }, footer);
    if (state === 'agreed') return;
    // The sender may have the letter open.
    bonds.announceChange(bonds.of(from.id, to.id));
    if (!paid) return;
    // The whole price, card and slot together. The slot was never added, since that happens only
    // on acceptance.
    from.wallet.dmd += paid;
    this.world.notes.tell(from.id, 'refund_intimacy_invite', {});
  }
}
