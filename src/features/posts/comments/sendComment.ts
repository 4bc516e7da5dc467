import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import { transformTopics } from '../post';
import { emojiReportBi } from '../text/stickers';
import { pathOf } from '../writing/attached';
import type { Writing } from '../writing/Writing';
import { CommentType } from './comments';

/** The target of a comment, which is sent with it. */
export interface CommentParam {
  postId?: Id;
  /** The id of the post or of the comment that is answered. */
  id?: Id;
  type?: CommentType;
  accountId?: Id;
  circleId?: Id;
  gambitIdList?: readonly Id[];
  source?: string;
}

/** Resolves when the comment was published; a failure has already been shown to the user. */
export async function sendComment(param: CommentParam, writing: Writing): Promise<void> {
  const { text: content, mentions: inviteAccountInfos, onceId } = writing;
  const photo = await pathOf(writing.data.photo, G.UPLOAD.ENUM_SCENE.Comment_Image, G.LANG.comment_fail);
  const comment = { ...param, content, photo, inviteAccountInfos, onceId };
  await new Promise((done, failed) => G.postListMgr.createPostComment(comment, done, failed));
  const { type, accountId: account_id = '', postId: post_id = '', circleId: circle_id = '', gambitIdList } = param;
  const where = { account_id, post_id, circle_id, ...transformTopics(gambitIdList) };
  emojiReportBi({ type: 'comment', content, photo }, { comment_type: type === CommentType.toPost ? 1 : 2, ...where });
}
