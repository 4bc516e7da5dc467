import { AppState, type AppStateStatus } from 'react-native';
import { G, ke } from '../../../framework';
import { type Panel, Tray } from '../../../framework/rx';
import { stores } from '../appContext/stores';
import { square } from '../tabs/rules';
import { comeToFront, goToBack, noteLastListing } from './appState';
import { badgeRefresher, syncBadge } from './badges';
import { endExpiredLogin } from './expiry';
import { prefetchAnimations } from './prefetch';
import { loadStartData } from './startData';

const PARTY_LOG_MS = 300_000;
const FIRST_BADGE_MS = 1000;
const AFTER_NOTICE_MS = 2000;

interface Preview {
  entryContainerRef?: unknown;
  [field: string]: unknown;
}

/** Everything that runs beside the main tabs, from the login to its end. */
export class MainSession {
  /** Panels of the tabs open here. */
  readonly tray = new Tray<Panel>();
  private readonly endings: (() => void)[] = [];
  private readonly refreshBadge = badgeRefresher();
  private hasExpired = false;
  private hasSharedOutside = false;

  start(): void {
    G.getRoomData?.();
    G.APIClient.checkRNVersion({}).catch(() => {});
    G.NativeUtil.callNative('fcmInit');
    this.listen();
    this.watchLogin();
    const own = G.accCtrl.data.uid ?? '';
    G.messageStore?.actions.getMessage(own);
    void stores.circle.actions.initCircleData();
    G.addImListener?.('CHAT_LIST', (item: { uid?: string }) => {
      if (item.uid) G.messageStore?.actions.updateChatRedDot(item.uid);
      else G.messageStore?.actions.updateChatMsg(item, own);
    });
    loadStartData();
    G.bizInfoCtrl.setData({ appState: '1' });
    this.repeat(() => G.acInfo.token && G.CPartyOperationLogReport?.(), PARTY_LOG_MS);
    this.endings.push(prefetchAnimations());
    syncBadge();
    this.after(FIRST_BADGE_MS, this.refreshBadge);
  }

  end(): void {
    for (const end of this.endings.splice(0)) end();
    this.refreshBadge.cancel();
  }

  private listen(): void {
    this.on('AndroidExternalShareSuccess', () => {
      this.hasSharedOutside = true;
    });
    this.on('ON_CHANGE_TAP', () => G.biCommunity.event('main_tab', { click_type: '消息' }));
    this.on('TABINDEX_CHANGE_TAB', (name: string) => {
      square.tab = name;
    });
    this.on('SHOW_IMG_VIDEO', ({ entryContainerRef, ...param }: Preview) =>
      G.CDraPreviewPhotoAndVideo?.show({ param, tray: this.tray, entryContainerRef }),
    );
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
    const states = AppState.addEventListener('change', (state) => this.follow(state));
    this.endings.push(
      () => conversations?.off(event, this.refreshBadge),
      () => unread?.off('message', syncBadge),
      () => states.remove(),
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
      if (this.hasSharedOutside) G.Tools.KeMsg(G.LANG.post_shareType_state_success);
      this.hasSharedOutside = false;
    }
  }

  private on<Payload>(event: string, handler: (payload: Payload) => void): void {
    ke.emitter.on(event, handler as ke.Handler);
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
