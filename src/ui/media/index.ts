export { askForMicrophone } from './askForMicrophone';
export { CacheImage, type CacheImageProps } from './CacheImage';
export { MediaPlayer } from './MediaPlayer';
export { NoteSound } from './NoteSound';
export { tellIfTooLarge } from './pictureSize';
export type { MediaPlayerHandle, MediaPlayerProps } from './player';
export { RecordView } from './RecordView';
export { recordSound } from './recording';
export { RoleVoice, type RoleVoiceHandle, VoiceMark } from './roleVoice';
export { SoundNote, type SoundPhase } from './SoundNote';
export { SoundPanel } from './SoundPanel';
export { saveToAlbum } from './saveToAlbum';
export { filterPictureSize, getSizeFromImgUrlByPattern, pictureLength } from './sizes';
export { PageMusic, ShortSounds } from './sounds';
export { ThumbnailImage, type ThumbnailImageProps } from './ThumbnailImage';
export {
  getFormatGif,
  getFormatHeic,
  getFormatWebp,
  getThumbnailPhoto,
  getThumbnailPhotoDetail,
  RES_PATH,
} from './thumbnails';
export { isUnusableFile, showUploadFailure } from './uploadFailure';
export { useAudioPermission } from './useAudioPermission';
export { ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA } from './variants';
