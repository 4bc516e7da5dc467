import type { RecordOf } from '../data/records';
import type { UserInfo } from '../data/requests/accounts';
import type { CircleInfo, RoleOffer, TopicInfo } from '../data/requests/circles';
import type { Notice } from '../data/requests/notices';
import type { ArchivedTalk } from '../features/chat/archive/ChatArchive';
import type { Peer } from '../features/chat/conversations/ChatListMgr';
import type { Entry } from '../features/chat/conversations/records';
import type { ServerNotice } from '../features/chat/notices/reactions';
import type { SquareTab } from '../features/circles/square/feeds';
import type { Receiver } from '../features/gifts/summary';
import type { MeetState } from '../features/match/MeetCard';
import type { PreviewParams, ViewRef } from '../features/media/preview/pages';
import type { Stay } from '../features/party/list/useRenewal';
import type { Change } from '../features/posts/changes';
import type { UserTag } from '../features/profile/tags/TagChoice';
import type { Held } from '../features/room/lines/LineMenu';
import type { Content } from '../features/room/messages/content';
import type { RoomPack } from '../features/room/messages/intake';
import type { Ready } from '../features/room/music/songEngine';
import type { Shared } from '../features/sharing/subjects';
import type { CardPress, ExpandEvent } from '../features/wall/events';
import type { ke } from '../framework';
import type { FollowChange } from '../model/account/follows';
import type { Id } from '../model/ids';
import type { SoundReference } from '../ui/buttons/press';
import type { LoginResult } from './shell/nativeRequests';

/** For events that carry no data. */
type Nothing = undefined;

/**
 * Events by which parts of the app notify each other, with the data that each carries. `ke.send` sends one, `ke.hear`
 * and, in components, `useHear` listen. To notify a single place that can be reached directly, call a function instead.
 */
export interface Events {
  // The app and the phone
  APP_STATE_FRONT: boolean;
  APP_STATE_CHANGED: { status: 'alive' | 'background' };
  APP_START_ERROR: { code?: number };
  /** Whether the phone is connected; also sent when servers answer again after a while without any answer. */
  NETWORK_CHANGE: boolean;
  /** Servers were silent only for a moment, and not for the first time: pages load what has failed, nothing else begins anew. */
  SERVERS_ANSWER: Nothing;
  /** From Wi-Fi to mobile data or back: connections of the old network are dead, though they may look open for minutes. */
  OTHER_NETWORK: Nothing;
  /** A request got no answer: whoever holds a connection finds out whether it is dead. */
  NETWORK_SILENT: Nothing;
  /** A dialog or toast for the user, with its code if it has one. */
  MESSAGE_SHOWN: { code?: number | string };
  /** A pasted text was longer than its field. */
  INPUT_CUT: { longest: number };
  /** Another page is in front, which slow phones still have to draw. */
  PAGE_CHANGED: Nothing;
  /** Closes everything above the current page. */
  UNCOVER_PAGE: Nothing;
  /** The app has returned to the foreground. */
  GO_BACK: Nothing;
  /** The user has agreed that the app starts again. */
  RESTART_AGREED: Nothing;
  /** After a return or a lost connection: the app's time may have jumped, as the phone has slept. */
  TIME_CHECKED: Nothing;
  /** The server's day has ended while the app was open. */
  DAY_BEGAN: Nothing;
  /** Closes the open sheet or dialog. */
  MODAL_CLOSE: Nothing;
  /** The user has touched the page beside a small menu. */
  CLOSE_POP_OVER: Nothing;
  SOUND_PALY: SoundReference;
  REQUESTAUDIOREJECT_NOTI: { data?: unknown };
  AndroidExternalShareSuccess: Nothing;
  ShareResult_Game: boolean;

