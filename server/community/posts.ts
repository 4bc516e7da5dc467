import { POST_STATUS } from '../../src/data/config/posts';
import type { RecordOf, SyncData } from '../../src/data/records';
import { distanceBetween } from '../distances';
import type { Id } from '../ids';
import { DENIED, found, Refusal } from '../router';
import { seedColumns } from './columnSeeds';
import { type Comment, Comments, type Named } from './comments';
import { GAME_CIRCLE } from './gameCircle';
import { DEED } from './notes';
import { seedPosts } from './postSeeds';
import { languageOf } from './words';
import { type Account, publicInfo, type World } from './world';

const NO_SUCH_POST = 601;
const TOO_MANY_ON_TOP = 607;
const MOST_ON_TOP = 3;
type Mark = 'isTop' | 'isEssence' | 'isRecommend' | 'isSunk';
/** What its author hears of, by the numbers of the system's messages. */
const TOLD: Partial<Record<Mark, number>> & { deleted: number } = { isRecommend: 0, isEssence: 1, deleted: 2 };
/** Of a notice to who keeps a circle. */
const POSTED_IN_CIRCLE = 18;

export interface Post {
  id: number;
  createAccountId: number;
  /** 1 short, 2 forward, 3 long, 4 question, 5 video, 6 voice. */
  type: number;
  title: string;
  content: string;
  photo: string;
  video?: unknown;
  voice?: unknown;
  circleId?: number;
  /** The tab of the circle that its author has chosen for it. */
  categoryId?: number;
  /** The column of the circle for which it was written. Events have their time. */
  column?: { id: number; part?: number; from?: number; until?: number };
  gambitIds: readonly number[];
  originId?: number;
  /** What was said at each forwarding, the last one first. */
  forwardList?: readonly { userId?: Id; userName?: string; content?: string; photo?: string | null }[];
  inviteAccountInfos?: readonly Named[];
  formattedAddress?: string;
  globalCityAdr?: string;
  createTime: number;
  likes: Set<number>;
  collectors: Set<number>;
  /** Since when it stands on top, is highlighted, recommended or out of the feeds; 0 where it isn't. */
  isTop: number;
  isEssence: number;
  isRecommend: number;
  isSunk: number;
  /** Nobody but its author and moderators sees it. */
  isBlocked: number;
}

/** Of accounts whose owners look after the whole community. */
const MODERATOR = 1;
export const moderates = ({ verified }: Account): boolean => verified?.accountType === MODERATOR;

