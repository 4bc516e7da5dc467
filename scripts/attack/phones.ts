import type { Page } from 'playwright-core';
import { openStage, PATIENCE_MS, type Phone } from '../../e2e/support/phone';
import { conversationOf } from '../../server/community/parties';
import { MESSAGE_KINDS, type MessageKind } from '../../src/data/config/messageKinds';
import { VOICE_ROOM_MESSAGE_TYPE } from '../../src/data/config/rooms';
import { installHost } from '../../src/framework/im/testing';

import { connect, isTaken } from './Strangers';

/** Values that a phone doesn't expect in a record. */
const ODD: readonly unknown[] = [
  ...[null, -1, 1e308, '', 'null', '{', '[]', '{"a":1}', 'x'.repeat(3000), [], [null], {}, { a: 1 }],
  ...[
    { Answer: { a: 1 } },
    { nickname: { a: 1 }, name: { a: 1 }, title: [{}], content: { a: 1 }, photo: 7, count: {} },
    { sendUser: 1, recipientUsersArr: {}, giftCount: {}, itemId: { a: 1 }, videoUrl: {}, coverPhotoUrl: 5 },
    { data: null, roomName: { a: 1 }, seats: 'x', type: {}, createAccountId: {}, headImage: { a: 1 } },
  ],
];
const LOST = 'This page could not be shown';

/** Whether a phone still shows the following content; otherwise returns what it shows. */
async function goesOn(page: Page, words: string): Promise<string | undefined> {
  try {
    await page.getByText(words).first().waitFor({ timeout: PATIENCE_MS });
    return undefined;
  } catch {
    const text = await page.locator('body').innerText();
    return text.includes(LOST) ? LOST : `"${words}" does not show: ${text.replace(/\s+/g, ' ').slice(0, 120)}`;
  }
}

/** Sends invalid messages, chat lines and posts to two phones. Returns what has stopped working for their users. */
export async function attackPhones(random: () => number, share = 1): Promise<{ sent: number; faults: string[] }> {
  const stage = await openStage();
  const { world } = stage.community;
  const faults: string[] = [];
  let sent = 0;
  const odd = () => ODD.filter(() => random() < share);
  const mallory = world.createAccount({ nickname: 'Mallory', sex: 2 });
  const people = ['Anna', 'Bruno'].map((nickname) => world.createAccount({ nickname, sex: 1 }));
  const [anna = world.guide] = people;
  const look = async (phones: readonly Phone[], what: string, words: string) => {
    for (const { page } of phones) {
      const fault = await goesOn(page, words);
      if (!fault) continue;
      faults.push(`${what}: ${fault}`);

      await page.reload();
      await page.getByRole('tab', { name: 'Messages' }).waitFor();
    }
  };

  // Posts are shown to everybody on the first page.
  for (const value of odd()) {
    sent++;
    const fields = { formattedAddress: value, content: value, photo: value, video: value, voice: value };
    const [name = 'content'] = Object.keys(fields).filter(() => random() < 0.3);
    world.posts.add(mallory, { content: 'Hm', [name]: value });
  }
  world.posts.add(world.guide, { content: 'A harmless post' });
  const phones = await Promise.all(people.map((user) => stage.enter(user)));
  await Promise.all(phones.map(({ page }) => page.getByRole('tab', { name: 'Messages' }).waitFor()));
  await Promise.all(phones.map(({ page }) => page.getByText('Discover').first().click()));
  await look(phones, 'Posts', 'A harmless post');

  const [phone] = phones;
  for (const kind of Object.keys(MESSAGE_KINDS) as MessageKind[]) {
    await phone?.page.evaluate((peer) => G.openChat(peer), mallory.uid);
    for (const value of odd()) {
      sent++;
      world.talks.write(mallory, anna, kind, value);
    }
    const words = `After ${kind}`;
    world.talks.write(mallory, anna, 'TEXT', words);
    if (phone) await look([phone], `Messages of the kind ${kind}`, words);
  }

  const room = world.parties.open(mallory, { name: 'Open house' });
  const enter = async ({ page }: Phone) => {
    await page.evaluate((roomId) => G.partyMgr.enterRoom(roomId), room.id);
    // Earlier chat lines are not delivered to them.
    await page.getByText('entered the party').first().waitFor();
  };
  for (const phone of phones) await enter(phone);
  const userInfo = { accountId: String(mallory.id), uid: mallory.uid, nickname: 'Mallory' };
  const say = (content: object) => world.parties.tell(room, 'VOICECHAT_GROUP_MESSAGE', { userInfo, ...content });
  for (const type of Object.values(VOICE_ROOM_MESSAGE_TYPE)) {
    for (const value of odd()) {
      sent++;
      say({ type, message: random() < 0.5 ? value : { text: value }, ...(random() < 0.3 && { userInfo: value }) });
    }
    const words = `After lines of type ${type}`;
    say({ type: VOICE_ROOM_MESSAGE_TYPE.CHAT_MESSAGE, message: { text: words } });
    await look(phones, `Lines of type ${type}`, words);
  }

  // A modified app in the party sends whatever it likes; the two others go on talking and giving.
  await installHost();
  const modified = await connect(stage.url, mallory, world.logins.start(mallory, 'community'));
  await modified.ask('enterRoom', { roomId: conversationOf(room) });
  for (const type of ['VOICECHAT_GROUP_MESSAGE', 'ROOM_INFO_UPDATE', 'ROOM_CLOSED', 'ROOM_KICKED']) {
    for (const value of odd()) {
      sent++;
      const line = { type: VOICE_ROOM_MESSAGE_TYPE.CHAT_MESSAGE, userInfo, message: { text: value }, data: value };
      const content = { ...line, roomId: room.id, asOf: random() < 0.5 ? 9e15 : 'x', targetAccountId: anna.id };
      const data = { contents: [{ type, value: { messageContent: JSON.stringify(content) } }] };
      await isTaken(modified, { type: '1', id: `${conversationOf(room)}:${sent}`, data });
    }
  }
  await phone?.page.evaluate(() =>
    G.partyMgr.Im.speak(G.roomDetailMgr.getCurRoomCtrl(), { text: 'We are still here' }),
  );
  await look(phones, 'A modified app in the party', 'We are still here');
  // A giver whose phone believed the wrong versions would keep the old balance.
  const [, giver] = phones;
  const spent = await giver?.page.evaluate(
    ([target, realId]) =>
      new Promise((done) => {
        const before = G.accCtrl.dmd ?? 0;
        const gift = { tipGiftId: 10003, tipNumber: 1, target, realId };
        G.postTipCtrl.tipSave3(gift, () => done(before - (G.accCtrl.dmd ?? 0)), done);
      }),
    [anna.id, room.id] as const,
  );
  if (!(Number(spent) > 0)) faults.push(`A modified app in the party: a gift ends with ${JSON.stringify(spent)}`);
  await look(phones, 'A gift after that', 'Bouquet');
  modified.destroy();
  await stage.close();
  return { sent, faults };
}
