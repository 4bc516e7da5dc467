import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { ShownUser } from '../../../ui';
import type { Mention } from '../../../ui/mentions';

/** A comment with its author's name and face. */
export interface Comment
  extends Omit<RecordOf<'IPostComment'>, 'replyVoList'>,
    Pick<ShownUser, 'nickname' | 'remarkName' | 'headImage' | 'headFrame' | 'sex' | 'accountType'>,
    Pick<ShownUser, 'roleVipList' | 'userBageList'> {
  /** Whom an answer to an answer speaks to. */
  replyName?: string;
  replyVoList?: Comment[];
}

export enum CommentSortType {
  NEWEST = 1,
  RECOMMEND,
}
/** 2 answers a comment, 3 another answer; both stand below the comment that began the thread. */
export interface Target {
  type: 2 | 3;
  id: Id;
  /** Who began the thread. */
  accountId: Id;
  name: string;
}

export const COMMENTS_PAGE = 10;

export interface CommentPage {
  list: readonly Comment[];
  /** All of the post, answers too. */
  commentCount?: number;
}
export async function fetchComments(
  postId: Id,
  currentPage: number,
  sort = CommentSortType.RECOMMEND,
  commentId?: Id,
): Promise<CommentPage> {
  const request = { postId, sort, currentPage, pageSize: COMMENTS_PAGE, ...(commentId && { commentId }) };
  const { data } = await G.APIClient.commentList<{ data?: Partial<CommentPage> }>(request);
  return { list: [], ...data };
}

export const nameOf = ({ remarkName, nickname = '' }: Comment): string => remarkName || nickname;
export const mentionsIn = ({ inviteAccountInfos }: Comment): readonly Mention[] =>
  (inviteAccountInfos as readonly Mention[] | undefined) ?? [];
export const photosOf = ({ photo }: Comment): string[] => (photo ?? '').split(',').filter(Boolean);

export const isMine = ({ accountId }: Comment): boolean => String(accountId) === String(G.accCtrl.data.accountId);

/** The rows without a comment, or without an answer in its thread. */
export function without(rows: readonly Comment[], gone: Comment): Comment[] {
  return rows
    .filter(({ id }) => id !== gone.id)
    .map((row) => ({ ...row, replyVoList: row.replyVoList?.filter(({ id }) => id !== gone.id) }));
}
