import { createHash } from 'node:crypto';
import { drawSum } from '../community/pictureCode';
import type { Account, World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';

/** Refusals of the account server; the app shows a text of its own for each. */
const WRONG_CODE = 701;
const WRONG_PICTURE_ANSWER = 710;
const WRONG_PASSWORD = 4002;
const BAD_SIGN = 2;
const NOT_LOGGED_IN = 10;
const PROOF_LASTS_MS = 600_000;

const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const signOf = (text: string) => md5(md5(text.toLowerCase()).toLowerCase()).toUpperCase();

function checkSign(sign: string | undefined, subject: string): void {
  if (sign !== signOf(subject)) throw new Refusal(BAD_SIGN, 'The request is not signed');
}

function loginRecord(world: World, account: Account) {
  const content = `open-${account.id}`;
  const timestamp = world.now();
  return {
    ...{ content, timestamp, signature: world.prove(content, timestamp) },
    userId: account.id,
    username: account.username,
    unionId: `union-${account.id}`,
    nickname: account.nickname,
    headImage: account.headImage,
    platform: 'ios',
    token: world.startSession(account, 'account'),
  };
}

const deviceOf = ({ headers }: Pick<Call, 'headers'>): string => headers.deviceid ?? '';

/** The account server: who somebody is, before any community is opened. */
export function account(router: Router): void {
  router.open<{ phone: string; sign: string }>('account', '/user/sms/valid/code', (call) => {
    const { phone, sign } = call.body;
    checkSign(sign, phone + deviceOf(call));
    const { picture, answer } = drawSum();
    return { data: { imageBase64: picture, sign: call.world.askPicture(phone, answer) } };
  });

  router.open<{ name: string; code: string; smsSign: string; sign: string }>('account', '/user/sms/send/v2', (call) => {
    const { name, code, smsSign, sign } = call.body;
    checkSign(sign, name + deviceOf(call));
    if (!call.world.answerPicture(smsSign, name, String(code)))
      throw new Refusal(WRONG_PICTURE_ANSWER, 'That is not the answer');
    call.world.sendSms(name);
    return {};
  });

  router.open<{ name: string; code: string }>('account', '/account/login/phone', ({ world, body: { name, code } }) => {
    if (!world.takeSmsCode(name, String(code))) throw new Refusal(WRONG_CODE, 'The code is wrong or out of date');
    return loginRecord(world, world.findByPhone(name) ?? world.createAccount({ phone: name }));
  });

  router.open<{ name: string; value: string }>(
    'account',
    '/account/login/username/v2',
    ({ world, body: { name, value } }) => {
      const found = world.findByName(name) ?? world.findByPhone(name);
      const password = Buffer.from(String(value), 'base64').toString('utf8');
      if (!found?.password || found.password !== password)
        throw new Refusal(WRONG_PASSWORD, 'Account and password do not match');
      return loginRecord(world, found);
    },
  );

  router.open('account', '/account/v3/token/verify', ({ world, headers }) => {
    // The app keeps the community's token; either of the two proves who it is.
    const found = world.whoHas(headers.token, 'account') ?? world.whoHas(headers.token, 'community');
    if (!found) throw new Refusal(NOT_LOGGED_IN, 'Please log in again');
    return loginRecord(world, found);
  });

  router.open('account', '/account/login/byAppId', ({ world, headers }) => {
    const found = world.whoHas(headers.token, 'account');
    if (!found) throw new Refusal(NOT_LOGGED_IN, 'Please log in again');
    const timestamp = world.now();
    return {
      openId: `open-${found.id}`,
      sourceOpenId: `open-${found.id}`,
      timestamp,
      signature: world.prove(`open-${found.id}`, timestamp),
      userId: found.id,
      unionId: `union-${found.id}`,
      username: found.username,
      nickName: found.nickname,
      headImgUrl: found.headImage,
      platform: 'ios',
    };
  });

  router.open('account', '/user/device/login/record/get', () => []);
  router.open('account', '/user/device/login/record/add', () => ({}));
  router.open('account', '/user/device/login/record/del', () => ({}));

  router.open('sdk', '/pack/queryGameInfo', ({ headers }) => ({
    url: encodeURIComponent(`http://${headers.host}/game?ksclid=459&ksgid=121&ksclver=1`),
    data: { appId: 'vimbo-app', env: 'prod', gameVersion: '1.0.0' },
  }));

  /** The publishing platform checks the proof of the login and passes it on to the community, as a ticket for one use. */
  router.open<{ openId?: string; content?: string; timestamp?: number; signature?: string }>(
    'sdk',
    '/game/login',
    ({ world, body, headers }) => {
      const { content = '', openId = content, timestamp = 0, signature } = body;
      const found = world.accounts.get(Number(openId.replace('open-', '')));
      const isFresh = world.now() - Number(timestamp) < PROOF_LASTS_MS;
      if (!found || !isFresh || signature !== world.prove(openId, timestamp))
        throw new Refusal(1, 'Please log in again');
      const query = new URLSearchParams({
        ...{ ksclid: '459', ksgid: '121', ksclver: '1' },
        token: world.giveTicket(found),
        open_id: openId,
      });
      return { url: `http://${headers.host}/game?${query}` };
    },
  );
}
