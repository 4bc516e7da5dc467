import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';

type Id = number | string;
/** A comment with its author's name and face. */
export interface Comment extends RecordOf<'IPostComment'> {
  nickname?: string;
  remarkName?: string;
  headImage?: string;
  sex?: number | string;
  replyName?: string;
  replyVoList?: Comment[];
}

/** 2 answers a comment, 3 another answer; both stand below the comment that began the thread. */
export interface Target {
  type: 2 | 3;
  id?: Id;
  threadId?: Id;
  name: string;
}

const PAGE_SIZE = 10;

export async function fetchComments(postId: Id, currentPage: number): Promise<readonly Comment[]> {
  const request = { postId, sort: 2, currentPage, pageSize: PAGE_SIZE };
  const { data } = await G.APIClient.commentList<{ data?: { list?: Comment[] } }>(request);
  return data?.list ?? [];
}

export function sendComment(postId: Id, content: string, target?: Target): Promise<Comment> {
  const place = target && { commentId: target.id, parentCommentId: target.threadId, type: target.type };
  return G.APIClient.comment<Comment>({ postId, content, ...place });
}

export const nameOf = ({ remarkName, nickname = '' }: Comment): string => remarkName || nickname;

export const isMine = ({ accountId }: Comment): boolean => String(accountId) === String(G.accCtrl.data.accountId);

/** The rows without a comment, or without an answer in its thread. */
export function without(rows: readonly Comment[], gone: Comment): Comment[] {
  return rows
    .filter(({ id }) => id !== gone.id)
    .map((row) => ({ ...row, replyVoList: row.replyVoList?.filter(({ id }) => id !== gone.id) }));
}
