import type { PickedFile, PickerOptions, Source } from './ImagePickerUtil';

const ACCEPTED: Readonly<Record<Source, string>> = {
  pictures: 'image/png,image/jpeg,image/webp',
  camera: 'image/*',
  videos: 'video/*',
};
const GIF = 'image/gif';
/** Longest side of a picture that is cut to a shape. */
const CUT_SIDE = 1080;
const COVER_QUALITY = 0.8;

/** Address of a file in memory. Its type stands behind it, where uploads look for it. */
function addressOf(content: Blob, name: string): string {
  const extension = name.includes('.') ? name.slice(name.lastIndexOf('.')) : `.${content.type.split('/')[1]}`;
  return `${URL.createObjectURL(content)}#file${extension.toLowerCase()}`;
}

/** The middle of the picture, in the shape that was asked for. */
async function cut(picture: ImageBitmap, shape: number, quality: number): Promise<Blob | null> {
  const width = Math.min(picture.width, picture.height * shape);
  const height = width / shape;
  const scale = Math.min(1, CUT_SIDE / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  const left = (picture.width - width) / 2;
  const top = (picture.height - height) / 2;
  canvas.getContext('2d')?.drawImage(picture, left, top, width, height, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
}

const READY_MS = 4000;
/** Some way into a video, where it is no longer dark. */
const STILL_AT_S = 0.5;

/** How long and how large a video is, and a picture of it; a browser that can't read it says nothing. */
async function filmed(uri: string): Promise<Partial<PickedFile>> {
  const film = document.createElement('video');
  const once = (event: string) =>
    new Promise((resolve, reject) => {
      film.addEventListener(event, resolve, { once: true });
      film.addEventListener('error', reject, { once: true });
      setTimeout(reject, READY_MS);
    });
  Object.assign(film, { muted: true, playsInline: true, preload: 'auto', src: uri });
  try {
    await once('loadeddata');
    const seen = once('seeked');
    film.currentTime = Math.min(STILL_AT_S, film.duration / 2);
    await seen;
    const { videoWidth: width, videoHeight: height } = film;
    const still = await cut(await createImageBitmap(film), width / height, COVER_QUALITY);
    const duration = Number.isFinite(film.duration) ? film.duration : 0;
    return { width, height, duration, ...(still && { coverUri: addressOf(still, 'cover.jpeg') }) };
  } catch {
    return {};
  }
}

async function describe(file: File, options: PickerOptions): Promise<PickedFile> {
  const { isCrop, CropW = 1, CropH = 1, quality = 90 } = options;
  const whole = { uri: addressOf(file, file.name), filename: file.name, size: file.size, type: file.type };
  if (file.type.startsWith('video/')) return { ...whole, ...(await filmed(whole.uri)) };
  if (!file.type.startsWith('image/')) return whole;
  const picture = await createImageBitmap(file).catch(() => undefined);
  // Nothing that a browser can draw: whoever takes the file says so.
  if (!picture) return whole;
  const { width, height } = picture;
  const part = isCrop && file.type !== GIF ? await cut(picture, CropW / CropH, Math.max(quality, 80) / 100) : null;
  if (!part) return { ...whole, width, height };
  return { ...whole, uri: addressOf(part, 'picture.jpeg'), size: part.size, width: CropW, height: CropH };
}

/** The browser's own choice of files; nothing when the user leaves it without one. */
export function openHostPicker(source: Source, options: PickerOptions): Promise<PickedFile[] | undefined> {
  const { imageCount = 1, isGif } = options;
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = isGif ? `${ACCEPTED[source]},${GIF}` : ACCEPTED[source];
  input.multiple = imageCount > 1;
  if (source === 'camera') input.capture = 'environment';
  return new Promise((resolve, reject) => {
    input.oncancel = () => resolve(undefined);
    input.onchange = () => {
      const files = [...(input.files ?? [])].slice(0, imageCount);
      Promise.all(files.map((file) => describe(file, options))).then(resolve, reject);
    };
    input.click();
  });
}
