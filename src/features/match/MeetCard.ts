import { Match } from '../../data/config/match';
import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import { tellChatBegun } from '../../ui/community/tellChatBegun';

export interface MeetState {
  /** The card of a chat match; it goes before the star's. */
  showSoulCard: boolean;
  /** A stranger's star flies by. */
  showStarCard: boolean;
  matchStatus: Match;
  matchPeopleInfo: RecordOf<'IAccountInfo'>;
}

const AFTER_INTERRUPTION_MS = 500;
/** Pages that end a search tell the user so, by the number that they send. */
const CLOSED_BY: Readonly<Record<number, 'match_toast_party' | 'match_toast_edit'>> = {
  2: 'match_toast_party',
  3: 'match_toast_edit',
};

/** What the card over all screens shows. Whoever looks for a match sends their own state here. */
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

  /** Answers how to stop. */
  attend(): () => void {
    const show = ({ ctrl }: { ctrl?: { data: Partial<MeetState> } }): void => {
      if (ctrl?.data) this.setData({ ...ctrl.data });
    };
    const interrupt = (request?: { from?: number }): void => this.interrupt(request?.from);
    // Who logs out talks to nobody any more.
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

  /** Another page needs the room. Who has been found is still written to. */
  private interrupt(from = 0): void {
    const { showSoulCard, matchStatus, matchPeopleInfo } = this.data;
    const isFound = matchStatus === Match.found;
    const reason = CLOSED_BY[from];
    if (showSoulCard && reason && !isFound) ke.MSG.show(G.LANG[reason]);
    this.close();
    if (showSoulCard && isFound) ke.setTimeout(() => this.talk(matchPeopleInfo), AFTER_INTERRUPTION_MS);
  }

  /** Two souls have met: the card gives way to their conversation. */
  meet(): void {
    const { showSoulCard, matchPeopleInfo } = this.data;
    if (!showSoulCard) return;
    this.close();
    this.talk(matchPeopleInfo);
  }
  private talk({ uid, accountId }: RecordOf<'IAccountInfo'> = {}): void {
    if (!uid) return;
    G.modal.close();
    ke.send('SoulMeetMatch_Success');
    void G.CIM_GoChatRoom(uid, { from: 'SOULMATCH' });
    tellChatBegun('match', accountId, uid);
  }
}
