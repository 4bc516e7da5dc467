import { MODERATOR } from '../../src/data/config/accounts';
import { INTERACTION, SYSTEM_NOTICE } from '../../src/data/config/notices';
import { MOST_TOP_POSTS, POST_STATUS, PostType } from '../../src/data/config/posts';
import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import type { PostVideo, PostVoice } from '../../src/data/records/posts';
import { isAbroad } from '../builds';
import { distanceBetween } from '../distances';
import type { Id } from '../ids';
import { LARGEST } from '../largest';
import { DENIED, found, Refusal } from '../router';
import { ownProfile } from './accountRecords';
import { seedColumns } from './columnSeeds';
import { type Comment, Comments, type Named } from './comments';
import { frozen } from './frozen';
import { GAME_CIRCLE } from './gameCircle';
import { grouped } from './grouped';
import { seedPosts } from './postSeeds';
import { languageRead } from './reader';
import type { Account, World } from './world';

const { POST_NOT_EXIST, POST_IS_HIDDEN, POST_TOP_COUNT_OVER } = CFG_ID.c_msgCode;
type Mark = 'isTop' | 'isEssence' | 'isRecommend' | 'isSunk';
/** The marks of which the author is told. */
const TOLD: Partial<Record<Mark, number>> = {
  isRecommend: SYSTEM_NOTICE.postRecommended,
  isEssence: SYSTEM_NOTICE.postHighlighted,
};

export interface Post {
  id: number;
  createAccountId: number;
  type: PostType;
  title: string;
  content: string;
  photo: string;
  video?: PostVideo;
  voice?: PostVoice;
  circleId?: number;
  /** The tab of the circle that the author has chosen. */
  categoryId?: number;
  /** Only of interest where the app offers the partner game. */
  isAboutGame?: boolean;
  /** The column of the circle to which it belongs. Events have a start and an end. */
  column?: { id: number; part?: number; from?: number; until?: number };
  gambitIds: readonly number[];
  originId?: number;
  /** How often it was shared outside of the app. */
  shares?: number;
  /** The comments of everybody who forwarded it, the latest first. */
  forwardList?: readonly { userId: number; content: string; photo?: string | null }[];
  inviteAccountInfos?: readonly Named[];
  formattedAddress?: string;
  globalCityAdr?: string;
  createTime: number;
  likes: Set<number>;
  collectors: Set<number>;
  /** When it was pinned, highlighted, recommended or removed from the feeds; 0 if it wasn't. */
  isTop: number;
  isEssence: number;
  isRecommend: number;
  isSunk: number;
  /** Visible only to its author and to moderators. */
  isBlocked: number;
}

export const moderates = ({ verified }: Account): boolean => verified?.accountType === MODERATOR;

/** What the author enters and readers get unchanged. */
const ENTERED = ['title', 'content', 'photo', 'video', 'voice', 'inviteAccountInfos', 'formattedAddress'] as const;
export type Entered = Partial<Pick<Post, (typeof ENTERED)[number]>>;
/** Leaves out whatever else a request brings, such as marks that only moderators may set. */
export const enteredIn = (given: Entered): Entered =>
  Object.fromEntries(ENTERED.filter((field) => given[field] !== undefined).map((field) => [field, given[field]]));

/** All posts, with their likes and comments. */
export class Posts {
  readonly all: Post[] = [];
  readonly comments: Comments;
  readonly #byOrigin = grouped<Post>(({ originId }) => originId);
  private lastId = 0;
  private readonly likeTimes = new Map<string, number>();
  private readonly hidden = new Map<number, Set<number>>();

  constructor(private readonly world: World) {
    this.comments = new Comments(world, this);
    seedPosts(world, this);
    seedColumns(world, this);
    this.all.sort((one, other) => other.createTime - one.createTime);
  }

