import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { debounce } from '../../../model/debounce';
import { isSame } from '../../../model/ids';
import { currentSessionCtrl } from '../../../model/social/currentSession';
import { hasShielded } from '../../../model/social/shields';
import { isFree } from '../invite/send';
import { getIntiamcyTaskList, getIntimacyRelationInfoWith, type PairRecord } from '../pair/records';

export interface ClosenessState {
  /** Whether the two users have exchanged messages. */
  withMessage: boolean;
  intimacyInfo: PairRecord | null;
  infoReady: boolean;
  /** Whether the user has hidden the ball of this pair. */
  reShow: boolean;
  /** Suggests an invitation: first with a large hint, later with a small button. */
  guideType: null | 'FIRST_NOTICE' | 'CERTIFICATE';
}

const GUIDE_MS = 500;
const RELOAD_MS = 1500;
const SHOWN = 0;
const HIDDEN = 1;
const PRIVATE_CHAT = 1;

/** The points and relation of two users, while their conversation is open. */
export class Closeness extends ke.Emitter<ClosenessState> {
  static override __className = 'G.Closeness';

  constructor(private readonly other: AccountInfoCtrl) {
    super();
    const reShow = (other.data.ballShow ?? '') === '';
    this.setData({ withMessage: false, intimacyInfo: null, infoReady: false, reShow, guideType: null });
  }
  private get accountId(): number | string {
    return this.other.data.accountId ?? '';
  }

  /** Returns a function that unsubscribes. */
  follow(): () => void {
    const guide = debounce(() => void this.guide().catch(() => {}), GUIDE_MS, false);
    let isFollowing = true;
    const refresh = async () => {
      const intimacyInfo = await getIntimacyRelationInfoWith(this.accountId);
      if (isFollowing) this.setData({ intimacyInfo, infoReady: true });
    };
    const load = async () => {
      await refresh();
      // The conversation may have been closed meanwhile.
      if (isFollowing) guide();
    };
    const loadTasks = () =>
      getIntiamcyTaskList({ accountId: Number(G.accCtrl.data.id), otherAccountId: this.accountId });
    let waiting: ke.Timer | undefined;
    const stopHearing = ke.hear({
      FINISH_INTIMACY_TASK: () => void loadTasks().then(load),
      UPDATE_INIMACY_RELATION: load,
      UPDATE_INTIMACY_GUIDE_TYPE: guide,
      ON_CHAT_STAT_UPDATE: () => {
        this.readStats();
        ke.clearTimeout(waiting);
        waiting = ke.setTimeout(() => void refresh(), RELOAD_MS);
      },
      CHAT_MSG_SEND: () => {
        if (!this.data.reShow) this.showBall(true);
      },
      MANUALLY_UPDATE_SHIELD_STATUS: ({ accountId, shieldStatus }) => {
        if (!isSame(accountId, this.accountId)) return;
        if (hasShielded(shieldStatus)) this.showBall(false);
        guide();
      },
      MANUALLY_UNFOLLOW_USER: ({ followedUserId }) => {
        if (isSame(followedUserId, this.accountId)) this.showBall(false);
      },
    });
    this.readStats();
    void load();
    void loadTasks();
    return () => {
      isFollowing = false;
      stopHearing();
      ke.clearTimeout(waiting);
      guide.cancel();
    };
  }

  private readStats(): void {
    if (currentSessionCtrl.data.withMessage) this.setData({ withMessage: true });
  }
  private showBall(isShown: boolean): void {
    const ballShow = isShown ? SHOWN : HIDDEN;
    const pair = { accountId: G.accCtrl.data.id, recAccountId: this.accountId };
    G.APIClient.updateImInfoBallShow({ ...pair, ballShow, chatType: PRIVATE_CHAT }).catch(ke.quietly);
    // The server sends the field only while the ball is hidden, so no answer would clear it.
    this.other.setData({ ballShow: isShown ? undefined : HIDDEN });
    this.setData({ reShow: isShown });
  }

  /** Decides whether to suggest a relation, and in which form. */
  private async guide(): Promise<void> {
    const { intimacyInfo } = this.data;
    const key = `INTIMACY_GUIDE_${this.accountId}`;
    if (!intimacyInfo) return void this.setData({ guideType: null });
    if (intimacyInfo.intimacyType) {
      this.setData({ guideType: null });
      return G.LocalStorage.setItem(key, '1');
    }
    if (!isFree(intimacyInfo)) return;
    const { shieldStatus } = await G.APIClient.getShieldInfo(this.accountId);
    if (shieldStatus) return void this.setData({ guideType: null });
    const isPending = await new Promise((done) =>
      G.intimacyRelationMgr.checkIsExistIntimacyRelationInvite({ targetAccountId: this.accountId }, done),
    );
    if (isPending === 1) this.setData({ guideType: null });
    // The hint stays until the user's next touch, whatever changes meanwhile.
    else if (this.data.guideType === 'FIRST_NOTICE') return;
    else if (await G.LocalStorage.getItem(key)) return void this.setData({ guideType: 'CERTIFICATE' });
    else this.setData({ guideType: 'FIRST_NOTICE' });
    await G.LocalStorage.setItem(key, '1');
  }
}
