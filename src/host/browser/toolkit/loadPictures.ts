import ImageLoader from 'react-native-web/dist/modules/ImageLoader';

const FIRST_RETRY_MS = 3000;
const MOST_RETRIES = 6;
const retries = new WeakMap<HTMLImageElement, number>();

/**
 * Retries a picture that failed to load, as it would stay missing until the page is rendered again: as soon as the
 * phone is online, or a few times with increasing delays if the server is to blame.
 */
export function retryPicture(picture: HTMLImageElement): void {
  const { src } = picture;
  const retry = () => {
    // Meanwhile it may have another source, or nobody may want it.
    if (picture.src === src && (picture.isConnected || picture.onerror)) picture.src = src;
  };
  if (!navigator.onLine) return window.addEventListener('online', retry, { once: true });
  const count = retries.get(picture) ?? 0;
  retries.set(picture, count + 1);
  if (count < MOST_RETRIES) setTimeout(retry, FIRST_RETRY_MS * 2 ** count);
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
      retryPicture(picture);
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
