import type { RecordOf } from '../../data/records';
import { USER_TAGS } from '../../data/requests/accounts';
import { READING, READING_LIST, TEENAGERS } from '../../data/requests/teenagers';
import { ke } from '../../framework';
import { distinct, type Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordCtrl } from '../recordClass';

export class TeenagerCtrl extends recordCtrl('ITaSelectionInfo') {
  static __className = 'G.TeenagerCtrl';
}
export class TeenagerMgr extends mgrOf(TeenagerCtrl, 'id', TEENAGERS) {
  static __className = 'G.TeenagerMgr';
}

/** Articles that teenagers see instead of the feeds. */
export class TaSelectionCtrl extends recordCtrl('ITaSelectionInfo') {
  static __className = 'G.TaSelectionCtrl';
}
export class TaSelectionMgr extends mgrOf(TaSelectionCtrl, 'id', READING) {
  static __className = 'G.TaSelectionMgr';
  /** In the order in which the server has sent them. */
  private order?: readonly Id[];

  getList(page: { currentPage: number; pageSize: number }, onOk?: () => void, onError?: ke.OnError): void {
    // Not before the reply: until then, one to the next page of the old list may still arrive.
    const take = page.currentPage === 1 ? emptyOnReply(page, () => this.rmMbMap(), onOk) : onOk;
    this.ask(READING_LIST, page, take, onError);
  }
  override rmMbMap(): void {
    this.order = [];
    super.rmMbMap();
  }
  override updateTot(tot?: RecordOf<'ITaSelectionList'> | null): void {
    super.updateTot(tot);
    this.order = distinct([...(this.order ?? []), ...(tot?.list ?? []).flatMap(({ id }) => id ?? [])]);
  }
  getSortMbs(): TaSelectionCtrl['data'][] {
    return (this.order ?? []).flatMap((id) => this.getMb(id)?.data ?? []);
  }
  getDetailById(id: Id): TaSelectionCtrl | undefined {
    return this.getMb(id);
  }
}

/** A category of tags, from which users choose those of their profile. */
export class UserTagCtrl extends recordCtrl('IUserTagTypeAndTags') {
  static __className = 'G.UserTagCtrl';
}
export class UserTagMgr extends mgrOf(UserTagCtrl, 'id', USER_TAGS) {
  static __className = 'G.UserTagMgr';
  getSortMbs(): UserTagCtrl[] {
    return ke.ARR.sort(this.getMbs(), ['sort', 'updateTime:desc']);
  }
}
