import { AppState, type AppStateStatus } from 'react-native';
import type { Modals } from '../../../app/modals';
import { G, ke } from '../../../framework';
import { type Panel, Tray } from '../../../framework/rx';
import { reconnectChat } from '../../../model/rest/reconnect';
import { appStores } from '../../../model/shared/appStores';
import { redDotMgr } from '../../../model/shared/RedDotMgr';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { loadWidget } from '../../../ui';
import { followPushAuth } from '../../../ui/device/usePushAuth';
import type { PropsOf } from '../../../ui/door';
import { modal } from '../../../ui/panels/modal';
import { countRatingVersions } from '../prompts/ratings';
import { StartPrompts } from '../prompts/StartPrompts';
import { comeToFront, goToBack, storeListingTime } from './appState';
import { followUnread, unreadCounter } from './badges';
import { followDays } from './days';
import { closeGames, watchLogin } from './expiry';
import { onReturn } from './onReturn';
import { prefetchAnimations } from './prefetch';
import { followServerTime } from './serverTime';
import { loadStartData } from './startData';

type Preview = PropsOf<Modals['photos']>['param'];

const FIRST_PARTY_LOG_MS = 10_000;
const PARTY_LOG_MS = 300_000;
const FIRST_COUNT_MS = 1000;
const AFTER_NOTICE_MS = 2000;

async function noteFirstStart(): Promise<void> {
  const { FIRST_FLAG } = STORAGE_KEY;
  if (!(await G.LocalStorage.getItem(FIRST_FLAG))) await G.LocalStorage.setItem(FIRST_FLAG, '1');
}

/** Leaves the tabs as soon as a guardian has turned on the teenager mode, here or on another phone. */
function followTeenagerMode(isOn: unknown): void {
  if (!isOn) return;
  // Nothing opens in place of a running game, and an advertisement would lead back into the app.
  closeGames();
  modal.close();
  G.moduleMgr.reset('CTeenagersSelect');
}

/** Everything that runs during a login besides the main tabs. */
export class MainSession {
  /** Shows the panels of the tabs. */
  readonly tray = new Tray<Panel>();
  readonly endings: (() => void)[] = [];
  readonly prompts = new StartPrompts(this);
  private readonly countUnread = unreadCounter();
  private hasSharedOutside = false;

  /** Must be called before the first tab reports that it is in front. */
  listen(): void {
    this.prompts.listen();
    this.listenToTabs();
    this.listenToServer();
    watchLogin();
  }

  start(): void {
    G.getRoomData?.();
    countRatingVersions().catch((error: unknown) => G.log.warn('The versions seen are unknown', error));
    G.APIClient.checkRNVersion({}).catch(ke.quietly);
    G.NativeUtil.callNative('fcmInit');
    void noteFirstStart();
    const own = G.accCtrl.data.uid ?? '';
    G.messageStore?.actions.getMessage(own);
    void appStores.circle.actions.initCircleData();
    const stop = ke.hear({
      CHAT_LIST: (told) => {
        if ('uid' in told) G.messageStore?.actions.updateChatRedDot(told.uid);
        else G.messageStore?.actions.updateChatMsg(told, own);
      },
    });
    this.endings.push(stop);
    // That many requests would delay the response to a press on a tab.
    this.after(0, loadStartData);
    G.bizInfoCtrl.setData({ appState: '1' });
    // An Android window that opens again may be active before anybody here listens.
    reconnectChat();
    const report = () => G.acInfo.token && G.reportOperations?.();
    // Each new window begins the count again.
    this.after(FIRST_PARTY_LOG_MS, report);
    this.repeat(report, PARTY_LOG_MS);
    this.endings.push(prefetchAnimations(), followDays(), followServerTime(), followUnread(), followPushAuth());
    this.prompts.start();
    this.after(FIRST_COUNT_MS, this.countUnread);
    // The banner is at the top of the Discover tab.
    this.after(FIRST_COUNT_MS, () => loadWidget(G.HomeBanners));
  }

  end(): void {
    for (const end of this.endings.splice(0)) end();
    this.countUnread.cancel();
    redDotMgr.clear();
  }

  private listenToTabs(): void {
    const stop = ke.hear({
      AndroidExternalShareSuccess: () => {
        this.hasSharedOutside = true;
      },
      SHOW_IMG_VIDEO: ({ entryContainerRef, ...param }) =>
        modal.show('photos', { param: param as Preview, tray: this.tray, entryContainerRef }),
    });
    const states = AppState.addEventListener('change', (state) => this.follow(state));
    const stopReading = onReturn(() => void this.prompts.readClipboard(false));
    this.endings.push(stop, stopReading, () => states.remove());
  }

  private listenToServer(): void {
    const stop = ke.hear({
      WS_SYSTEM_MSG: ({ data, type }) => {
        G.chatListMgr?.getSystemMsg();
        G.messageStore?.actions.updateSystemMsg(data, type);
        this.after(AFTER_NOTICE_MS, this.countUnread);
      },
      UPDATE_USER_BAN: (ban) => G.accCtrl.updateUserBandInfo(ban),
    });

    const { accCtrl } = G;
    accCtrl.on('teenagerModeOpen', followTeenagerMode);
    this.endings.push(() => accCtrl.off('teenagerModeOpen', followTeenagerMode));

    const conversations = G.chatListMgr;
    const event = G.ChatListMgr?.ON_NEWMESSAGE ?? '';
    conversations?.on(event, this.countUnread);
    this.endings.push(stop, () => conversations?.off(event, this.countUnread));
  }

  private follow(state: AppStateStatus): void {
    if (state === 'background') goToBack();
    else if (state === 'inactive') void storeListingTime();
    else if (state === 'active') {
      comeToFront();
      // The tabs are still there: the news came while they couldn't be left.
      followTeenagerMode(G.accCtrl.data.teenagerModeOpen);
      G.showMissedPartyNotice().catch(() => {});
      if (this.hasSharedOutside) ke.MSG.show(G.LANG.post_shareType_state_success);
      this.hasSharedOutside = false;
    }
  }

  private after(ms: number, run: () => void): void {
    const timer = ke.setTimeout(run, ms);
    this.endings.push(() => ke.clearTimeout(timer));
  }
  private repeat(run: () => void, ms: number): void {
    const timer = ke.setInterval(run, ms);
    this.endings.push(() => ke.clearInterval(timer));
  }
}
