export { AuthorAvatar, Avatar, type AvatarProps, FramedAvatar, NamedAvatar, VeiledAvatar } from './Avatar';
export { Sex } from './beside';
export { HeadFrame, VoiceRoomRing, VoiceRoomSign, VoiceRoomWaves, WithinRing } from './frames';
export { HeadImage, type HeadImageProps } from './HeadImage';
export { CelebrityMedal, CharmMedal, LevelCard, LevelCards, LevelUpNotice, WealthMedal } from './levels';
export { GAME_VIP_MAP, UserBadges } from './medals';
export { openUser } from './openUser';
export { designFrameSize, designHeadSize, formatHeadDistance, starSignName } from './rules';
export type { ShownUser } from './user';
