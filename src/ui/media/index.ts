export { CacheImage, type CacheImageProps } from './CacheImage';
export { CCacheImage, type CCacheImageProps } from './CCacheImage';
export { ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA } from './plan';
export { filterPictureSize, getSizeFromImgUrlByPattern, getSizeFromImgUrlByPattern_002 } from './sizes';
export {
  getFormatGif,
  getFormatHeic,
  getFormatWebp,
  getThumbnailPhoto,
  getThumbnailPhotoDetail,
  RES_PATH,
} from './thumbnails';
