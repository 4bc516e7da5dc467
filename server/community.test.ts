import { createCipheriv, createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it } from 'vitest';
import { CFG_ID } from '../src/data/messages';
import { LOCAL_KEYS } from '../src/host/browser/keys';
import { addressOf } from './community/numbers';
import { World } from './community/world';
import { openCommunity } from './testing';

const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const signOf = (text: string) => md5(md5(text)).toUpperCase();

const { world, request, post } = openCommunity();

const ask = (path: string, body: object = {}, headers: Record<string, string> = {}) =>
  post(path, body, { deviceId: 'd1', ...headers });

/** Solves the captcha like a person, who reads the sum. */
async function askCode(phone: string, answer?: string) {
  const { data } = await ask('/account/user/sms/valid/code', { phone, sign: signOf(`${phone}d1`) });
  const { sign } = data.data;
  const right = world.codes.lastCaptchaAnswer(phone);
  return ask('/account/user/sms/send/v2', {
    name: phone,
    code: answer ?? right,
    smsSign: sign,
    sign: signOf(`${phone}d1`),
  });
}

async function logIn(phone: string, deviceId = 'd1') {
  await askCode(phone);
  const code = world.codes.last(phone);
  const login = await ask('/account/account/login/phone', { name: phone, code }, { deviceId });
  const { data: proof } = await ask('/account/account/login/byAppId', {}, { token: login.data.token, deviceId });
  const { url } = await ask('/sdk/game/login/kscl/c459/ksgid/121', proof);
  const ticket = new URL(url).searchParams;
  const gateway = { params: { token: ticket.get('token'), open_id: ticket.get('open_id') } };
  // Before its login the app doesn't name the phone to the gateway.
  const entered = await ask('/community/user/login/sdk', gateway, { deviceId: '' });
  return { proof, gateway, entered, token: entered.data?.token as string };
}

