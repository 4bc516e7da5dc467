import type { AnswerAt, Row, SentAt } from './row';

type Id = number | string;

/** Who has logged in, with the account server's proof. */
export interface Login {
  userId?: Id;
  username?: string;
  nickname?: string;
  headImage?: string;
  unionId?: string;
  platform?: string;
  token?: string;
  // For code outside this repository
  content?: string;
  timestamp?: number;
  signature?: string;
}
/** The account server's credentials for the publishing platform. */
export interface Proof {
  sourceOpenId?: string;
  openId?: string;
  timestamp?: number;
  signature?: string;
  unionId?: string;
  userId?: Id;
  username?: string;
  nickName?: string;
  headImgUrl?: string;
  platform?: string;
}
/** Comes with the refusal of a login: an account that is about to be deleted, and how long it can be restored. */
export interface LeavingAccount {
  accountId: Id;
  logoutTime: number;
}
/** Comes with the refusal of a binding: the account to which the phone number or address belongs. */
export interface Holder {
  username?: string;
}
/** An earlier login on this phone. */
export interface PastLogin {
  loginType?: string;
  phone?: string;
  /** Of the phone number, without a plus sign. */
  countryCode?: string;
  username?: string;
  userId?: Id;
  unionId?: string;
}
/** A login method that the server offers for this package. */
export interface LoginType {
  type: number;
  icon?: string;
  name?: string;
  isRecentlyLogin?: boolean;
}
/** The account server's data about the logged-in user. */
export interface ServerUser {
  /** 0 if the account name can still be changed. */
  accChance?: number;
  /** The bound phone: the country code without "+", and the number without it. */
  areaCode?: string;
  phoneNum?: string;
}
/** An order of the community that the account server has registered. */
export interface RegisteredOrder {
  orderNo?: Id;
  payUrl?: string;
  /** For the payment services of China. */
  ntOrderInfo?: unknown;
}

/** The answer of a provider, under names of its own. */
type Credentials = Readonly<Record<string, unknown>>;
interface ByPhone {
  name: string;
  countryCode?: string;
  code: string;
}
interface Binding extends Partial<ByPhone> {
  email?: string;
  isChange?: number;
}
interface SignedOrder {
  cpOrderId?: string;
  signature?: string;
}
interface OnDevice {
  deviceId: string;
}
interface NewPassword {
  phone?: string;
  email?: string;
  code: string;
  password: string;
}

/**
 * The requests to the account server, by path: what it reads of what is sent, and what comes back. Senders, readers and
 * our own server's replies take their types from here.
 */
export interface AccountRequests {
  '/account/login/phone': Row<ByPhone, Login>;
  '/account/login/username/v2': Row<{ name: string; value: string }, Login>;
  '/account/login/device/v2': Row<OnDevice, Login>;
  '/account/login/OneClickLogin': Row<Credentials, Login>;
  '/account/login/google': Row<Credentials, Login>;
  '/account/login/huawei/v2': Row<Credentials, Login>;
  '/account/login/line/v2': Row<Credentials, Login>;
  '/account/login/amazon/v2': Row<Credentials, Login>;
  '/account/login/facebook/v2': Row<Credentials, Login>;
  '/account/login/apple/v2': Row<Credentials, Login>;
  '/account/login/twitter/v2': Row<Credentials, Login>;
  '/account/login/vk/v2': Row<Credentials, Login>;
  '/account/login/weChat/v2': Row<Credentials, Login>;
  '/account/login/qq': Row<Credentials, Login>;
  '/account/v3/token/verify': Row<object, Login>;
  '/account/login/byAppId': Row<object, Proof>;
  '/account/register/username/v2': Row<{ name: string; value: string }>;
  '/account/logout/account': Row;
  '/account/logout/account/active': Row<{ accountId?: Id }>;
  '/account/logout/select/bind/game': Row<object, readonly { showName?: string }[]>;

  '/user/info/get': Row<object, ServerUser>;
  '/user/account/set': Row<{ username: string; password: string }>;
  '/user/password/update': Row<{ oldPassword: string; newPassword: string }>;
  '/user/phone/set/password': Row<NewPassword, Holder>;
  '/user/email/set/password': Row<NewPassword, string | undefined>;
  '/user/reset/sense': Row<{ phone: string; countryCode?: string }>;
  '/user/image/upload': Row<FormData, { filePath: string }>;

  '/user/sms/valid/code': Row<
    { phone: string; countryCode?: string; sign: string },
    { data?: { imageBase64?: string; sign?: string } }
  >;
  '/user/sms/send/v2': Row<ByPhone & { smsSign: string; sign: string }>;
  '/user/email/send': Row<{ email: string }>;
  '/user/email/send/v2': Row<{ email: string }>;
  '/user/code/verify': Row<{ name: string; code: string }>;

  '/user/bind/phone': Row<Binding, Holder>;
  '/user/bind/email': Row<Binding, Holder>;
  '/user/bind/unbind': Row<{ name: string; code: string; type: string }>;
  '/user/bind/oneClickLogin': Row<Credentials, Holder>;
  '/user/bind/facebook': Row<Credentials>;
  '/user/bind/apple': Row<Credentials>;
  '/user/bind/line': Row<Credentials>;
  '/user/bind/twitter': Row<Credentials>;
  '/user/bind/google': Row<Credentials>;
  '/user/bind/weChat': Row<Credentials>;
  '/user/bind/vk': Row<Credentials>;

  '/user/device/add': Row;
  '/user/device/login/record/get': Row<OnDevice, readonly PastLogin[]>;
  '/user/device/login/record/add': Row<OnDevice & { userId?: Id; loginType: string }>;
  '/user/device/login/record/del': Row<OnDevice & { userId: Id }>;

  '/user/config/query/json': Row;
  '/user/config/query/package/json': Row<object, { supportLoginTypes?: readonly LoginType[] }>;
  '/user/config/query/ext/configType': Row<object, { payTypes?: readonly number[] }>;

  '/pay/order/init': Row<SignedOrder, RegisteredOrder>;
  '/pay/ios/pay/init': Row<SignedOrder, RegisteredOrder>;
  '/pay/ios/send/goods': Row<{ orderNo: string | readonly string[]; checkStr: string }>;
  '/pay/order/success/google': Row<{ orderUuid: string; signature: string }>;
}
export type AccountAnswer<Path> = AnswerAt<AccountRequests, Path>;
export type AccountBody<Path> = SentAt<AccountRequests, Path>;
