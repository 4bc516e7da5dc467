import type { SignedComment } from '../../../data/requests/posts';
import { G } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import { isOnOwnHost } from '../../../model/rest/ownHosts';
import type { Mention } from '../../../ui/texts/mentions';

/** A comment as the list shows it. */
export interface Comment extends Omit<SignedComment, 'replyVoList'> {
  replyVoList?: Comment[];
  circleId?: Id;
  gambitIdList?: readonly Id[];
}

/** The target of a comment, by the server's numbers. */
export enum CommentType {
  toPost = 1,
  toComment,
  toAnswer,
}
export enum CommentSortType {
  NEWEST = 1,
  RECOMMEND,
}
/** The comment that is being answered. */
export interface Target {
  type: CommentType.toComment | CommentType.toAnswer;
  id: Id;
  /** The author of the first comment in the thread. */
  accountId: Id;
  name: string;
}

export const COMMENTS_PAGE = 10;

interface CommentPage {
  list: readonly Comment[];
  /** All comments of the post, including answers. */
  commentCount?: number;
}
interface CommentQuery {
  postId: Id;
  currentPage: number;
  sort: CommentSortType;
  /** The comment to return first. */
  commentId?: Id;
}
export async function fetchComments(query: CommentQuery): Promise<CommentPage> {
  const { data } = await G.APIClient.commentList({
    ...query,
    pageSize: COMMENTS_PAGE,
  });
  return { ...data, list: data?.list ?? [] };
}

export const mentionsIn = ({ inviteAccountInfos }: Comment): readonly Mention[] => inviteAccountInfos ?? [];
/** The app sends one picture or sticker. Thousands would stop everybody who reads the comments. */
const MOST_PHOTOS = 9;
export const photosOf = ({ photo }: Comment): string[] =>
  (photo ?? '').split(',', MOST_PHOTOS).filter((path) => path && isOnOwnHost(path));
export const isMine = ({ accountId }: Comment): boolean => isOwnId(accountId);

/** The rows after the reader has liked a comment or an answer, or removed the like. */
export function withLike(rows: readonly Comment[], { id, isLike, likeCount }: Comment): Comment[] {
  const told = (row: Comment): Comment => (isSame(row.id, id) ? { ...row, isLike, likeCount } : row);
  return rows.map((row) => ({ ...told(row), replyVoList: row.replyVoList?.map(told) }));
}
/** The rows without a deleted comment or answer. */
export function without(rows: readonly Comment[], gone: Comment): Comment[] {
  return rows
    .filter(({ id }) => !isSame(id, gone.id))
    .map((row) => ({ ...row, replyVoList: row.replyVoList?.filter(({ id }) => !isSame(id, gone.id)) }));
}
