import type { DeskPhone } from '../../e2e/phone/startPhone';
import type { Party } from '../../server/community/parties';
import { EVERYBODY } from '../../server/community/reader';
import type { Account } from '../../server/community/world';
import { CHAT_PAGES } from '../../src/data/requests/chats';
import { PEOPLE_TO_MEET } from '../../src/data/requests/matches';
import { openTown, pause, type Town } from './built/town';
import type { Ratio } from './records';

const SETTLE_MS = 2500;
const MINUTE_MS = 60_000;

/** What the phone does until a moment after that. */
const after = (phone: DeskPhone, act: () => unknown) =>
  phone.meter.during(async () => {
    await act();
    await pause(SETTLE_MS);
  });

function say(world: Town['world'], room: Party, speaker: Account, text: string): void {
  const userInfo = world.faceFor(EVERYBODY, speaker);
  const { accountId } = userInfo;
  const line = { type: 2, accountId, userInfo, message: { text }, msgId: `${accountId}-${text}` };
  world.parties.tell(room, 'VOICECHAT_GROUP_MESSAGE', line);
}

const PARTY_TABLES = "SELECT name FROM sqlite_master WHERE type = 'table' AND name LIKE 'im!_%!_msg!_2!_%' ESCAPE '!'";

/** A party of 300. */
export async function fullParty(): Promise<Ratio[]> {
  const LINES = 50;
  const town = await openTown();
  const { world } = town;
  const room = town.party(300);
  const phone = await town.phone('android');
  phone.app().enterParty(room.id);
  await phone.see('entered the party');
  await pause(SETTLE_MS);
  const host = world.accounts.get(room.ownerId)!;
  for (let line = 0; line < LINES; line++) say(world, room, host, `Before ${line}`);
  await pause(2 * SETTLE_MS);
  const said = await after(phone, () => say(world, room, host, 'Now'));
  const welcome = () => {
    world.parties.enter(room.id, town.people(1, 'Newcomer')[0]!);
    world.parties.announceState(room);
  };
  const told = await after(phone, welcome);
  const opened = await after(phone, () => phone.press('302'));
  const come = await after(phone, welcome);
  phone.app().leaveParty();
  await pause(SETTLE_MS);
  const database = await town.memory(phone).databases.get('im_Sqlite.db');
  const left = database?.run(PARTY_TABLES).map(({ name }) => database.run(`SELECT id FROM "${name}"`).length) ?? [];
  await town.close();
  return [
    ['components rendered for a new line in a party of 300', said.rendered, 150],
    ['views of the list of people there', opened.views, 300],
    ['components rendered in that list for a newcomer', come.rendered, 200],
    ['KB received there for a newcomer', told.received / 1000, 10],
    ['rows left on the phone by a party after leaving it', left.reduce((sum, rows) => sum + rows, 0), 0],
  ];
}

/** A user with a thousand friends, and a comment with hundreds of answers. */
export async function manyFriends(): Promise<Ratio[]> {
  const [FRIENDS, PARTYING, ANSWERS] = [1000, 108, 600];
  const town = await openTown();
  const { world } = town;
  const friends = town.friendsOf(world.guide, FRIENDS);
  const post = world.posts.add(friends[0]!, { content: 'A post that everybody answers' });
  const { id: parentId } = world.posts.comments.add(friends[1]!, { postId: post.id, content: 'Who else?' });
  for (let at = 0; at < ANSWERS; at++)
    world.posts.comments.add(friends[at]!, { postId: post.id, content: `Answer ${at}`, parentId });
  const phone = await town.phone('android');
  const room = town.party(12);
  const playing = await after(phone, async () => {
    for (const friend of friends.slice(0, PARTYING)) world.parties.enter(room.id, friend);
    world.changes.look();
    await phone.see('Friends are in');
  });
  phone.app().moduleMgr.navigate('PostDetail', { param: { data: { id: post.id } } });
  await phone.see('Who else?');
  await pause(SETTLE_MS);
  const replying = await after(phone, () => phone.press('Reply'));
  phone.closeKeyboard();
  const sharing = await after(phone, () =>
    phone.app().modal.show('shareType', { shareInfo: { title: 'A game', isInviteGame: true, id: 'game', appId: 1 } }),
  );
  await town.close();
  return [
    [`views of "Friends are in" with ${PARTYING} friends in parties`, playing.views, 300],
    [`views of "Reply" below a comment with ${ANSWERS} answers`, replying.views, 200],
    [`views of "Share" with ${FRIENDS} friends`, sharing.views, 300],
  ];
}

/** Phones that nobody touches. */
export async function atRest(): Promise<Ratio[]> {
  const HEARD_S = 10;
  /** Pings of the notices each 15 s, heartbeats of the chat, and each minute a look for a star and for a new day. */
  const PULSE = 12;
  const town = await openTown();
  const { world } = town;
  // Their card would open within the minute.
  world.stars.hasFor = () => false;
  const talk = world.posts.all.find(({ voice }) => voice)!;
  world.posts.add(town.friendsOf(world.guide, 1)[0]!, { content: 'Hear this', voice: talk.voice });
  const phones = [await town.phone('ios'), await town.phone('android')] as const;
  const [, party] = phones;
  await party.press('Party', 'tab');
  await pause(2 * SETTLE_MS);
  const minute = await Promise.all(phones.map((phone) => phone.meter.during(() => pause(MINUTE_MS))));
  await party.press('Discover', 'tab');
  await party.press(`Tap to play 00:${talk.voice?.timeLength}`);
  await party.press('Home', 'tab');
  await pause(2 * SETTLE_MS);
  const heard = await party.meter.during(() => pause(HEARD_S * 1000));
  await town.close();
  return [
    ['timers a minute on the first tab of an iPhone at rest', minute[0]!.timers, PULSE],
    ['components rendered a minute on the Party tab at rest', minute[1]!.rendered, 100],
    ['components rendered a second by a voice that was started on another tab', heard.rendered / HEARD_S, 0],
  ];
}

/** Friends and strangers come to a party and leave it again, while answers take seconds. */
export async function comingAndGoing(): Promise<Ratio[]> {
  const STEP_MS = 500;
  const town = await openTown('late');
  const { world } = town;
  const groups = [town.friendsOf(world.guide, 20), town.people(20, 'Stranger')];
  const room = town.party(12);
  const phone = await town.phone('android');
  for (const tab of ['Messages', 'Me']) await phone.press(tab, 'tab');
  const { requests } = await phone.meter.during(async () => {
    for (let step = 0; step < MINUTE_MS / STEP_MS; step++) {
      for (const group of groups) {
        const one = group[step % group.length]!;
        if (world.parties.isInside(room, one.id)) world.parties.leave(one.id, room);
        else world.parties.enter(room.id, one);
      }
      world.changes.look();
      await pause(STEP_MS);
    }
  });
  await town.close();
  const asked = ({ path }: { path: string }) => requests.filter((request) => request.includes(path)).length;
  return [
    ['requests for the conversations in a minute in which people come and go', asked(CHAT_PAGES.pushImInfos), 2],
    ['requests for all friends meanwhile, with another tab in front', asked(PEOPLE_TO_MEET.friends), 0],
  ];
}
