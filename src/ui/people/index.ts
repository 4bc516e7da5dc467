export {
  type AccountHeadProps,
  CAccountHead_001,
  CAccountHead_002,
  CAccountHead_003,
  CAccountHead_004,
  CAccountHead_005,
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
