import type { Id } from '../../model/ids';

export interface Fan {
  accountId: Id;
  nickname?: string;
  signature?: string;
  icon?: string;
}
/** A circle as its own pages read it. */
export interface CircleInfo {
  circleId: Id;
  name: string;
  /** What it says of itself. */
  title?: string;
  icon?: string;
  background?: string;
  /** 0 of the company's own games, 1 of the users. */
  type?: number;
  date?: number;
  hotCount?: number;
  fansCount?: number;
  postCount?: number;
  /** The user has joined. */
  isLogin?: number;
  /** The user keeps it. */
  isMine?: number;
  adminAccountId?: Id;
  headImage?: string;
  nickname?: string;
  followStatus?: number;
  fansList?: readonly Fan[];
  lang?: string;
  rankingHeadImages?: readonly string[];
  /** The game that the circle is about. */
  sdkGameGroupId?: Id;
  /** "1" where a company answers for the circle. */
  mainOpenAcc?: Id;
  mainCompName?: string;
  mainCompType?: number;
  mainCompCreate?: Id;
  mainCompEnd?: Id;
  mainCompLicenseCode?: Id;
  mainCompBusiness?: string;
}
export const OFFICIAL = 0;

/** A role of the user's in the circle's game. */
export interface OwnRole {
  roleId: Id;
  roleName?: string;
  vip?: string;
}
/** Gifts in the game for whoever shows their role in the circle. */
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
  /** The role that is shown already. */
  attribute?: OwnRole;
}
export interface TopicInfo {
  gambitId: Id;
  gambitName: string;
  discussCount?: number;
  creatorName?: string;
  isFollow?: number;
  /** What goes on around the topic. */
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
