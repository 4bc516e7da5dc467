import { beforeEach, describe, expect, it, vi } from 'vitest';
import { G, ke } from '../../framework';
import { debounce } from '../../model/debounce';
import { EmojiReader } from '../../ui/texts/emoji';
import { compareVersion, getFileExtFromUri, maskEmail, maskPhoneNumber, shortenText } from '../../ui/texts/shorten';
import { setDeviceInfo } from './appInfo';
import { unFollowOwnerWrapper } from './people';
import { ResFetcher } from './ResFetcher';
import { FakePhone, fillShell, LAUNCH } from './testing';
import { formatSecond, UT } from './time';

beforeEach(() => fillShell());

it.each([
  [maskPhoneNumber('8613812345678'), '+8613*****5678'],
  [maskPhoneNumber('13812345678'), '+1381****678'],
  [maskPhoneNumber('1234'), '+1234'],
  [maskEmail('flower@a.b'), 'flo***@a.b'],
  [maskEmail('ab@a.b'), 'ab@a.b'],
  [shortenText('a👨‍👩‍👧🇨🇳d', 3), 'a👨‍👩‍👧🇨🇳...'],
  [shortenText('a👨‍👩‍👧🇨🇳d', 4), 'a👨‍👩‍👧🇨🇳d'],
  [EmojiReader.getTextLength('👍🏽1️⃣❤️é\n'), 5],
  [compareVersion('1.10', '1.9'), 1],
  [compareVersion('2.0', '10.0'), -1],
  [compareVersion('1.2', '1.2.1'), 0],
  [getFileExtFromUri('photo.JPG'), 'jpg'],
  [[5, '12.7', 60, 3600, 3725].map(UT.formatSeconds), ['00:05', '00:12', '1:00', '60:00', '1:02:05']],
  [[59, 60, 3600, 3660, 36_000].map(formatSecond), ['00:00:59', '00:01:00', '00:60:00', '01:01:00', '10:00:00']],
])('%j is %j', (given, wanted) => {
  expect(given).toEqual(wanted);
});

it('an unfollow is done even if the intimacy ball of the chat stays', async () => {
  const done = vi.fn();
  const heard = vi.fn();
  const stop = ke.hear({ MANUALLY_UNFOLLOW_USER: heard });
  const updateImInfoBallShow = vi.fn().mockRejectedValueOnce({ code: 1 }).mockResolvedValue({});
  const accCtrl = { accountId: 1, unFollowOwner: (_follow: object, confirmed: () => void) => confirmed() };
  fillShell({ accCtrl, APIClient: { updateImInfoBallShow } } as never);
  for (const hidden of [0, 1]) {
    unFollowOwnerWrapper({ followedUserId: 7 }, done);
    await Promise.resolve();
    await Promise.resolve();
    expect([done.mock.calls.length, heard.mock.calls.length]).toEqual([hidden + 1, hidden]);
  }
  stop();
});

describe('debouncing', () => {
  it.each([
    [true, [[0], [1000]]],
    [false, [[0], [1000]]],
  ])('runs once, with the first arguments (leading: %s)', (leading, calls) => {
    vi.useFakeTimers();
    const run = vi.fn();
    const debounced = debounce(run, 500, leading);
    for (const at of [0, 200, 400, 1000]) {
      vi.setSystemTime(at);
      debounced(at);
      expect(run).toHaveBeenCalledTimes(leading ? (at < 1000 ? 1 : 2) : at < 1000 ? 0 : 1);
      vi.advanceTimersByTime(at === 400 ? 600 : 200);
    }
    vi.advanceTimersByTime(500);
    expect(run.mock.calls).toEqual(calls);
    vi.useRealTimers();
  });

  it('runs during endless calls too', () => {
    vi.useFakeTimers();
    const run = vi.fn();
    const debounced = debounce(run, 500, false, 1000);
    for (let at = 0; at < 25; at++) {
      debounced();
      vi.advanceTimersByTime(100);
    }
    expect(run).toHaveBeenCalledTimes(2);
    vi.useRealTimers();
  });
});

it('describes the app by its launch properties, and drops the passwords of known accounts', async () => {
  const phone = new FakePhone();
  const known = [{ username: 'mia', account: 'account', password: 'SECRET', other: 'SECRET' }];
  setDeviceInfo({ ...LAUNCH, clid: '', packVersion: 'v1.2.1', accountHistory: JSON.stringify(known), initParams: '{' });
  await expect.poll(() => phone.stored.get('login_account_list')).toContain('mia');
  expect(phone.stored.get('login_account_list')).not.toContain('SECRET');
  expect(G.appInfo).toMatchObject({
    appVersion: '1.2.1',
    appVersionNum: 1_002_001,
    packVersionNum: 121,
    clid: '1',
    isCN: true,
  });
  for (const [packageName, isCN] of [
    ['cnx.app', false],
    ['ziz.izedizuzuru.viv', true],
  ] as const) {
    setDeviceInfo({ ...LAUNCH, packageName });
    expect([G.appInfo.isCN, G.hasNativeLogin]).toEqual([isCN, false]);
  }
});

it('downloads each picture of a module once, a few at a time, for all callers', () => {
  const asked: string[] = [];
  const answers: (() => void)[] = [];
  vi.spyOn(ke.R, 'fetch').mockImplementation((name, _onInfo, done) => {
    asked.push(name);
    answers.push(() => done?.(undefined, {}));
  });
  const fetcher = new ResFetcher();
  fetcher.setModule('Home', ['a', 'b', 'c'], { parallelVolume: 2 });
  fetcher.setModule('Chat', ['d']);
  const ends: string[] = [];
  const progress: [number, number][] = [];
  fetcher.fetch(['Home'], () => ends.push('first'));
  fetcher.fetch(['Home', 'none', 'Chat'], {
    cb: () => ends.push('second'),
    onProgress: (total, done) => progress.push([total, done]),
  });
  expect(asked).toEqual(['a', 'b']);
  while (answers.length) answers.shift()?.();
  fetcher.fetch(['Home'], () => ends.push('third'));
  expect(asked).toEqual(['a', 'b', 'c', 'd']);
  expect(ends).toEqual(['first', 'second', 'third']);
  expect(progress).toEqual([1, 2, 3, 4].map((done) => [4, done]));
  expect(fetcher.setModule('Home', [])).toBe(false);
});
