import type { RecordOf, SyncData } from '../../data/records';
import { G, type ke } from '../../framework';
import type { Id } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyForReply, emptyOnReply, to } from '../recordClass';
import { syncCtrlMap } from '../syncCtrlMap';
import { PostInfoItemCtrl, PostListCtrl } from './PostListCtrl';

type OnOk = () => void;
/** Hears which posts came, in their order. */
type OnPosts = (posts: PostInfoItemCtrl[]) => void;
type Behave = RecordOf<'IRoomBehaveData'>;

/** Kinds of lists. The two of a person's page show a hint in the place of posts that are hidden. */
const PATHS: Readonly<Record<number, string>> = {
  1: 'post/plaza/post/list/common2',
  2: 'post/piazza/recommend/common',
  3: 'post/friend/forwardPost/list/common',
  5: 'post/list/v2/common',
  6: 'post/plaza/gambit/post/list/common',
  7: 'post/history/list/common',
  8: '/post/user/post/list/common',
  9: 'post/detail/common',
  11: '/post/piazza/getCircleRecommend/common',
  12: '/post/position/common',
  13: 'post/history/list/commonNew',
};
const DETAIL = 9;
const PERSONS: readonly number[] = [7, 13];

interface PostPage {
  currentPage?: number;
  pageSize?: number;
  time?: Id;
  topPostId?: Id;
  [filter: string]: unknown;
}

