import { ke } from '../../framework';

/** Events of the app on the framework bus. */
export const GEVT = ke.namesOf('logout');

/** The destinations of a press on an avatar. */
export const HEAD_LEADS_TO = ke.namesOf('PERSONAL VOICE_ROOM');

/** Storage keys that several features use. */
export const STORAGE_KEY = ke.namesOf(
  'AUTO_PLAY_CFG FIRST_FLAG USERINFO LOGIN_DATA service_id user_login_token show_guide circle_guide see_circle_ins',
  'audio_guide microphone_Permission_Request first_reward SOFT_UPDATE video_swipe_guide SOFT_UPDATE_CONTENT EVALUATE',
  'isEvaluate AGREE_RECHARGE IS_SHOW_EVALUATE_ENTRANCE GROUP_CHAT',
);

export const CommCacheKey = {
  TOKEN: 'user_login_token',
  /** Accounts that have logged in on this device, without passwords. */
  LOGIN_ACCOUNT_LIST: 'login_account_list',
  /** When the user accepted the agreements, in ms. */
  AGREE_AGREEMENT: 'has_agree',
  /** Chat pictures that were opened in full size: their paths, each followed by a comma. */
  CACHE_ORIGIN_PICTURE: 'cache_origin_picture',
} as const;
