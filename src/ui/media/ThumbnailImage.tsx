import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { FastImage, type ImageProps, type StyleInput, View } from '../../framework/rx';
import { full } from '../layout';
import { getFileExtFromUri } from '../texts/shorten';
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
const WHOLE_AFTER_MS = 800;

/** The addresses of the small copy and of the whole picture. */
function addressesOf({ source, isLocalAlbum, scene, position }: ThumbnailImageProps): [small: string, whole: string] {
  const path = (typeof source === 'string' ? source : source?.uri) ?? '';
  const isReady = isLocalAlbum || ADDRESS.test(path);
  const url = MEDIA.adaptiveInnerMedia(isReady ? path : (G.ImagePathUtil.getRealImagePath(path) ?? ''));
  const { POST_LIST, DEFAULT } = ENUM_IMG_SCENE;
  const { COVER } = ENUM_IMG_POSITION;
  if (scene === DEFAULT || scene === undefined || position === undefined) return [getThumbnailPhoto(url), url];
  if (url.includes('picture_webp')) return [MEDIA.getMediaInfoParams(scene, position, undefined, url), url];
  const isListCover = scene === POST_LIST && position === COVER;
  return [getThumbnailPhoto(url, isListCover && getFileExtFromUri(url).includes('gif')), url];
}

/**
 * A stored picture in the right size for its place, or one of the app's large stickers. Where a server has no small copy, or
 * not yet, the whole picture is shown.
 */
export function ThumbnailImage({
  scene = ENUM_IMG_SCENE.POST_LIST,
  position = ENUM_IMG_POSITION.COVER,
  resizeMode = 'contain',
  ...props
}: ThumbnailImageProps): ReactNode {
  const { source, style, renderLoading, onLoadCallback, onErrorCallback, onLoadEndCallback } = props;
  const [loaded, setLoaded] = useState<string>();
  const [missing, setMissing] = useState<string>();
  const [small, whole] = addressesOf({ ...props, scene, position });
  const uri = missing === small ? whole : small;
  // Without a connection nobody knows whether there is a small copy.
  const isMissing = (): boolean => uri !== whole && G.NetInfoUtil.state.isConnected && !ke.line.isSilent;
  const sticker = stickerAt((typeof source === 'object' && source?.uri) || '');
  const picture = sticker ? stickerPicture(sticker) : { uri };
  const image = (
    <FastImage
      source={picture}
      resizeMode={resizeMode}
      style={style ?? full}
      onLoad={() => {
        onLoadCallback?.();
        setLoaded(uri);
      }}
      onError={() => {
        if (isMissing()) ke.setTimeout(() => setMissing(small), WHOLE_AFTER_MS);
        else onErrorCallback?.();
      }}
      onLoadEnd={onLoadEndCallback}
    />
  );
  if (style) return image;
  return (
    <View>
      {image}
      {loaded !== uri && renderLoading?.(source)}
    </View>
  );
}
