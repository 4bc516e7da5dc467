import type { RecordOf } from '../../data/records';
import { G } from '../../framework';
import type { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import type { Id } from '../ids';
import { recordCtrl, recordEmitter } from '../recordClass';

/** A post. All lists that show it share this one. */
export class PostInfoItemCtrl extends recordEmitter('IPostInfoItem') {
  static __className = 'G.BaseCtrl_IPostInfoItem';
  /** Its author. */
  accountInfoCtrl?: AccountInfoCtrl;
  get $$data(): RecordOf<'IPostInfoItem'> {
    return this.data;
  }
}

/** One feed: the ids of its posts in the order of the pages. */
export class PostListCtrl extends recordCtrl('IPostList') {
  static __className = 'G.PostListCtrl';
  private ids!: Map<string, Id>;

  override ctor_b(): void {
    super.ctor_b();
    this.ids = new Map();
  }

  /** The posts themselves are kept by the manager; a page without any changes nothing. */
  override setData(page?: RecordOf<'IPostList'> | null): boolean {
    if (!page?.list?.length) return false;
    for (const id of page.list) if (!this.has(id)) this.ids.set(String(id), id);
    return super.setData({ ...page, list: [], map: {} });
  }

  has(postId: Id): boolean {
    return this.ids.has(String(postId));
  }
  getPostIdList(): Id[] {
    return [...this.ids.values()];
  }
  getItemCtrl(postId: Id, onMissing?: () => void): PostInfoItemCtrl | undefined {
    if (this.has(postId)) return G.postListMgr.getPostInfoItemCtrl(postId);
    onMissing?.();
    return undefined;
  }
  getItemCtrlList(): PostInfoItemCtrl[] {
    return G.postListMgr.getPosts(this.getPostIdList());
  }
  each(visit: (post: PostInfoItemCtrl) => unknown): void {
    this.getItemCtrlList().some((post) => visit(post) === true);
  }
}
