import type { AnswerAt, Row } from './row';

/** How the publishing platform is configured for this package. */
export interface AppConfigData {
  agreementConfig?: { htmlConfig?: { protocol?: string; privacy?: string }; jsonConfig?: { agreementUrl?: string } };
  agreementUrl?: string;
  rnLang?: string;
  customerLang?: string;
  nativeAbility?: string[];
  appToken?: string;
  /** Only in the settings that the native side passes with a user. */
  gameId?: string;
}
/** The game that this package belongs to. */
export interface GameInfo {
  appId?: string;
  env?: string;
  gameId?: number | string;
  gameVersion?: string;
}
/** An order as the platform passes it on to the account server, in the JSON text of `showpaypage`. */
export interface PlatformOrder {
  cp_order_id?: string;
  openid?: string;
  appid?: string;
  order_amount?: number;
  notify_url?: string;
  timestamp?: number;
  signature?: string;
  order_name?: string;
  product_id?: string;
  currency?: string;
  curPayType?: string;
}
/** What the platform sets for this package or user, by names that it chooses. */
type Settings = Record<string, unknown>;
interface SignedOrder {
  orderno?: string;
  sign?: string;
}
/** Who owns an identity card. */
interface Subject {
  certName?: string;
  certNo?: string;
}

/**
 * The requests to the publishing platform, by path: what it reads of what is sent, and what comes back, besides the
 * `status`. Readers and our own server's replies take their types from here.
 */
export interface PlatformRequests {
  '/client/info': Row<object, { data?: { clientIp?: string } }>;
  '/pack/queryAppConfig': Row<
    { language?: string; packageName?: string; simCountryCode?: string; networkCountryCode?: string },
    { code?: number; url?: string; data?: AppConfigData }
  >;
  '/pack/queryGameInfo': Row<object, { url?: string; data?: GameInfo }>;
  '/game/login': Row<
    {
      /** The account server's proof of who has logged in, and on which phone. */
      openId?: string;
      content?: string;
      timestamp?: number;
      signature?: string;
      appInfo?: string;
      /** The address with which the platform has started the app. */
      notifyUrl?: string;
    },
    { url?: string; data?: { content?: unknown; userPrototype?: unknown; userParams?: Settings } }
  >;
  '/game/queryInitEventCode': Row<object, { data?: Settings }>;
  '/game/queryInitParams': Row<object, { data?: Settings }>;
  '/game/queryLoginParams': Row<object, { data?: Settings }>;
  '/game/resetSession1': Row;
  '/game/heartbeat': Row<object, { data?: { userOnlineTime?: number | string }; redPoint?: unknown }>;
  '/game/getPushMsgRedPoint': Row<object, { redPoint?: unknown }>;
  '/game/userStatusSave': Row;
  '/game/querySetCustServiceRed': Row;
  '/game/playVideo': Row;
  '/game/clientSendBI': Row;
  '/game/clientLogReport': Row;

  '/game/showpaypage': Row<SignedOrder, { url?: string }>;
  '/game/query_limitPay': Row;
  '/game/limitPay': Row<
    SignedOrder,
    { status?: string; msgCode?: number | string; force?: boolean; age?: number; fee?: number }
  >;
  '/game/clientPayCall': Row;

  '/game/faceVerificationInit': Row<Subject, { data?: { businessID?: string } }>;
  '/game/faceVerificationQuery': Row<
    Subject & { certifyId?: string },
    { code?: unknown; data?: { recognitionStatus?: number; reason?: number } }
  >;
  '/game/thirdPartyAccountPreVerify': Row<object, { data?: { verifyId?: string; appId?: string } }>;
  '/game/thirdPartyAccountVerify': Row<
    { logonId?: string; code?: string },
    { data?: { accVerifyStatus?: number; thirdPartyUid?: string; reason?: unknown } }
  >;
}
export type PlatformAnswer<Path> = { status?: string } & AnswerAt<PlatformRequests, Path>;
