import type { RecordOf, SyncData } from '../../src/data/records';
import { Refusal } from '../router';
import { DEED } from './notes';
import { type Account, publicInfo, type World } from './world';

type Id = number | string;
const NO_SUCH_POST = 601;
const NOT_ALLOWED = 1;
const HOUR_MS = 3_600_000;

export interface Comment {
  id: number;
  postId: number;
  accountId: number;
  content: string;
  photo: string;
  createTime: number;
  likes: Set<number>;
  /** The comment that it answers. */
  parentId?: number;
}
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
  gambitIds: readonly number[];
  originId?: number;
  /** What was said at each forwarding, the last one first. */
  forwardList?: readonly { content: string; userName: string }[];
  createTime: number;
  likes: Set<number>;
  collectors: Set<number>;
  isTop: number;
  isEssence: number;
  isRecommend: number;
  isSunk: number;
}

const SEEDS: readonly (readonly [content: string, pictures: number, circle: number, topic: number])[] = [
  ['今天的晚霞，分你一半。', 3, 2, 1],
  ['Found a noodle place with six seats and no menu. Best lunch of the year.', 1, 1, 1],
  ['猫把我的琴谱当床了，今晚练不了琴。', 2, 3, 3],
  ['Learning this song since March. Day 84: the chorus holds.', 0, 4, 2],
  ['周末一个人爬山，山顶的风把烦恼都吹走了。', 4, 5, 1],
  ['Anyone awake? Tell me one good thing that happened today.', 0, 0, 3],
  ['自己做的提拉米苏，卖相一般，味道满分！', 2, 1, 1],
  ['The first snow always arrives when nobody looks.', 1, 2, 4],
  ['给阳台的薄荷起名叫“阿绿”，它长高了。', 1, 0, 1],
  ['Morning train, window seat, old playlist.', 1, 5, 2],
  ['下雨天适合睡觉，也适合想念。', 0, 0, 3],
  ['My cat has learned to open the fridge. Send help.', 1, 3, 1],
  ['练了一个月的和弦转换，终于不卡了。', 0, 4, 2],
  ['Postcard from the coast: it smells of salt and fried fish.', 6, 5, 1],
  ['楼下新开的面包店，凌晨四点就有香味。', 2, 1, 1],
  ['Three clouds in a row, all shaped like ducks.', 3, 2, 1],
  ['猫咪今日行程：晒太阳、吃、再晒太阳。', 4, 3, 1],
  ['Looking for a bass player who also owns a van.', 0, 4, 2],
  ['古镇的石板路，比照片里还安静。', 5, 5, 1],
  ['What do you cook when you are too tired to cook?', 0, 1, 3],
  ['彩虹只出现了三分钟，我刚好抬头。', 1, 2, 1],
  ['Adopted a grumpy old tabby. He already owns the sofa.', 2, 3, 1],
  ['写了一首没有副歌的歌，想听吗？', 0, 4, 2],
  ['Missed the last bus, found the best view of the city.', 2, 5, 3],
  ['外婆的红烧肉，学了十年还差一点点。', 1, 1, 1],
  ['Fog at seven, sun at eight, coffee in between.', 1, 2, 4],
  ['今天听了一百遍同一首歌，不腻。', 0, 0, 2],
  ['Vet says he is not fat, he is "confident".', 1, 3, 1],
  ['第一次上台，手抖，但是唱完了。', 2, 4, 2],
  ['Slept in a tent. The stars did not.', 3, 5, 4],
  ['深夜的便利店，像一座小小的灯塔。', 1, 0, 3],
  ['Dumpling count tonight: 31. No regrets.', 2, 1, 1],
  ['火烧云！快看窗外！', 2, 2, 1],
  ['Does anybody else talk to pigeons, or is it just me?', 0, 0, 3],
  ['猫毛过敏，但还是养了第二只。', 2, 3, 3],
  ['Recorded rain on a tin roof. It is the whole track.', 0, 4, 2],
  ['两天一夜，一个背包，一个没有计划的海边。', 6, 5, 1],
  ['Call your mum. That is the post.', 0, 0, 3],
  ['初雪那天，楼道里贴着一张“记得加衣服”。', 1, 2, 4],
  ['Good morning from the night shift.', 1, 0, 1],
];
const REMARKS = ['太好看了！', 'I know that place!', '分我一口 😋', 'Same here.', '明天也要开心呀', 'More, please.'];

const PICTURE = '800x600';

/** Everything that was posted, with what others said of it. */
export class Posts {
  readonly all: Post[] = [];
  readonly comments: Comment[] = [];
  private lastId = 0;
  private lastComment = 0;
  private readonly hidden = new Map<number, Set<number>>();

