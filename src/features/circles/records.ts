import type { Id } from '../../model/ids';

export interface Fan {
  accountId: Id;
  nickname?: string;
  signature?: string;
  icon?: string;
}
/** A circle, in the format of its own pages. */
export interface CircleInfo {
  circleId: Id;
  name: string;
  /** The description. */
  title?: string;
  icon?: string;
  background?: string;
  /** 0 for the company's own games, 1 for circles run by users. */
  type?: number;
  date?: number;
  hotCount?: number;
  fansCount?: number;
  postCount?: number;
  /** Whether the user is a member. */
  isLogin?: number;
  /** Whether the user is the owner. */
  isMine?: number;
  adminAccountId?: Id;
  headImage?: string;
  nickname?: string;
  followStatus?: number;
  fansList?: readonly Fan[];
  lang?: string;
  rankingHeadImages?: readonly string[];
  /** The id of the circle's game. */
  sdkGameGroupId?: Id;
  /** "1" if a company runs the circle. */
  mainOpenAcc?: Id;
  mainCompName?: string;
  mainCompType?: number;
  mainCompCreate?: Id;
  mainCompEnd?: Id;
  mainCompLicenseCode?: Id;
  mainCompBusiness?: string;
}
export const OFFICIAL = 0;

/** The user's character in the circle's game. */
export interface OwnRole {
  roleId: Id;
  roleName?: string;
  vip?: string;
}
/** In-game gifts for users who show their character in the circle. */
export interface RoleOffer {
  id?: Id;
  activityData?: {
    exchangeBatch?: Id;
    noJoinImg?: string;
    introFontColor?: string;
    buttonColor?: string;
    buttonBorderColor?: string;
    buttonFontColor?: string;
  };
  /** The character that is already shown. */
  attribute?: OwnRole;
}
export interface TopicInfo {
  gambitId: Id;
  gambitName: string;
  discussCount?: number;
  creatorName?: string;
  isFollow?: number;
  /** The state of the topic's event. */
  activityStatus?: number;
  introStartTime?: number;
  introEndTime?: number;
  activityIntro?: string;
  actStartTime?: number;
  actEndTime?: number;
  activityImg?: string;
  guideIntro?: string;
  type?: number;
  contentId?: Id;
  url?: string;
  gameActivityUrl?: string;
  gameActivityId?: Id;
}
