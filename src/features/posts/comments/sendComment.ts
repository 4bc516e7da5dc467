import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { PickedFile } from '../../media/ImagePickerUtil';
import { transformTopics } from '../post';
import { emojiReportBi } from '../text/stickers';
import type { Writing } from '../writing/Writing';

/** What a comment is about; it goes out with it. */
export interface CommentParam {
  postId?: Id;
  /** The post, or the comment that is answered. */
  id?: Id;
  /** 1 a comment on the post, 2 an answer to one, 3 an answer to an answer. */
  type?: number;
  accountId?: Id;
  circleId?: Id;
  gambitIdList?: readonly Id[];
  source?: string;
}
/** One of the app's large stickers. */
export interface LargeSticker {
  name: string;
  resource: string;
  category?: string;
}
export type Attached = PickedFile | LargeSticker;
export const isSticker = (photo: Attached): photo is LargeSticker => 'resource' in photo;

const PACKAGED = 'localGif:';

/** Where the picture lies once the server has it. */
export async function pathOf(photo: Attached, scene: number): Promise<string> {
  return isSticker(photo) ? PACKAGED + photo.name : G.ImagePickerUtil._uploadImage(photo, scene);
}

/** Whether a failed upload was refused because of the file itself; the user has been told then. */
export function tellOfFormat(error: unknown): boolean {
  const { FORMAT_NOT_SUPPORTED } = G.CFG_ID.c_msgCode;
  const { msg } = ke.AC.TOOL.jsonParse(String(ke.OBJ.getValue(error, 'data'))) as { msg?: { code?: number } };
  if (msg?.code !== FORMAT_NOT_SUPPORTED) return false;
  ke.MSG.show(FORMAT_NOT_SUPPORTED);
  return true;
}

/** Completes once the comment is there; whoever waits has been told why it isn't. */
export async function sendComment(param: CommentParam, writing: Writing, attached?: Attached): Promise<void> {
  const { text: content, mentions: inviteAccountInfos } = writing;
  let photo: string | null = null;
  try {
    if (attached) photo = await pathOf(attached, G.UPLOAD.ENUM_SCENE.Comment_Image);
  } catch (error) {
    if (!tellOfFormat(error)) G.Tools.KeMsg(G.LANG.comment_fail);
    throw error;
  }
  await new Promise<void>((done, failed) =>
    G.postListMgr.createPostComment({ ...param, content, photo, inviteAccountInfos }, () => done(), failed),
  );
  const { type, accountId: account_id = '', postId: post_id = '', circleId: circle_id = '', gambitIdList } = param;
  const where = { account_id, post_id, circle_id, ...transformTopics(gambitIdList) };
  emojiReportBi({ type: 'comment', content, photo }, { comment_type: type === 1 ? 1 : 2, ...where });
}
