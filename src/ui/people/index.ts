export {
  AuthorAvatar as CAccountHead_005,
  Avatar as CAccountHead_001,
  type AvatarProps as AccountHeadProps,
  FramedAvatar as CAccountHead_002,
  NamedAvatar as CAccountHead_003,
  VeiledAvatar as CAccountHead_004,
} from './Avatar';
export { Sex } from './beside';
export {
  HeadFrame as AccountHeadFrame,
  VoiceRoomRing as AccountHeadVoiceRoomFrame,
  VoiceRoomSign as AccountHeadVoiceRoomOnLine,
  VoiceRoomWaves as AccountHeadVoiceRoomFrame2,
} from './frames';
export { HeadImage as CAccountHeadImg, type HeadImageProps } from './HeadImage';
export {
  CelebrityMedal as CLevel_Medal_Cel,
  CharmMedal as CLevel_Medal_Vosta,
  LevelCard as CLevelView_Item,
  LevelCards as CLevelView,
  LevelUpNotice as CLevel_TipText,
  WealthMedal as CLevel_Medal,
} from './levels';
export { GAME_VIP_MAP, UserBadges as CAccountHeadMedal } from './medals';
export {
  designFrameSize as _designSizeOfHeadFrame,
  designHeadSize as _designSizeOfHead,
  formatHeadDistance,
  starSignName,
} from './rules';
export { openUser, type ShownUser } from './user';