describe('login', () => {
  it('accepts a used code again from the same phone, as its answer may have been lost', async () => {
    const phone = '13900000021';
    await logIn(phone);
    const code = world.codes.last(phone);
    const again = (deviceId: string) => ask('/account/account/login/phone', { name: phone, code }, { deviceId });
    expect([(await again('d2')).status, (await again('d1')).status]).toEqual([704, 0]);
  });

  it('accepts a repeated registration, and the end of a teenager mode that has already ended', async () => {
    const register = (value: string) => ask('/account/account/register/username/v2', { name: 'klaus99', value });
    expect(
      [await register('YWJj'), await register('YWJj'), await register('eHl6')].map(({ status }) => status),
    ).toEqual([0, 0, 3003]);
    const { token } = await logIn('13900000022');
    const turn = (isSwitch: number) =>
      ask('/community/user/teenager/switch', { isSwitch, value: 'MTIzNA==' }, { token });
    for (const isOn of [1, 0, 0]) expect((await turn(isOn)).data.accTot.data.teenagerModeOpen).toBe(isOn);
    // Another phone may still be locked.
    const { status } = await ask('/community/user/teenager/check/value', { value: 'MTIzNA==' }, { token });
    expect(status).toBe(1);
  });

  it('registers a new phone number after a captcha and a code', async () => {
    const { entered, token } = await logIn('13900000001');
    expect(entered.data.accTot).toMatchObject({ isNew: 1, data: { phone: '8613900000001', nickname: '' } });
    const wallet = await ask('/community/mall/wallet/walletCfg', {}, { token });
    expect(wallet.data.walletTot.list).toContainEqual({ type: 4, money: 60 });
  });

  it('distinguishes the same digits in different countries', async () => {
    const [phone, password] = ['5551234567', 'bmV3'];
    const codeFor = (countryCode: string) => {
      world.codes.send(countryCode + phone);
      return world.codes.last(phone, countryCode);
    };
    const enter = async (countryCode: string) => {
      const login = { name: phone, countryCode, code: codeFor(countryCode) };
      return (await ask('/account/account/login/phone', login)).data;
    };
    const [american, german] = [await enter('1'), await enter('49')];
    expect((await enter('1')).userId).toBe(american.userId);
    expect(german.userId).not.toBe(american.userId);
    const { data } = await ask(
      '/account/user/info/get',
      {},
      { token: world.logins.start(world.accounts.get(german.userId)!, 'community') },
    );
    expect(data).toMatchObject({ areaCode: '49', phoneNum: phone });
    await ask('/account/user/phone/set/password', { phone: `49${phone}`, code: codeFor('49'), password });
    const back = await ask('/account/account/login/username/v2', { name: phone, value: password });
    expect(back.data.userId).toBe(german.userId);
  });

  it('tells only who knows the password that the account was deleted', async () => {
    const name = 'nora77';
    await ask('/account/account/register/username/v2', { name, value: 'bmV3' });
    world.findByLogin(name)!.leavesAt = world.now();
    const enter = async (value: string) => ask('/account/account/login/username/v2', { name, value });
    expect(await enter('bmV3')).toMatchObject({ status: 4011, data: { accountId: expect.any(Number) } });
    expect((await enter('b2xk')).status).toBe(4002);
  });

  it('knows a number again that was typed with the 0 in front, also when it was stored so', async () => {
    const stored = world.createAccount({ phone: '01512345678', countryCode: '49' });
    for (const name of ['1512345678', '01512345678']) {
      world.codes.send(addressOf(name, '49'));
      const login = { name, countryCode: '49', code: world.codes.last(name, '49') };
      expect((await ask('/account/account/login/phone', login)).data?.userId).toBe(stored.id);
    }
  });

  it('sends no code after a wrong captcha or for an unsigned request', async () => {
    const before = world.codes.inbox.length;
    expect((await askCode('13900000002', 'x')).status).toBe(710);
    expect((await ask('/account/user/sms/valid/code', { phone: '13900000002', sign: 'x' })).status).not.toBe(0);
    expect(world.codes.inbox).toHaveLength(before);
  });

  it('accepts no code after five wrong attempts', async () => {
    const phone = '13900000003';
    await askCode(phone);
    const code = world.codes.last(phone);
    const logIn = async (given?: string) => {
      const { status, msg } = await ask('/account/account/login/phone', { name: phone, code: given });
      return [status, msg];
    };
    for (let guess = 0; guess < 4; guess++) expect(await logIn('no')).toEqual([704, '']);
    const over = [704, 'This code no longer works. Please request a new one.'];
    expect([await logIn('no'), await logIn(code)]).toEqual([over, over]);
  });

  it('lets nobody use up the codes of somebody else, though all together get only so many tries', () => {
    let time = 0;
    const { codes } = new World(() => time);
    const phone = '8613900000004';
    const isSent = (by: string) => codes.send(phone, { by });
    for (let sent = 0; sent < 6; sent++, time += 60_000) expect(isSent('stranger')).toBe(true);
    expect([isSent('stranger'), isSent('owner')]).toEqual([false, true]);
    const isTaken = (by: string, code = codes.last('13900000004', '86') ?? '') => {
      try {
        return codes.take(phone, code, { device: by, by });
      } catch {
        return false;
      }
    };
    const guess = (by: string) => [1, 2, 3, 4, 5].map(() => isTaken(by, 'no'));
    guess('stranger');
    expect([isTaken('stranger'), isTaken('owner')]).toEqual([false, true]);
    for (const other of ['a', 'b', 'c', 'd', 'e']) guess(other);
    expect(isTaken('owner')).toBe(false);
  });

  it('keeps nobody out on the phone where they have used their account, however many strangers guess', async () => {
    const phone = '13900000006';
    await logIn(phone);
    await askCode(phone);
    const code = world.codes.last(phone);
    const guess = (by: string) => world.codes.take(`86${phone}`, 'no', { device: by, by });
    for (let stranger = 1; stranger < 30; stranger++) guess(`stranger ${stranger}`);
    expect(() => guess('the last one')).toThrow();
    const enter = async (deviceId: string) =>
      (await ask('/account/account/login/phone', { name: phone, code }, { deviceId })).status;
    expect([await enter('a new phone'), await enter('d1')]).toEqual([704, 0]);
  });

  it('accepts a ticket again for a moment, as the answer may get lost, and only from its owner', async () => {
    let time = 0;
    const world = new World(() => time);
    const ticket = world.tickets.give(world.guide);
    const user = () => world.tickets.use(ticket)?.account;
    expect([user(), user()]).toEqual([world.guide, world.guide]);
    time = 60_000;
    expect(user()).toBeUndefined();
    const { proof } = await logIn('13900000005');
    const stolen = await ask('/sdk/game/login', { ...proof, openId: 'open-10001' });
    expect(stolen.status).toBe('fail');
  });

  it('accepts logins by its own provider only, and lets deleted accounts be restored', async () => {
    const login = '/account/account/login/weChat/v2';
    expect((await ask(login, { accessToken: 'anything' })).status).toBe(4002);
    const proof = { accessToken: `${LOCAL_KEYS.providerProof}ann` };
    const { data } = await ask(login, proof);
    const user = world.accounts.get(data.userId)!;
    const party = world.parties.open(user, { name: 'My last party' });
    const token = world.logins.start(user, 'community');
    await ask('/account/account/logout/account', {}, { token });
    // Nobody is left to end it.
    expect(world.parties.rooms.has(party.id)).toBe(false);
    const refused = await ask(login, proof, { deviceId: 'd2' });
    expect(refused).toMatchObject({ status: 4012, data: { accountId: data.userId, logoutTime: expect.any(Number) } });
    const back = '/account/account/logout/account/active';
    const restore = async (deviceId: string) => (await ask(back, refused.data, { deviceId })).status;
    const until = user.leavesAt;
    expect(await restore('d1')).toBe(10);
    user.leavesAt = world.now();
    expect(await restore('d2')).toBe(10);
    user.leavesAt = until;
    expect(await restore('d2')).toBe(0);
    expect((await ask(login, proof)).data.userId).toBe(data.userId);
  });

  it('accepts a phone number that a carrier confirms', async () => {
    const accessToken = `${LOCAL_KEYS.providerProof}13900000021`;
    const { token } = await logIn('13900000022');
    const bind = () => ask('/account/user/bind/oneClickLogin', { accessToken }, { token });
    const { data } = await ask('/account/account/login/OneClickLogin', { accessToken });
    expect([data.userId, (await bind()).status]).toEqual([world.findByPhone('13900000021')?.id, 708]);
    world.accounts.get(data.userId)!.phone = undefined;
    expect((await bind()).status).toBe(0);
    expect(world.findByPhone('13900000021')?.id).toBe(world.logins.whoHas(token, 'community')?.id);
  });

  it('tells whoever has a password for an account with this number, before they begin a new one', async () => {
    const name = '13900000023';
    await ask('/account/account/login/OneClickLogin', { accessToken: `${LOCAL_KEYS.providerProof}${name}` });
    const first = world.findByPhone(name)!;
    first.password = world.seal('b2xk');
    world.codes.send(`86${name}`);
    const press = () =>
      ask('/account/account/login/phone', { name, code: world.codes.last(name) }, { deviceId: 'a new phone' });
    expect([(await press()).status, world.findByPhone(name)]).toEqual([708, first]);
    const { status, data } = await press();
    expect([status, world.findByPhone(name)?.id]).toEqual([0, data.userId]);
    expect(data.userId).not.toBe(first.id);
  });

  it('accepts one new password per code, again after a lost answer, and only from the phone that has confirmed it', async () => {
    const phone = '13900000009';
    const { token } = await logIn(phone);
    const change = (deviceId = 'd1', password = 'bmV3') =>
      ask(
        '/account/user/phone/set/password',
        { phone: `86${phone}`, code: LOCAL_KEYS.provedCode, password },
        { deviceId },
      );
    const prove = async () => {
      await askCode(phone);
      return ask('/account/user/code/verify', { name: `86${phone}`, code: world.codes.last(phone) }, { token });
    };
    const answers = [await change(), await prove(), await change('d2'), await change(), await change()];
    answers.push(await change('d1', 'b3RoZXI='));
    expect(answers.map(({ status }) => status)).toEqual([704, 0, 704, 0, 0, 704]);
    // The change itself names no login, but this phone keeps its own.
    expect(world.logins.whoHas(token, 'community')).toBeDefined();
  });

  it('accepts a new password after the user has linked a number, too', async () => {
    const user = world.createAccount({ username: 'forgetful', password: world.seal('b2xk') });
    const name = '13900000031';
    world.codes.send(`86${name}`);
    // Unlike the others, this request has the phone's id only in its body.
    const link = { name, code: world.codes.last(name), isChange: 0, deviceId: 'd1' };
    const token = world.logins.start(user, 'community');
    const linked = await post('/account/user/bind/phone', link, { token });
    const changed = await ask('/account/user/phone/set/password', {
      phone: `86${name}`,
      code: LOCAL_KEYS.provedCode,
      password: 'bmV3',
    });
    expect([linked.status, changed.status]).toEqual([0, 0]);
  });

  it('keeps a number linked while it is the only way to log in', async () => {
    const phone = '13900000013';
    const { token } = await logIn(phone);
    const { codes } = world;
    const unbind = () => {
      codes.send(`86${phone}`);
      return ask(
        '/account/user/bind/unbind',
        { name: `86${phone}`, code: codes.last(phone), type: 'PHONE' },
        { token },
      );
    };
    expect((await unbind()).status).toBe(713);
    Object.assign(world.findByPhone(phone) ?? {}, { email: 'mia@example.com' });
    expect((await unbind()).status).toBe(0);
  });

  it('knows an e-mail address whatever its capitals', async () => {
    const { token } = await logIn('13900000016');
    world.codes.send('Ana@Example.com');
    const code = world.codes.last('ana@example.com');
    expect((await ask('/account/user/bind/email', { email: 'ana@example.com', code }, { token })).status).toBe(0);
    expect(world.findByLogin('ANA@example.com')?.phone).toBe('13900000016');
  });

  it('accepts a code only for the number that got it, and only for some minutes', async () => {
    const [own, other] = ['13900000011', '13900000012'];
    const { token } = await logIn(own);
    const { codes } = world;
    for (const phone of [own, other]) codes.send(`86${phone}`);
    const verify = (phone: string) =>
      ask('/account/user/code/verify', { name: `86${phone}`, code: codes.last(phone) }, { token });
    expect([(await verify(other)).status, (await verify(own)).status]).toEqual([704, 0]);
    let time = 0;
    const old = new World(() => time).codes;
    old.send(`86${own}`);
    time = 5 * 60_000;
    expect(() => old.take(`86${own}`, old.last(own) ?? '', { device: '', by: '' })).toThrow();
  });

  it('tells a phone only which users have logged in there', async () => {
    const { entered } = await logIn('13900000013');
    const userId = entered.data.accTot.data.id;
    const add = (id: number, deviceId: string) =>
      ask('/account/user/device/login/record/add', { deviceId, userId: id, loginType: '5' }, { deviceId });
    await add(userId, 'd1');
    await add(userId, 'spy');
    const known = (deviceId: string) => ask('/account/user/device/login/record/get', { deviceId });
    expect((await known('d1')).data[0]).toMatchObject({ userId, loginType: '5' });
    expect((await known('spy')).data).toEqual([]);
  });

  it('logs out on one phone only', async () => {
    const { token } = await logIn('13900000014');
    const account = world.logins.whoHas(token, 'community')!;
    const elsewhere = world.logins.start(account, 'community', 'd2');
    await ask('/community/user/login/exit', {}, { token });
    const users = [token, elsewhere].map((one) => world.logins.whoHas(one, 'community')?.id);
    expect(users).toEqual([undefined, account.id]);
  });

  it('shows banned users the reason, also with another account on the same phone', async () => {
    const keeper = world.findByName('keeper')!;
    const answerOn = async (phone: string, deviceId: string) => {
      const { token } = await logIn(phone, deviceId);
      return (await ask('/community/user/login/user', {}, { token, deviceId })).msg?.code;
    };
    expect(await answerOn('13900000015', 'd3')).toBeUndefined();
    world.bans.shutOut(keeper, world.findByPhone('13900000015')?.id);
    // One after the other: a new code ends the last one.
    expect(await answerOn('13900000015', 'd4')).toBe(4185);
    expect(await answerOn('13900000016', 'd3')).toBe(4185);
    expect(await answerOn('13900000016', 'd4')).toBeUndefined();
  });

  it('refuses requests without a valid token, and says when a login has expired', async () => {
    const { token } = await logIn('13900000007');
    expect((await ask('/community/user/login/user')).msg.code).toBe(10);
    expect((await ask('/community/user/login/user', {}, { token })).status).toBe(1);
    await ask('/community/user/login/exit', {}, { token });
    expect((await ask('/community/user/login/user', {}, { token })).msg.code).toBe(10);
  });
});

