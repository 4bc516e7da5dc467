import { beforeEach, expect, test } from 'vitest';
import { G } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { followShareCodes, isShareText } from './shareCodes';

const opened: unknown[] = [];
const note =
  (what: string) =>
  (...given: unknown[]): void =>
    void opened.push([what, ...given]);

beforeEach(() => {
  opened.length = 0;
  fillG({
    isZirvol: false,
    isMiniAppOpen: 0,
    isMiniAppFloating: 0,
    bizInfoCtrl: { data: { systemShareData: { id: 7 } } },
    moduleMgr: {
      push: (name: string, options: { param: { data: { id: unknown } } }) => note(name)(options.param.data.id),
    } as never,
    enterParty: note('room'),
    enter139Game: note('game'),
    Clipboard: {
      setString: async (text: string) => {
        note('clipboard')(text);
        return true;
      },
    },
  });
});

const ROOM_TEXT = '【晴果APP】快来和我们一起语音派对，嗨趣无限！';
const CLEARED = ['clipboard', ''];
/** The end of a shared post, as apps in English and Chinese write it. */
const [ENGLISH, CHINESE] = ['Copy this message and open the app to read it.', '复制这条消息，打开应用即可查看。'];
const GAME_TEXT = 'Copy this message and open Zirvol to play with me!';

test.each([
  ['H5OpneAPP:{"postId":12}', [CLEARED, ['PostDetail', 12]]],
  [`Sunset, look %12%，http://x，${ENGLISH}`, [CLEARED, ['PostDetail', '12']]],
  [`Sunset, look %12%，http://x，${CHINESE}`, [CLEARED, ['PostDetail', '12']]],
  [`mine %7%，http://x，${ENGLISH}`, [CLEARED]],
  [`a sentence without an id: ${ENGLISH}`, [CLEARED]],
  ['H5JoinRoom:{"roomId":"123"}', [CLEARED, ['room', '123', '']]],
  [`${ROOM_TEXT} %55%10002% http://x`, [CLEARED, ['room', '55', '10002']]],
  [
    'H5JoinGame:{"appId":139,"param":1,"ext":"{\\"seat\\":2}"}',
    [CLEARED, ['game', { appId: 139, from: '分享页' }, { shareArg: { seat: 2 } }]],
  ],
  ['H5JoinGame:', [CLEARED, ['game', { appId: '139', from: '分享口令' }]]],
  ['H5JoinRoom:{"roomId":', []],
  ['pushNotiOpenApp:{"toPageType":"default"}', []],
  ['my shopping list: 100% milk, 50% off', []],
])('%s', (text, expected) => {
  followShareCodes(text, false);
  expect(opened).toEqual(expected);
});

test('during a game, links stay in the clipboard, and links to games are dropped', () => {
  G.isMiniAppOpen = 1;
  followShareCodes('H5OpneAPP:{"postId":12}', false);
  expect(opened).toEqual([]);
  followShareCodes(GAME_TEXT, false);
  expect(opened).toEqual([CLEARED]);
  // A minimised game doesn't cover the app.
  G.isMiniAppFloating = 1;
  followShareCodes('H5OpneAPP:{"postId":12}', false);
  expect(opened).toEqual([CLEARED, CLEARED, ['PostDetail', 12]]);
});

test("distinguishes text that the app has copied from the user's own", () => {
  const shared = ['H5OpneAPP:{"clId":3}', 'pushNotiOpenApp:{"toPageType":"default"}', `Sunset. ${ENGLISH}`];
  expect([...shared, 'correct horse battery', '100% milk, 50% off', 'H5'].filter(isShareText)).toEqual(shared);
});
