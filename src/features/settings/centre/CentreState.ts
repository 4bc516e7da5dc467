import type { UserInfo } from '../../../data/requests/accounts';
import { G, ke } from '../../../framework';
import type { PersonalInfoCtrl } from '../../../model';
import { redDotMgr } from '../../../model/shared/RedDotMgr';

interface CentreData {
  isNewLit: number;
  levelCount: number;
  taskCount: number;
  already: number;
  threshold: number;
  grade: number;
  mineMarkers: number;
  /** Whether earnings can be withdrawn; undefined until the server has answered. */
  withdrawSwitch?: number;
}

const KEPT = 'OWN_CENTRE';
const ownId = (): string => String(G.accCtrl.data.accountId);

/** The state of the personal centre; updated with every visit, and cached for a start without a network. */
export class CentreState extends ke.Emitter<CentreData> {
  static override __className = 'G.CentreState';

  override ctor_b(): void {
    super.ctor_b();
    this.setData({
      isNewLit: 0,
      levelCount: 0,
      taskCount: 0,
      already: 0,
      threshold: 0,
      grade: 0,
      mineMarkers: 0,
    });
  }

  async recall(): Promise<void> {
    const kept = ke.recordFromJson<CentreData & { of: string }>(await G.LocalStorage.getItem(KEPT));
    const { already, threshold, grade, withdrawSwitch } = kept;
    if (kept.of !== ownId()) return;
    if (!this.data.threshold) this.setData({ already, threshold, grade });
    if (this.data.withdrawSwitch === undefined) this.setData({ withdrawSwitch });
  }
  private keep(): void {
    const { already, threshold, grade, withdrawSwitch } = this.data;
    void G.LocalStorage.setItem(KEPT, JSON.stringify({ of: ownId(), already, threshold, grade, withdrawSwitch }));
  }

  takeInfo(info: UserInfo): void {
    const counts = {
      level: info.levelCenterUnclaimedCount ?? 0,
      task: info.taskCenterUnclaimedCount ?? 0,
      mineMarkers: info.mineEarningsCornerMarkers ?? 0,
    };
    for (const [type, count] of Object.entries(counts)) redDotMgr.getCtrl(type)?.setData({ count });
    this.setData({
      levelCount: counts.level,
      taskCount: counts.task,
      mineMarkers: counts.mineMarkers,
      already: info.alreadyIntegral ?? 0,
      threshold: info.thresholdIntegral ?? 0,
      grade: info.grade ?? 0,
    });
    this.keep();
  }

  checkGiftWall(): void {
    const show = () => this.setData({ isNewLit: Number(G.dataInfoCtrl.data.isNewLit ?? 0) });
    G.giftWallMgr.receiveList({ count: 1 }, show, ke.quietly);
  }

  private isChecking?: boolean;
  checkWithdrawals(): void {
    if (this.isChecking) return;
    this.isChecking = true;
    const end = (): void => {
      this.isChecking = false;
    };
    const fail = ke.regardless(end);
    const take = ({ data }: PersonalInfoCtrl): void => {
      const { grade, orgId } = { ...data.accountInfo, ...data };
      const show = (): void => {
        end();
        this.setData({ withdrawSwitch: Number(G.dataInfoCtrl.data.withdrawSwitch ?? 0) });
        this.keep();
      };
      G.dataInfoCtrl.withdrawalsSwitchCheck({ grade, orgId }, show, fail);
    };
    G.accCtrl.getUserInfo(Number(G.accCtrl.data.accountId), 'normal', take, fail);
  }
}

/** The progress towards the next level, from 0 to 1. */
export function progressOf(already = 0, threshold = 0): number {
  const share = already / threshold;
  return Number.isNaN(share) ? 0 : Math.min(1, share);
}
