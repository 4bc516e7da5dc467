import { PostType } from '../../../data/config/posts';
import { MINUTE_MS } from '../../../data/durations';
import { isChina } from '../../../data/locale/LangAdapter';
import { G, ke } from '../../../framework';
import type { UploadTask } from '../../../model/rest/uploads';
import { tell } from '../changes';
import { type ForwardNote, isLong, notesOf, type PostRecord, placeOf } from '../post';
import { rateAfterPosting } from '../publish/rateAfterPosting';
import { emojiReportBi } from '../text/stickers';
import { pathOf } from '../writing/attached';
import type { Writing } from '../writing/Writing';

/** The default comment. */
const usualNote = (origin: PostRecord): string =>
  [G.LANG.forward, isLong(origin) ? G.LANG.post : G.LANG.trend].join(isChina() ? '' : ' ');

/** Its page is locked meanwhile, so the upload ends after the same time as that of a post. */
const endInTime = ({ cancel }: UploadTask): void => void ke.setTimeout(cancel, 2 * MINUTE_MS);

/** Resolves when the post was forwarded; a failure has already been shown to the user. `origin` is the original post. */
export async function forwardPost(writing: Writing, data: PostRecord, origin: PostRecord): Promise<void> {
  const { onceId } = writing;
  const content = writing.text.trim() || usualNote(origin);
  const path = await pathOf(writing.data.photo, G.UPLOAD.ENUM_SCENE.Forward_Image, G.LANG.upload_fail, endInTime);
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
    onceId,
  };
  await new Promise((done, failed) => G.postListMgr.createForwardPost(request, done, failed));
  ke.send('PUBLISH_SUCCESS', { isForward: true });
  tell('forward', { id: data.id, forwardCount: (data.forwardCount ?? 0) + 1 });
  emojiReportBi({ type: 'forward', content, photo: path }, { post_id: data.id, ...placeOf(data) });
  void rateAfterPosting();
}