  constructor(private readonly world: World) {
    const people = [...world.accounts.values()];
    const now = world.now();
    for (const [index, [content, pictures, circle, topic]] of SEEDS.entries()) {
      const author = people[(index * 5 + 7) % people.length] ?? world.guide;
      const photo = Array.from({ length: pictures }, (_, at) => `custom/scene/${PICTURE}/${index * 10 + at}.svg`).join(
        ',',
      );
      const post = this.add(author, { content, photo, circleId: circle || undefined, gambitIds: [topic] });
      post.createTime = now - (SEEDS.length - index) * HOUR_MS;
      for (let at = 0; at < (index * 7) % 11; at++)
        post.likes.add(people[(index + 5 + at * 3) % people.length]?.id ?? 0);
      for (let at = 0; at < index % 4; at++) {
        const reader = people[(index + at + 1) % people.length] ?? author;
        this.addComment(reader, { postId: post.id, content: REMARKS[(index + at) % REMARKS.length] ?? '' });
      }
    }
  }

  add(author: Account, given: Partial<Post>): Post {
    const post: Post = {
      ...{
        type: 1,
        title: '',
        content: '',
        photo: '',
        gambitIds: [],
        isTop: 0,
        isEssence: 0,
        isRecommend: 0,
        isSunk: 0,
        ...given,
      },
      ...{ id: ++this.lastId, createAccountId: author.id, createTime: this.world.now() },
      likes: new Set(),
      collectors: new Set(),
    };
    this.all.unshift(post);
    return post;
  }
  /** Something new: who is named in it and who follows its author hears of it. */
  publish(author: Account, given: Partial<Post>, named: readonly { accountId: Id }[] = []): Post {
    const post = this.add(author, given);
    const { notes, follows, tasks } = this.world;
    for (const { accountId } of named) {
      notes.add(Number(accountId), 'interactive', { from: author.id, status: DEED.mention, postId: post.id });
    }
    for (const fan of follows.fansOf(author.id)) notes.tell(fan, 'follow_post_notice', { accountId: author.id });
    tasks.did(author.id, 'post');
    return post;
  }
  find(id: unknown): Post | undefined {
    return this.all.find((post) => post.id === Number(id));
  }
  need(id: unknown): Post {
    const post = this.find(id);
    if (!post) throw new Refusal(NO_SUCH_POST);
    return post;
  }
  delete(id: unknown, by: Account): void {
    const post = this.need(id);
    if (post.createAccountId !== by.id) this.managed(id, by);
    this.all.splice(this.all.indexOf(post), 1);
  }

  /** 1 to be seen, 2 deleted. */
  statusOf(id: number): number {
    return this.find(id) ? 1 : 2;
  }
  /** Who keeps a circle decides what stands out there. */
  managed(id: unknown, by: Account): Post {
    const post = this.need(id);
    if (this.world.circles.find(post.circleId)?.ownerId !== by.id) throw new Refusal(NOT_ALLOWED);
    return post;
  }
  forward(by: Account, id: unknown, content = ''): Post {
    const shared = this.need(id);
    const origin = this.find(shared.originId) ?? shared;
    const forwardList = [{ content, userName: by.nickname }, ...(shared.forwardList ?? [])];
    const post = this.add(by, { type: 2, content, originId: origin.id, forwardList });
    const note = { from: by.id, status: DEED.forward, postId: post.id };
    this.world.notes.add(shared.createAccountId, 'interactive', note);
    return post;
  }

  /** Without a word of what is wanted, a like turns into none and back. */
  like(thing: Post | Comment, by: Account, isLiked = !thing.likes.has(by.id)): void {
    if (thing.likes.has(by.id) === isLiked) return;
    if (!isLiked) return void thing.likes.delete(by.id);
    thing.likes.add(by.id);
    const comment = 'postId' in thing ? thing : undefined;
    const status = comment ? (comment.parentId ? DEED.likeReply : DEED.likeComment) : DEED.likePost;
    const owner = 'postId' in thing ? thing.accountId : thing.createAccountId;
    this.world.notes.add(owner, 'interactive', { from: by.id, status, postId: comment?.postId ?? thing.id, comment });
  }

