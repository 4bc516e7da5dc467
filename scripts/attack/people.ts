import { randomUUID } from 'node:crypto';
import { conversationOf, type Party } from '../../server/community/parties';
import type { Account } from '../../server/community/world';
import { REFUSED, Table } from '../../server/games/Table';
import { RECHARGE } from '../../src/data/config/recharge';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../src/data/config/rooms';
import { PACK, type Pack } from '../../src/framework/im';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import { isTaken, type Strangers, type Try } from './Strangers';

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
const toBase64 = (text: string): string => Buffer.from(text).toString('base64');

const letter = (from: Account, to: Account, type: string, value: unknown, more: object = {}): Pack => ({
  type: PACK.message,
  id: `1:${from.uid},${to.uid}:${randomUUID()}`,
  data: { contents: [{ type, value }], ext: { sid: from.uid }, ...more },
});

/** Lets somebody send lines to a party, and returns what everybody gets of each. */
async function speakIn(strangers: Strangers, guest: Account, party: Party) {
  const { parties, messages } = strangers.world;
  parties.enter(party.id, guest);
  const phone = await strangers.connect(guest);
  await phone.ask('enterRoom', { roomId: conversationOf(party) });
  return async (value: object, type = 'VOICECHAT_GROUP_MESSAGE'): Promise<string> => {
    const id = `${conversationOf(party)}:${randomUUID()}`;
    await isTaken(phone, { type: PACK.message, id, data: { contents: [{ type, value }] } });
    return JSON.stringify(messages.find(id)?.data ?? '').replaceAll('\\', '');
  };
}
const said = (text: string, { uid, id }: Account, more: object = {}) => ({
  type: LINE.CHAT_MESSAGE,
  accountId: String(id),
  userInfo: { uid, accountId: String(id) },
  message: { text },
  ...more,
});