  add(author: Account, given: Partial<Post>): Post {
    const post: Post = {
      type: PostType.short,
      title: '',
      content: '',
      photo: '',
      isTop: 0,
      isEssence: 0,
      isRecommend: 0,
      isSunk: 0,
      isBlocked: 0,
      ...given,
      gambitIds: frozen([...(given.gambitIds ?? [])]),
      id: ++this.lastId,
      createAccountId: author.id,
      createTime: this.world.now(),
      likes: new Set(),
      collectors: new Set(),
    };
    this.all.unshift(post);
    return post;
  }
  /** Publishes a post; mentioned users, the author's followers and the owner of the circle are notified. */
  publish(author: Account, given: Partial<Post>, named: readonly { accountId: Id }[] = []): Post {
    const post = this.add(author, given);
    const { notes, follows, tasks, circles } = this.world;
    this.notifyNamed(post, named, INTERACTION.mention);
    const circle = circles.find(post.circleId);
    if (circle) {
      const more = { relId: post.id, relName: circle.name, content: post.title || post.content, postType: post.type };
      notes.add(circle.ownerId, 'sys', { from: author.id, status: SYSTEM_NOTICE.newPostInCircle, more });
    }
    for (const fan of this.world.whoOf(follows.fansOf(author.id))) {
      if (this.isFor(fan, post)) notes.tell(fan.id, 'follow_post_notice', { accountId: author.id });
    }
    tasks.did(author.id, 'post');
    if (post.voice) tasks.did(author.id, 'voice');
    return post;
  }
  private notifyNamed({ id, createAccountId }: Post, named: readonly { accountId: Id }[], status: number): void {
    for (const accountId of new Set(named.map((person) => Number(person.accountId)))) {
      // The notice quotes the post.
      if (this.hides(accountId, createAccountId)) continue;
      this.world.notes.add(accountId, 'interaction', { from: createAccountId, status, postId: id });
    }
  }
  find(id: unknown): Post | undefined {
    return this.all.find((post) => post.id === Number(id));
  }
  /** Finds a post; blocked ones exist only for their author and moderators, and none for whom the author has blocked. */
  need(id: unknown, by: Account): Post {
    const post = found(this.find(id), POST_NOT_EXIST);
    return found(this.isOpenTo(by, post) ? post : undefined, POST_NOT_EXIST);
  }
  delete(id: unknown, by: Account): void {
    const post = found(this.find(id), POST_NOT_EXIST);
    if (post.createAccountId !== by.id) this.notifyAuthor(this.managed(id, by), by, SYSTEM_NOTICE.postDeleted);
    this.all.splice(this.all.indexOf(post), 1);
  }
  /** Sends the author a system message about what happened to their post. */
  private notifyAuthor(
    { id, createAccountId, title, content, type: postType }: Post,
    by: Account,
    status: number,
  ): void {
    // A post without words is named by what it consists of.
    const more = { relId: id, content: title || content, postType };
    this.world.notes.add(createAccountId, 'sys', { from: by.id, status, more });
  }
  /** A circle's managers can mark a post there, or remove the mark. */
  mark(id: unknown, by: Account, mark: Mark, isOn: boolean): void {
    const post = this.managed(id, by);
    if (!!post[mark] === isOn) return;
    // The list from which it is pinned may be older.
    if (mark === 'isTop' && isOn && post.isSunk) throw new Refusal(POST_IS_HIDDEN);
    if (mark === 'isTop' && isOn && !this.hasRoomOnTop(by, post)) throw new Refusal(POST_TOP_COUNT_OVER);
    post[mark] = isOn ? this.world.now() : 0;
    const status = TOLD[mark];
    if (isOn && status !== undefined) this.notifyAuthor(post, by, status);
  }
  /** Circles that are run by users can pin up to three posts. */
  private hasRoomOnTop(by: Account, { circleId }: Post): boolean {
    return circleId === GAME_CIRCLE || this.onTopOf(circleId, by).length < MOST_TOP_POSTS;
  }
  /** Pinned posts, the latest first. Those who manage them see each that takes up a place, whoever wrote it. */
  onTopOf(circleId: Id | undefined, reader: Account): Post[] {
    const isSeen = (post: Post) =>
      this.isFor(reader, post) || (this.isManagedBy(reader, post) && !post.isBlocked && this.hasAuthor(post));
    const pinned = this.all.filter((post) => post.isTop && post.circleId === Number(circleId) && isSeen(post));
    return pinned.sort((one, other) => other.isTop - one.isTop);
  }
  countIn(circleId: number, reader: Account): number {
    return this.all.filter((post) => post.circleId === circleId && this.isInCircleFor(reader, post)).length;
  }