it('accepts an identity card for one account only, however its last letter is typed', async () => {
  const [one, other] = ['one', 'other'].map((username) =>
    world.logins.start(world.createAccount({ username }), 'community'),
  );
  const cardWith = (end: string) => ({ realName: '王小明', credentialsNumber: `11010119900101123${end}` });
  const { realName: certName, credentialsNumber: certNo } = cardWith('x');
  await ask('/sdk/game/faceVerificationQuery', { certName, certNo, certifyId: 'passed' });
  const kept = await ask('/community/user/info/saveUserRealName', cardWith('X'), { token: one ?? '' });
  const again = await ask('/community/user/info/checkUserRealName', cardWith('x'), { token: other ?? '' });
  expect([kept.status, again.msg?.code]).toEqual([1, CFG_ID.c_msgCode.IDCARD_IS_BOUND]);
  const owner = world.logins.whoHas(one, 'community')!;
  owner.leavesAt = world.now();
  const later = await ask('/community/user/info/checkUserRealName', cardWith('x'), { token: other ?? '' });
  expect(later.status).toBe(1);
  owner.leavesAt = undefined;
  // A name for a game is not checked, so it can't replace the card.
  const cipher = createCipheriv('aes-192-ecb', LOCAL_KEYS.imPayloadKey, null);
  const info = cipher.update(JSON.stringify({ realName: '李大', credentialsNumber: '1' }), 'utf8', 'base64');
  const named = await ask(
    '/community/user/userRealNameAuthentication',
    { info: info + cipher.final('base64') },
    { token: one ?? '' },
  );
  expect(named.data.accTot.data).toMatchObject({ realName: '王小明', isRealName: '1' });
});

