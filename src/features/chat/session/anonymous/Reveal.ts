import { G, ke } from '../../../../framework';
import { isChatBanned } from '../../../../model/account/chatBan';
import { IMChatType, Sensitive } from '../../../../model/social/chatKinds';
import { isShielded } from '../../../../model/social/shields';
import type { Conversation } from '../Conversation';

/** The state of revealing identities in an anonymous conversation, from one user's point of view. */
export const HideState = {
  PUBLIC: 'PUBLIC',
  HIDE: 'HIDE',
  REJECT: 'REJECT',
  REJECTED: 'REJECTED',
  APPLY: 'APPLY',
  APPLIED: 'APPLIED',
} as const;
type HideState = keyof typeof HideState;

/** The state by the server's values for the reader and the other user: 1 is willing, 2 was refused. */
const STATES: Readonly<Record<string, HideState>> = {
  '01': 'APPLIED',
  '10': 'APPLY',
  '20': 'REJECTED',
  '02': 'REJECT',
  '11': 'PUBLIC',
};
export function getHideStatus(hideStatus = 0, anHideStatus = 0, chatType: number | string): HideState {
  const state = STATES[`${hideStatus}${anHideStatus}`];
  return (Number(chatType) === IMChatType.Hide && state) || HideState.HIDE;
}

const STEP = { ask: 1, refuse: 2, agree: 3 };
const USUAL_ROUNDS = 10;
const AFTER_NOTICE_MS = 1500;

/** How many rounds of messages are needed before a user may ask. */
const roundsNeeded = (): number => Number(ke.D.get('c_star_secret', -1)?.$dialogue_Public) || USUAL_ROUNDS;

interface Revealed {
  state: HideState;
  /** The other user: in an anonymous conversation another id, until both have revealed who they are. */
  uid?: string;
}

/** Lets two strangers reveal their identities, if both agree. */
export class Reveal extends ke.Emitter<Revealed> {
  static override __className = 'G.Reveal';

  constructor(private readonly chat: Conversation) {
    super();
    this.setData({ state: HideState.HIDE });
  }

  follow(): () => void {
    if (!this.chat.isAnonymous || this.chat.isReadOnly) return () => {};
    const read = () => void this.read();
    const readSoon = () => void ke.setTimeout(read, AFTER_NOTICE_MS);
    read();
    return ke.hear({
      UPDATE_HIDE_CHAT: readSoon,
      // Notices may have been missed in the background, and while the connection was interrupted.
      APP_STATE_CHANGED: read,
      WS_RECOONTED: read,
    });
  }
  private async read(): Promise<void> {
    const { room } = this.chat;
    const [found] = await G.APIClient.getUsersInfo([room.rid], false, { isHide: 1 }).catch(ke.regardless(() => []));
    if (!found) return;
    this.setData({ uid: found.uid, state: getHideStatus(found.hideStatus, found.anHideStatus, room.roomType) });
  }

  /** The progress towards the first request, from 0 to 1. */
  get progress(): number {
    return Math.min(1, (this.chat.data.conversationCount ?? 0) / roundsNeeded());
  }
  get canAsk(): boolean {
    const { HIDE, REJECT, REJECTED } = HideState;
    return ([HIDE, REJECT, REJECTED] as unknown[]).includes(this.data.state);
  }
  async ask(): Promise<void> {
    G.biCommunity.event('public_identity');
    if (isChatBanned()) return;
    if (isShielded(this.chat.data.shieldStatus)) return void ke.MSG.show(G.LANG.shield_cant_send_msg_tips);
    // Only loaded messages count, and those who write a lot at once need more of them.
    while (this.progress < 1 && (await this.chat.loadOlder()));
    if (this.progress < 1) return void ke.MSG.show(G.LANG.star_public_identity_hint);
    this.tell(STEP.ask, () => this.say('APPLY:'));
  }
  answer(isAgreed: boolean): void {
    this.tell(isAgreed ? STEP.agree : STEP.refuse, () => {
      if (!isAgreed) this.say('REJECTED:');
      G.biCommunity.event('public_identity_effect', { agree_success: isAgreed });
    });
  }

  private tell(status: number, done: () => void): void {
    const again = () => void this.read();
    const step = { anotherId: this.chat.user.accountId, status };
    ke.waitFor(
      (...answered) => G.starrySkyCtrl.openRelation(step, ...answered),
      () => {
        done();
        again();
      },
      again,
    );
  }
  /** The notice contains the user concerned, so that each side can show its own text. */
  private say(mark: string): void {
    this.chat.outbox.say('SYSTEM_Msg', mark + this.chat.room.rid, { sensitive: Sensitive.NoNotify });
  }
}