/** Everything that was posted, with what others said of it. */
export class Posts {
  readonly all: Post[] = [];
  readonly comments: Comments;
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
      type: 1,
      title: '',
      content: '',
      photo: '',
      gambitIds: [],
      isTop: 0,
      isEssence: 0,
      isRecommend: 0,
      isSunk: 0,
      isBlocked: 0,
      ...given,
      id: ++this.lastId,
      createAccountId: author.id,
      createTime: this.world.now(),
      likes: new Set(),
      collectors: new Set(),
    };
    this.all.unshift(post);
    return post;
  }
  /** Something new: who is named in it and who follows its author hears of it. */
  publish(author: Account, given: Partial<Post>, named: readonly { accountId: Id }[] = []): Post {
    const post = this.add(author, given);
    const { notes, follows, tasks, circles } = this.world;
    for (const { accountId } of named) {
      notes.add(Number(accountId), 'interactive', { from: author.id, status: DEED.mention, postId: post.id });
    }
    const circle = circles.find(post.circleId);
    if (circle) {
      const more = { relId: post.id, relName: circle.name, content: post.title || post.content };
      notes.add(circle.ownerId, 'system', { from: author.id, status: POSTED_IN_CIRCLE, more });
    }
    for (const fan of follows.fansOf(author.id)) notes.tell(fan, 'follow_post_notice', { accountId: author.id });
    tasks.did(author.id, 'post');
    if (post.voice) tasks.did(author.id, 'voice');
    return post;
  }
  find(id: unknown): Post | undefined {
    return this.all.find((post) => post.id === Number(id));
  }
  /** For everybody but its author and moderators, what is blocked isn't there. */
  need(id: unknown, by: Account): Post {
    const post = found(this.find(id), NO_SUCH_POST);
    return found(this.isOpenTo(by, post) ? post : undefined, NO_SUCH_POST);
  }
  delete(id: unknown, by: Account): void {
    const post = found(this.find(id), NO_SUCH_POST);
    if (post.createAccountId !== by.id) this.tellAuthor(this.managed(id, by), by, TOLD.deleted);
    this.all.splice(this.all.indexOf(post), 1);
  }
  /** What others have done to a post, its author reads among the messages of the system. */
  private tellAuthor({ id, createAccountId, title, content }: Post, by: Account, status: number): void {
    const more = { relId: id, content: title || content };
    this.world.notes.add(createAccountId, 'system', { from: by.id, status, more });
  }
  /** Whoever looks after a circle marks a post there, or takes the mark away. */
  mark(id: unknown, by: Account, mark: Mark, isOn: boolean): void {
    const post = this.managed(id, by);
    if (!!post[mark] === isOn) return;
    if (mark === 'isTop' && isOn && !this.hasRoomOnTop(post)) throw new Refusal(TOO_MANY_ON_TOP);
    post[mark] = isOn ? this.world.now() : 0;
    const status = TOLD[mark];
    if (isOn && status !== undefined) this.tellAuthor(post, by, status);
  }
  /** The page of a circle that users keep shows three. */
  private hasRoomOnTop({ circleId }: Post): boolean {
    return circleId === GAME_CIRCLE || this.onTopOf(circleId).length < MOST_ON_TOP;
  }
  /** The last one first. */
  onTopOf(circleId: Id | undefined, posts: readonly Post[] = this.all): Post[] {
    const pinned = posts.filter((post) => post.isTop && post.circleId === Number(circleId));
    return pinned.sort((one, other) => other.isTop - one.isTop);
  }

  /** When somebody last said something to a post, or when it was written. */
  lastWordOn({ id, createTime }: Post): number {
    return Math.max(createTime, ...this.comments.on(id).map((comment) => comment.createTime));
  }
  /** 1 to be seen, 2 deleted, 3 blocked. */
  statusOf(id: number): number {
    const post = this.find(id);
    if (!post) return POST_STATUS.deleted;
    return post.isBlocked ? POST_STATUS.blocked : POST_STATUS.open;
  }
  /** Whether somebody may read the post who is led to it. */
  isOpenTo(reader: Account, { isBlocked, createAccountId }: Post): boolean {
    return !isBlocked || createAccountId === reader.id || moderates(reader);
  }
  /** Whether a list, a search or a page of the community shows it to them. */
  private isFor(reader: Account, post: Post): boolean {
    if (!this.isOpenTo(reader, post) || this.hides(reader.id, post.createAccountId)) return false;
    return !post.isSunk || post.createAccountId === reader.id || this.isManagedBy(reader, post);
  }
  /** Everything that somebody may see, the newest first. */
  for(reader: Account): Post[] {
    return this.all.filter((post) => this.isFor(reader, post));
  }
  /** Who keeps a circle, or helps there, decides what stands out; moderators do so everywhere. */
  private isManagedBy(account: Account, { circleId }: Post): boolean {
    const { ownerId, helperIds } = this.world.circles.find(circleId) ?? {};
    return ownerId === account.id || !!helperIds?.has(account.id) || moderates(account);
  }
  managed(id: unknown, by: Account): Post {
    const post = found(this.find(id), NO_SUCH_POST);
    if (!this.isManagedBy(by, post)) throw new Refusal(DENIED);
    return post;
  }
  /** A post that passes another one on, with what was said at each step, the last first. */
  pass(
    by: Account,
    shared: Post,
    note: { content?: string; photo?: string | null; mentions?: readonly Named[] },
  ): Post {
    const { content = '', photo, mentions: inviteAccountInfos } = note;
    const { id: userId, nickname: userName } = by;
    const forwardList = [{ userId, userName, content, photo }, ...(shared.forwardList ?? [])];
    return this.add(by, { type: 2, content, originId: shared.originId ?? shared.id, forwardList, inviteAccountInfos });
  }
  forward(by: Account, id: unknown, note: Parameters<Posts['pass']>[2] = {}): Post {
    const shared = this.need(id, by);
    const post = this.pass(by, shared, note);
    const told = { from: by.id, status: DEED.forward, postId: post.id };
    this.world.notes.add(shared.createAccountId, 'interactive', told);
    return post;
  }

  /** Without a word of what is wanted, a like turns into none and back. */
  like(thing: Post | Comment, by: Account, isLiked = !thing.likes.has(by.id)): void {
    if (thing.likes.has(by.id) === isLiked) return;
    if (!isLiked) return void thing.likes.delete(by.id);
    thing.likes.add(by.id);
    const comment = 'postId' in thing ? thing : undefined;
    if (!comment) this.likeTimes.set(`${thing.id} ${by.id}`, this.world.now());
    const status = comment ? (comment.parentId ? DEED.likeReply : DEED.likeComment) : DEED.likePost;
    if (!comment) this.world.tasks.did(by.id, 'like', thing.id);
    const owner = 'postId' in thing ? thing.accountId : thing.createAccountId;
    this.world.notes.add(owner, 'interactive', { from: by.id, status, postId: comment?.postId ?? thing.id, comment });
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
  hides(by: number, whom: number): boolean {
    return this.hidden.get(by)?.has(whom) ?? false;
  }

  /** A post as one reader sees it. */
  record(post: Post, reader: Account): RecordOf<'IPostInfoItem'> {
    const { id, createAccountId, originId, circleId, gambitIds, likes, collectors } = post;
    const author = this.world.accounts.get(createAccountId) ?? this.world.guide;
    const origin = originId ? this.find(originId) : undefined;
    const likeCount = likes.size;
    return {
      id,
      createAccountId,
      accountId: createAccountId,
      userUid: author.uid,
      type: post.type,
      title: post.title,
      inviteAccountInfos: post.inviteAccountInfos ?? [],
      tipListVo: this.tips(id, reader),
      formattedAddress: post.formattedAddress,
      globalCityAdr: post.globalCityAdr,
      gameUserBehaviorVo: this.world.whereabouts(createAccountId).gameUserBehaviorVo,
      distance: distanceBetween(author.city, reader.city),
      content: post.content,
      photo: post.photo,
      video: post.video,
      voice: post.voice,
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
      lang: languageOf(post.title + post.content, author),
      status: post.isBlocked ? POST_STATUS.blocked : post.isSunk ? POST_STATUS.sunk : POST_STATUS.open,
      circleAuthorityVo: this.rightsOf(reader.id, circleId),
      ...this.rankOf(createAccountId, circleId),
      isCollection: Number(collectors.has(reader.id)),
      isFollow: Number(this.world.follows.has(reader.id, createAccountId)),
      commentCount: this.comments.on(id).length,
      forwardCount: this.all.filter((other) => other.originId === id).length,
      circleId: circleId ?? 0,
      circleName: this.world.circles.find(circleId)?.name,
      gambitIdList: [...gambitIds],
      gambitDtoList: this.world.circles.topics
        .filter(({ gambitId }) => gambitIds.includes(gambitId))
        .map(({ gambitId, gambitName, gambitTypeName }) => ({ gambitId, gambitName, gambitTypeName })),
      isForward: Number(!!originId),
      forwardList: post.forwardList ?? [],
      ...(originId && { originPostId: originId, originPost: this.originFor(origin, reader) }),
    };
  }
  /** What a reader may do in the post's circle. */
  private rightsOf(id: number, circleId: Id | undefined): object {
    const { isCircleAdmin: isCircleManage, isSmallCircleAdmin } = this.rankOf(id, circleId);
    return { isCircleManage, isSmallCircleAdmin };
  }
  /** What somebody is to a circle. */
  rankOf(id: number, circleId: Id | undefined): { isCircleAdmin: number; isSmallCircleAdmin: number } {
    const { ownerId, helperIds } = this.world.circles.find(circleId) ?? {};
    return { isCircleAdmin: Number(ownerId === id), isSmallCircleAdmin: Number(!!helperIds?.has(id)) };
  }
  /** Who gave something for a post, and how much it was in all. */
  tips(id: number, reader: Account) {
    const givers = this.world.gifts.ranking('from', ({ postId }) => postId === id);
    return {
      candyNumber: givers.reduce((sum, [, worth]) => sum + worth, 0),
      wasTip: Number(givers.some(([giver]) => giver === reader.id)),
      userInfoVos: givers.flatMap(([giver]) => {
        const account = this.world.accounts.get(giver);
        return account ? [{ accountId: giver, headImage: account.headImage, nickname: account.nickname }] : [];
      }),
    };
  }
  private originFor(origin: Post | undefined, reader: Account): RecordOf<'IPostInfoItem'> {
    if (!origin) return { status: POST_STATUS.deleted };
    return this.isOpenTo(reader, origin) ? this.withAuthor(origin, reader) : { status: POST_STATUS.blocked };
  }
  /** The same with its author in it, for who reads posts one by one. */
  withAuthor(post: Post, reader: Account): object {
    const { accountId: _id, ...author } = publicInfo(this.world.accounts.get(post.createAccountId) ?? this.world.guide);
    const { voiceRoomBehave } = this.world.whereabouts(post.createAccountId);
    return { ...author, voiceRoomBehave, ...this.record(post, reader) };
  }
  /** A page of one list, as the app files it. */
  list(name: string, shown: readonly Post[], reader: Account): SyncData {
    const origins = shown.flatMap(({ originId }) => this.find(originId) ?? []);
    const authors = [...shown, ...origins].flatMap(
      ({ createAccountId }) => this.world.accounts.get(createAccountId) ?? [],
    );
    const map = Object.fromEntries(shown.map((post) => [post.id, this.record(post, reader)]));
    return {
      postListTot: {
        map: { [name]: { id: name, list: shown.map(({ id }) => id), map, time: this.world.now() } },
        accountInfoMap: this.world.people(authors, reader),
      },
    };
  }
}
