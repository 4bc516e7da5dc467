import { PostType } from '../../../data/config/posts';
import { isChina } from '../../../data/locale/LangAdapter';
import { G, ke } from '../../../framework';
import { onceOnly } from '../../../model/onceOnly';
import { showUploadFailure } from '../../../ui/media/uploadFailure';
import { tell } from '../changes';
import { type ForwardNote, isLong, notesOf, type PostRecord, placeOf } from '../post';
import { rateAfterPosting } from '../publish/rateAfterPosting';
import { emojiReportBi } from '../text/stickers';
import { type Attached, pathOf } from '../writing/attached';
import type { Writing } from '../writing/Writing';

interface Forwarding {
  data: PostRecord;
  /** The original post. */
  origin: PostRecord;
  writing: Writing;
  photo?: Attached;
}

/** The default comment. */
const usualNote = (origin: PostRecord): string =>
  [G.LANG.forward, isLong(origin) ? G.LANG.post : G.LANG.trend].join(isChina() ? '' : ' ');

/** Resolves when the post was forwarded; a failure has already been shown to the user. */
export async function forwardPost({ data, origin, writing, photo }: Forwarding): Promise<void> {
  const content = writing.text.trim() || usualNote(origin);
  let path: string | null = null;
  try {
    if (photo) path = await pathOf(photo, G.UPLOAD.ENUM_SCENE.Forward_Image);
  } catch (error) {
    showUploadFailure(error, G.LANG.upload_fail);
    throw error;
  }
  const { accountId, nickname: userName } = G.accCtrl.data;
  const note: ForwardNote = { userId: accountId, userName, photo: path, content };
  const request = {
    postId: data.id,
    content,
    type: PostType.forward,
    lang: G.sdkCfg.appConfigData.rnLang,
    accountId,
    inviteAccountInfos: writing.mentions,
    isDelete: 0,
    ...(path && { photo: path }),
    forwardList: [note, ...notesOf(data)],
  };
  const send = (onceId: string) =>
    new Promise((done, failed) => G.postListMgr.createForwardPost({ ...request, onceId }, done, failed));
  await onceOnly({ postId: data.id, content, photo }, send);
  ke.send('PUBLISH_SUCCESS', { isForward: true });
  tell('forward', { id: data.id, forwardCount: (data.forwardCount ?? 0) + 1 });
  emojiReportBi({ type: 'forward', content, photo: path }, { post_id: data.id, ...placeOf(data) });
  void rateAfterPosting();
}