  // The login
  initGMgr: ke.GMgr;
  $xlsxReady_1: Nothing;
  $xlsxReady_2: Nothing;
  /** For a program that controls the SDK itself. */
  ON_CREATE_SDK: ke.SDK.Sdk;
  /** A step of the way into the app has begun (null), failed (0) or succeeded (1). */
  tagPhase: ke.SDK.PhaseNews;
  SdkTakeOverScene: { sdk: ke.SDK.Sdk; done?: ke.Done };
  LOGIN_EXPIRE: Nothing;
  ON_BEFORE_LOGOUT: Nothing;
  AFTER_PULL_UP_LOGIN: { err?: unknown; data?: LoginResult };
  OPEN_AGREEMENT: Nothing;
  ToLoginPhonePage: Nothing;
  SEND_BI_LOGIN: Nothing;
  ON_CLOSE_TEENAGER: Nothing;
  /** The guardian's password has unlocked the app: its lists load again. */
  TEENAGER_PAGE_UNLOCKED: Nothing;

  // The user and others
  /** The user's own account has changed. */
  ON_ACC_DATA: object;
  UPDATE_USERINFO: UserInfo;
  UPDATE_USER_BAN: object;
  FOLLOW_CHANGED: FollowChange;
  /** The server has told of a follow, by another user or on another phone. */
  FOLLOW_NOTE: { accountId?: Id };
  /** The user has nudged another player, whose id this is. */
  PLAYER_POKED: Id;
  MANUALLY_UNFOLLOW_USER: { followedUserId: Id };
  CDraProfileCard_FOLLOW_CHANGE: string;
  /** The user has changed their own name for somebody, whose id this is. */
  CChat_page_Remark: Id;
  KeUpdateUserTagList: UserTag[];
  /** A place for another close friend was bought. */
  CSecretFriends_request: Nothing;

  // The main tabs
  /** The user has pressed a main tab. */
  bottomTapSelect: Nothing;
  /** The tab of parties was pressed again, which reloads it. */
  bottomTapSelect_Party: Nothing;
  /** The home tab was pressed again, which reloads it. */
  onFreshMyHome: Nothing;
  CChatList_Refresh: Nothing;
  ON_CHECK_SWICH: Nothing;
  /** The square was pressed again, which reloads it. */
  SQUARE_REFRESH: Nothing;
  /** Opens a tab of the square. Web pages may also send a number (`FEEDS` in `Square.tsx`). */
  SQUARE_TAB: SquareTab['key'] | number | undefined;
  SHOW_IMG_VIDEO: Omit<PreviewParams, 'selfiePhotoVideoList'> & {
    accountId?: Id;
    selfiePhotoVideoList: readonly RecordOf<'ISelfiePhotoVideo'>[];
    entryContainerRef?: ViewRef;
  };

  // Meeting somebody
  SoulMeetMatch_Success: Nothing;
  /** Shows the card about a match that is being searched for. */
  ON_SOULMATCHCARD_SHOW: { ctrl?: { data: Partial<MeetState> } };
  /** Closes that card, as another page needs the attention. */
  ON_SOULCARD_CLOSE: { from?: number } | undefined;
  /** Starts a match, like a press on its card. */
  SoulMeetMatching: Nothing;
  /** That card has closed. */
  ON_SOULCARD_CLOSE_002: Nothing;
  /** A star from somebody may be shown now, until the next event. */
  ON_STARCARD_VISIABLE: Nothing;
  ON_STARCARD_CLOSE: Nothing;

  // Notices of the server
  WS_SYSTEM_MSG: { data?: Notice; type: string };
  WS_FAN_MSG: { data: object; type: string };
  WS_INTERACTIVE_MSG: { data: object; type: string };
  WS_SHIELD_NOTICE: { accountId?: Id; shieldStatus?: number };
  WS_CIRCLE_CREATE: Notice | undefined;
  /** The messages are connected again; what was missed has to be loaded. */
  WS_RECOONTED: Nothing;
  IM_CONNECT_EVENT: 'CONNECTED' | 'CLOSE';

