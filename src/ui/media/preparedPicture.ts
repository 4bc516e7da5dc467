import { ke } from '../../framework';
import { addressOf, bytesOf } from '../../model/rest/localFile';
import { getFileExtFromUri } from '../../model/rest/StringUtil';
import type { PickedFile } from './pickedFile';
import { ENUM_IMG_SCENE, MEDIA } from './variants';

/** In pixels: enough to zoom into a photograph, and to read the text of a long screenshot. */
const SHORTER_SIDE = 1440;
/** Keeps panoramas small enough for all phones. */
const MOST_PIXELS = 12_000_000;
/** With it, a usual photograph has about half a megabyte. */
const COMPRESS = 0.75;

/** What everybody can show stays what it is: some have transparent parts, others move. */
const KEPT = ['png', 'gif', 'webp'];

/** The box into which the copy of a large picture has to fit. It is square, as not every phone counts the sides upright. */
function boxFor({ width = 0, height = 0 }: PickedFile): { width?: number; height?: number } {
  if (!width || !height) return {};
  const scale = Math.min(1, SHORTER_SIDE / Math.min(width, height), Math.sqrt(MOST_PIXELS / (width * height)));
  const side = Math.round(Math.max(width, height) * scale);
  return { width: side, height: side };
}

export interface Preparation {
  /** The picture belongs to the phone's library, where uploads can't read it. */
  isInLibrary?: boolean;
  /** Pictures between the paragraphs of a text may be larger. */
  isInText?: boolean;
}

/**
 * Passes on a picture as it is sent: readable for everybody, and no larger than phones can show it. A copy is deleted after
 * use.
 */
export async function withPrepared<Result>(
  file: PickedFile,
  send: (path: string) => Promise<Result>,
  { isInLibrary, isInText }: Preparation = {},
): Promise<Result> {
  const { uri, filename = 'picture' } = file;
  const type = getFileExtFromUri(isInLibrary ? filename : uri).toLowerCase();
  const { POST_LONG_PUBLISH, POST_DYNAMIC_PUBLISH } = ENUM_IMG_SCENE;
  const bytes = file.size || (isInLibrary ? Number.POSITIVE_INFINITY : await bytesOf(uri).catch(() => 0));
  const plan = MEDIA.getCMediaParameterByPublish(isInText ? POST_LONG_PUBLISH : POST_DYNAMIC_PUBLISH, bytes);
  const isLarge = !!plan.quality_Volume && type !== 'gif' && type !== 'webp';
  const isOther = !KEPT.includes(type) && !/^jpe?g$/.test(type);
  if (!isInLibrary && !isLarge && !isOther) return send(uri);

  const name = filename.replace(/\.\w*$/, '').replace(/[^\w-]/g, '_');
  const path = `cache/publish/${ke.DATE.now()}_${name}.${KEPT.includes(type) ? type : 'jpg'}`;
  const { files, request } = ke.host();
  const source = isInLibrary ? uri : await addressOf(uri);
  try {
    await request('copyAlbumItem', { uri: source, path, ...(isLarge && { ...boxFor(file), compress: COMPRESS }) });
  } catch (error) {
    if (isInLibrary) throw error;
    // Not every phone can copy it, and the server says whether it can be used.
    return send(uri);
  }
  try {
    return await send(path);
  } finally {
    files.remove(path).catch(() => {});
  }
}
