import { G, ke } from '../../../framework';
import { KINDS, type NoticeKind } from './kinds';
import { NoticeSocket, type Told } from './NoticeSocket';
import { REACTIONS, type ServerNotice } from './reactions';
import type { Notice } from './records';
import { noticeRow } from './rows';

/** What the server tells, and what the app does about it. One for the run, whoever is logged in. */
export class WsManager extends NoticeSocket {
  private static instance?: WsManager;
  static getInstance(): WsManager {
    WsManager.instance ??= new WsManager();
    return WsManager.instance;
  }
  /** What notices will do a little later. */
  private readonly due = new Set<ke.Timer>();

  override disconnect(): void {
    super.disconnect();
    for (const timer of this.due) ke.clearTimeout(timer);
    this.due.clear();
  }

  protected override react(told: Told): void {
    const notice = told as ServerNotice;
    REACTIONS[notice.code]?.(notice.data ?? {}, notice, {
      after: (ms, run) => {
        const timer = ke.setTimeout(() => {
          this.due.delete(timer);
          run();
        }, ms);
        this.due.add(timer);
      },
      showRow: (kind, news) => this.updateMsgCrtl(KINDS[kind].id, kind, news),
    });
  }
  /** The row of that kind in the list of conversations shows the notice. */
  updateMsgCrtl(id: number, kind: NoticeKind, notice: Notice): void {
    G.CChatListMgr?.getCtrl(id)?.setData({ itemData: noticeRow(kind, notice) });
    G.CChatListMgr?.notifyNewMessage();
  }
}