/** Every feed over one set of posts: what changes in one of them shows in all. */
export class PostListMgr extends mgrOf(PostListCtrl, 'id', {
  postLike: to('post/like/common'),
  createPostComment: to('post/create/post/comment/common/v2'),
  deletePostComment: to('post/delete/post/comment/common'),
  createForwardPost: to('post/forwardPost/create/common/v2'),
  createSharePost: to('post/forwardPost/share/create/common'),
  sinkPost: to<{ postId?: Id; status: number }>('post/sinkPost/common'),
  postTop: to<{ postId?: Id; status: number }>('post/top/common'),
  postEssence: to<{ postId?: Id; status: number }>('post/essence/common'),
}) {
  static __className = 'G.PostListMgr';
  private posts!: Record<string, PostInfoItemCtrl>;
  /** Posts that a page may still show though no feed holds them (any more); whoever shows them keeps them alive. */
  private alone!: Map<string, WeakRef<PostInfoItemCtrl>>;
  /** Which first page of a feed was asked for last; an older one that comes late starts nothing over. */
  private latest!: Record<string, PostPage>;

  override ctor_b(): void {
    super.ctor_b();
    this.posts = {};
    this.alone = new Map();
    this.latest = {};
    this.addOperMap(this.posts);
  }

  override updateTot(tot?: RecordOf<'IPostListTot'> | null): void {
    for (const list of Object.values(tot?.map ?? {})) {
      for (const id of Object.keys(list?.map ?? {})) {
        const post = this.getShownPost(id);
        if (post) this.posts[id] = post;
      }
      syncCtrlMap(this, this.posts, PostInfoItemCtrl, list ?? undefined, 'map');
    }
    super.updateTot(tot);
  }

  getListName(type: number, suffix?: Id): string {
    return ['common', type, suffix].filter((part) => part !== undefined && part !== '').join('_');
  }
  getMbById(id: Id): PostListCtrl | undefined {
    return this.getMb(id);
  }
  getPostInfoItemCtrl(postId: Id): PostInfoItemCtrl | undefined {
    return this.posts[postId];
  }
  getPostInfoItemMap(): Readonly<Record<string, PostInfoItemCtrl>> {
    return this.posts;
  }
  /** Another answer about the post goes to the same one, so that whatever changes in one place shows in all. */
  keepPost(post: PostInfoItemCtrl): PostInfoItemCtrl {
    this.alone.set(String(post.id), new WeakRef(post));
    return post;
  }
  getShownPost(postId: Id): PostInfoItemCtrl | undefined {
    return this.posts[postId] ?? this.alone.get(String(postId))?.deref();
  }
  getShownPosts(): Set<PostInfoItemCtrl> {
    const found = new Set(Object.values(this.posts));
    for (const [id, held] of this.alone) {
      const post = held.deref();
      if (post) found.add(post);
      else this.alone.delete(id);
    }
    return found;
  }
  /** With their authors; those that are gone are passed over. */
  getPosts(ids: readonly Id[]): PostInfoItemCtrl[] {
    return ids.flatMap((id) => {
      const post = this.posts[id];
      if (!post) return [];
      const author = this.getAccountInfoCtrl(post.createAccountId);
      if (author) post.accountInfoCtrl = author;
      return post;
    });
  }
  /** The post is gone; lists that name it pass over it. */
  deletePostInfoItem(postId: Id): void {
    delete this.posts[postId];
  }

  /** Loads one page of a feed; the first starts it over once it is here. */
  sync(wish: PostPage, type: number, onOk?: OnPosts, suffix?: Id, onError?: ke.OnError): void {
    const path = PATHS[type];
    if (!path) return;
    const name = this.getListName(type, suffix);
    const page = { ...wish };
    const askedAt = Date.now();
    let before: PostListCtrl | undefined;
    if (page.currentPage === 1) {
      this.latest[name] = page;
      emptyOnReply(page, () => {
        if (this.latest[name] === page) before = this.takeOut(name);
      });
    }
    const take = ({ postListTot }: SyncData) => {
      emptyForReply(page);
      this.release(before);
      // Answers to other questions may have come to the same list.
      const posts = this.getPosts(postListTot?.map?.[name]?.list ?? []);
      for (const post of posts) post.remember(askedAt);
      onOk?.(posts);
    };
    this.request(path, page, take, (error) => {
      if (PERSONS.includes(type)) this.removeMb(name);
      onError?.(error);
    });
  }
  postDetail(params: { postId?: Id }, onOk?: OnPosts, onError?: ke.OnError): void {
    this.sync({ ...params, currentPage: 1 }, DETAIL, onOk, undefined, onError);
  }

  private takeOut(name: string): PostListCtrl | undefined {
    const list = this.mbMap[name];
    delete this.mbMap[name];
    if (list) this.emit(PostListMgr.RM_MB, list);
    return list;
  }
  /** Lets go of a list that is no member any more, and of the posts that no other list shows. */
  private release(list: PostListCtrl | undefined): void {
    if (!list) return;
    const lists = this.getMbs();
    for (const id of list.getPostIdList()) {
      const post = this.posts[id];
      if (!post || lists.some((other) => other.has(id))) continue;
      this.keepPost(post);
      delete this.posts[id];
    }
    list.destroy();
  }
  removeMb(name: string): void {
    this.release(this.takeOut(name));
  }

  updatePostLikeCount(postId: Id, isLiked: unknown, done?: () => void): void {
    const post = this.posts[postId];
    post?.setData({ commentLikeCount: (post.commentLikeCount ?? 0) + (isLiked ? 1 : -1) });
    done?.();
  }
  /** Shows with a user's posts in which room they are. */
  syncVoiceRoomBehave(accountId: Id, voiceRoomBehave: Behave): void {
    this.getAccountInfoCtrl(accountId)?.setData({ voiceRoomBehave });
  }

  /** Hides the posts of a user from the own feeds, or shows them again. */
  postHiddenRel(params: { hiddenStatus: number; hiddenAccountId?: Id }, onOk?: OnOk, onError?: ke.OnError): void {
    const { hiddenStatus, hiddenAccountId: accountId } = params;
    const path = hiddenStatus === 1 ? '/post/create/hiddenRel/common' : '/post/remove/hiddenRel';
    const done = () => {
      G.accCtrl.updateAccountInfo4Person({ accountId, hiddenStatus });
      onOk?.();
    };
    this.request(path, params, done, onError);
  }
}
