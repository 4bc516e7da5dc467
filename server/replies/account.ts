import { createHash } from 'node:crypto';
import { ACCOUNT_REFUSAL } from '../../src/data/config/accountRefusals';
import { CFG_ID } from '../../src/data/messages';
import { MESSAGES } from '../../src/data/messages/table';
import type { LeavingAccount } from '../../src/framework/requests/account';
import { drawSum } from '../community/captcha';
import { addressOf, areaOf } from '../community/numbers';
import type { Account } from '../community/world';
import { type Call, Refusal, type Router } from '../router';

const { NEED_LOGIN } = CFG_ID.c_msgCode;
/** The app has no table of messages for these errors. */
const [, , WAIT] = MESSAGES[CFG_ID.c_msgCode.TOO_MANY_CODES];
const [, , HAS_PASSWORD] = MESSAGES[CFG_ID.c_msgCode.NUMBER_HAS_PASSWORD];

const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const signOf = (text: string) => md5(md5(text.toLowerCase()).toLowerCase()).toUpperCase();

function checkSign(sign: string | undefined, subject: string): void {
  if (sign !== signOf(subject)) throw new Refusal(ACCOUNT_REFUSAL.badSign, 'The request is not signed');
}

/** What a request tells of who sends it. */
export type Sent = Pick<Call<unknown>, 'world' | 'headers' | 'body' | 'address'>;

/** Who asks for a code or enters one. A number that somebody has only claimed may be another user's. */
function whoAsks(call: Sent, name: string) {
  const account = call.world.findByAddress(name);
  const isAtHome = !!account && !account.isPhoneClaimed && hasBeenIn(call, account);
  const device = deviceOf(call);
  return { device, by: isAtHome ? device : call.address, isAtHome };
}
/** Sends a code to a phone number or an e-mail address. */
export function sendCode(call: Sent, to: string): void {
  if (!call.world.codes.send(to, whoAsks(call, to))) throw new Refusal(ACCOUNT_REFUSAL.tooManyCodes, WAIT);
}

export function checkCode(call: Sent, name: string, code: unknown): void {
  if (!call.world.codes.take(name, String(code), whoAsks(call, name))) throw new Refusal(ACCOUNT_REFUSAL.wrongCode);
}

/** The phones from which users have just confirmed that they own an account that is about to be deleted. */
const returning = new WeakMap<Account, string>();
/** Some requests name the phone only in their body. */
export const deviceOf = ({ headers, body }: Pick<Call<unknown>, 'headers' | 'body'>): string =>
  headers.deviceid ?? (body as { deviceId?: string }).deviceId ?? '';

/** Whether somebody has already used this account on this phone. */
export const hasBeenIn = (call: Sent, account: Account): boolean =>
  call.world.devices.of(deviceOf(call)).some((login) => login.account === account);

/** The phones that have been told of another account with their number, which may be their user's own. */
const told = new WeakMap<Account, string>();

/**
 * The account of whoever has just confirmed this address by a code. If somebody else has only claimed the number, they lose
 * it, or the whole account if that is all they had.
 */
function ownerOf(call: Sent, address: string): Account | undefined {
  const { world } = call;
  const known = world.findByAddress(address);
  if (!known?.isPhoneClaimed || address.includes('@')) return known;
  const isKnownHere = hasBeenIn(call, known);
  const canBeOpened = known.password || known.email || known.provenBy?.size;
  if (!isKnownHere && canBeOpened) {
    if (told.get(known) !== deviceOf(call)) {
      told.set(known, deviceOf(call));
      throw new Refusal(ACCOUNT_REFUSAL.taken, HAS_PASSWORD);
    }
    Object.assign(known, { phone: undefined, isPhoneClaimed: undefined });
    return undefined;
  }
  known.isPhoneClaimed = undefined;
  if (isKnownHere) return known;
  world.logins.endAll(known);
  world.devices.forgetEverywhere(known);
  return known;
}

export function loginRecord(call: Sent, account: Account) {
  const { world } = call;
  if (account.leavesAt) {
    returning.set(account, deviceOf(call));
    const logoutTime = account.leavesAt - world.now();
    throw new Refusal(ACCOUNT_REFUSAL.accountLeaving, 'This account is about to be deleted', {
      accountId: account.id,
      logoutTime,
    } satisfies LeavingAccount);
  }
  const device = deviceOf(call);
  world.devices.enter(device, account);
  const { nickname, headImage } = world.faceFor(account, account);
  const content = `open-${account.id}`;
  const timestamp = world.now();
  return {
    content,
    timestamp,
    signature: world.prove(content, timestamp, device),
    userId: account.id,
    username: account.username,
    unionId: `union-${account.id}`,
    nickname,
    headImage,
    platform: 'ios',
    token: world.logins.start(account, 'account', device),
  };
}

