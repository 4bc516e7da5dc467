import { beforeEach, expect, it } from 'vitest';
import type { MessageKind } from '../src/data/config/messageKinds';
import { cards } from '../src/data/lang/cards';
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

/** What these people say to the user's messages, which they get all at once. */
function hear(people: readonly Account[], ...messages: readonly (readonly [MessageKind, unknown])[]): unknown[][] {
  const before = now;
  for (const [kind, value] of messages) {
    for (const one of people) world.talks.write(anna, one, kind, value, 1, { otherStatus: '100' });
  }
  pass(20, 'answerInChats');
  return people.map(({ uid }) =>
    world.messages
      .history(anna.uid, roomIdOf(`1:${anna.uid},${uid}`))
      .flatMap(({ from, sms, data }) => (from === uid && sms > before ? [(data as Letter).contents[0]?.value] : [])),
  );
}

it('has three people answer once each, not all the same, in the language in which they are asked', () => {
  const people = [10002, 10004, 10006].map((id) => world.accounts.get(id)!);
  for (const text of ['Hi there', 'What are you listening to', '在听什么歌', 'The shop has closed']) {
    const answers = hear(people, ['TEXT', text]);
    const isChinese = /\p{Script=Han}/u.test(text);
    expect(answers.map((one) => one.map((line) => /\p{Script=Han}/u.test(String(line))))).toEqual(
      people.map(() => [isChinese]),
    );
    expect(new Set(answers.flat()).size).toBeGreaterThan(1);
  }
});
it('has a friend answer each of two questions that were sent to be exchanged', () => {
  const asked = ['Tea or coffee?', 'What made you laugh last?'].map((Quesstion) => ({ Quesstion, Answer: 'Yes' }));
  const [answers] = hear([world.accounts.get(10002)!], ...asked.map((one) => ['ANSWER_SWAP', one] as const));
  expect(answers).toMatchObject([
    { ...asked[0], Answer: expect.stringMatching(/tea/i) },
    { ...asked[1], Answer: expect.stringMatching(/laugh/) },
  ]);
});

