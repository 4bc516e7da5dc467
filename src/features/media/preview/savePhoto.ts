import { G, ke } from '../../../framework';
import { resolvePicture } from '../../../framework/rx';
import { stickerOf } from './pages';

const WRITE = 'WRITE_EXTERNAL_STORAGE';
/** From this version on an app may add to the album without asking. */
const FREE_SINCE = 13;

const mayWrite = (): Promise<boolean> =>
  new Promise((resolve) => {
    if (ke.SYS.isIOS || Number.parseInt(G.appInfo.sysVersion ?? '', 10) >= FREE_SINCE) return resolve(true);
    ke.AC.PLUGIN.PERMISSION.request([WRITE], (error) => resolve(!ke.isError(error)));
  });

/** The whole picture, as it was sent. */
export function originalOf(photo: string): string {
  const sticker = stickerOf(photo);
  const source = sticker && resolvePicture(sticker).source;
  if (source && typeof source === 'object' && 'uri' in source) return source.uri ?? '';
  return G.ImagePathUtil.getRealBigChat(G.ImagePathUtil.getRealImagePath(photo) ?? '');
}

/** Names of files come from others: only letters and digits of theirs get into a path here. */
const extensionOf = (photo: string): string => /\.([a-z0-9]{1,5})$/i.exec(photo.split(/[?&]/)[0] ?? '')?.[1] ?? 'jpg';

type Outcome = 'download_image_success' | 'download_image_fail' | 'download_image_fail_not_per';

async function save(photo: string): Promise<Outcome> {
  if (!(await mayWrite())) return 'download_image_fail_not_per';
  const { files } = ke.host();
  const path = `cache/temp.${extensionOf(photo)}`;
  try {
    await files.download(originalOf(photo), path);
  } catch {
    return 'download_image_fail';
  }
  try {
    await ke.host().request('saveToAlbum', { path });
    return 'download_image_success';
  } catch {
    const { albumState } = await ke.host().request('requestAlbumReject');
    return albumState === '1' ? 'download_image_fail' : 'download_image_fail_not_per';
  }
}

/** Puts a picture into the phone's album, and says how that went. */
export async function savePhoto(photo: string): Promise<void> {
  ke.MSG.show(G.LANG[await save(photo)]);
}
