import { ke } from '../../framework';

/** Names under which several features store something on the device. */
export const STORAGE_KEY = ke.namesOf(
  'AUTO_PLAY_CFG FIRST_FLAG USERINFO LOGIN_DATA service_id see_circle_ins microphone_Permission_Request SOFT_UPDATE',
  'SOFT_UPDATE_CONTENT video_swipe_guide EVALUATE IS_SHOW_EVALUATE_ENTRANCE',
  // For code outside this repository; the first is `TOKEN` below.
  'user_login_token show_guide circle_guide audio_guide first_reward isEvaluate AGREE_RECHARGE GROUP_CHAT',
);

/** More of them, whose stored names say too little. */
export const CommCacheKey = {
  /** Of the current login. */
  TOKEN: 'user_login_token',
  /** Accounts that have logged in on this device, without passwords. */
  LOGIN_ACCOUNT_LIST: 'login_account_list',
  /** When the user accepted the agreements, in ms. */
  AGREE_AGREEMENT: 'has_agree',
  /** Chat pictures that were opened in full size: their paths, each followed by a comma. */
  CACHE_ORIGIN_PICTURE: 'cache_origin_picture',
  /** Set once the user has seen the guide to the partner game. */
  GAME_GUIDE_SEEN: 'REPORT_THE_VARDO_GUIDE_FLAG',
  /** Followed by the account's id: set once it has opened the editor of its tags. */
  TAG_EDITOR_SEEN: 'USER_TAG_EDIT_PAGE_SHOWED_',
  /** Followed by the account's id: set once it knows the stars, so that the first tab no longer shows one by itself. */
  STARS_KNOWN: 'CSTAR_FIRST_AUTO_PICK_',
  /** Followed by the account's id: set once it has bought the package with the bonus for new buyers. */
  FIRST_PACK_BOUGHT: 'first_pack_bought_',
  /** The last link that was copied here to be shared. */
  OWN_LINK: 'own_copied_link',
  /** The party whose voices this device has, after the user's id and a slash. */
  PARTY_HERE: 'party_here',
  /** Set once the resources that earlier versions of the app have stored are checked. */
  RESOURCES_CHECKED: 'resources_checked',
  /** Followed by an anonymous conversation's id: how many messages the user has deleted there before any answer. */
  DELETED_UNANSWERED: 'deleted_unanswered_',
  /** How a party ended for the user while the app was in the background. */
  KICKED_OUT: 'OnKickoutRoomTipLocal',
  /** The server's time up to which the messages of a party were seen; later ones are replayed. */
  PARTY_SEEN_UNTIL: 'GET_MSGLIST_TIME',
} as const;
