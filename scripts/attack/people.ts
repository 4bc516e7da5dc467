import { randomUUID } from 'node:crypto';
import type { Party } from '../../server/community/parties';
import type { Account } from '../../server/community/world';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../src/data/config/rooms';
import { PACK, type Pack } from '../../src/framework/im';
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
  await phone.ask('enterRoom', { roomId: `2:${party.id}` });
  return async (value: object, type = 'VOICECHAT_GROUP_MESSAGE'): Promise<string> => {
    const id = `2:${party.id}:${randomUUID()}`;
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
};