  // Chats
  /** A conversation in the old message database has changed. */
  CHAT_LIST: ArchivedTalk | { uid: string };
  CHAT_MSG_SEND: Nothing;
  CHATHIDEKEYBOARD: Nothing;
  CLOSE_ANSWER_SWAP_DRAWER: Nothing;
  MANUALLY_UPDATE_SHIELD_STATUS: { accountId?: Id; shieldStatus: number };
  /** Open conversations show their messages again. */
  ONFRESH_SEND_CHAT_MSG: Nothing;
  /** The counts of messages in the open conversation have changed. */
  ON_CHAT_STAT_UPDATE: Nothing;
  OPEN_CHAT_GIFT_DRAWER: Nothing;
  PERSON_CHANGED: Entry;
  /** The list of conversations has to change at once, not with the next burst of events. */
  RESORT_MSG_LIST: Nothing;
  UPDATE_HIDE_CHAT: object;
  /** Looks again for friends in parties and games. */
  UPDATE_TRAFFICBAR: Nothing;
  /** The user has written to somebody from elsewhere, whom the list of conversations has to contain. */
  TALK_BEGUN: Peer;
  /** Tells somebody of a gift, in their private chat or in this conversation. */
  GIFT_TOLD: { msgValue: string; author: { accountId?: Id; uid: string }; room?: ke.IM.RoomCtrl };

  // Close friends
  CLOSE_INTIMACY_FIRST_GUIDE: Nothing;
  FINISH_INTIMACY_TASK: Nothing;
  INTIMACY_INVITE_SUCCESS: Nothing;
  UPDATE_INIMACY_RELATION: { accountId?: Id };
  UPDATE_INTIMACY_GUIDE_TYPE: Nothing;

  // Posts, their voices and videos
  /**
   * Feeds and counts of posts have to load again: a post was published, forwarded (`isForward`) or shared outside the
   * app (`isForward` too), or deleted or hidden on its own page (without data).
   */
  PUBLISH_SUCCESS: { isForward?: boolean; since?: number; from?: string } | undefined;
  UPDATE_POST_LIST_ITEM: Change;
  /** Lists of posts start over. */
  FORCE_REFRESH_POST_LIST: Nothing;
  /** Lists of posts load again, without the posts of somebody whom the user has hidden. */
  fetch_visitor_post_list: Nothing;
  /** This post no longer exists. */
  POST_GONE: Id;
  /** Closes everything about this post, which no longer exists. */
  event_close_detail_page: Id;
  /** The comments of this post have changed, or without data those of any open one. */
  COMMENTS_CHANGED: Id | undefined;
  REFRESH_HOTSEARCH: Nothing;
  VIDEO_STATUS_CHANGE: { play: boolean };
  /** A voice may continue that was paused for another sound. */
  VOICE_PLAY: Nothing;
  /** Another sound begins: the voice of a post pauses. */
  VOICE_PAUSE: Nothing;
  /** The voice of a post plays now. */
  VOICE_PLAY_EVENT: Nothing;
  /** The voice of a post no longer plays. */
  VOICE_PAUSE_EVENT: Nothing;
  VOICE_SIGN_PLAY: boolean;
  /** Shows or hides the floating player for voices of posts. */
  SHOW_LISTENER: { show: boolean };
  /** Ends the voice of a post and closes its player. */
  CLOSE_VOICE_PANE: Nothing;
  OPEN_SHARE_PANE: Shared;

  // Pictures that can be zoomed; sent by code outside this repository
  CImageZoom_reset: Nothing;
  CImageZoom_scale: Nothing;

  // Circles and topics
  BIND_ROLE: { circleId?: Id; role?: RoleOffer['attribute'] | null };
  /** A post was removed, which may be among the popular ones of a circle. */
  CIRCLE_HOT_ITEM_REFRESH: { isDelete?: boolean; postId?: Id };
  CircleJoinedStatusChanged: CircleInfo;
  /** Whether friends have posted something that the user has not seen. */
  FRIEND_NEW_POST: boolean;
  REFRESH_CIRCLE_LIST: CircleInfo;
  TOPIC_FOLLOW_CHANGED: Pick<TopicInfo, 'gambitId' | 'isFollow'>;
  UPDATE_CIRCLE_Top: Nothing;

