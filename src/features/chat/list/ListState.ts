import { G, ke } from '../../../framework';
import { debounce } from '../../../model/debounce';
import { warnOfOutage } from '../../../model/rest/outage';
import { reconnectChat } from '../../../model/rest/reconnect';
import { ChatListMgr } from '../conversations/ChatListMgr';
import { findFriendsInRooms } from './friendsInRooms';
import { OpenRow } from './OpenRow';

const BURST_MS = 500;
const LONGEST_BURST_MS = 1000;
const REFRESH_SHOWN_MS = 1000;
/** Shorter disconnections aren't shown. */
const BREAK_MS = 5000;

interface Shown {
  ids: string[];
  /** Whether these are all rows. */
  isComplete: boolean;
  refreshing: boolean;
  /** Whether the phone has a network connection. */
  isOnline: boolean;
  /** Whether the message server is connected. */
  isConnected: boolean;
}

/** The state of one conversation list, and when it reloads. */
export class ListState extends ke.Emitter<Shown> {
  static override __className = 'G.ConversationListState';
  private break?: ke.Timer;
  openRow!: OpenRow;
  private isTouched!: boolean;
  /** Whether rows have to change places as soon as nobody can press the wrong one. */
  private isLate!: boolean;
  private sortSoon!: (() => void) & { cancel(): void };

  override ctor_b(): void {
    super.ctor_b();
    this.isTouched = false;
    this.isLate = false;
    this.openRow = new OpenRow(() => this.sortLate());
    this.sortSoon = debounce(
      () => {
        if (this.isTouched || this.openRow.isOpen) this.isLate = true;
        else this.sort();
      },
      BURST_MS,
      false,
      LONGEST_BURST_MS,
    );
    this.setData({
      ...this.rows(),
      refreshing: false,
      isOnline: G.NetInfoUtil.state.isConnected,
      isConnected: true,
    });
  }

  /** Subscribes to events; the returned function unsubscribes. A lost network is also told in a message, if wanted. */
  follow(tellsLoss: boolean): () => void {
    this.setData({ isOnline: G.NetInfoUtil.state.isConnected });
    const { sortSoon } = this;
    // The connection may have been lost on another page.
    this.followConnection(!!G.imMgr?.ws.connected);
    const list = G.chatListMgr;
    const { ON_UPDATE, ON_NEWMESSAGE } = ChatListMgr;
    for (const event of [ON_UPDATE, ON_NEWMESSAGE]) list?.on(event, sortSoon);
    const stop = ke.hear({
      RESORT_MSG_LIST: () => this.sort(),
      CChatList_Refresh: findFriendsInRooms,
      NETWORK_CHANGE: (isOnline) => {
        if (tellsLoss && this.data.isOnline && !isOnline) ke.MSG.show(G.LANG.net_weak_retry_1);
        this.setData({ isOnline });
      },
      IM_CONNECT_EVENT: (state) => this.followConnection(state === 'CONNECTED'),
      WS_RECOONTED: () => this.followConnection(true),
    });
    return () => {
      sortSoon.cancel();
      ke.clearTimeout(this.break);
      this.break = undefined;
      for (const event of [ON_UPDATE, ON_NEWMESSAGE]) list?.off(event, sortSoon);
      stop();
    };
  }
  private followConnection(isConnected: boolean): void {
    // A server that accepts connections and drops them again still counts as down.
    if (!isConnected) this.break ??= ke.setTimeout(() => this.setData({ isConnected }), BREAK_MS);
    else {
      ke.clearTimeout(this.break);
      this.break = undefined;
      this.setData({ isConnected });
    }
  }
  private rows(): Pick<Shown, 'ids' | 'isComplete'> {
    const list = G.chatListMgr;
    return { ids: [...(list?.getRoomIdList() ?? [])], isComplete: !!list?.isComplete };
  }
  private sort(): void {
    this.isLate = false;
    this.setData(this.rows());
  }
  private sortLate(): void {
    if (this.isLate) this.sortSoon();
  }
  /** Called when a finger touches the list, and when it leaves it. */
  touch(isTouched: boolean): void {
    this.isTouched = isTouched;
    if (!isTouched) this.sortLate();
  }

  comeToFront(): void {
    void findFriendsInRooms();
    G.chatListMgr?.refresh();
    reconnectChat();
    this.sort();
  }
  refresh(): void {
    warnOfOutage();
    ke.send('UPDATE_TRAFFICBAR');
    this.setData({ refreshing: true });
    this.comeToFront();
    ke.setTimeout(() => this.setData({ refreshing: false }), REFRESH_SHOWN_MS);
  }
}
