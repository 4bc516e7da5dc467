import type { RecordOf } from '../../data/records';
import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import type { Id } from '../ids';
import { recordCtrl, recordEmitter } from '../recordClass';

/** A like leaves the phone only when the presses have settled. */
const HEARD_AFTER_MS = 300;

/** A post. All lists that show it share this one. */
export class PostInfoItemCtrl extends recordEmitter('IPostInfoItem') {
  static __className = 'G.BaseCtrl_IPostInfoItem';
  /** Its author. */
  accountInfoCtrl?: AccountInfoCtrl;
  private known?: Map<string, { value: unknown; at: number }>;
  get $$data(): RecordOf<'IPostInfoItem'> {
    return this.data;
  }

  override setData(part?: RecordOf<'IPostInfoItem'> | null): boolean {
    return super.setData(part && ke.withoutOld(this, part));
  }
  /** What has just come to pass, such as the user's like. */
  learn(news: Partial<RecordOf<'IPostInfoItem'>>): void {
    this.known ??= new Map();
    for (const [field, value] of Object.entries(news)) this.known.set(field, { value, at: Date.now() });
    this.setData(news);
  }
  /** An answer has come that doesn't know what came to pass after its question. */
  remember(askedAt: number): void {
    const newer = [...(this.known ?? [])].filter(([, { at }]) => askedAt < at + HEARD_AFTER_MS);
    if (newer.length) this.setData(Object.fromEntries(newer.map(([field, { value }]) => [field, value])));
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