  // Parties
  CLOSE_PARTY_MORE_GAMES_DLG: Nothing;
  CPartyTopNotice_SHOW: Content;
  EMITER_EVENT_GAME_WORD: object;
  EMITTER_EVENT_PARTY_GAME_WEBLOADED: boolean;
  EMITTER_EVENT_PARTY_JOIN_GAME: { userId?: Id; index: number };
  EMITTER_EVENT_PARTY_USER_MICRO: { userId?: Id; isOn: boolean };
  EMIT_PARTY_MUSIC_SWITCH: { isBanMusic?: unknown };
  GET_MUSIC_STATUS: Nothing;
  HIDE_OPEN_PARTY_BTN: Nothing;
  ON_CHANGE_PARTY_PAGEINDEX: { tapIndex: number; typeIndex: number };
  ON_PartyUserInfo_Close: Nothing;
  ON_SEND_LEVEL_MSG: ServerNotice;
  ON_SEND_SYS_MSG: string;
  PARTYMESSAGE_NOTI: RoomPack;
  /** The party with this id has ended, or the user can't enter it any more. */
  PARTY_CLOSED: Id;
  PARTY_DRESS_GIFT_RECEIVE: Nothing;
  /** The screen of the party came to the front, or was covered. */
  PARTY_HOME_PAGE_ACTIVE_STATE: { active: boolean };
  PARTY_MSG_LONG_PRESS: Omit<Held, 'visible'>;
  /** The list of parties is outdated: one that it shows has ended. */
  PARTY_UPDATE_PARTIAL_DATA: Nothing;
  /** The number of open game rooms. */
  SET_VARDO_LIST_LENGTH: number;
  SHOW_OPEN_PARTY_BTN: { isNeedSlowShow: boolean };
  /** The list of parties is wanted, whichever tab of its page was open. */
  SHOW_PARTIES: Nothing;
  TXMEDIA_RESULT: Ready;
  UPDATA_ROOM_GAMETYPE: string;
  UPDATE_FLOATBTN_POSITION: Nothing;
  USER_LEAVE_PARTY_ROOM: Stay;
  /** The user is no longer in the party, for this reason of `EXIT`. */
  VISIT_ENDED: number;
  close_party_announcement: Nothing;
  /** A song could not be downloaded: the next one plays. */
  failedPlayNext: Nothing;
  /** A song was added to those of the party. */
  musicCollect: Nothing;
  /** Another player in the app has started or ended, which mutes the party. */
  OTHER_SOUND_CHANGED: Nothing;

  // Gifts, purchases and advertisements
  /** Opens the combo button for gifts; it closes by itself when nobody presses it. */
  GIFTPanel_BATTER_SHOW: Nothing;
  GIFTPanel_BATTER_DISMISS: Nothing;
  /** The number of presses flies away. */
  GIFTPanel_BATTER_NUMBER: Nothing;
  UPDATE_GIFT_VISITORS: readonly (Receiver | null)[];
  FIRST_RECHANGE_SUCCESS: Nothing;
  /** A page that the SDK had opened, such as that of a payment. */
  SDK_PAGE_CLOSED: Nothing;
  /** The store had kept an earlier purchase, which is now known to the account server; with its order, if it is known. */
  PURCHASE_REPORTED: { order?: unknown };
  ON_SEND_GOODS_ITEMS: NonNullable<RecordOf<'IOrderInfo'>['orderGoods']>;
  /** All advertisements load again; the next two only those above one list. */
  ON_REFRESH_BANNER: Nothing;
  ON_REFRESH_BANNER_1: Nothing;
  ON_REFRESH_BANNER_2: Nothing;

  // Mini-games
  'CMiniApp-Anti-Addiction': { timeLeft?: number };
  Anti_Addiction_Close: Nothing;
  CMINIAPP_SUBSCRIBE: unknown;
  CMiniApp_updateGameStatus: object;
  EnterGameBlocked: Nothing;
  hide_mini_container: Nothing;
  mini_mini_container: Nothing;
  show_mini_container: { show: boolean; appId?: Id; from?: string };

  // The wall of cards
  EXPAND_EVENT: ExpandEvent;
  EXPAND_BI_REPORT: CardPress;
  Emit_Refresh_Expand_Status: Nothing;
  Emit_Show_Modal_SuperExposure: boolean;
  PUBLISH_SUCCESS_EXPANDED: Nothing;

  // Searching
  CHANGE_SEARCH_HISTORY: string;
}
