type Id = number | string;

export interface Mention {
  accountId: Id;
  nickname: string;
}
export interface Topic {
  gambitId?: Id;
  gambitName: string;
  gambitTypeName?: string;
}
export interface PostVideo {
  videoUrl?: string;
  /** The smaller version, once the server has created it. */
  tenAliPath?: string;
  finishType?: number;
  coverPhotoUrl?: string;
  /** In seconds. */
  timeLength?: number;
}
export interface PostVoice {
  voiceUrl?: string;
  voiceImg?: string;
  timeLength?: number | string;
}
/** The comment of a user who forwarded the post. */
export interface ForwardNote {
  userId?: Id;
  userName?: string;
  content?: string;
  photo?: string | null;
  translateResult?: string;
}
/** The gifts for a post, with the first givers. */
export interface Tips {
  candyNumber?: number;
  wasTip?: number;
  userInfoVos?: readonly { accountId?: Id; uid?: string; headImage?: string; nickname?: string }[];
}

/** The viewer's rights in the post's circle. */
export interface CircleRights {
  isSmallCircleAdmin?: number;
  isManageCreate?: number;
  isCircleManage?: number;
  isCircleBespoke?: number;
}

/** The fields of a post that the schema passes on unread. */
export interface PostContents {
  gambitDtoList: readonly Topic[];
  inviteAccountInfos: readonly Mention[];
  forwardList: readonly ForwardNote[];
  tipListVo: Tips;
  video: PostVideo;
  voice: PostVoice;
  circleAuthorityVo: CircleRights;
}
