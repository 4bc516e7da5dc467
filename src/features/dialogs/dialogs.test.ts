import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { LoginRequest } from '../../model/account/login';
import { linkParts } from '../../ui/texts/links';
import { PictureCheck } from './account/PictureCheck';
import { evenWidth } from './evenWidth';

it('turns every occurrence of a name into a link, and treats special characters literally', () => {
  const open = () => {};
  expect(linkParts('Read A+B. A+B and C?', { 'A+B': open, '': open })).toEqual([
    { text: 'Read ', onPress: undefined },
    { text: 'A+B', onPress: open },
    { text: '. ', onPress: undefined },
    { text: 'A+B', onPress: open },
    { text: ' and C?', onPress: undefined },
  ]);
});

it.each([
  ['You said hi. They can see your message now.', 12.75],
  ['对方已经关注你了，现在可以看到招呼了吧', 11.5],
  ['Fits one line', 18],
  ['A line of its own\nand a much longer one below it', 18],
])('makes a text that is too long for one line only as wide as even lines need: %s', (text, width) => {
  expect(evenWidth(text, 18)).toBe(width);
});

const told = vi.spyOn(ke.MSG, 'show');
let answerOfServer: { status: number; msg?: string } | undefined;
let isSlow = false;
let pictures = 0;
const sent: unknown[][] = [];

beforeEach(() => {
  told.mockClear();
  sent.length = 0;
  pictures = 0;
  isSlow = false;
  fillG({
    LANG: { mobile_number_not_bound: 'not bound', sms_sending_upper_limit: 'too many' },
  });
  Object.assign(LoginRequest, {
    sendCodeGraph: (_phone, _template, _area, done) =>
      done(undefined, {
        status: 0,
        data: { data: { imageBase64: `picture ${++pictures}`, sign: `sign ${pictures}` } },
      }),
    sendSmsV2: (...given) => {
      sent.push(given.slice(0, 4));
      const [, , , , , done] = given;
      if (!isSlow) done(answerOfServer ? undefined : { msg: 'offline' }, answerOfServer);
    },
  } satisfies Partial<typeof LoginRequest>);
});

const check = (param = {}) => {
  const close = vi.fn();
  const onSendSuccess = vi.fn();
  const made = new PictureCheck({ phone: '139', areaCode: '86', onSendSuccess, ...param }, close);
  made.answer.setTarget(new ke.Emitter());
  made.answer.setData({ value: '7' });
  return { made, close, onSendSuccess };
};

it('requests a captcha only if the caller has none', () => {
  expect(check({ graphImg: 'given', graphSign: 's' }).made.state.data).toEqual({ graphImg: 'given', graphSign: 's' });
  expect(pictures).toBe(0);
  expect(check().made.state.data.graphImg).toBe('picture 1');
});

it.each([
  [{ status: 0 }, { isClosed: true, isSent: true, answer: '7', picture: 1, text: [] }],
  [{ status: 7 }, { isClosed: true, isSent: true, answer: '7', picture: 1, text: [] }],
  [{ status: 700 }, { isClosed: true, isSent: false, answer: '7', picture: 1, text: ['not bound'] }],
  [{ status: 702 }, { isClosed: true, isSent: false, answer: '7', picture: 1, text: ['too many'] }],
  [
    { status: 710, msg: 'wrong' },
    { isClosed: false, isSent: false, answer: null, picture: 2, text: ['wrong'] },
  ],
  [undefined, { isClosed: false, isSent: false, answer: null, picture: 1, text: ['offline'] }],
])('reacts to the answer %o', (reply, expected) => {
  answerOfServer = reply;
  const { made, close, onSendSuccess } = check();
  made.send();
  expect(sent).toEqual([['139', '7', 'sign 1', '86']]);
  expect({
    isClosed: close.mock.calls.length === 1,
    isSent: onSendSuccess.mock.calls.length === 1,
    answer: made.answer.data.value,
    picture: pictures,
    text: told.mock.calls.flat(),
  }).toEqual(expected);
});

it('sends one message, however often the button is pressed before the answer', () => {
  isSlow = true;
  const { made } = check();
  made.send();
  made.send();
  expect(sent.length).toBe(1);
});
