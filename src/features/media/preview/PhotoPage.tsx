import type { ReactNode } from 'react';
import { PixelRatio } from 'react-native';
import { G } from '../../../framework';
import { Image } from '../../../framework/rx';
import { CacheImage, ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA, ThumbnailImage } from '../../../ui';
import { getSize } from '../../../ui/media/sizes';
import type { Size } from '../stage/geometry';
import { sizeOnScreen, stickerOf } from './pages';
import { originalOf } from './savePhoto';

interface PhotoPageProps {
  photo: string;
  scene?: ENUM_IMG_SCENE;
  /** Shows the original instead of the version for screens. */
  isOriginal: boolean;
  isGone: boolean;
}

/** A phone has room for this many pixels of each of three pages. */
const MOST_PIXELS = 8_000_000;

/** How much larger than on the screen a picture is decoded: as large as it is, within reason. */
function detailOf(photo: string, shown: Size): number {
  const known = getSize(photo);
  const [width, height] = [shown.width, shown.height].map((side) => PixelRatio.getPixelSizeForLayoutSize(side));
  return known ? Math.max(1, Math.min(known.width / width, Math.sqrt(MOST_PIXELS / (width * height)))) : 1;
}
/** Dark writing on a transparent ground would be invisible on the black page. */
const groundOf = (photo: string): string | undefined =>
  getSize(photo) && /^(png|webp|gif)$/.test(G.getFileExtFromUri(photo)) ? '#FFF' : undefined;

/** Shows the thumbnail at once, and the large picture when it has loaded. */
export function PhotoPage({ photo, scene = ENUM_IMG_SCENE.DEFAULT, isOriginal, isGone }: PhotoPageProps): ReactNode {
  const size = sizeOnScreen(photo);
  const sticker = stickerOf(photo);
  if (sticker) return <Image source={sticker} resizeMode="contain" style={size} />;
  const { BIG_GIF, BIG_IMAGE } = ENUM_IMG_POSITION;
  const position = G.getFileExtFromUri(photo) === 'gif' ? BIG_GIF : BIG_IMAGE;
  const uri = isOriginal
    ? originalOf(photo)
    : MEDIA.getMediaRealPath(G.ImagePathUtil.getRealImagePath(photo), scene, position);
  return (
    <CacheImage
      source={{ uri }}
      resizeMode="contain"
      style={size}
      detail={detailOf(photo, size)}
      ground={groundOf(photo)}
      isDelete={isGone}
      tellsFailure
      renderLoading={() => <ThumbnailImage source={{ uri: photo }} scene={scene} style={size} />}
    />
  );
}