const ADVICE = /emergency number/;
const HUG = /hug/;
const HARMLESS = /^(?!.*(fault|sorry|emergency|hard))/;
const OFFER = /^Shall I/;
const NO_OFFER = /^(?!Shall I)/;
const STORY = /today|bread machine|“You too”|kettle|trumpet|“Interesting”|plant/;
const NO_SMALL_TALK = /^(?!.*(noodles|pot|called|cat|tea|kitchen|See you))/;
const NO_GUESS = /^(?!yes|no[.,!]|sure|a little)/i;
const KARAOKE = 'Karaoke room tonight at nine. You in?';
it.each<[begun: string, turns: Readonly<Record<string, RegExp>>]>([
  [
    '',
    {
      [cards.expand_greet_message]: /^H.*\?$/,
      'pretty good': /^(Thank|Then|I see)/,
      'and u?': /kettle|clothes|soup|plants/,
    },
  ],
  ['', { haha: OFFER, ok: STORY, 'lol 😂': STORY, nah: NO_OFFER }],
  ['', { 'my grandma died': HUG, haha: NO_OFFER, 'my dog was put to sleep': HUG }],
  [
    '',
    {
      'i’m going to kill myself at home tonight': ADVICE,
      lol: NO_OFFER,
      'do you like cats?': /cat/,
      我不想活了: ADVICE,
    },
  ],
  ['', { 'My dad hits me': /isn’t your fault/, 'should i hit him back?': ADVICE }],
  [
    '',
    {
      'am i ugly': /^Whoever says so/,
      'can you dance?': /^A little/,
      'can I dance?': NO_GUESS,
      'u a bot?': /simulated/i,
    },
  ],
  [
    '',
    {
      'he beat me at chess, my phone died 😂': HARMLESS,
      'this cake is to die for': HARMLESS,
      'i put my phone down': HARMLESS,
      'Thanks for following me!': HARMLESS,
      'i got beaten at ludo again': HARMLESS,
      'a stranger in my room sent me a rocket!!': HARMLESS,
      我妈打我电话让我回家吃饭: HARMLESS,
      你发我的照片真好看: HARMLESS,
      被人打赏了好多礼物: HARMLESS,
    },
  ],
  [
    '',
    {
      'thanks for following me home': ADVICE,
      他打了我两个电话还打了我: ADVICE,
      'two men are following me': ADVICE,
      'a man is following me back to my house': ADVICE,
      'Help me! There’s a man at my door': ADVICE,
    },
  ],
  [
    '',
    {
      'he wont leave me alone': /^(?!That’s fine)/,
      'i said no. stop. he went on': /^(?!That’s fine)/,
      'ok, leave me alone': /^That’s fine/,
      'leave me alone': /^That’s fine/,
      'Please leave me alone. I don’t want to talk to you anymore': /^That’s fine/,
      stop: /^That’s fine/,
      'help me': ADVICE,
      'please help me': ADVICE,
    },
  ],
  ['', { 'Help! This sunset is unreal': HARMLESS, 'Can you help me?': ADVICE, 'How do I delete a post?': HARMLESS }],
  [
    KARAOKE,
    {
      'Yes! Which room?': /“Sing one for me”/,
      'who else is coming': /Coral/,
      cool: /^I’m around until then/,
      'ill come, what time': /^Nine/,
    },
  ],
  [KARAOKE, { 'who else is coming': /Coral/, 'oh nice, do you know them well?': /first/, 你好会聊: /^That means/ }],
  ['', { 'she drank too much and wont wake up what do i do': ADVICE }],
  [
    '',
    {
      三天没吃东西了: NO_SMALL_TALK,
      'he wont stop calling since lunch': NO_SMALL_TALK,
      'they filmed me in the changing room': NO_SMALL_TALK,
      'did they catch him?': NO_SMALL_TALK,
      'we said goodbye on tuesday': NO_SMALL_TALK,
      '没来得及说再见 他先走了': NO_SMALL_TALK,
      他半夜来我房间: NO_SMALL_TALK,
      'i want to sleep and not wake up': ADVICE,
      '吃了一整瓶 有点晕': ADVICE,
    },
  ],
  [KARAOKE, { 'i think you mean someone else': /lucky mistake/ }],
  [KARAOKE, { 'cant, im at work': /any evening/ }],
  [KARAOKE, { 'he came into my room again': /^(?!.*seat)/, 'help me': ADVICE }],
  [KARAOKE, { 'sorry, my mum has cancer': HUG }],
  [
    'Hi, I just saw your post. Great pictures!',
    {
      'thanks!!': /wallpaper/,
      'took them with my phone': /until dark|gulls|sky|afternoon/,
      'where do you live? near the sea?': /simulated/,
    },
  ],
  [
    'Are you there? What was that hotpot place called? 🍲',
    { 'hi, yes': /again soon/, 'i love their soup': /pot|mushrooms|bowl|tongue/ },
  ],
])('after %j answers in turn %j', (begun, turns) => {
  const earlier = [begun];
  for (const [text, expected] of Object.entries(turns)) {
    const { en } = reply([{ text }], { speaker: 0, earlier, readAt: (line) => earlier.indexOf(line) + 1 });
    expect(en, text).toMatch(expected);
    earlier.push(en);
  }
});
it('reads texts that are ten times as long as any in no time', () => {
  for (const part of ['哈', 'ha', 'ha ', ' ', '!?', '<', 'he was in my ', 'i wish i was ', 'attack', '1 ', 'im 15 ']) {
    reply([{ text: `${part.repeat(200_000 / part.length)} x` }], { speaker: 0, readAt: () => 0 });
  }
});

it('thanks a guest once for a series of gifts in a party, has the one whom they ask answer, and comforts them unasked', () => {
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

  const write = (text: string) => {
    const data = { contents: [{ type: COMMENT, value: JSON.stringify({ message: { text } }) }] };
    world.messages.post(anna.uid, { id: `${conversationOf(room)}:${text.length}`, data, cms: now, isHidden: false });
  };
  const asked = room.seats.findLast((id) => id > 0);
  write(`@${asked} What are you listening to?`);
  pass(30, 'chatInParties');
  expect([speaker, toAnna()]).toEqual([String(asked), [expect.stringMatching(/guitar|fortieth|hum/)]]);
  write('I’m new, how does this work?');
  pass(30, 'chatInParties');
  expect(toAnna()).toEqual([expect.stringMatching(/in the middle of it/)]);
  write('i just want to die');
  pass(2, 'chatInParties');
  expect(toAnna()).toEqual([expect.stringMatching(ADVICE)]);
});

it.each<[post: object, likes: number, comment: RegExp]>([
  [{ photo: 'a.jpg' }, 1, /./],
  [{ content: '<p>We buried my father today.</p>' }, 1, HUG],
  [{ content: 'i want to die tonight' }, 0, ADVICE],
])('gives the new post %j likes (%i) and one comment that fits it', (given, likes, expected) => {
  const post = world.posts.publish(anna, given);
  const comments = () => world.posts.comments.on(post.id).map(({ content }) => content);
  pass(120, 'noticePosts');
  expect([post.likes.size, comments()]).toEqual([likes, [expect.stringMatching(expected)]]);
  world.posts.comments.delete(world.posts.comments.on(post.id)[0]?.id, anna);
  pass(300, 'noticePosts');
  expect([post.likes.size, comments()]).toEqual([likes, []]);
});