  /** The time of the latest comment, or of the post itself. */
  lastWordOn({ id, createTime }: Post): number {
    return Math.max(createTime, ...this.comments.on(id).map((comment) => comment.createTime));
  }
  /**
   * Whether a reader can open the post: 1 yes, 2 it was deleted, 3 moderators have blocked it. For whom its author has blocked,
   * it is as if deleted, whatever they try.
   */
  statusFor(reader: Account, id: unknown): number {
    const post = this.find(id);
    if (!post || !this.hasAuthor(post)) return POST_STATUS.deleted;
    if (this.isOpenTo(reader, post)) return POST_STATUS.open;
    return post.isBlocked ? POST_STATUS.blocked : POST_STATUS.deleted;
  }
  /** Moderators block posts, the makers of a game also those in its circle. */
  private mayBlock(account: Account, { circleId }: Post): boolean {
    return moderates(account) || (circleId === GAME_CIRCLE && this.world.circles.need(circleId).ownerId === account.id);
  }
  block(id: unknown, by: Account, isBlocked: boolean): void {
    const post = found(this.find(id), POST_NOT_EXIST);
    if (!this.mayBlock(by, post)) throw new Refusal(DENIED);
    post.isBlocked = Number(isBlocked);
  }
  /** Posts go with their author's account. */
  private hasAuthor({ createAccountId }: Post): boolean {
    return this.world.whoOf([createAccountId]).length > 0;
  }
  /**
   * Whether somebody may open the post by a direct link. Whoever can unblock it still finds it, and nobody can write in a
   * circle behind the backs of those who manage it.
   */
  isOpenTo(reader: Account, post: Post): boolean {
    const { isBlocked, createAccountId } = post;
    if (!this.hasAuthor(post)) return false;
    const isHidden = this.world.talks.hasBlocked(createAccountId, reader.id) && !this.isManagedBy(reader, post);
    const isOpen = !isBlocked && !isHidden;
    return isOpen || createAccountId === reader.id || this.mayBlock(reader, post);
  }
  /** Whether lists, searches and pages include the post for this reader. */
  isFor(reader: Account, post: Post): boolean {
    return !this.hides(reader.id, post.createAccountId) && this.isListed(reader, post);
  }
  /** The same on the page of its circle: there, owner and helpers also read whom they have blocked in a chat. */
  isInCircleFor(reader: Account, post: Post): boolean {
    if (!this.isRunBy(reader, post)) return this.isFor(reader, post);
    return !this.hidden.get(reader.id)?.has(post.createAccountId) && this.isListed(reader, post);
  }
  private isListed(reader: Account, post: Post): boolean {
    if (!this.isOpenTo(reader, post)) return false;
    if (post.isAboutGame && isAbroad(reader.packageName)) return false;
    if (post.createAccountId === reader.id) return true;
    return !post.isBlocked && (!post.isSunk || this.isManagedBy(reader, post));
  }
  /** All posts that somebody may see, newest first. */
  for(reader: Account): Post[] {
    return this.all.filter((post) => this.isFor(reader, post));
  }
  /** Whether somebody is the owner or a helper of its circle. */
  private isRunBy({ id }: Account, { circleId }: Post): boolean {
    const { ownerId, helperIds } = this.world.circles.find(circleId) ?? {};
    return ownerId === id || !!helperIds?.has(id);
  }
  /** They manage the posts of their circle; moderators manage all. */
  private isManagedBy(account: Account, post: Post): boolean {
    return this.isRunBy(account, post) || moderates(account);
  }
  private managed(id: unknown, by: Account): Post {
    const post = found(this.find(id), POST_NOT_EXIST);
    if (!this.isManagedBy(by, post)) throw new Refusal(DENIED);
    return post;
  }
  /** Forwards a post, with the comments at each step, the latest first. */
  pass(
    by: Account,
    shared: Post,
    note: { content?: string; photo?: string | null; mentions?: readonly Named[] },
  ): Post {
    const { content = '', photo, mentions = [] } = note;
    const { forwardList: earlier = [], inviteAccountInfos: named = [] } = shared;
    return this.add(by, {
      type: PostType.forward,
      content,
      originId: shared.originId ?? shared.id,
      forwardList: [{ userId: by.id, content, photo }, ...earlier].slice(0, LARGEST.notes),
      // The earlier comments are part of the text, with the people whom they mention.
      inviteAccountInfos: (earlier.length ? [...mentions, ...named] : mentions).slice(0, LARGEST.mentions),
    });
  }
  forward(by: Account, id: unknown, note: Parameters<Posts['pass']>[2] = {}): Post {
    const shared = this.need(id, by);
    const post = this.pass(by, shared, note);
    const told = { from: by.id, status: INTERACTION.forward, postId: post.id };
    this.world.notes.add(shared.createAccountId, 'interaction', told);
    this.notifyNamed(post, note.mentions ?? [], INTERACTION.mentionInForward);
    return post;
  }