/** The account server, which identifies users before they enter a community. */
export function account(router: Router): void {
  router.open('account', '/user/sms/valid/code', (call) => {
    const { phone = '', countryCode, sign } = call.body;
    checkSign(sign, phone + deviceOf(call));
    const { picture, answer } = drawSum();
    return {
      data: { imageBase64: picture, sign: call.world.codes.createCaptcha(addressOf(phone, countryCode), answer) },
    };
  });

  router.open('account', '/user/sms/send/v2', (call) => {
    const { name = '', countryCode, code, smsSign = '', sign } = call.body;
    const address = addressOf(name, countryCode);
    checkSign(sign, name + deviceOf(call));
    if (!call.world.codes.checkCaptcha(smsSign, address, String(code)))
      throw new Refusal(ACCOUNT_REFUSAL.wrongPictureAnswer);
    sendCode(call, address);
    return {};
  });

  router.open('account', '/account/login/phone', (call) => {
    const {
      world,
      body: { name = '', countryCode, code },
    } = call;
    const address = addressOf(name, countryCode);
    checkCode(call, address, code);
    return loginRecord(call, ownerOf(call, address) ?? world.createAccount({ phone: name, countryCode }));
  });

  router.open('account', '/account/login/username/v2', (call) => {
    const {
      world,
      body: { name = '', value },
    } = call;
    const sealed = world.seal(value);
    const isTheirs = ({ password }: Account) => password === sealed;
    const found = world.findByLogin(name, isTheirs) ?? world.findByLogin(name, isTheirs, false);
    // The same account can be named in many ways.
    const meant = world.findByLogin(name)?.id ?? name;
    if (!world.guesses.check(`${call.address} ${meant}`, !!found) || !found)
      throw new Refusal(ACCOUNT_REFUSAL.wrongPassword, 'Account and password do not match');
    if (!world.isHere(found))
      throw new Refusal(ACCOUNT_REFUSAL.accountDeleted, 'This account was deleted', { accountId: found.id });
    return loginRecord(call, found);
  });

  router.enters.open('account', '/account/v3/token/verify', (call) => {
    const { world, headers } = call;
    // The app keeps the community's token; both kinds identify the user.
    const found = world.logins.whoHas(headers.token, 'account') ?? world.logins.whoHas(headers.token, 'community');
    if (!found) throw new Refusal(NEED_LOGIN, 'Please log in again');
    return loginRecord(call, found);
  });

  router.enters.open('account', '/account/login/byAppId', (call) => {
    const { world, headers } = call;
    const found = world.logins.whoHas(headers.token, 'account');
    if (!found) throw new Refusal(NEED_LOGIN, 'Please log in again');
    const own = world.faceFor(found, found);
    const timestamp = world.now();
    return {
      openId: `open-${found.id}`,
      sourceOpenId: `open-${found.id}`,
      timestamp,
      signature: world.prove(`open-${found.id}`, timestamp, deviceOf(call)),
      userId: found.id,
      unionId: `union-${found.id}`,
      username: found.username,
      nickName: own.nickname,
      headImgUrl: own.headImage,
      platform: 'ios',
    };
  });

  router.open('account', '/account/logout/account/active', (call) => {
    // The question may have stayed open until the account was deleted for good.
    const [account] = call.world.whoOf([Number(call.body.accountId)]);
    if (!account || returning.get(account) !== deviceOf(call)) throw new Refusal(NEED_LOGIN, 'Please log in again');
    returning.delete(account);
    account.leavesAt = undefined;
    return {};
  });

  router.open('account', '/user/device/add', () => ({}));
  router.reads.open('account', '/user/device/login/record/get', ({ world, body }) =>
    world.devices.of(body.deviceId ?? '').map(({ account, loginType }) => ({
      userId: account.id,
      loginType,
      username: account.username,
      phone: account.phone,
      countryCode: areaOf(account),
      unionId: `union-${account.id}`,
    })),
  );
  router.open('account', '/user/device/login/record/add', (call) => {
    const { userId, loginType } = call.body;
    // An automatic login with a stored token says nothing about the login method.
    if (loginType) call.world.devices.describe(deviceOf(call), Number(userId), loginType);
    return {};
  });
  router.open('account', '/user/device/login/record/del', (call) => {
    call.world.devices.forget(deviceOf(call), Number(call.body.userId));
    return {};
  });
}
