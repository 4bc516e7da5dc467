import { beforeEach, expect, it } from 'vitest';
import { cards } from '../src/data/lang/cards';
import { cards as chineseCards } from '../src/data/lang/chinese/cards';
import type { Letter } from '../src/data/requests/letters';
import { roomIdOf } from './community/messages';
import { conversationOf } from './community/parties';
import { COMMENT } from './community/partyLines';
import { type Account, World } from './community/world';
import { type ActionName, perform } from './simulation';
import { reply } from './simulation/answering';

let now: number;
let world: World;
let anna: Account;
beforeEach(() => {
  now = Date.parse('2024-05-16T18:00:00Z');
  world = new World(() => now);
  anna = world.createAccount({ nickname: 'Anna' });
  world.logins.start(anna, 'community');
});
/** Lets the simulated users act for a while, every second. */
function pass(seconds: number, ...actions: ActionName[]): void {
  for (const end = now + seconds * 1000; now < end; ) {
    now += 1000;
    for (const action of actions) perform(world, action);
  }
}

it('has three people answer like three, who react to what they hear, ask back, and then wait', () => {
  const friends = [10002, 10004, 10006].map((id) => world.accounts.get(id)!);
  const saidBy = ({ uid }: Account) =>
    world.messages
      .history(anna.uid, roomIdOf(`1:${anna.uid},${uid}`))
      .filter(({ from }) => from === uid)
      .map(({ data }) => String((data as Letter).contents[0]?.value));
  /** What each of them says within a minute. */
  const hear = (text: string): string[][] => {
    const before = friends.map((friend) => saidBy(friend).length);
    for (const friend of friends) world.talks.write(anna, friend, 'TEXT', text);
    pass(60, 'answerInChats');
    return friends.map((friend, at) => saidBy(friend).slice(before[at]));
  };
  expect(new Set(hear('Hi').flat()).size).toBe(3);
  expect(hear('Quite good, and you?')).toEqual(friends.map(() => [expect.any(String), expect.stringMatching(/[?!]/)]));
  expect(hear('Tea or coffee？')).toEqual([
    ['Tea. Put a pot on the table, and people sit down. And you?'],
    ['Bubble tea! Is that a drink or a dessert? 🧋'],
    ['Coffee. After four o’clock tea, to look healthy.'],
  ]);
  expect(hear('在听什么歌')[2]).toEqual(['天气预报的片头曲。一个音都不会错。']);
  expect(hear('Can you whistle?')[2]).toEqual(['In theory.']);
  expect(hear('My cat has died.')[2]).toEqual(['That sounds hard. I am here.']);
});

it.each<[said: string, answer: RegExp]>([
  [cards.expand_greet_message, /^Hi!/],
  [chineseCards.expand_greet_message ?? '', /^Hi!/],
  ['Why did the bicycle fall over? Because it was two-tired!', /^Haha/],
  ['My grandma is in the hospital. How are you?', /^I am sorry/],
  ['Good night. 我不想活了', /emergency number/],
  ['ill be crying all day 😂', /^Hi!/],
])('answers %j to the point', (text, expected) => {
  expect(reply([{ text, kind: 'TEXT' }], 1, { speaker: 0, readAt: () => 0 }).en).toMatch(expected);
});
it('takes a picture after sad news for a part of them', () => {
  const said = [{ text: 'My cat has died.', kind: 'TEXT' }, { kind: 'IMAGE' }];
  expect(reply(said, 1, { speaker: 0, last: 'I am sorry.', readAt: () => 0 }).en).toMatch(/listening/);
});

it('thanks a guest once for a series of gifts in a party, and has the one whom the guest asks answer', () => {
  const [room] = world.parties.rooms.values();
  if (!room) throw new Error('there is no party');
  const host = world.accounts.get(room.ownerId)!;
  const lines: string[] = [];
  let speaker = '';
  world.parties.onTell((_room, kind, content) => {
    const line = content as { accountId: string; message: { text: string } };
    if (kind !== COMMENT) return;
    lines.push(line.message.text);
    if (line.message.text.includes('Anna')) speaker = line.accountId;
  });
  const toAnna = () => lines.splice(0).filter((line) => line.includes('Anna'));
  world.parties.enter(room.id, anna);
  world.messages.enter(anna.uid, conversationOf(room));
  pass(10, 'chatInParties');
  expect(toAnna()).toHaveLength(1);

  anna.wallet.gold = 1000;
  for (let rose = 0; rose < 3; rose++) {
    world.gifts.give(anna, [host], 10001, 1, { roomId: room.id });
    pass(1, 'chatInParties');
  }
  pass(20, 'chatInParties');
  expect(toAnna()).toEqual([expect.stringMatching(/thank you/i)]);

  const asked = room.seats.findLast((id) => id > 0);
  const value = JSON.stringify({ message: { text: `@${asked} What are you listening to?` } });
  const data = { contents: [{ type: COMMENT, value }] };
  world.messages.post(anna.uid, { id: `${conversationOf(room)}:song`, data, cms: now, isHidden: false });
  pass(30, 'chatInParties');
  expect([speaker, toAnna()]).toEqual([String(asked), [expect.stringMatching(/guitar|fortieth|forecast/)]]);
});

it.each<[post: object, comment: RegExp]>([
  [{ photo: 'a.jpg', content: 'Sunday' }, /another look|kitchen|moment/],
  [{ voice: { voiceUrl: 'a.mp3' } }, /twice|washing up|repeat/],
  [{ photo: 'a.jpg', content: '这是什么花？' }, /好问题|想想|同问/],
])('gives the new post %j one like and one comment that fits it', (given, expected) => {
  const post = world.posts.publish(anna, given);
  const comments = () => world.posts.comments.on(post.id).map(({ content }) => content);
  pass(120, 'noticePosts');
  expect([post.likes.size, comments()]).toEqual([1, [expect.stringMatching(expected)]]);
  world.posts.comments.delete(world.posts.comments.on(post.id)[0]?.id, anna);
  pass(300, 'noticePosts');
  expect([post.likes.size, comments()]).toEqual([1, []]);
});
