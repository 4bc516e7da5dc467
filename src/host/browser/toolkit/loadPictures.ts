import ImageLoader from 'react-native-web/dist/modules/ImageLoader';

/**
 * Retries a picture that failed to load while offline; otherwise it would stay missing until the page is rendered
 * again.
 */
export function retryOnline(picture: HTMLImageElement): void {
  if (navigator.onLine) return;
  const { src } = picture;
  const retry = () => {
    // Meanwhile it may have another source.
    if (picture.src === src) picture.src = src;
  };
  window.addEventListener('online', retry, { once: true });
}

/**
 * The toolkit identifies loading pictures by numbers converted to text, and Chromium never frees such texts. The
 * picture element itself serves as well.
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
      // Some browsers refuse to decode SVGs but display them all the same.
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
