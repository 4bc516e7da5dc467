/**
 * The categories of notices. Each has a row in the list of conversations (`id`), a code with which the server sends its
 * notices, and a field with the latest one in the server's overview (`counts`).
 */
export const NOTICE_CATEGORIES = {
  fan: { id: 100, code: 'fan_notice', counts: 'fan' },
  interaction: { id: 101, code: 'interactive_notice', counts: 'interactive' },
  /** Events and rewards of the community. */
  sysQgActive: { id: 102, code: 'qgactive_note', counts: 'sysQgActiveVo' },
  /** Purchases, payouts and agencies. */
  sysQgHelper: { id: 103, code: 'qghepler_note', counts: 'sysQgHelperVo' },
  /** What happened to the user's own content. */
  sys: { id: 104, code: 'system_notice', counts: 'systemListVo' },
  sysGameHelper: { id: 105, code: 'qggame_hepler_note', counts: 'sysGameHelperVo' },
} as const;
export type NoticeCategory = keyof typeof NOTICE_CATEGORIES;
export type NoticeCounts = (typeof NOTICE_CATEGORIES)[NoticeCategory]['counts'];

/** The status of a notice about an interaction: what somebody did to a post or a comment. */
export const INTERACTION = {
  likePost: 0,
  likeComment: 1,
  likeReply: 2,
  comment: 3,
  reply: 4,
  forward: 7,
  mention: 9,
  mentionInComment: 10,
  gift: 11,
  mentionInForward: 12,
} as const;
/** Replies have three numbers, which mean the same to the app. */
export const REPLIES: readonly number[] = [INTERACTION.reply, 5, 6];

/** The status of a system notice: what it tells the user. */
export const SYSTEM_NOTICE = {
  postRecommended: 0,
  postHighlighted: 1,
  postDeleted: 2,
  commentDeleted: 3,
  topicDeleted: 4,
  circleRefused: 5,
  circlePassed: 6,
  circleNameRefused: 7,
  circleIconRefused: 8,
  circleCatalogRefused: 9,
  circleTitleRefused: 10,
  circleNamePassed: 11,
  circleIconPassed: 12,
  circleCatalogPassed: 13,
  circleTitlePassed: 14,
  circleReceived: 15,
  replyDeleted: 16,
  newFanOfCircle: 17,
  newPostInCircle: 18,
  postOnHotList: 22,
  talentRanked: 23,
  popularToday: 24,
  popularYesterday: 25,
  richToday: 26,
  richYesterday: 27,
  partyClosed: 28,
  partyNameRefused: 29,
  partyGameNameRefused: 30,
  partyTextRefused: 31,
  circleHelperAppointed: 32,
  diamondsReceived: 33,
  rechargeGiftsReceived: 34,
  avatarPassed: 35,
  backgroundPassed: 36,
  voicePassed: 37,
  avatarRefused: 38,
  backgroundRefused: 39,
  voiceRefused: 40,
  postRefused: 41,
  commentRefused: 42,
  partyRichYesterday: 43,
  partyRichToday: 44,
  partyRichThisWeek: 45,
  partyRichLastWeek: 46,
  partyPopularYesterday: 47,
  partyPopularToday: 48,
  partyPopularThisWeek: 49,
  partyPopularLastWeek: 50,
  partyYesterday: 51,
  partyToday: 52,
  partyThisWeek: 53,
  partyLastWeek: 54,
  likedInRanking: 55,
  likedInRankingYesterday: 56,
  partyPopularTodayAndWeek: 57,
  partyTodayAndWeek: 58,
  partyRichTodayAndWeek: 59,
  gamesToday: 63,
  gamesYesterday: 64,
  gamesEver: 65,
  gamesThisMonth: 66,
  gamesFallen: 67,
  gamesRisen: 68,
  cardRefused: 69,
  cardExpired: 70,
  cardExposureExpired: 71,
} as const;

/** What the community's assistant writes about. */
export const ASSISTANT_NOTICE = { topUp: 1, withdrawal: 2, agency: 3 } as const;
