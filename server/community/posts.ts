import type { RecordOf, SyncData } from '../../src/data/records';
import { Refusal } from '../router';
import { type Account, publicInfo, type World } from './world';

type Id = number | string;
const NO_SUCH_POST = 601;
const HOUR_MS = 3_600_000;

interface Comment {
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
  createTime: number;
  likes: Set<number>;
  collectors: Set<number>;
  isTop: number;
  isEssence: number;
  isSunk: number;
}

/** Circles of people with one interest, and topics that everybody writes about. */
export const CIRCLES = [
  { circleId: 1, name: '今天吃什么', title: 'Food worth a detour' },
  { circleId: 2, name: 'Cloud Watchers', title: 'Skies of all cities' },
  { circleId: 3, name: '猫咪研究所', title: 'Serious research on cats' },
  { circleId: 4, name: 'Bedroom Musicians', title: 'Songs that were never finished' },
  { circleId: 5, name: '周末去哪儿', title: 'Two days, one backpack' },
] as const;
export const TOPICS = [
  { gambitId: 1, gambitName: '随手拍', gambitTypeName: 'Life' },
  { gambitId: 2, gambitName: 'Song of the day', gambitTypeName: 'Music' },
  { gambitId: 3, gambitName: '深夜碎碎念', gambitTypeName: 'Mood' },
  { gambitId: 4, gambitName: 'First snow', gambitTypeName: 'Life' },
] as const;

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
];
const REMARKS = ['太好看了！', 'I know that place!', '分我一口 😋', 'Same here.', '明天也要开心呀', 'More, please.'];

const PICTURE = '800x600';

/** Everything that was posted, with what others said of it. */
export class Posts {
  readonly all: Post[] = [];
  readonly comments: Comment[] = [];
  private readonly hidden = new Map<number, Set<number>>();

  constructor(private readonly world: World) {
    const people = [...world.accounts.values()];
    const now = world.now();
    for (const [index, [content, pictures, circle, topic]] of SEEDS.entries()) {
      const author = people[(index * 5) % people.length] ?? world.guide;
      const photo = Array.from({ length: pictures }, (_, at) => `custom/scene/${PICTURE}/${index * 10 + at}.svg`).join(
        ',',
      );
      const post = this.add(author, { content, photo, circleId: circle || undefined, gambitIds: [topic] });
      post.createTime = now - (SEEDS.length - index) * HOUR_MS;
      for (let at = 0; at < (index * 7) % 11; at++) post.likes.add(people[(index + at * 3) % people.length]?.id ?? 0);
      for (let at = 0; at < index % 4; at++) {
        const reader = people[(index + at + 1) % people.length] ?? author;
        this.comment(reader, { postId: post.id, content: REMARKS[(index + at) % REMARKS.length] ?? '' });
      }
    }
  }

  add(author: Account, given: Partial<Post>): Post {
    const post: Post = {
      ...{ type: 1, title: '', content: '', photo: '', gambitIds: [], isTop: 0, isEssence: 0, isSunk: 0, ...given },
      ...{ id: 1 + (this.all[0]?.id ?? 0), createAccountId: author.id, createTime: this.world.now() },
      likes: new Set(),
      collectors: new Set(),
    };
    this.all.unshift(post);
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
    if (post.createAccountId !== by.id) throw new Refusal(NO_SUCH_POST);
    this.all.splice(this.all.indexOf(post), 1);
  }

  comment(author: Account, given: { postId: unknown; content: string; photo?: string; parentId?: number }): Comment {
    const { id: postId } = this.need(given.postId);
    const comment = {
      ...{ id: this.comments.length + 1, postId, accountId: author.id, createTime: this.world.now() },
      ...{ content: given.content, photo: given.photo ?? '', parentId: given.parentId, likes: new Set<number>() },
    };
    this.comments.push(comment);
    return comment;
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
      ...{ isTop: post.isTop, isEssence: post.isEssence, collectionCount: collectors.size, lang: 'zh', status: 1 },
      isCollection: Number(collectors.has(reader.id)),
      isFollow: Number(this.world.follows.has(reader.id, createAccountId)),
      commentCount: this.comments.filter(({ postId }) => postId === id).length,
      forwardCount: this.all.filter((other) => other.originId === id).length,
      circleId: circleId ?? 0,
      circleName: CIRCLES.find((circle) => circle.circleId === circleId)?.name,
      gambitIdList: gambitIds,
      gambitDtoList: TOPICS.filter(({ gambitId }) => gambitIds.includes(gambitId)),
      isForward: Number(!!originId),
      ...(origin && { originPostId: originId, originPost: this.record(origin, reader) }),
    };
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
