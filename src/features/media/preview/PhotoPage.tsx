import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image } from '../../../framework/rx';
import { CacheImage, ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA, ThumbnailImage } from '../../../ui';
import { detailOf } from '../../../ui/media/detail';
import { getSize } from '../../../ui/media/sizes';
import { getFileExtFromUri } from '../../../ui/texts/shorten';
import { sizeOnScreen, stickerOf } from './pages';
import { originalOf } from './savePhoto';

interface PhotoPageProps {
  photo: string;
  scene?: ENUM_IMG_SCENE;
  /** Shows the original instead of the version for screens. */
  isOriginal: boolean;
  isGone: boolean;
}

/** Dark writing on a transparent ground would be invisible on the black page. */
const groundOf = (photo: string): string | undefined =>
  getSize(photo) && /^(png|webp|gif)$/.test(getFileExtFromUri(photo)) ? '#FFF' : undefined;

/** Shows the thumbnail at once, and the large picture when it has loaded. */
export function PhotoPage({ photo, scene = ENUM_IMG_SCENE.DEFAULT, isOriginal, isGone }: PhotoPageProps): ReactNode {
  const size = sizeOnScreen(photo);
  const sticker = stickerOf(photo);
  if (sticker) return <Image source={sticker} resizeMode="contain" style={size} />;
  const { BIG_GIF, BIG_IMAGE } = ENUM_IMG_POSITION;
  const position = getFileExtFromUri(photo) === 'gif' ? BIG_GIF : BIG_IMAGE;
  const uri = isOriginal
    ? originalOf(photo)
    : MEDIA.getMediaRealPath(G.ImagePathUtil.getRealImagePath(photo), scene, position);
  return (
    <CacheImage
      source={{ uri }}
      resizeMode="contain"
      style={size}
      detail={detailOf(getSize(photo), size)}
      ground={groundOf(photo)}
      isDelete={isGone}
      tellsFailure
      renderLoading={() => <ThumbnailImage source={{ uri: photo }} scene={scene} style={size} />}
    />
  );
}
