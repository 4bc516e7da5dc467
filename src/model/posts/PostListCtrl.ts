import type { RecordOf } from '../../data/records';
import { G } from '../../framework';
import type { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import type { Id } from '../ids';
import { recordCtrl, recordEmitter } from '../recordClass';

/** A post, shared by all lists that show it. */
export class PostInfoItemCtrl extends recordEmitter('IPostInfoItem') {
  static __className = 'G.BaseCtrl_IPostInfoItem';
  /** Its author. */
  accountInfoCtrl?: AccountInfoCtrl;

  // For code outside this repository

  get $$data(): RecordOf<'IPostInfoItem'> {
    return this.data;
  }
}

/** One feed: the ids of its posts, in order. */
export class PostListCtrl extends recordCtrl('IPostList') {
  static __className = 'G.PostListCtrl';
  private ids!: Map<string, Id>;

  override ctor_b(): void {
    super.ctor_b();
    this.ids = new Map();
  }

  /** The posts themselves are held by the manager; an empty page changes nothing. */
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
  getItemCtrlList(): PostInfoItemCtrl[] {
    return G.postListMgr.getPosts(this.getPostIdList());
  }

  // For code outside this repository

  getItemCtrl(postId: Id, onMissing?: () => void): PostInfoItemCtrl | undefined {
    if (this.has(postId)) return G.postListMgr.getPostInfoItemCtrl(postId);
    onMissing?.();
    return undefined;
  }
  each(visit: (post: PostInfoItemCtrl) => unknown): void {
    this.getItemCtrlList().some((post) => visit(post) === true);
  }
}
