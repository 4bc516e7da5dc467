import { AppState, type AppStateStatus } from 'react-native';
import { G, ke } from '../../../framework';
import { type Panel, Tray } from '../../../framework/rx';
import { bringWidget } from '../../../ui';
import type { PreviewParams, ViewRef } from '../../media/preview/pages';
import { stores } from '../appContext/stores';
import { countRatingVersions } from '../prompts/ratings';
import { StartPrompts } from '../prompts/StartPrompts';
import { square } from '../tabs/rules';
import { comeToFront, goToBack, noteLastListing } from './appState';
import { badgeRefresher, syncBadge } from './badges';
import { endExpiredLogin } from './expiry';
import { prefetchAnimations } from './prefetch';
import { loadStartData } from './startData';

const PARTY_LOG_MS = 300_000;
const FIRST_BADGE_MS = 1000;
const AFTER_NOTICE_MS = 2000;

interface Preview extends PreviewParams {
  entryContainerRef?: ViewRef;
}

async function noteFirstStart(): Promise<void> {
  const { FIRST_FLAG } = G.STORAGE_KEY;
  if (!(await G.LocalStorage.getItem(FIRST_FLAG))) await G.LocalStorage.setItem(FIRST_FLAG, '1');
}

/** Everything that runs beside the main tabs, from the login to its end. */
export class MainSession {
  /** Panels of the tabs open here. */
  readonly tray = new Tray<Panel>();
  readonly endings: (() => void)[] = [];
  readonly prompts = new StartPrompts(this);
  private readonly refreshBadge = badgeRefresher();
  private hasExpired = false;
  private hasSharedOutside = false;

  /** Comes before the first tab says that it is in front. */
  listen(): void {
    this.prompts.listen();
    this.listenToTabs();
    this.listenToServer();
    this.watchLogin();
  }

  start(): void {
    G.getRoomData?.();
    countRatingVersions().catch((error: unknown) => G.log.warn('The versions seen are unknown', error));
    G.APIClient.checkRNVersion({}).catch(ke.quietly);
    G.NativeUtil.callNative('fcmInit');
    void noteFirstStart();
    const own = G.accCtrl.data.uid ?? '';
    G.messageStore?.actions.getMessage(own);
    void stores.circle.actions.initCircleData();
    G.addImListener?.('CHAT_LIST', (item: { uid?: string }) => {
      if (item.uid) G.messageStore?.actions.updateChatRedDot(item.uid);
      else G.messageStore?.actions.updateChatMsg(item, own);
    });
    // So many requests would hold up whoever presses a tab now.
    this.after(0, loadStartData);
    G.bizInfoCtrl.setData({ appState: '1' });
    this.repeat(() => G.acInfo.token && G.CPartyOperationLogReport?.(), PARTY_LOG_MS);
    this.endings.push(prefetchAnimations());
    this.prompts.start();
    syncBadge();
    this.after(FIRST_BADGE_MS, this.refreshBadge);
    // Discover has it at its top.
    this.after(FIRST_BADGE_MS, () => bringWidget(G.CHome_Banner));
  }

  end(): void {
    for (const end of this.endings.splice(0)) end();
    this.refreshBadge.cancel();
    G.CRedDotMgr.clear();
  }

  private listenToTabs(): void {
    this.on('AndroidExternalShareSuccess', () => {
      this.hasSharedOutside = true;
    });
    this.on('ON_CHANGE_TAP', () => G.biCommunity.event('main_tab', { click_type: '消息' }));
    this.on('TABINDEX_CHANGE_TAB', (name: string) => {
      square.tab = name;
    });
    this.on('SHOW_IMG_VIDEO', ({ entryContainerRef, ...param }: Preview) =>
      G.CDraPreviewPhotoAndVideo.show({ param, tray: this.tray, entryContainerRef }),
    );
    const states = AppState.addEventListener('change', (state) => this.follow(state));
    this.endings.push(() => states.remove());
  }

  private listenToServer(): void {
    this.hear('WS_SYSTEM_MSG', ({ data, type }: { data?: object; type: string }) => {
      G.CChatListMgr?.getSystemMsg();
      G.messageStore?.actions.updateSystemMsg(data, type);
      this.after(AFTER_NOTICE_MS, this.refreshBadge);
    });
    this.hear('UPDATE_USER_BAN', (ban: object) => G.accCtrl.updateUserBandInfo(ban));

    const conversations = G.CChatListMgr;
    const event = G.ChatListMgr?.ON_NEWMESSAGE ?? '';
    conversations?.on(event, this.refreshBadge);
    const unread = G.messageStore?.state;
    unread?.on('message', syncBadge);
    this.endings.push(
      () => conversations?.off(event, this.refreshBadge),
      () => unread?.off('message', syncBadge),
    );
  }

  /** Whoever waited for the end of the login before the tabs came has done so; from here on it is ended in one way. */
  private watchLogin(): void {
    ke.emitter.offAll('LOGIN_EXPIRE');
    ke.keOn('LOGIN_EXPIRE', () => {
      if (this.hasExpired || !stores.user.state.data.user.isLogin) return;
      this.hasExpired = true;
      endExpiredLogin();
    });
  }

  private follow(state: AppStateStatus): void {
    if (state === 'background') goToBack();
    else if (state === 'inactive') void noteLastListing();
    else if (state === 'active') {
      comeToFront();
      void this.prompts.readClipboard(false);
      this.prompts.tellKickedOut().catch(() => {});
      if (this.hasSharedOutside) G.Tools.KeMsg(G.LANG.post_shareType_state_success);
      this.hasSharedOutside = false;
    }
  }

  /** Listens for as long as the tabs stay. */
  on<Payload>(event: string, handler: (payload: Payload) => void, kind: 'on' | 'once' = 'on'): void {
    ke.emitter[kind](event, handler as ke.Handler);
    this.endings.push(() => ke.emitter.off(event, handler as ke.Handler));
  }
  /** The same on the screens' own bus. */
  private hear<Payload>(event: string, handler: (payload: Payload) => void): void {
    const { remove } = ke.listener(event, handler as ke.Handler);
    this.endings.push(remove);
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