  /** Without `isLiked` the like is toggled. */
  like(thing: Post | Comment, by: Account, isLiked = !thing.likes.has(by.id)): void {
    if (thing.likes.has(by.id) === isLiked) return;
    if (!isLiked) return void thing.likes.delete(by.id);
    thing.likes.add(by.id);
    const comment = 'postId' in thing ? thing : undefined;
    if (!comment) this.likeTimes.set(`${thing.id} ${by.id}`, this.world.now());
    const status = comment
      ? comment.parentId
        ? INTERACTION.likeReply
        : INTERACTION.likeComment
      : INTERACTION.likePost;
    if (!comment) this.world.tasks.did(by.id, 'like');
    const owner = 'postId' in thing ? thing.accountId : thing.createAccountId;
    this.world.notes.add(owner, 'interaction', { from: by.id, status, postId: comment?.postId ?? thing.id, comment });
  }

  likedAt({ id, createTime }: Post, who: number): number {
    return this.likeTimes.get(`${id} ${who}`) ?? createTime;
  }

  hide(by: number, whom: number, isHidden: boolean): void {
    const all = this.hidden.get(by) ?? new Set();
    if (isHidden) all.add(whom);
    else all.delete(whom);
    this.hidden.set(by, all);
  }
  /** Nobody wants to read whom they have blocked in a chat, either. */
  hides(by: number, whom: number): boolean {
    return !!this.hidden.get(by)?.has(whom) || this.world.talks.hasBlocked(by, whom);
  }

