import { type ReactNode, useRef } from 'react';
import type { View as Box } from 'react-native';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { ButtonShell, du, ENUM_IMG_SCENE, getSizeFromImgUrlByPattern, ThumbnailImage } from '../../../ui';
import { showPhotos } from '../../../ui/media/showPhotos';
import { stickerAt } from '../../../ui/media/stickerNames';
import { getFileExtFromUri } from '../../../ui/texts/shorten';
import { GifTag } from '../card/GifTag';

const WIDEST = { wide: du(300), tall: du(190) };
const TALLEST = du(430);
const SHORTEST = du(100);
const STICKER = { width: WIDEST.tall, height: WIDEST.tall };

/** Pictures are never enlarged, but a line of pixels gets a box that can be pressed, and a long screenshot is cut off. */
function boxFor({ width, height }: typeof STICKER): typeof STICKER {
  const scale = Math.min(1, (width > height ? WIDEST.wide : WIDEST.tall) / width);
  return { width: Math.max(SHORTEST, width * scale), height: Math.min(TALLEST, Math.max(SHORTEST, height * scale)) };
}

interface CommentImageProps {
  photoList: readonly string[];
  curIndex: number;
  onLongPress?: () => void;
}
/** The picture or large sticker of a comment. */
export function CommentImage({ photoList, curIndex, onLongPress }: CommentImageProps): ReactNode {
  const place = useRef<Box>(null);
  const path = photoList[curIndex] ?? '';
  const box = stickerAt(path) ? STICKER : boxFor(getSizeFromImgUrlByPattern(path));
  const size = { ...box, borderRadius: du(20) };
  const look = (): void =>
    showPhotos(photoList, { index: curIndex, scene: ENUM_IMG_SCENE.POST_COMMENT, entryContainerRef: place });
  return (
    <ButtonShell aria-label={G.LANG.look_picture} activeOpacity={1} onPress={look} onLongPress={onLongPress}>
      <View ref={place} collapsable={false} style={[size, { overflow: 'hidden' }]}>
        <ThumbnailImage source={{ uri: path }} resizeMode="cover" style={size} />
        {getFileExtFromUri(path) === 'gif' && <GifTag />}
      </View>
    </ButtonShell>
  );
}