it('continues after an invalid request', async () => {
  expect((await request(`/test/notice?phone=13800000001&data={`, { method: 'POST' })).status).toBe(400);
  expect((await request(`/test/sms`)).status).toBe(200);
});

it('has a text of its own for each agreement and explanation that the app opens', async () => {
  const token = world.logins.start(world.guide, 'community');
  const types = ['recharge', 'voice_room_user_norm', 'earnings_intro', 'exposure_intro', 'logout_intro', 'protocol'];
  const texts = types.map(async (type) => {
    const { data } = await ask(`/community/mall/treaty/getTreaty?type=${type}`, {}, { token });
    return data.content;
  });
  expect(new Set(await Promise.all(texts)).size).toBe(types.length);
});

it('fails for unknown paths', async () => {
  expect((await request(`/community/not/built`, { method: 'POST' })).status).toBe(501);
});

it('extracts the cover of a video, and supports range requests', async () => {
  const token = world.logins.start(world.guide, 'community');
  const film = readFileSync(join(import.meta.dirname, 'album/fire.webm'));
  const { key, signature } = world.uploads.permit('mine.webm', 360, 640);
  await world.uploads.store(signature, new Blob([film]), { address: '' });
  const body = new FormData();
  body.append('videoUrl', key);
  const url = '/community/video/video/frame/video/format';
  const { data } = await (await request(url, { method: 'POST', headers: { token }, body })).json();
  expect(data).toMatchObject({ videoUrl: key, coverPhotoUrl: key.replace('webm', 'webp') });
  const cover = world.uploads.find(data.coverPhotoUrl);
  expect([cover?.type, cover?.data.readUInt16LE(26), cover?.data.readUInt16LE(28)]).toEqual(['image/webp', 720, 1280]);
  expect((await request(`/files/resized-${data.coverPhotoUrl}`)).status).toBe(200);

  const ask = async (range: string) => {
    const reply = await request(`/files/${key}`, { headers: { range } });
    const part = Buffer.from(await reply.arrayBuffer());
    return [reply.status, reply.headers.get('content-range'), part.equals(film.subarray(-part.length))];
  };
  const { length } = film;
  expect(await ask('bytes=80000-')).toEqual([206, `bytes 80000-${length - 1}/${length}`, true]);
  expect(await ask('bytes=-9')).toEqual([206, `bytes ${length - 9}-${length - 1}/${length}`, true]);
  expect(await ask(`bytes=${length}-`)).toEqual([200, null, true]);
});