  /** A post from one reader's point of view. */
  record(post: Post, reader: Account) {
    const { id, createAccountId, originId, circleId, gambitIds, likes, collectors } = post;
    const author = this.world.accounts.get(createAccountId) ?? this.world.guide;
    const likeCount = likes.size;
    return {
      ...enteredIn(post),
      id,
      createAccountId,
      accountId: createAccountId,
      userUid: author.uid,
      type: post.type,
      inviteAccountInfos: post.inviteAccountInfos ?? [],
      tipListVo: this.tips(id, reader),
      globalCityAdr: post.globalCityAdr,
      gameUserBehaviorVo: this.world.whereabouts(createAccountId, reader).gameUserBehaviorVo,
      distance: distanceBetween(this.world.recordFor(reader, author).ipCity, ownProfile(reader).city),
      createTime: post.createTime,
      interactiveTime: this.lastWordOn(post),
      likeCount,
      postLikeCount: likeCount,
      isLike: Number(likes.has(reader.id)),
      commentLikeCount: 0,
      isTop: Number(!!post.isTop),
      isEssence: Number(!!post.isEssence),
      isRecommend: Number(!!post.isRecommend),
      collectionCount: collectors.size,
      lang: languageRead(post.title + post.content, author, post.inviteAccountInfos),
      status: post.isBlocked ? POST_STATUS.blocked : post.isSunk ? POST_STATUS.sunk : POST_STATUS.open,
      circleAuthorityVo: this.rightsOf(reader.id, circleId),
      ...this.rankOf(createAccountId, circleId),
      isCollection: Number(collectors.has(reader.id)),
      isFollow: Number(this.world.follows.has(reader.id, createAccountId)),
      commentCount: this.comments.on(id).length,
      forwardCount: this.#byOrigin(this.all, id).length + (post.shares ?? 0),
      circleId: circleId ?? 0,
      circleName: this.world.circles.find(circleId)?.name,
      gambitIdList: [...gambitIds],
      gambitDtoList: this.world.circles.topics
        .filter(({ gambitId }) => gambitIds.includes(gambitId))
        .map(({ gambitId, gambitName, gambitTypeName }) => ({ gambitId, gambitName, gambitTypeName })),
      isForward: Number(!!originId),
      forwardList: this.notesOn(post, reader),
      ...(originId && { originPostId: originId, originPost: this.passedOn(originId, reader) }),
    };
  }
  /** What a reader may do in the post's circle. */
  private rightsOf(id: number, circleId: Id | undefined) {
    const { isCircleAdmin: isCircleManage, isSmallCircleAdmin } = this.rankOf(id, circleId);
    return { isCircleManage, isSmallCircleAdmin, isCircleBespoke: Number(circleId === GAME_CIRCLE) };
  }
  /** A user's role in a circle. */
  rankOf(id: number, circleId: Id | undefined): { isCircleAdmin: number; isSmallCircleAdmin: number } {
    const { ownerId, helperIds } = this.world.circles.find(circleId) ?? {};
    return { isCircleAdmin: Number(ownerId === id), isSmallCircleAdmin: Number(!!helperIds?.has(id)) };
  }
  /** Who has given gifts for a post, and their total value. */
  tips(id: number, reader: Account) {
    const givers = this.world.gifts.giversFor(id);
    return {
      candyNumber: givers.reduce((sum, [, worth]) => sum + worth, 0),
      wasTip: Number(givers.some(([giver]) => giver === reader.id)),
      userInfoVos: givers.map(([giver]) => this.world.faceFor(reader, giver)),
    };
  }
  /** What others pass on of a post: nothing but its state if the reader's own lists leave it out. */
  passedOn(id: number, reader: Account): RecordOf<'IPostInfoItem'> {
    const post = this.find(id);
    if (post && this.isFor(reader, post)) return this.withAuthor(post, reader);
    return { status: post?.isBlocked ? POST_STATUS.blocked : POST_STATUS.deleted };
  }
  /** The comments of those who forwarded it, without those of people whose own posts the reader doesn't see either. */
  private notesOn({ createAccountId, forwardList = [] }: Post, reader: Account) {
    const { talks } = this.world;
    const isShown = (id: number): boolean =>
      id === createAccountId ||
      (this.world.whoOf([id]).length > 0 && !this.hides(reader.id, id) && !talks.hasBlocked(id, reader.id));
    return forwardList
      .filter(({ userId }) => isShown(userId))
      .map(({ userId, content, photo }) => {
        const { nickname: userName } = this.world.faceFor(reader, userId);
        return { userId, userName, content, photo };
      });
  }
  /** The post with its author's data, for pages that show single posts. */
  withAuthor(post: Post, reader: Account) {
    const { accountId: _id, ...author } = this.world.infoFor(reader, post.createAccountId);
    const isOnline = Number(this.world.isOnline(post.createAccountId, reader));
    return { ...author, isOnline, ...this.record(post, reader), id: post.id };
  }
  /** One page of a list, in the format of the data model. The post that the reader came for stands beside it. */
  list(name: string, shown: readonly Post[], reader: Account, topPostId?: unknown) {
    const origins = shown.flatMap(({ originId }) => this.find(originId) ?? []);
    const authors = [...shown, ...origins].flatMap(
      ({ createAccountId }) => this.world.accounts.get(createAccountId) ?? [],
    );
    const top = shown.find(({ id }) => id === Number(topPostId));
    const others = shown.filter((post) => post !== top);
    const map = Object.fromEntries(others.map((post) => [post.id, this.record(post, reader)]));
    const topPostInfo = top && this.record(top, reader);
    return {
      postListTot: {
        map: { [name]: { id: name, list: others.map(({ id }) => id), map, topPostInfo, time: this.world.now() } },
        accountInfoMap: this.world.people(authors, reader),
      },
    };
  }
}
