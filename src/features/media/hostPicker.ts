import { CFG_ID } from '../../data/messages';
import { ke } from '../../framework';
import { drawn, pictureAt } from '../../host/browser/drawing';
import { loadChunk } from '../../host/loadChunk';
import type { PickedFile } from '../../ui/media/pickedFile';
import { showUploadFailure } from '../../ui/media/uploadFailure';
import type { Part } from './cropping/part';
import type { PickerOptions, Source } from './ImagePickerUtil';
import type { Size } from './stage/geometry';

const ACCEPTED: Readonly<Record<Source, string>> = {
  pictures: 'image/png,image/jpeg,image/webp',
  camera: 'image/*',
  videos: 'video/*',
};
const GIF = 'image/gif';
const { FORMAT_NOT_SUPPORTED } = CFG_ID.c_msgCode;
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

function cut(picture: CanvasImageSource, part: Part, quality: number): Promise<Blob | null> {
  const scale = Math.min(1, CUT_SIDE / Math.max(part.width, part.height));
  const scaled = (side: number) => Math.max(1, Math.round(side * scale));
  return drawn(picture, part, { width: scaled(part.width), height: scaled(part.height), type: 'image/jpeg', quality });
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
    const still = await cut(film, whole, COVER_QUALITY);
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

/** Undefined if the user cancels the cropping; rejects if the browser can't show the picture. */
async function describe(file: File, source: Source, options: PickerOptions): Promise<PickedFile | undefined> {
  const { isCrop, CropW = 1, CropH = 1, quality = 90 } = options;
  const whole = { uri: addressOf(file, file.name), filename: file.name, size: file.size, type: file.type };
  if (source === 'videos') return { ...whole, ...(await filmed(whole.uri)) };
  // The dialog also lets users choose other files.
  const picture = await pictureAt(whole.uri).catch(() => {
    throw { status: FORMAT_NOT_SUPPORTED };
  });
  const { naturalWidth: width, naturalHeight: height } = picture;
  const asItIs = { ...whole, width, height };
  if (!isCrop || file.type === GIF) return asItIs;
  const part = await partOf(whole.uri, { width, height }, CropW / CropH);
  if (!part) return undefined;
  const piece = await cut(picture, part, Math.max(quality, 80) / 100);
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
  return new Promise((resolve) => {
    input.oncancel = () => resolve(undefined);
    input.onchange = () => {
      const files = [...(input.files ?? [])].slice(0, imageCount);
      // Large pictures take a while, and the user might send a text without them. Only cropping needs the user.
      const giveUp = () => options.isSentAtOnce && resolve(undefined);
      const hideLoading = options.isCrop ? undefined : ke.showLoading('default', giveUp);
      void Promise.allSettled(files.map((file) => describe(file, source, options))).then((described) => {
        hideLoading?.();
        const refused = described.find((one) => one.status === 'rejected');
        if (refused) showUploadFailure(refused.reason);
        const picked = described.flatMap((one) => (one.status === 'fulfilled' && one.value) || []);
        resolve(picked.length ? picked : undefined);
      });
    };
    input.click();
  });
}
