import { G } from '../../../framework';
import { resolvePicture } from '../../../framework/rx';
import { saveToAlbum } from '../../../ui';
import { stickerOf } from './pages';

/** The address of the original picture. */
export function originalOf(photo: string): string {
  const sticker = stickerOf(photo);
  const source = sticker && resolvePicture(sticker).source;
  if (source && typeof source === 'object' && 'uri' in source) return source.uri ?? '';
  return G.ImagePathUtil.getRealBigChat(G.ImagePathUtil.getRealImagePath(photo) ?? '');
}

/** File names come from other users, so only letters and digits may become part of a path. */
const extensionOf = (photo: string): string => /\.([a-z0-9]{1,5})$/i.exec(photo.split(/[?&]/)[0] ?? '')?.[1] ?? 'jpg';

export const savePhoto = (photo: string): Promise<void> => saveToAlbum(originalOf(photo), extensionOf(photo));
