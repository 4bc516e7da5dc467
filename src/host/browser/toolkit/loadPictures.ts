import ImageLoader from 'react-native-web/dist/modules/ImageLoader';

/** Asks once more for a picture that failed without a connection: it would stay away until its page is drawn anew. */
export function retryOnline(picture: HTMLImageElement): void {
  if (navigator.onLine) return;
  const { src } = picture;
  const retry = () => {
    // Meanwhile it may show something else.
    if (picture.src === src) picture.src = src;
  };
  window.addEventListener('online', retry, { once: true });
}

/**
 * The toolkit looks up pictures that are on their way by a number made into a text, and Chromium keeps every such text
 * for good. The picture itself will do.
 */
Object.assign(ImageLoader, {
  load(uri: string, onLoad: (event: { nativeEvent: Event }) => void, onError?: () => void): HTMLImageElement {
    const picture = new Image();
    picture.onerror = () => {
      onError?.();
      retryOnline(picture);
    };
    picture.onload = (nativeEvent) => {
      const tell = () => onLoad({ nativeEvent });
      // Some browsers refuse to decode drawings, and show them all the same.
      picture.decode().then(tell, tell);
    };
    picture.src = uri;
    return picture;
  },
  abort(picture: HTMLImageElement): void {
    picture.onload = picture.onerror = null;
  },
  getSize(uri: string, onSize: (width: number, height: number) => void, onError?: () => void): void {
    const picture = ImageLoader.load(uri, () => onSize(picture.naturalWidth, picture.naturalHeight), onError);
  },
});
