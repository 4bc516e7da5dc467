import { INTERACTION, SYSTEM_NOTICE } from '../../src/data/config/notices';
import { closedUp, PostType } from '../../src/data/config/posts';
import { CFG_ID } from '../../src/data/messages';
import type { RecordOf } from '../../src/data/records';
import type { Id } from '../ids';
import { DENIED, found, Refusal } from '../router';
import { grouped } from './grouped';
import { moderates, type Posts } from './posts';
import { languageRead } from './reader';
import { replacePart } from './replacePart';
import type { Account, World } from './world';

const { BLOCKED_BY_RECEIVER, POST_COMMENT_NOT_EXIST } = CFG_ID.c_msgCode;

export interface Comment {
  id: number;
  postId: number;
  accountId: number;
  content: string;
  photo: string;
  createTime: number;
  likes: Set<number>;
  /** The comment that started the thread. */
  parentId?: number;
  /** The reply that this one answers. */
  replyId?: number;
  inviteAccountInfos?: readonly Named[];
}
export interface Named {
  accountId: Id;
  nickname: string;
}
export type Said = Partial<Pick<Comment, 'photo' | 'parentId' | 'replyId' | 'inviteAccountInfos'>> & {
  postId: unknown;
  content: string;
};

/** Comments on posts, the oldest first. */
export class Comments {
  readonly all: Comment[] = [];
  private lastId = 0;
  readonly #byPost = grouped<Comment>(({ postId }) => postId);
  readonly #byThread = grouped<Comment>(({ parentId }) => parentId);
  readonly #byId = grouped<Comment>(({ id }) => id);

  constructor(
    private readonly world: World,
    private readonly posts: Posts,
  ) {}

  find(id: unknown): Comment | undefined {
    return this.#byId(this.all, Number(id))[0];
  }
  /** An answer to an answer stands below the comment that began the thread, too. */
  answeredBy({ replyId, parentId }: Comment): Comment | undefined {
    return this.find(replyId ?? parentId);
  }
  on(postId: unknown): readonly Comment[] {
    return this.#byPost(this.all, Number(postId));
  }
  /** All answers in the thread that this comment has started. */
  below({ id }: Comment): readonly Comment[] {
    return this.#byThread(this.all, id);
  }
  add(author: Account, given: Said): Comment {
    const { id: postId } = this.posts.need(given.postId, author);
    const { content, photo = '', parentId, replyId, inviteAccountInfos } = given;
    const comment: Comment = {
      id: ++this.lastId,
      postId,
      accountId: author.id,
      createTime: this.world.now(),
      content: closedUp(content),
      photo,
      parentId,
      replyId,
      inviteAccountInfos,
      likes: new Set<number>(),
    };
    this.all.push(comment);
    return comment;
  }
  /** Publishes a comment; users who are answered or mentioned get a notification. */
  publish(author: Account, given: Said): Comment {
    for (const above of [given.parentId, given.replyId].map((id) => this.find(id)))
      if (above && this.world.talks.hasBlocked(above.accountId, author.id)) throw new Refusal(BLOCKED_BY_RECEIVER);
    this.world.circles.checkWelcome(this.posts.need(given.postId, author).circleId, author);
    const comment = this.add(author, given);
    const answered = this.answeredBy(comment);
    const to = answered?.accountId ?? this.posts.need(comment.postId, author).createAccountId;
    this.world.tasks.did(author.id, 'comment');
    const note = { from: author.id, postId: comment.postId, comment };
    this.world.notes.add(to, 'interaction', { ...note, status: answered ? INTERACTION.reply : INTERACTION.comment });
    for (const named of new Set(comment.inviteAccountInfos?.map(({ accountId }) => Number(accountId)))) {
      this.world.notes.add(named, 'interaction', { ...note, status: INTERACTION.mentionInComment });
    }
    return comment;
  }
  /** Users delete their own comments, and what others have said below their posts. */
  private isOwn({ accountId, postId }: Comment, { id }: Account, post = this.posts.find(postId)): boolean {
    return accountId === id || post?.createAccountId === id;
  }
  /** Deletes a comment and the replies below it. Moderators can delete any, and its writer is told. */
  delete(id: unknown, by: Account): void {
    const comment = found(this.find(id), POST_COMMENT_NOT_EXIST);
    if (!this.isOwn(comment, by)) {
      if (!moderates(by)) throw new Refusal(DENIED);
      const more = { relId: comment.postId, content: comment.content, postType: PostType.short };
      this.world.notes.add(comment.accountId, 'sys', { from: by.id, status: SYSTEM_NOTICE.commentDeleted, more });
    }
    const left = this.all.filter((other) => other !== comment && other.parentId !== comment.id);
    replacePart(this.all, 0, this.all.length, left);
  }

  /** A comment from one reader's point of view. */
  record(comment: Comment, reader: Account) {
    const { id, postId, accountId, content, photo, createTime, likes, parentId, replyId, inviteAccountInfos } = comment;
    const person = this.world.accounts.get(accountId) ?? this.world.guide;
    const author = { ...this.world.recordFor(reader, accountId), remarkName: reader.remarks[accountId] };
    const answered = this.find(replyId);
    const post = this.posts.find(postId);
    return {
      id,
      postId,
      accountId,
      content,
      photo,
      createTime,
      author,
      commentId: parentId ?? id,
      inviteAccountInfos,
      type: answered ? 3 : parentId ? 2 : 1,
      lang: languageRead(content, person, inviteAccountInfos),
      ...(answered && { replyId, replyAccountId: answered.accountId }),
      isPostCreator: Number(post?.createAccountId === accountId),
      ...this.posts.rankOf(accountId, post?.circleId),
      likeCount: likes.size,
      isLike: Number(likes.has(reader.id)),
      canDelete: Number(this.isOwn(comment, reader, post)),
      ...(parentId
        ? {}
        : { replyVoList: this.below(comment).map((reply): RecordOf<'IPostComment'> => this.record(reply, reader)) }),
    };
  }
  /** All comments on a post, in the format of the data model. */
  list(postId: Id, reader: Account) {
    const shown = this.on(this.posts.need(postId, reader).id);
    const authors = shown.flatMap(({ accountId }) => this.world.accounts.get(accountId) ?? []);
    return {
      list: shown.filter(({ parentId }) => !parentId).map((comment) => this.record(comment, reader)),
      accountInfoMap: this.world.people(authors, reader),
    };
  }
  /** A comment in a notification, with the one that it answers. Of a deleted one only that is told. */
  inNote(comment: Comment) {
    const { id, content, photo, inviteAccountInfos } = comment;
    const answered = this.answeredBy(comment);
    const isHere = !!this.find(id);
    return {
      ...(isHere && { content, photo, inviteAccountInfos }),
      isDelete: Number(!isHere),
      ...(answered && { replyComment: { content: answered.content, photo: answered.photo } }),
    };
  }
}