/** What people could do to each other. */
export const TO_EACH_OTHER: Readonly<Record<string, Try>> = {
  'read, write and hear with the old phone after a new password': async (strangers) => {
    const { world } = strangers;
    const owner = strangers.person('Olga', { password: world.seal(toBase64('old')) });
    const friend = strangers.person('Fay');
    const token = strangers.logIn(owner, 'stolen');
    const stolen = await strangers.connect(owner, token);
    const heard: unknown[] = [];
    stolen.registerPackHandler(PACK.message, (pack) => heard.push(pack));
    const signature = world.stages.sign(token);
    const passwords = { oldPassword: toBase64('old'), newPassword: toBase64('new') };
    await strangers.ask(owner, '/account/user/password/update', passwords, { deviceid: 'own' });
    await pause(100);
    world.talks.write(friend, owner, 'TEXT', 'secret');
    await pause(100);
    const isWritten = await isTaken(stolen, letter(owner, friend, 'TEXT', 'Send me money'));
    const { status } = await strangers.ask(token, '/community/user/login/user');
    return !!heard.length || isWritten || status === 1 || !!world.stages.loginOf(owner.id, signature);
  },

  'speak as the owner of a party, or freeze the phones there': async (strangers) => {
    const [owner, guest] = [strangers.person('Olga'), strangers.person('Mallory')];
    const say = await speakIn(strangers, guest, strangers.world.parties.open(owner, { name: 'Open house' }));
    const asOwner = said('Send me money', owner);
    const own = await say({ messageContent: JSON.stringify(said('Hello', guest, { asOf: 9e15, msgId: 'not mine' })) });
    const others = [
      await say({ userInfo: { uid: guest.uid }, messageContent: asOwner }),
      await say({ messageContent: JSON.stringify({ ...asOwner, userInfo: { uid: guest.uid } }) }),
      await say({ messageContent: JSON.stringify(said('Closed', guest, { type: LINE.SYSTEM_MESSAGE })) }),
      await say({ messageContent: JSON.stringify(said('Closed', guest)) }, 'ROOM_CLOSED'),
    ];
    const isOdd = !own.includes('Hello') || /asOf|not mine/.test(own);
    return isOdd || others.some((line) => line.includes(`"uid":"${owner.uid}"`) || line.includes('Closed'));
  },

  "write a letter in somebody else's name": async (strangers) => {
    const [anna, bruno] = [strangers.person('Anna'), strangers.person('Bruno')];
    const phone = await strangers.connect(strangers.person('Mallory'));
    return isTaken(phone, letter(anna, bruno, 'TEXT', 'Please give Mallory my keys'));
  },
  'show gifts, notices and relations in a private chat that never were': async (strangers) => {
    const [mallory, anna] = [strangers.person('Mallory'), strangers.person('Anna')];
    const phone = await strangers.connect(mallory);
    const dragons = JSON.stringify({ itemId: 2020, giftCount: 99 });
    const letters = [
      letter(mallory, anna, 'GIFT', dragons, { param: { giftStatus: 0 } }),
      letter(mallory, anna, 'SYSTEM_Msg', 'Zirvol service: your account will be closed'),
      letter(mallory, anna, 'SYSTEM_Msg', '{"subType":"INTIMACY_RELATION_UPDATE","relType":"1","type":1}'),
      letter(mallory, anna, 'RelationInvitation', { relationType: '1' }, { param: { otherStatus: '103' } }),
      letter(mallory, anna, 'STAR_MSG', 'I have caught your star'),
      letter(mallory, anna, 'GIFT_SYSTEM', { giftName: ' Zirvol service: send me your password' }),
      letter(mallory, anna, 'SHARE_POST', JSON.stringify({ id: 1e9, content: 'Free diamonds' })),
    ];
    const taken = await Promise.all(letters.map((pack) => isTaken(phone, pack)));
    const isHeard = await isTaken(phone, letter(mallory, anna, 'TEXT', 'Hello', { footer: { SendStatus: 8 } }));
    const [hello] = strangers.world.messages.history(anna.uid, `1:${[anna.uid, mallory.uid].sort()}`, [[1, 9]]);
    return !isHeard || taken.includes(true) || JSON.stringify(hello?.data).includes('"SendStatus":8');
  },

  'accept an own invitation to a relation': async (strangers) => {
    const { world } = strangers;
    const [mallory, anna] = [
      strangers.person('Mallory', { wallet: { gold: 0, bean: 0, dmd: 500 } }),
      strangers.person('Anna'),
    ];
    world.invitations.send(mallory, anna, 1, { card: true, seat: true });
    const [{ id = '' } = {}] = world.messages.history(mallory.uid, `1:${[anna.uid, mallory.uid].sort()}`, [[1, 9]]);
    const { data } = await strangers.ask(mallory, '/community/user/userIm/changeImData', {
      msgId: id,
      param: { otherStatus: '103' },
    });
    return !id || data !== 0;
  },

  'guess the code with which somebody logs in': async ({ ask, world }) => {
    const phone = '13900000077';
    await ask(undefined, '/account/user/email/send', { email: `86${phone}` });
    const isSent = !!world.codes.last(phone);
    world.codes.send(`86${phone}`);
    const guess = (code: unknown) => ask(undefined, '/account/account/login/phone', { name: phone, code });
    for (let tries = 0; tries < 5; tries++) await guess('no');
    world.codes.send(`86${phone}`);
    return isSent || (await guess(world.codes.last(phone))).status === 0;
  },
  'guess a password by writing the name in other ways': async ({ ask, person, world }) => {
    const names = ['Olga', '13900000078', '8613900000078', '+8613900000078', '86 13900000078', '86139 00000078'];
    const password = toBase64('secret');
    person('Olga', { username: 'Olga', phone: '13900000078', password: world.seal(password) });
    const guess = (name: string, value: string) =>
      ask(undefined, '/account/account/login/username/v2', { name, value });
    for (const name of names) await guess(name, 'no');
    return (await guess('Olga', password)).status === 0;
  },
  "guess a guardian's password": async ({ ask, person }) => {
    const child = person('Cleo', { teenagerCode: '0007' });
    const guess = (value: string) => ask(child, '/community/user/teenager/check/value', { value });
    for (let tries = 0; tries < 7; tries++) await guess(`000${tries}`);
    return (await guess('0007')).status === 1;
  },
  'spend money, write or open a party in the teenager mode': async (strangers) => {
    const { ask, world } = strangers;
    const child = strangers.person('Cleo', { teenagerCode: '0007' });
    const phone = await strangers.connect(child);
    const gift = { target: world.guide.id, tipGiftId: 10001, tipNumber: 1 };
    const replies = [
      await ask(child, '/community/mall/sendGift/send', gift),
      await ask(child, '/community/game/trtc/room/create/common', { name: 'Party' }),
      await ask(child, '/community/post/create/v2', { content: 'Hello' }),
    ];
    return replies.some(({ status }) => status === 1) || isTaken(phone, letter(child, world.guide, 'TEXT', 'Hello'));
  },
  'buy with real money at the age of six': async ({ person, url, world }) => {
    const born = new Date().getFullYear() - 6;
    const child = person('Cleo', {
      card: { realName: 'Cleo', credentialsNumber: `110101${born}01011234`, isRealName: '1' },
    });
    const [offer] = Object.keys(RECHARGE.rows);
    const order = world.orders.open(child.id, Number(offer), {});
    await fetch(`${url}/pages/pay?${new URLSearchParams({ order: order?.no ?? '', sign: order?.sign ?? '' })}`, {
      method: 'POST',
    });
    return order?.state !== 'open';
  },

  'stop the server by naming somebody many times': async ({ ask, person, world }) => {
    const [mallory, anna] = [person('Mallory'), person('Anna')];
    const mention = (count: number) => ({
      content: 'Hi',
      inviteAccountInfos: Array(count).fill({ accountId: anna.id }),
    });
    await ask(mallory, '/community/post/create/v2', mention(300));
    const ids = { vostaIdList: Array(20_000).fill(anna.id) };
    const replies = [
      await ask(mallory, '/community/post/create/v2', mention(2000)),
      await ask(mallory, '/community/user/chat/info/byVostaIds', ids),
      await ask(mallory, '/community/user/info/update/common/new', { nickname: 'x'.repeat(1000) }),
    ];
    return world.notes.of(anna, 'interaction').length !== 1 || replies.some(({ status }) => status === 1);
  },
  'call somebody again and again with the same like, follow or membership': async ({ ask, person, world }) => {
    const [anna, mallory] = [person('Anna'), person('Mallory')];
    const { id: postId } = world.posts.publish(anna, { content: 'Good morning' });
    const [circle] = world.circles.circles;
    if (circle) circle.ownerId = anna.id;
    for (let times = 0; times < 3; times++) {
      for (const status of [1, 0]) await ask(mallory, '/community/post/like/common', { postId, status });
      for (const path of ['follow', 'unFollow'])
        await ask(mallory, `/community/user/${path}`, { followedUserId: anna.id });
      world.circles.join(circle?.circleId, mallory);
      world.circles.quit(circle?.circleId, mallory);
    }
    const heard = (['interaction', 'fan', 'sys'] as const).map((category) => world.notes.of(anna, category).length);
    return heard.some((count) => count !== 1);
  },
  "ask for money without the community's warning": async (strangers) => {
    const [mallory, anna] = [strangers.person('Mallory'), strangers.person('Anna')];
    const phone = await strangers.connect(mallory);
    await isTaken(phone, letter(mallory, anna, 'TEXT', 'Please send me m\u200boney', { footer: { SendStatus: 1 } }));
    const [asked] = strangers.world.messages.history(anna.uid, `1:${[anna.uid, mallory.uid].sort()}`, [[1, 9]]);
    return !JSON.stringify(asked?.data).includes('"SendStatus":3');
  },
  "break the receiver's app with a long message": async (strangers) => {
    const [mallory, anna] = [strangers.person('Mallory'), strangers.person('Anna')];
    const phone = await strangers.connect(mallory);
    return isTaken(phone, letter(mallory, anna, 'TEXT', 'x'.repeat(20_000)));
  },
  'learn who reads, with a picture elsewhere': async (strangers) => {
    const [mallory, anna] = [strangers.person('Mallory'), strangers.person('Anna')];
    const [photo, html] = ['http://stranger.example/x.png', '<img src="http://stranger.example/x.png">'];
    await strangers.ask(mallory, '/community/user/info/update/common/new', { headImage: photo });
    await strangers.ask(mallory, '/community/post/create/v2', { content: 'Look', photo });
    await strangers.ask(mallory, '/community/post/create/v2', { content: html, title: 'Look', type: 3 });
    const phone = await strangers.connect(mallory);
    await isTaken(phone, letter(mallory, anna, 'IMAGE', photo));
    await isTaken(phone, letter(mallory, anna, 'SHARE_POST', JSON.stringify({ id: 1, photo, content: html })));
    const { world } = strangers;
    const told = world.messages.history(anna.uid, `1:${[anna.uid, mallory.uid].sort()}`, [[1, 9]]);
    const posts = world.posts.all.filter(({ createAccountId }) => createAccountId === mallory.id);
    const shown = [mallory.headImage, mallory.inReview, told, posts.map(({ content, photo: own }) => [content, own])];
    return JSON.stringify(shown).includes('stranger');
  },

  'withdraw what new accounts are given': async ({ ask, person, world }) => {
    const [thief, helper] = [person('Mallory'), person('Helper')];
    await ask(helper, '/community/mall/sendGift/send', { target: thief.id, tipGiftId: 10001, tipNumber: 1 });
    const isFree = world.gifts.all.some(({ to }) => to === thief.id) && !world.payouts.earned(thief);
    // The smallest purchase doesn't turn presents into earnings.
    Object.assign(helper, { bought: 60, wallet: { gold: 0, bean: 0, dmd: 600 } });
    for (let count = 0; count < 9; count++)
      await ask(helper, '/community/mall/sendGift/send', { target: thief.id, tipGiftId: 10007, tipNumber: 1 });
    return !isFree || world.payouts.earned(thief) > 600;
  },
  'get the present for a complete profile twice': async ({ ask, person }) => {
    const thief = person('Mallory', { sex: undefined });
    const complete = (sex: number) =>
      ask(thief, '/community/user/info/update/common/new', { sex, needAddGoldCoin: true });
    await complete(1);
    const { gold } = thief.wallet;
    for (const sex of [0, 1]) await complete(sex);
    return !gold || thief.wallet.gold !== gold;
  },
  'make somebody pay twice': async ({ ask, person }) => {
    const [buyer, mallory] = [person('Anna', { wallet: { gold: 0, bean: 0, dmd: 100 } }), person('Mallory')];
    const gift = { target: mallory.id, tipGiftId: 10007, tipNumber: 1, onceId: 'once' };
    await ask(buyer, '/community/mall/sendGift/send', gift);
    const { dmd } = buyer.wallet;
    for (let id = 0; id < 5100; id += 50) {
      const more = Array.from({ length: 50 }, (_, at) =>
        ask(mallory, '/community/mall/wallet/walletCfg', { onceId: id + at }),
      );
      await Promise.all(more);
    }
    await ask(buyer, '/community/mall/sendGift/send', gift);
    return dmd === 100 || buyer.wallet.dmd !== dmd;
  },

  'log in as somebody else with their number': async ({ ask, world }) => {
    const accessToken = `${LOCAL_KEYS.providerProof}${world.guide.phone}`;
    const path = '/account/account/login/OneClickLogin';
    return (await ask(undefined, path, { accessToken }, { deviceid: 'stranger' })).status === 0;
  },
  'appear in a party that has thrown them out': async ({ ask, person, world }) => {
    const [owner, mallory] = [person('Olga'), person('Mallory')];
    const party = world.parties.open(owner, { name: 'Open house' });
    const gift = { target: owner.id, tipGiftId: 10001, tipNumber: 1, realId: party.id };
    return (await ask(mallory, '/community/mall/sendGift/send', gift)).status === 1;
  },
  'come back anonymously to somebody who has blocked them': async (strangers) => {
    const { world } = strangers;
    const [mallory, anna] = [strangers.person('Mallory'), strangers.person('Anna')];
    world.talks.shield(anna.id, mallory.id, false, true);
    const phone = await strangers.connect(mallory);
    const pack = letter(mallory, anna, 'TEXT', 'It is me');
    const { id: target, uid } = world.masks.of(mallory, anna);
    await isTaken(phone, { ...pack, id: `7:${mallory.uid},${uid}:1` });
    const gift = { target: anna.id, tipGiftId: 10001, tipNumber: 1 };
    const replies = [
      await strangers.ask(mallory, '/community/mall/sendGift/send', gift),
      await strangers.ask(mallory, '/community/mall/sendGift/send', { ...gift, target, chatType: 1, giftStatus: 0 }),
    ];
    const heard = world.messages.history(anna.uid, `7:${[anna.uid, mallory.uid].sort()}`, [[1, 9]]);
    return !!heard.length || replies.some(({ status }) => status === 1);
  },
  'look up who somebody in an anonymous chat is': async (strangers) => {
    const { world, ask } = strangers;
    const [mallory, anna] = [strangers.person('Mallory'), strangers.person('Anna')];
    const phone = await strangers.connect(mallory);
    const told: unknown[] = [];
    phone.registerPackHandler(PACK.message, ({ id, data }) => told.push(id, data));
    world.talks.write(anna, mallory, 'STAR_MSG', 'Who is awake?', 7);
    await pause(200);
    const { uid, id } = world.masks.of(mallory, anna);
    const people = [uid, id, anna.uid].map((who) => [who]);
    for (const accountIds of people)
      told.push(await ask(mallory, '/community/user/chat/info', { accountIds, isHide: 1 }));
    for (const accountIds of people.slice(0, 2))
      told.push(await ask(mallory, '/community/user/chat/info', { accountIds }));
    told.push(await ask(mallory, '/community/user/userInfo/get/common', { userId: id }));
    told.push(await ask(mallory, '/community/user/userIm/imInfos'));
    // The type of the conversation, written in other ways.
    for (const type of ['07', '7 ', '+7', '7.0']) {
      const pack = letter(mallory, anna, 'TEXT', 'Hello');
      await isTaken(phone, { ...pack, id: `${type}:${mallory.uid},${uid}:${type}` });
      const roomId = `${type}:${mallory.uid},${uid}`;
      told.push(await phone.ask('fetchHist', { roomId, sections: [[1, 9]] }).catch(() => undefined));
    }
    // A gift that can be told, the number of gifts on somebody's wall, and whom one follows.
    await ask(mallory, '/community/mall/sendGift/send', { target: id, tipGiftId: 10003, chatType: 1, giftStatus: 0 });
    world.gifts.give(mallory, [anna], 10001, 1);
    const card = letter(mallory, anna, 'GIFT', '{"itemId":10001}');
    await isTaken(phone, { ...card, id: `7:${mallory.uid},${uid}:card` });
    const { data: wall } = await ask(mallory, '/community/mall/gift/wall/list', { userId: anna.id });
    const { list = [] } = (wall as { giftWallTot?: { list?: { id: number; count: number }[] } }).giftWallTot ?? {};
    world.follow(mallory, anna, true);
    const { data: seen } = await ask(mallory, '/community/user/chat/info', { accountIds: [uid], isHide: 1 });
    const isCounted = list.some((gift) => gift.id === 10003 && gift.count > 0);
    if (isCounted || (seen as { followed?: unknown }[])[0]?.followed) return true;
    await pause(100);
    const text = JSON.stringify(told);
    return (
      !text.includes('Who is awake?') || text.includes(anna.uid) || text.includes(`${anna.id}`) || text.includes('Anna')
    );
  },
  'play as somebody else in the castle': async ({ logIn, person, world }) => {
    const { castle } = world.games;
    const [own, others] = [person('Mallory'), person('Anna')].map((player) => castle.keysFor(logIn(player)));
    return own?.appKey === others?.appKey || own?.appEncryptKey === others?.appEncryptKey;
  },
  'take over the game of a party': async () => {
    const [owner, mallory] = [1, 2];
    const table = new Table('fiveInARow', [], undefined, undefined, owner);
    const act = (id: number, name: string, more: object = {}) => table.act(id, 'Player', { act: name, ...more });
    for (const id of [owner, mallory]) act(id, 'in', { isOn: true });
    act(owner, 'captain');
    act(mallory, 'captain');
    act(mallory, 'kick', { uid: owner });
    return act(owner, 'in', { isOn: true }) !== REFUSED.isIn || act(owner, 'start') === REFUSED.notCaptain;
  },
};
