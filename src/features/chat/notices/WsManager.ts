import { readTimes } from '../../../data/records';
import type { Notice } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { CATEGORIES, type NoticeCategory } from './categories';
import { NoticeSocket, type Told } from './NoticeSocket';
import { REACTIONS, type ServerNotice } from './reactions';
import { noticeRow } from './rows';

/** Handles the server's notices. One instance serves all logins. */
export class WsManager extends NoticeSocket {
  private static instance?: WsManager;
  static getInstance(): WsManager {
    WsManager.instance ??= new WsManager();
    return WsManager.instance;
  }
  /** Timers of delayed reactions. */
  private readonly due = new Set<ke.Timer>();

  override disconnect(): void {
    super.disconnect();
    for (const timer of this.due) ke.clearTimeout(timer);
    this.due.clear();
  }

  protected override react(told: Told): void {
    const notice = told as ServerNotice;
    // Records are read by those who take them over.
    if (notice.code !== 'syncDataToClient') readTimes(notice.data);
    REACTIONS[notice.code]?.(notice.data ?? {}, notice, {
      after: (ms, run) => {
        const timer = ke.setTimeout(() => {
          this.due.delete(timer);
          run();
        }, ms);
        this.due.add(timer);
      },
      showRow: (category, news) => this.updateMsgCrtl(CATEGORIES[category].id, category, news),
    });
  }
  /** Shows the notice in the matching row of the conversation list. */
  updateMsgCrtl(id: number, category: NoticeCategory, notice: Notice): void {
    G.chatListMgr?.getCtrl(id)?.setData({ itemData: noticeRow(category, notice) });
    G.chatListMgr?.notifyNewMessage();
  }
}
