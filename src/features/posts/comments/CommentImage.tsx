import { type ReactNode, useRef } from 'react';
import type { View as Box } from 'react-native';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { ButtonShell, du, ENUM_IMG_SCENE, getSizeFromImgUrlByPattern, ThumbnailImage } from '../../../ui';
import { showPhotos } from '../../../ui/media/showPhotos';
import { stickerAt } from '../../../ui/media/stickerNames';
import { GifTag } from '../card/GifTag';

const WIDEST = { wide: 300, tall: 190 };

interface CommentImageProps {
  photoList: readonly string[];
  curIndex: number;
  onLongPress?: () => void;
}
/** The picture or large sticker of a comment. */
export function CommentImage({ photoList, curIndex, onLongPress }: CommentImageProps): ReactNode {
  const box = useRef<Box>(null);
  const path = photoList[curIndex] ?? '';
  const { width, height } = stickerAt(path) ? { width: 1, height: 1 } : getSizeFromImgUrlByPattern(path);
  const wide = du(width > height ? WIDEST.wide : WIDEST.tall);
  const size = { width: wide, height: width ? (wide * height) / width : wide, borderRadius: du(20) };
  const look = (): void =>
    showPhotos(photoList, { index: curIndex, scene: ENUM_IMG_SCENE.POST_COMMENT, entryContainerRef: box });
  return (
    <ButtonShell aria-label={G.LANG.look_picture} activeOpacity={1} onPress={look} onLongPress={onLongPress}>
      <View ref={box} collapsable={false} style={[size, { overflow: 'hidden' }]}>
        <ThumbnailImage source={{ uri: path }} resizeMode="contain" style={size} />
        {G.getFileExtFromUri(path) === 'gif' && <GifTag />}
      </View>
    </ButtonShell>
  );
}
