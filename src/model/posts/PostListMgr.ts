import { POST_STATUS } from '../../data/config/posts';
import type { RecordOf } from '../../data/records';
import { AUTHORS, FEEDS, POSTS, type PostFilter } from '../../data/requests/posts';
import { G, type ke } from '../../framework';
import { type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply } from '../recordClass';
import { syncCtrlMap } from '../syncCtrlMap';
import { PostInfoItemCtrl, PostListCtrl } from './PostListCtrl';

type OnOk = () => void;
/** Receives the posts of the page, in order. */
type OnPosts = (posts: PostInfoItemCtrl[]) => void;
type Behave = RecordOf<'IRoomBehaveData'>;

/** The requests for each kind of list. The two on a user's profile show a hint instead of hidden posts. */
const FEEDS_BY_TYPE: Readonly<Record<number, typeof FEEDS.newest>> = {
  1: FEEDS.newest,
  2: FEEDS.recommended,
  3: FEEDS.followed,
  5: FEEDS.circle,
  6: FEEDS.topic,
  7: FEEDS.history,
  8: FEEDS.ofUserInCircle,
  9: FEEDS.single,
  11: FEEDS.circleRecommended,
  12: FEEDS.city,
  13: FEEDS.profile,
};
const DETAIL = 9;
const PERSONS: readonly number[] = [7, 13];

/** The post that the reader came for arrives beside the page of others, and leads them. */
function leadBy(list: RecordOf<'IPostList'>): void {
  const { topPostInfo: post, list: others = [], map } = list;
  if (post?.id === undefined) return;
  list.list = [post.id, ...others.filter((id) => !isSame(id, post.id))];
  list.map = { ...map, [post.id]: post };
}

/** All feeds, over one set of posts: a change in one feed shows in all. */
export class PostListMgr extends mgrOf(PostListCtrl, 'id', POSTS) {
  static __className = 'G.PostListMgr';
  private posts!: Record<string, PostInfoItemCtrl>;
  /** All posts that are shown anywhere: a page keeps its own in memory, though they may be in no feed any more. */
  private shown!: Map<string, WeakRef<PostInfoItemCtrl>>;
  /** The latest request for the first page of each feed; the answer to an older one must not reset the feed. */
  private latest!: Record<string, PostFilter>;

  override ctor_b(): void {
    super.ctor_b();
    this.posts = {};
    this.shown = new Map();
    this.latest = {};
    this.addOperMap(this.posts);
  }

  override updateTot(tot?: RecordOf<'IPostListTot'> | null): void {
    for (const list of Object.values(tot?.map ?? {})) {
      if (list) leadBy(list);
      for (const id of Object.keys(list?.map ?? {})) {
        const post = this.getShownPost(id);
        if (post) this.posts[id] = post;
      }
      syncCtrlMap(this, this.posts, PostInfoItemCtrl, list ?? undefined, 'map', {
        onAfterCreate: (post) => this.keepPost(post),
      });
    }
    super.updateTot(tot);
  }

  getListName(type: number, suffix?: Id): string {
    return ['common', type, suffix].filter((part) => part !== undefined && part !== '').join('_');
  }
  getPostInfoItemCtrl(postId: Id): PostInfoItemCtrl | undefined {
    return this.posts[postId];
  }
  /** Makes later answers update this same object, so that a change shows everywhere. */
  keepPost(post: PostInfoItemCtrl): PostInfoItemCtrl {
    this.shown.set(String(post.id), new WeakRef(post));
    return post;
  }
  getShownPost(postId: Id): PostInfoItemCtrl | undefined {
    return this.shown.get(String(postId))?.deref();
  }
  getShownPosts(): Set<PostInfoItemCtrl> {
    const found = new Set<PostInfoItemCtrl>();
    for (const [id, held] of this.shown) {
      const post = held.deref();
      if (post) found.add(post);
      else this.shown.delete(id);
    }
    return found;
  }
  /** Posts with their authors; deleted ones are left out. */
  getPosts(ids: readonly Id[]): PostInfoItemCtrl[] {
    return ids.flatMap((id) => {
      const post = this.posts[id];
      if (!post) return [];
      const author = this.getAccountInfoCtrl(post.createAccountId);
      if (author) post.accountInfoCtrl = author;
      return post;
    });
  }
  /** Removes a deleted post: lists that contain its id skip it, and its reposts no longer quote it. */
  deletePostInfoItem(postId: Id): void {
    delete this.posts[postId];
    this.shown.delete(String(postId));
    for (const post of this.getShownPosts()) {
      if (isSame(post.originPostId, postId)) post.setData({ originPost: { status: POST_STATUS.deleted } });
    }
  }

  /** Loads one page of a feed; the first page replaces the feed as soon as it has arrived. */
  sync(params: PostFilter, type: number, onOk?: OnPosts, suffix?: Id, onError?: ke.OnError): void {
    const feed = FEEDS_BY_TYPE[type];
    if (!feed) return;
    const name = this.getListName(type, suffix);
    const page = { ...params };
    if (page.currentPage === 1) this.latest[name] = page;
    const empty = () => this.latest[name] === page && this.removeMb(name);
    const take = emptyOnReply(page, empty, ({ postListTot }) => {
      // Answers to other requests may have added to the same list.
      onOk?.(this.getPosts(postListTot?.map?.[name]?.list ?? []));
    });
    this.ask(feed, page, take, (error) => {
      if (PERSONS.includes(type)) this.removeMb(name);
      onError?.(error);
    });
  }
  postDetail(params: { postId?: Id }, onOk?: OnPosts, onError?: ke.OnError): void {
    this.sync({ ...params, currentPage: 1 }, DETAIL, onOk, undefined, onError);
  }

  /** Destroys a list, and releases the posts that no other list shows. */
  removeMb(name: string): void {
    const list = this.mbMap[name];
    if (!list) return;
    delete this.mbMap[name];
    this.emit(PostListMgr.RM_MB, list);
    const lists = this.getMbs();
    for (const id of list.getPostIdList()) {
      if (!lists.some((other) => other.has(id))) delete this.posts[id];
    }
    list.destroy();
  }

  updatePostLikeCount(postId: Id, isLiked: unknown, done?: () => void): void {
    const post = this.posts[postId];
    post?.setData({ commentLikeCount: (post.commentLikeCount ?? 0) + (isLiked ? 1 : -1) });
    done?.();
  }
  /** Shows in which room a user is, beside their posts. */
  syncVoiceRoomBehave(accountId: Id, voiceRoomBehave: Behave): void {
    this.getAccountInfoCtrl(accountId)?.setData({ voiceRoomBehave });
  }

  /** Hides a user's posts from the feeds, or shows them again. */
  postHiddenRel(params: { hiddenStatus: number; hiddenAccountId?: Id }, onOk?: OnOk, onError?: ke.OnError): void {
    const { hiddenStatus, hiddenAccountId: accountId } = params;
    const row = hiddenStatus === 1 ? AUTHORS.hide : AUTHORS.show;
    const done = () => {
      G.accCtrl.updateAccountInfo4Person({ accountId, hiddenStatus });
      onOk?.();
    };
    this.ask(row, params, done, onError);
  }

  // For code outside this repository

  getMbById(id: Id): PostListCtrl | undefined {
    return this.getMb(id);
  }
  getPostInfoItemMap(): Readonly<Record<string, PostInfoItemCtrl>> {
    return this.posts;
  }
}
