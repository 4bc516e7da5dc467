import { beforeEach, expect, it } from 'vitest';
import { LANG } from '../../../data';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { chosen } from '../list/playing';
import { getHideStatus } from './anonymous/Reveal';
import { photoSize, standardSize } from './bubbles/size';
import { type Ready, SendQueue } from './SendQueue';
import { dayLabel, shownMessages } from './shown';
import { TalkStats } from './stats';

const ME = '11111';
const YOU = '22222';
beforeEach(() =>
  fillG({
    LANG,
    accCtrl: { data: { id: 1, uid: ME } },
    isSame: (one: unknown, other: unknown) => String(one) === String(other),
  }),
);

let count = 0;
const message = (sid: string, type: string, value: unknown, more: object = {}): ke.IM.MessageRecord => ({
  id: `1:${sid}:${count++}`,
  sid,
  rid: sid === ME ? YOU : ME,
  idx: count,
  sms: count,
  contents: [{ type, value }],
  footer: { SendStatus: 1 },
  ...more,
});
const shown = (record: ke.IM.MessageRecord) => shownMessages([record], () => false)[0];

it.each<[string, ke.IM.MessageRecord, boolean]>([
  ['an empty text', message(YOU, 'TEXT', ''), false],
  ['the notice that the reader opened a gift', message(ME, 'GIFT_SYSTEM', { text: 'PICK_UP_GIFT' }), false],
  ['the notice that the other one did', message(YOU, 'GIFT_SYSTEM', { text: 'PICK_UP_GIFT' }), true],
  ['what the other one was refused', message(YOU, 'TEXT', 'x', { footer: { prohibit: 2 } }), false],
  ['the way back to an anonymous talk', message(YOU, 'HIDECHAT_ENTER', '7:a', { footer: { prohibit: 2 } }), true],
  ['what is only for the other one', message(ME, 'SYSTEM_Msg', 'x', { footer: { prohibit: 1 } }), false],
  ['a question for the name that the reader asked', message(ME, 'SYSTEM_Msg', `APPLY:${YOU}`), true],
  ['a question for the name of the reader', message(YOU, 'SYSTEM_Msg', `APPLY:${ME}`), false],
])('%s is shown or not', (_what, record, isShown) => {
  expect(!!shown(record)).toBe(isShown);
});

it.each<[string, string, unknown, string]>([
  ['of a kind that nobody knows yet', 'HOLOGRAM', 'x', 'TEXT'],
  ['whose card is broken', 'SHARE_POST', '{"id":', 'TEXT'],
  ['that tells of something new', 'SYSTEM_Msg', '{"subType":"MARRIED"}', 'SYSTEM_Msg'],
])('a message %s asks for a newer app', (_what, type, value, kind) => {
  expect(shown(message(YOU, type, value))).toMatchObject({
    kind,
    isTooNew: true,
    text: LANG.new_edition_restart_experience_app,
  });
});

it('only names the address of a picture from another server, which would learn who reads it', () => {
  ke.setHost({ deployment: { keys: {} } } as never);
  const [path, address] = ['/chatImage/a.png', 'https://else.test/a.png'];
  expect(shown(message(YOU, 'IMAGE', path))).toMatchObject({ kind: 'IMAGE', picture: path });
  const { kind, text, picture } = shown(message(YOU, 'IMAGE', address)) ?? {};
  expect([kind, text, picture]).toEqual(['TEXT', address, undefined]);
});

it('combines a question with its answer, also if the question was never marked', () => {
  const swap = (sid: string, Quesstion: string, otherStatus: string, more = {}) =>
    message(sid, 'ANSWER_SWAP', { Quesstion, Answer: 'x' }, { param: { otherStatus }, ...more });
  const talk = [
    swap(ME, 'Tea?', '100'),
    swap(YOU, 'Sea?', '100'),
    swap(YOU, 'Tea?', '101'),
    swap(ME, 'Sea?', '101', { idx: undefined }),
  ];
  expect(shownMessages(talk, () => false).map(({ isAnswered = false }) => isAnswered)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

it('counts a round when both users have written', () => {
  const stats = new TalkStats();
  const notices = [message(YOU, 'SYSTEM_Msg', 'x'), message(ME, 'TEXT', 'rude', { footer: { SendStatus: 0 } })];
  for (const record of notices) stats.doStat(record);
  expect(stats.totalStats.withMessage).toBe(false);
  const talk = [ME, ME, ME, YOU, ME].map((sid) => message(sid, 'TEXT', 'x'));
  for (const record of [...talk, ...talk]) stats.doStat(record);
  expect(stats.totalStats).toMatchObject({ conversationCount: 1, myCountCurrent: 1, myCountTotal: 4 });
});

it.each([
  [0, 1, 7, 'APPLIED'],
  [2, 0, 7, 'REJECTED'],
  [1, 1, 7, 'PUBLIC'],
  [1, 2, 7, 'HIDE'],
  [1, 1, 1, 'HIDE'],
])('revealed identities %i and %i in a chat of type %i: %s', (mine, theirs, chatType, state) => {
  expect(getHideStatus(mine, theirs, chatType)).toBe(state);
});

it.each([
  [300, 100, 152, 60.67],
  [100, 300, 50.67, 152],
  [200, 200, 152, 152],
  [120, 80, 120, 80],
])('a picture of %i x %i stands at %f x %f', (width, height, ...size) => {
  expect(Object.values(standardSize(width, height)).map((side) => Math.round(side * 100) / 100)).toEqual(size);
});

it('shows a part of a long screenshot instead of a strip', () => {
  expect(photoSize({ width: 1080, height: 14000 })).toEqual({ width: 64, height: 152 });
});

it('shows friends first, and only friends if there are enough', () => {
  const ids = (from: number, length: number) => Array.from({ length }, (_, at) => from + at);
  expect(chosen(ids(1, 3), ids(3, 15))).toEqual([...ids(1, 3), ...ids(4, 10)]);
  expect(chosen(ids(1, 6), ids(20, 5))).toEqual(ids(1, 6));
  expect(chosen(ids(1, 30), [])).toHaveLength(20);
});

it.each([
  ['2026-03-01T00:05', '00:05'],
  ['2026-02-28T23:55', `${LANG.gift_star_yesterday} 23:55`],
  ['2026-02-27T08:00', '2/27 08:00'],
  ['2025-12-31T08:00', '2025/12/31 08:00'],
])('shows the time %s on the first of March', (time, label) => {
  expect(dayLabel(Date.parse(time), Date.parse('2026-03-01T00:10'))).toBe(label);
});

it('lets the user resend a message that was refused after a short disconnection', () => {
  const queue = new SendQueue();
  const wait = () => {
    queue.put('1', { state: 'waiting', words: { kind: 'TEXT', value: 'x' } });
    return queue.inOrder[0] as Ready;
  };
  queue.pause(wait(), () => {});
  expect(queue.isSending('1')).toBe(true);
  const letter = wait();
  queue.endPause();
  queue.end(letter, 'refused');
  expect(queue.isSending('1')).toBe(false);
});
