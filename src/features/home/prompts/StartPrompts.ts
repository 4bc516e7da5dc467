import { Keyboard } from 'react-native';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { isCovered } from '../../../framework/rx';
import { UserAcquisitionFlowFlag, UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import { CommCacheKey } from '../../../model/storage/keys';
import { createEmitter } from '../../../ui';
import { newcomerTour } from '../page/guides';
import type { MainSession } from '../session/MainSession';
import { atTheTabs } from './atTheTabs';
import { followShareCodes, isShareText } from './shareCodes';
import { showStartAdvertisement } from './startAdvertisement';

const STAR_CHECK_MS = 60_000;
const GUIDE_MS = 200;
const TO_PROFILE_MS = 500;

const flow = () => UserAcquisitionUtil.flowDetail;
const setFlow = (fields: Partial<ReturnType<typeof flow>>): void => void Object.assign(flow(), fields);
const isGuideDue = (): boolean => !!flow().shouldGuideBeforeMyHome && !flow().successGuidedBeforeMyHome;
const openGame = (): void => G.enter139Game?.({ appId: PARTNER_GAME });

/**
 * Shows prompts after the main tabs have opened: guides, notices, an advertisement, and the destination of a copied
 * link.
 */
export class StartPrompts {
  private hasRun = false;
  /** The notices of the start are still to come, or open. */
  private isBusy = true;
  private isStarAllowed = false;
  /** The card over all screens shows a search for a chat partner. */
  private isMatching = false;
  private hasLeftGame = false;
  private starCheck?: ke.Timer;
  private startedAt?: number;

  constructor(private readonly session: MainSession) {}

  /** Subscribes to events of the tabs and the partner game. */
  listen(): void {
    const stop = ke.hear({
      ON_STARCARD_VISIABLE: () => {
        this.isStarAllowed = true;
      },
      ON_STARCARD_CLOSE: () => {
        this.isStarAllowed = false;
      },
      ON_SOULMATCHCARD_SHOW: ({ ctrl }) => {
        this.isMatching = !!ctrl?.data.showSoulCard;
      },
      ON_SOULCARD_CLOSE_002: () => {
        this.isMatching = false;
      },
      EnterGameBlocked: () => {
        const { inFlow, shouldGuidedInMyHome } = flow();
        if (!inFlow || !shouldGuidedInMyHome) return;
        setFlow({ successGuidedInMyHome: false });
        void this.run();
      },
      show_mini_container: ({ show, appId }) => {
        if (String(appId) === PARTNER_GAME && !show) this.afterGame();
      },
    });
    this.session.endings.push(stop, () => ke.clearInterval(this.starCheck));
  }

  start(): void {
    this.startedAt = performance.now();
    void this.countStarts();
    if (!flow().inFlow || isGuideDue()) void this.showAround();
  }

  private async countStarts(): Promise<void> {
    const { FIRST, SECOND, MULTIPLE } = UserAcquisitionFlowFlag;
    const flag = await UserAcquisitionUtil.getUserAcquisitionFlag();
    const next = flag === FIRST ? SECOND : flag === SECOND ? MULTIPLE : undefined;
    if (next) await UserAcquisitionUtil.UpdateUserAcquisitionFlag(next);
  }

  private async showAround(): Promise<void> {
    const util = UserAcquisitionUtil;
    const isNew = util.isCommunityUserAcquisition() && (await util.calcShouldShowFirstScreenGuide());
    if (isNew) this.guideToGame();
    else await this.run();
  }
  /** The other prompts wait until the guide has ended. A notice that closes it opens a page first. */
  private guideToGame(): void {
    ke.allowAnywhere();
    newcomerTour.show({ tray: this.session.tray, showSteps: true, onStepEnd: this.runAtTheTabs });
  }
  private readonly runAtTheTabs = (): void => atTheTabs(() => void this.run());

  private async run(): Promise<void> {
    if (this.hasRun) return;
    this.hasRun = true;
    UserAcquisitionUtil.flowDetail = {};
    if ((await G.LocalStorage.getItem(this.starKey)) !== '1') this.watchForStar();
    if (G.accCtrl.data.isTaPopup === 1 || G.taPopupStatus === 1) {
      await new Promise<void>(atTheTabs);
      await this.showMinorsNotice();
      // One window is enough for a start.
      this.startedAt = undefined;
    }
    await this.readClipboard(true);
    this.isBusy = false;
  }
  private showMinorsNotice(): Promise<void> {
    Keyboard.dismiss();
    // Once after each login, even if the tabs are opened anew.
    G.taPopupStatus = 0;
    G.accCtrl.setData({ isTaPopup: 0 });
    return new Promise((resolve) => {
      const stop = ke.hear({
        ON_CLOSE_TEENAGER() {
          stop();
          resolve();
        },
      });
      // In the teenager mode the login continues without the tabs and their prompts.
      this.session.endings.push(stop);
      ke.MSG.show({ type: 'AdolescentModel' });
    });
  }

  async readClipboard(isStart: boolean): Promise<void> {
    const copied = await G.Clipboard.getString().catch(() => undefined);
    if (copied === undefined) return;
    // Users who share a link have it on their own clipboard, and still want to paste it.
    const text = copied === (await G.LocalStorage.getItem(CommCacheKey.OWN_LINK)) ? '' : copied;
    let advertisement: Promise<void> | undefined;
    if (isStart) {
      // The text decides about both the advertisement and the list of circles.
      const shared = isShareText(text) ? text : undefined;
      if (shared) G.bizInfoCtrl.setData({ clipboard: shared });
      advertisement = showStartAdvertisement(shared, this.startedAt);
    }
    if (text) followShareCodes(text, isStart);
    await advertisement;
  }

  private get starKey(): string {
    return CommCacheKey.STARS_KNOWN + G.accCtrl.data.accountId;
  }
  private get maySeeStar(): boolean {
    return !this.isBusy && this.isStarAllowed && !this.isMatching && !isCovered();
  }
  /** Shows a stranger's star once to users who have never caught one. */
  private watchForStar(): void {
    ke.clearInterval(this.starCheck);
    this.starCheck = ke.setInterval(() => {
      const { starrySkyCtrl } = G;
      if (!this.maySeeStar) return;
      if (starrySkyCtrl.data.pickStarCount || !(Number(G.accCtrl.data.accountId) > 0)) return;
      starrySkyCtrl.hasStarlight({}, () => {
        // The user may have opened another page meanwhile, or started a match, which the star would replace.
        if (this.maySeeStar && starrySkyCtrl.data.hasStar) this.showStar();
      });
    }, STAR_CHECK_MS);
  }
  private showStar(): void {
    const ctrl = createEmitter({ matchStatus: 0, matchPeopleInfo: {}, showSoulCard: false, showStarCard: true });
    ke.send('ON_SOULMATCHCARD_SHOW', { ctrl });
    G.biCommunity.event('guide_star', { click_type: '弹出' });
    ke.clearInterval(this.starCheck);
    void G.LocalStorage.setItem(this.starKey, '1');
  }

  /** Guides users who came from the partner game's advertisements to the game. */
  async guideFromHome(): Promise<void> {
    const { inFlow, type } = flow();
    if (!inFlow) return;
    if (type === 'E') return this.guideToGame();
    const { successGuidedBeforeMyHome, successGuidedInMyHome, shouldGuidedInMyHome, stucked, status } = flow();
    if (!successGuidedBeforeMyHome && successGuidedInMyHome === undefined && shouldGuidedInMyHome && stucked) {
      const isDone = status === 'DONE';
      setFlow({ successGuidedInMyHome: isDone });
      if (isDone) ke.setTimeout(openGame, GUIDE_MS);
      else void this.run();
    }
    if (await G.LocalStorage.getItem(CommCacheKey.GAME_GUIDE_SEEN)) return;
    await G.LocalStorage.setItem(CommCacheKey.GAME_GUIDE_SEEN, '1');
    if (type === 'B') return openGame();
    // Its home page has no game to point at.
    if (G.isZirvol) return this.runAtTheTabs();
    let isPlaying = false;
    newcomerTour.show({
      tray: this.session.tray,
      showSteps: false,
      onGame: () => {
        isPlaying = true;
        openGame();
      },
      // After a game, the other prompts follow by themselves.
      onStepEnd: () => isPlaying || this.runAtTheTabs(),
    });
  }

  private afterGame(): void {
    this.isStarAllowed = true;
    const isFirst = !this.hasLeftGame;
    this.hasLeftGame = true;
    const { inFlow, type, stucked, status } = flow();
    if (!isFirst || !inFlow || type === 'E' || (stucked && status !== 'DONE') || isGuideDue()) return;
    G.accCtrl.syscUserInfo(() => {
      if (G.accCtrl.data.sex) return void this.run();
      ke.setTimeout(() => {
        setFlow({ failedCompleteUserInfoInGame: true });
        G.moduleMgr.reset('CompleteUserInfo');
      }, TO_PROFILE_MS);
    });
  }
}
