import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import { onceOnly } from '../../../model/onceOnly';
import { showUploadFailure } from '../../../ui/media/uploadFailure';
import { transformTopics } from '../post';
import { emojiReportBi } from '../text/stickers';
import { type Attached, pathOf } from '../writing/attached';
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
export async function sendComment(param: CommentParam, writing: Writing, attached?: Attached): Promise<void> {
  const { text: content, mentions: inviteAccountInfos } = writing;
  let photo: string | null = null;
  try {
    if (attached) photo = await pathOf(attached, G.UPLOAD.ENUM_SCENE.Comment_Image);
  } catch (error) {
    showUploadFailure(error, G.LANG.comment_fail);
    throw error;
  }
  const send = (onceId: string) =>
    new Promise((done, failed) => {
      G.postListMgr.createPostComment({ ...param, content, photo, inviteAccountInfos, onceId }, done, failed);
    });
  await onceOnly({ param, content, attached }, send);
  const { type, accountId: account_id = '', postId: post_id = '', circleId: circle_id = '', gambitIdList } = param;
  const where = { account_id, post_id, circle_id, ...transformTopics(gambitIdList) };
  emojiReportBi({ type: 'comment', content, photo }, { comment_type: type === CommentType.toPost ? 1 : 2, ...where });
}
