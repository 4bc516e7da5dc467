import { POST_STATUS } from '../../../data/config/posts';
import type { OwnComment } from '../../../data/requests/posts';
import type { Id } from '../../../model/ids';
import type { Mention } from '../../../ui/texts/mentions';

export const isDeleted = ({ postStatus }: OwnComment): boolean => postStatus === POST_STATUS.deleted;

/** The target of a comment: another user's comment, or a post. */
export interface Subject {
  author: Id | undefined;
  nickname: string;
  text: string;
  mentions: readonly Mention[];
  picture?: string;
  isVideo?: boolean;
  /** The length of a voice recording in seconds. */
  seconds?: number;
}
export function subjectOf(row: OwnComment, emptyPost: string): Subject {
  const { replyCommentVo: reply, video, voice } = row;
  if (reply) {
    return {
      author: reply.acccountId ?? reply.accountId,
      nickname: reply.nickname ?? '',
      text: reply.content ?? '',
      mentions: reply.inviteAccountInfos ?? [],
      picture: reply.photo,
    };
  }
  const [photo] = (row.photo ?? '').split(',');
  return {
    author: row.createAccountId,
    nickname: row.nickname ?? '',
    text: row.title || row.content || emptyPost,
    mentions: row.inviteAccountInfos ?? [],
    picture: video?.coverPhotoUrl ?? photo,
    isVideo: !!video?.videoUrl,
    seconds: video?.videoUrl || photo ? undefined : Number(voice?.timeLength) || undefined,
  };
}
