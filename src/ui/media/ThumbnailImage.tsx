import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { FastImage, type ImageProps, type StyleInput, View } from '../../framework/rx';
import { full } from '../layout';
import { stickerAt, stickerPicture } from './stickerNames';
import { getThumbnailPhoto } from './thumbnails';
import { ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA } from './variants';

export interface ThumbnailImageProps {
  source?: string | { uri?: string } | null;
  scene?: ENUM_IMG_SCENE;
  position?: ENUM_IMG_POSITION;
  /** The picture is a local file. */
  isLocalAlbum?: boolean;
  style?: StyleInput;
  resizeMode?: ImageProps['resizeMode'];
  renderLoading?: (source: ThumbnailImageProps['source']) => ReactNode;
  onLoadCallback?: () => void;
  onErrorCallback?: () => void;
  onLoadEndCallback?: () => void;
}

const ADDRESS = /^https?:\/\//;

function addressOf({ source, isLocalAlbum, scene, position }: ThumbnailImageProps): string {
  const path = (typeof source === 'string' ? source : source?.uri) ?? '';
  const isReady = isLocalAlbum || ADDRESS.test(path);
  const url = MEDIA.adaptiveInnerMedia(isReady ? path : (G.ImagePathUtil.getRealImagePath(path) ?? ''));
  const { POST_LIST, DEFAULT } = ENUM_IMG_SCENE;
  const { COVER } = ENUM_IMG_POSITION;
  if (scene === DEFAULT || scene === undefined || position === undefined) return getThumbnailPhoto(url);
  if (url.includes('picture_webp')) return MEDIA.getMediaInfoParams(scene, position, undefined, url);
  const isListCover = scene === POST_LIST && position === COVER;
  return getThumbnailPhoto(url, isListCover && G.getFileExtFromUri(url).includes('gif'));
}

/** A stored picture in the right size for its place, or one of the app's large stickers. */
export function ThumbnailImage({
  scene = ENUM_IMG_SCENE.POST_LIST,
  position = ENUM_IMG_POSITION.COVER,
  resizeMode = 'contain',
  ...props
}: ThumbnailImageProps): ReactNode {
  const { source, style, renderLoading, onLoadCallback, onErrorCallback, onLoadEndCallback } = props;
  const [loading, setLoading] = useState(true);
  const sticker = stickerAt((typeof source === 'object' && source?.uri) || '');
  const picture = sticker ? stickerPicture(sticker) : { uri: addressOf({ ...props, scene, position }) };
  const image = (
    <FastImage
      source={picture}
      resizeMode={resizeMode}
      style={style ?? full}
      onLoadStart={() => setLoading(true)}
      onLoad={() => {
        onLoadCallback?.();
        setLoading(false);
      }}
      onError={onErrorCallback}
      onLoadEnd={onLoadEndCallback}
    />
  );
  if (style) return image;
  return (
    <View>
      {image}
      {loading && renderLoading?.(source)}
    </View>
  );
}
