import { loadChunk } from '../../host/loadChunk';
import type { PickedFile } from '../../ui/media/pickedFile';
import type { Part, Size } from './cropping/part';
import type { PickerOptions, Source } from './ImagePickerUtil';

const ACCEPTED: Readonly<Record<Source, string>> = {
  pictures: 'image/png,image/jpeg,image/webp',
  camera: 'image/*',
  videos: 'video/*',
};
const GIF = 'image/gif';
/** The longest side of a cropped picture. */
const CUT_SIDE = 1080;
const COVER_QUALITY = 0.8;
/** A smaller difference between two ratios is invisible. */
const SAME_SHAPE = 0.02;

/** The address of a file in memory, followed by its type, which uploads need. */
function addressOf(content: Blob, name: string): string {
  const extension = name.includes('.') ? name.slice(name.lastIndexOf('.')) : `.${content.type.split('/')[1]}`;
  return `${URL.createObjectURL(content)}#file${extension.toLowerCase()}`;
}

async function cut(picture: ImageBitmap, part: Part, quality: number): Promise<Blob | null> {
  const { left, top, width, height } = part;
  const scale = Math.min(1, CUT_SIDE / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  const paper = canvas.getContext('2d');
  if (paper) {
    // A JPEG has no transparent parts: without a ground they would be black.
    paper.fillStyle = '#FFF';
    paper.fillRect(0, 0, canvas.width, canvas.height);
    paper.drawImage(picture, left, top, width, height, 0, 0, canvas.width, canvas.height);
  }
  picture.close();
  return new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
}

/** Only reads the size: many large photos at once, as bitmaps, would take more memory than a phone's browser allows. */
async function sizeOf(uri: string): Promise<Size | undefined> {
  const picture = new Image();
  const isRead = new Promise((resolve) => {
    picture.onload = () => resolve(true);
    picture.onerror = () => resolve(false);
  });
  picture.src = uri;
  return (await isRead) ? { width: picture.naturalWidth, height: picture.naturalHeight } : undefined;
}

const READY_MS = 4000;
/** The cover is taken at this time, since videos often start dark. */
const STILL_AT_S = 0.5;

/** The length, size and cover of a video; empty if the browser can't read it. */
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
    const whole = { left: 0, top: 0, width, height };
    const still = await cut(await createImageBitmap(film), whole, COVER_QUALITY);
    const duration = Number.isFinite(film.duration) ? film.duration : 0;
    return { width, height, duration, ...(still && { coverUri: addressOf(still, 'cover.jpeg') }) };
  } catch {
    return {};
  }
}

/** Lets the user crop the picture, unless it already has the required ratio. */
async function partOf(uri: string, picture: Size, shape: number): Promise<Part | undefined> {
  const { width, height } = picture;
  if (Math.abs(width / height / shape - 1) < SAME_SHAPE) return { left: 0, top: 0, width, height };
  const { choosePart } = await loadChunk(() => import('./cropping/Cropper'));
  return choosePart({ uri, picture, shape });
}

/** Undefined if the user cancels the cropping. */
async function describe(file: File, options: PickerOptions): Promise<PickedFile | undefined> {
  const { isCrop, CropW = 1, CropH = 1, quality = 90 } = options;
  const whole = { uri: addressOf(file, file.name), filename: file.name, size: file.size, type: file.type };
  if (file.type.startsWith('video/')) return { ...whole, ...(await filmed(whole.uri)) };
  if (!file.type.startsWith('image/')) return whole;
  const picture = await sizeOf(whole.uri);
  // The browser can't display it, so the caller has to handle that.
  if (!picture) return whole;
  const asItIs = { ...whole, ...picture };
  if (!isCrop || file.type === GIF) return asItIs;
  const part = await partOf(whole.uri, picture, CropW / CropH);
  if (!part) return undefined;
  const piece = await cut(await createImageBitmap(file), part, Math.max(quality, 80) / 100);
  if (!piece) return asItIs;
  return { ...whole, uri: addressOf(piece, 'picture.jpeg'), size: piece.size, width: CropW, height: CropH };
}

/** The browser's file dialog; undefined if the user cancels. */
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
      Promise.all(files.map((file) => describe(file, options))).then((described) => {
        const picked = described.filter((one) => one !== undefined);
        resolve(picked.length ? picked : undefined);
      }, reject);
    };
    input.click();
  });
}
