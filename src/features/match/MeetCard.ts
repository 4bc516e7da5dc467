import { Match } from '../../data/config/match';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import { reportNewChat } from '../../ui/community/reportNewChat';
import { modal } from '../../ui/panels/modal';

export interface MeetState {
  /** Whether to show the match card; it takes precedence over the star. */
  showSoulCard: boolean;
  /** Whether to show a stranger's star. */
  showStarCard: boolean;
  matchStatus: Match;
  /** Why the search has failed, if it wasn't for want of people. */
  failure?: number | string;
  matchPeopleInfo: RecordOf<'IAccountInfo'>;
}

const AFTER_INTERRUPTION_MS = 500;
/** The message for pages that end a search, by the number that they send. */
const CLOSED_BY: Readonly<Record<number, 'match_toast_party' | 'match_toast_edit'>> = {
  2: 'match_toast_party',
  3: 'match_toast_edit',
};

/** The state of the match card over all screens. The search, in `home/page/matching.ts`, passes its own state here. */
export class MeetCard extends ke.Emitter<MeetState> {
  static override __className = 'G.MeetCard';

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ showSoulCard: false, showStarCard: false, matchStatus: Match.looking, matchPeopleInfo: {} });
    this.on('showSoulCard', (isShown) => !isShown && ke.send('ON_SOULCARD_CLOSE_002'));
    this.on('matchStatus', (status) => {
      if (status === Match.looking) return;
      G.biCommunity.event('chat_match_result', { match_success: status === Match.found });
    });
  }

  /** Returns a function that unsubscribes. */
  attend(): () => void {
    const show = ({ ctrl }: { ctrl?: { data: Partial<MeetState> } }): void => {
      if (ctrl?.data) this.setData({ ...ctrl.data });
    };
    const interrupt = (request?: { from?: number }): void => this.interrupt(request?.from);
    // The search ends with the login.
    const close = (): void => this.close();
    return ke.hear({
      ON_SOULMATCHCARD_SHOW: show,
      ON_SOULCARD_CLOSE: interrupt,
      ON_BEFORE_LOGOUT: close,
      LOGIN_EXPIRE: close,
    });
  }

  close(): void {
    this.setData({ showSoulCard: false, showStarCard: false });
  }

  /** Another page ends the search. A match that was already found still leads to a conversation. */
  interrupt(from = 0): void {
    const { showSoulCard, matchStatus, matchPeopleInfo } = this.data;
    const isFound = matchStatus === Match.found;
    const reason = CLOSED_BY[from];
    if (showSoulCard && reason && !isFound) ke.MSG.show(G.LANG[reason]);
    this.close();
    if (showSoulCard && isFound) ke.setTimeout(() => this.talk(matchPeopleInfo), AFTER_INTERRUPTION_MS);
  }

  /** A match was found: the card is replaced by the conversation. */
  meet(): void {
    const { showSoulCard, matchPeopleInfo } = this.data;
    if (!showSoulCard) return;
    this.close();
    this.talk(matchPeopleInfo);
  }
  private talk(user: RecordOf<'IAccountInfo'> = {}): void {
    const { uid, accountId } = user;
    if (!uid) return;
    modal.close();
    ke.send('SoulMeetMatch_Success');
    void G.openChat(uid, { from: 'SOULMATCH', user });
    reportNewChat('match', accountId, uid);
  }
}
