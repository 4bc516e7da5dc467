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
  AccountHeadFrame,
  AccountHeadVoiceRoomFrame,
  AccountHeadVoiceRoomFrame2,
  AccountHeadVoiceRoomOnLine,
} from './frames';
export { CAccountHeadImg, type HeadImageProps } from './HeadImage';
export {
  CLevel_Medal,
  CLevel_Medal_Cel,
  CLevel_Medal_Vosta,
  CLevel_TipText,
  CLevelView,
  CLevelView_Item,
} from './levels';
export { CAccountHeadMedal, GAME_VIP_MAP } from './medals';
export { _designSizeOfHead, _designSizeOfHeadFrame, formatHeadDistance, starSignName } from './rules';
export { openUser, type ShownUser } from './user';
