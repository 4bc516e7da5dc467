import { type ReactNode, useEffect, useRef } from 'react';
import type { ImageProps, ImageStyle, ImageURISource } from 'react-native-web';
import * as toolkit from 'react-native-web';
import { retryPicture } from './loadPictures';

const FITS: Readonly<Record<string, 'cover' | 'contain' | 'fill'>> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
};
const FRAME = { flexBasis: 'auto', overflow: 'hidden', zIndex: 0 } as const;
const PICTURE = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const;

/**
 * React drops what a picture tells before it is mounted, which on a page drawn ahead takes a while. So a picture that has
 * already failed is loaded again.
 */
function repeatUnheardError(picture: HTMLImageElement | null): void {
  if (!picture?.complete || picture.naturalWidth || picture.style.visibility) return;
  const { src, style } = picture;
  style.visibility = 'hidden';
  picture.src = src;
}

interface PictureProps extends Omit<ImageProps, 'source' | 'resizeMode' | 'src' | 'children'> {
  uri: string;
  fit: 'cover' | 'contain' | 'fill';
}
/** The toolkit shows a picture as a background below a hidden copy of it, and renders both twice more while loading. */
function Picture({ uri, fit, style, onLoadStart, onLoad, onLoadEnd, onError, ...props }: PictureProps): ReactNode {
  const started = useRef(onLoadStart);
  started.current = onLoadStart;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is a new load.
  useEffect(() => started.current?.(), [uri]);
  return (
    <toolkit.View {...props} style={[FRAME, style]}>
      <img
        ref={repeatUnheardError}
        key={uri}
        src={uri}
        alt={props['aria-label'] ?? ''}
        draggable={false}
        style={{ ...PICTURE, objectFit: fit }}
        onLoad={({ nativeEvent, currentTarget }) => {
          currentTarget.style.visibility = '';
          onLoad?.({ nativeEvent } as never);
          onLoadEnd?.();
        }}
        onError={({ currentTarget }) => {
          currentTarget.style.visibility = 'hidden';
          retryPicture(currentTarget);
          onError?.({ nativeEvent: { error: `Failed to load resource ${uri}` } } as never);
          onLoadEnd?.();
        }}
      />
    </toolkit.View>
  );
}

/** The toolkit's own component is used for what an <img> can't do: a tint, a blur, a pattern. */
function AnyImage({ source, resizeMode, ...props }: ImageProps): ReactNode {
  const {
    resizeMode: ownMode,
    tintColor = props.tintColor,
    ...style
  } = (toolkit.StyleSheet.flatten(props.style) ?? {}) as ImageStyle;
  const { uri, width, height } = (source ?? {}) as ImageURISource;
  const fit = FITS[resizeMode ?? ownMode ?? 'cover'];
  if (!uri || !fit || tintColor || props.blurRadius || props.defaultSource) {
    return <toolkit.Image {...props} source={source} resizeMode={resizeMode} />;
  }
  return <Picture {...props} uri={uri} fit={fit} style={{ width, height, ...style }} />;
}

const { getSize, prefetch } = toolkit.Image;
export const Image = Object.assign(AnyImage, { getSize, prefetch });
