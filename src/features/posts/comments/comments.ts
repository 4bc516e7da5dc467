import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import type { ShownUser } from '../../../ui';
import type { Mention } from '../../../ui/texts/mentions';

/** A comment with its author's name and face. */
export interface Comment
  extends Omit<RecordOf<'IPostComment'>, 'replyVoList'>,
    Pick<ShownUser, 'nickname' | 'remarkName' | 'headImage' | 'headFrame' | 'sex' | 'accountType'>,
    Pick<ShownUser, 'roleVipList' | 'userBageList'> {
  /** Whom an answer to an answer speaks to. */
  replyName?: string;
  replyVoList?: Comment[];
  circleId?: Id;
  gambitIdList?: readonly Id[];
}

/** What a comment speaks of, as the server numbers it. */
export enum CommentType {
  toPost = 1,
  toComment,
  toAnswer,
}
export enum CommentSortType {
  NEWEST = 1,
  RECOMMEND,
}
/** The comment that is answered. */
export interface Target {
  type: CommentType.toComment | CommentType.toAnswer;
  id: Id;
  /** Who began the thread. */
  accountId: Id;
  name: string;
}

export const COMMENTS_PAGE = 10;

interface CommentPage {
  list: readonly Comment[];
  /** All of the post, answers too. */
  commentCount?: number;
}
interface CommentWish {
  postId: Id;
  currentPage: number;
  sort: CommentSortType;
  /** This one first. */
  commentId?: Id;
}
export async function fetchComments(wish: CommentWish): Promise<CommentPage> {
  const { data } = await G.APIClient.commentList<{ data?: Partial<CommentPage> }>({ ...wish, pageSize: COMMENTS_PAGE });
  return { list: [], ...data };
}

export const mentionsIn = ({ inviteAccountInfos }: Comment): readonly Mention[] =>
  (inviteAccountInfos as readonly Mention[] | undefined) ?? [];
export const photosOf = ({ photo }: Comment): string[] => (photo ?? '').split(',').filter(Boolean);
export const isMine = ({ accountId }: Comment): boolean => isSame(accountId, G.accCtrl.data.accountId);

/** The rows once the reader likes a comment, or an answer in a thread, or does so no more. */
export function withLike(rows: readonly Comment[], { id, isLike, likeCount }: Comment): Comment[] {
  const told = (row: Comment): Comment => (row.id === id ? { ...row, isLike, likeCount } : row);
  return rows.map((row) => ({ ...told(row), replyVoList: row.replyVoList?.map(told) }));
}
/** The rows without a comment, or without an answer in its thread. */
export function without(rows: readonly Comment[], gone: Comment): Comment[] {
  return rows
    .filter(({ id }) => id !== gone.id)
    .map((row) => ({ ...row, replyVoList: row.replyVoList?.filter(({ id }) => id !== gone.id) }));
}