  private addComment(
    author: Account,
    given: { postId: unknown; content: string; photo?: string; parentId?: number },
  ): Comment {
    const { id: postId } = this.need(given.postId);
    const comment = {
      ...{ id: ++this.lastComment, postId, accountId: author.id, createTime: this.world.now() },
      ...{ content: given.content, photo: given.photo ?? '', parentId: given.parentId, likes: new Set<number>() },
    };
    this.comments.push(comment);
    return comment;
  }
  comment(author: Account, given: { postId: unknown; content: string; photo?: string; parentId?: number }): Comment {
    const comment = this.addComment(author, given);
    const answered = this.comments.find(({ id }) => id === comment.parentId);
    const to = answered?.accountId ?? this.need(comment.postId).createAccountId;
    const status = answered ? DEED.reply : DEED.comment;
    this.world.notes.add(to, 'interactive', { from: author.id, status, postId: comment.postId, comment });
    return comment;
  }
  deleteComment(id: unknown, by: Account): void {
    const at = this.comments.findIndex((comment) => comment.id === Number(id));
    if (this.comments[at]?.accountId !== by.id) throw new Refusal(NOT_ALLOWED);
    this.comments.splice(at, 1);
  }
  /** A comment as its reader is told of it, with the one that it answers. */
  commentInNote({ id, content, photo, parentId }: Comment): object {
    const answered = this.comments.find((comment) => comment.id === parentId);
    return {
      ...{ content, photo, isDelete: Number(!this.comments.some((comment) => comment.id === id)) },
      ...(answered && { replyComment: { content: answered.content, photo: answered.photo } }),
    };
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
      ...{ id, createAccountId, accountId: createAccountId, userUid: author.uid, type: post.type, title: post.title },
      ...{
        content: post.content,
        photo: post.photo,
        video: post.video,
        voice: post.voice,
        createTime: post.createTime,
      },
      ...{ likeCount, postLikeCount: likeCount, isLike: Number(likes.has(reader.id)), commentLikeCount: 0 },
      ...{
        isTop: post.isTop,
        isEssence: post.isEssence,
        isRecommend: post.isRecommend,
        collectionCount: collectors.size,
        lang: 'zh',
        status: 1,
      },
      isCollection: Number(collectors.has(reader.id)),
      isFollow: Number(this.world.follows.has(reader.id, createAccountId)),
      commentCount: this.comments.filter(({ postId }) => postId === id).length,
      forwardCount: this.all.filter((other) => other.originId === id).length,
      circleId: circleId ?? 0,
      circleName: this.world.circles.find(circleId)?.name,
      gambitIdList: gambitIds,
      gambitDtoList: this.world.circles.topics
        .filter(({ gambitId }) => gambitIds.includes(gambitId))
        .map(({ gambitId, gambitName }) => ({ gambitId, gambitName })),
      isForward: Number(!!originId),
      forwardList: post.forwardList ?? [],
      ...(origin && { originPostId: originId, originPost: this.record(origin, reader) }),
    };
  }
  /** The same with its author in it, for who reads posts one by one. */
  withAuthor(post: Post, reader: Account): object {
    const { accountId: _id, ...author } = publicInfo(this.world.accounts.get(post.createAccountId) ?? this.world.guide);
    return { ...author, ...this.record(post, reader) };
  }
  /** A page of one list, as the app files it. */
  list(name: string, posts: readonly Post[], reader: Account): SyncData {
    const shown = posts.filter(({ createAccountId }) => !this.hides(reader.id, createAccountId));
    const authors = shown.flatMap(({ createAccountId }) => this.world.accounts.get(createAccountId) ?? []);
    const map = Object.fromEntries(shown.map((post) => [post.id, this.record(post, reader)]));
    return {
      postListTot: {
        map: { [name]: { id: name, list: shown.map(({ id }) => id), map, time: this.world.now() } },
        accountInfoMap: this.world.people(authors, reader),
      },
    };
  }
  commentRecord(comment: Comment, reader: Account): RecordOf<'IPostComment'> {
    const { id, postId, accountId, content, photo, createTime, likes, parentId } = comment;
    const author = publicInfo(this.world.accounts.get(accountId) ?? this.world.guide);
    const replies = this.comments.filter((other) => other.parentId === id);
    return {
      ...{ id, postId, accountId, content, photo, createTime, author, commentId: parentId ?? id },
      ...{ likeCount: likes.size, isLike: Number(likes.has(reader.id)), canDelete: Number(accountId === reader.id) },
      ...(parentId ? {} : { replyVoList: replies.map((reply) => this.commentRecord(reply, reader)) }),
    };
  }
  commentsOf(postId: Id, reader: Account): SyncData['postCommentsTot'] {
    const shown = this.comments.filter((comment) => comment.postId === Number(postId));
    const authors = shown.flatMap(({ accountId }) => this.world.accounts.get(accountId) ?? []);
    return {
      list: shown.filter(({ parentId }) => !parentId).map((comment) => this.commentRecord(comment, reader)),
      accountInfoMap: this.world.people(authors, reader),
    };
  }
}
