export { askForMicrophone } from './askForMicrophone';
export { CacheImage, type CacheImageProps } from './CacheImage';
export { MediaPlayer } from './MediaPlayer';
export { ENUM_IMG_POSITION, ENUM_IMG_SCENE, MEDIA } from './plan';
export type { MediaPlayerHandle, MediaPlayerProps } from './player';
export { RecordView } from './RecordView';
export { recordSound } from './recording';
export { RoleVoice as RoleVideo, type RoleVoiceHandle as RoleVideoHandle, VoiceMark as VideoBtn } from './roleVoice';
export { silenceRoom } from './roomSound';
export { SoundNote, type SoundPhase } from './SoundNote';
export { SoundPanel } from './SoundPanel';
export {
  filterPictureSize,
  getSizeFromImgUrlByPattern,
  pictureLength as getSizeFromImgUrlByPattern_002,
} from './sizes';
export { PageMusic as CBgmPlayer, ShortSounds as CSoundHandle } from './sounds';
export { ThumbnailImage as CCacheImage, type ThumbnailImageProps as CCacheImageProps } from './ThumbnailImage';
export {
  getFormatGif,
  getFormatHeic,
  getFormatWebp,
  getThumbnailPhoto,
  getThumbnailPhotoDetail,
  RES_PATH,
} from './thumbnails';
export { useAudioPermission } from './useAudioPermission';
