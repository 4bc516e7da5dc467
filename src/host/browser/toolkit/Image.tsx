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
 * Hides a picture until it is whole, as phones do: browsers draw it from the top down while it loads. React drops events
 * that come before the picture is mounted, which on a page drawn ahead takes a while. So one that is already whole stays
 * visible, and one that has already failed is loaded again.
 */
function hideUntilWhole(picture: HTMLImageElement | null): void {
  if (!picture || picture.style.opacity || (picture.complete && picture.naturalWidth)) return;
  const { src, style, complete } = picture;
  // Not by "visibility": browsers may load hidden pictures later.
  style.opacity = '0';
  if (complete) picture.src = src;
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
        ref={hideUntilWhole}
        key={uri}
        src={uri}
        alt={props['aria-label'] ?? ''}
        draggable={false}
        style={{ ...PICTURE, objectFit: fit }}
        onLoad={({ nativeEvent, currentTarget }) => {
          currentTarget.style.opacity = '';
          onLoad?.({ nativeEvent } as never);
          onLoadEnd?.();
        }}
        onError={({ currentTarget }) => {
          currentTarget.style.opacity = '0';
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
