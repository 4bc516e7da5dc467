import { beforeEach, expect, it, vi } from 'vitest';
import { LANG } from '../../../data';
import { SYSTEM_NOTICE } from '../../../data/config/notices';
import type { Notice } from '../../../data/requests/notices';
import { fillG } from '../../../framework/testing';
import { partsOf } from './body';
import { noticeRow, noticeRows } from './rows';
import { openNotice, SYSTEM_NOTICES } from './systemTable';
import { systemTitle } from './titles';

const open = vi.fn();
beforeEach(() => fillG({ LANG, appInfo: { isCN: false }, moduleMgr: { open } }));

const ANNA = { anotherName: 'Anna', date: 5, unreadNum: '2' };
const agency = {
  showStatus: 3,
  unreadNum: 1,
  expandData: { performersOrgStatus: 3, orgName: 'New', lastOrgName: 'Old' },
};

it.each<[Parameters<typeof noticeRow>[0], Notice | undefined, string]>([
  ['fan', ANNA, `Anna ${LANG.followed_you}`],
  ['fan', { ...ANNA, remarkName: 'A.', type: 1, status: 0 }, `A. ${LANG.unfollow_your_party}`],
  // A direction mark keeps the sentence left-to-right.
  ['fan', { ...ANNA, anotherName: 'عمر' }, `\u2068عمر\u2069 ${LANG.followed_you}`],
  ['interaction', { ...ANNA, status: 5 }, `Anna ${LANG.reply_you}`],
  ['interaction', { anotherName: 'Cleopatra the Seventh', status: 5 }, `Cleopatra th... ${LANG.reply_you}`],
  ['sysQgHelper', { showStatus: 2, expandData: { withdrawStatus: 2 } }, `[${LANG.withdrawal_failed_notice}] `],
  ['sysQgHelper', { unreadNum: 3 }, LANG.no_message],
  ['sysGameHelper', { appId: 9, title: 'News' }, 'News'],
  ['sys', undefined, LANG.no_message],
])('shows the latest notice of a category in the list: %s %o', (category, notice, text) =>
  expect(noticeRow(category, notice).newsContent).toBe(text),
);

it('names both organisations of a merger, and marks it as new', () => {
  const row = noticeRow('sysQgHelper', agency);
  expect(row.newsContent).toMatch(/New.*Old|Old.*New/);
  expect([row.showStatus, noticeRow('sysQgHelper', { ...agency, unreadNum: 0 }).showStatus]).toEqual([3, 0]);
});

it('has no row for games outside China, and no time without a notice', () => {
  const rows = noticeRows({ fan: ANNA });
  expect(rows[105]).toBe(false);
  expect(rows[100]).toMatchObject({ redCount: 2, msgTime: 5, hideTime: false });
  expect(rows[104]).toMatchObject({ redCount: 0, msgTime: 1, hideTime: true });
});

const FULL: Notice = {
  content: 'CONTENT',
  relName: 'NAME',
  reason: 'REASON',
  element: 'ELEMENT',
  systemRecordInfo: {
    name: 'I',
    reason: 'J',
    listOrder: 3,
    daySort: 4,
    weekSort: 5,
    gameName: 'G',
    type: 1,
    dateType: 1,
  },
};

it('fills all placeholders of every notice', () => {
  const statuses = Object.keys(SYSTEM_NOTICES).map(Number);
  const texts = statuses.map((status) =>
    partsOf({ ...FULL, status })
      .map(({ text }) => text)
      .join(''),
  );
  expect(texts.filter((text) => !text || /\$\{|undefined/.test(text))).toEqual([]);
  expect(statuses.map((status) => systemTitle(status, FULL.systemRecordInfo)).filter((text) => !text)).toEqual([]);
});

it('fills placeholders by name, in any order', () => {
  const text = partsOf({ ...FULL, status: 23 })
    .map((part) => part.text)
    .join('');
  expect(text).toContain('no. 3 on the Influence list of the 【NAME】 Circle this week');
  expect(systemTitle(25, { listOrder: 3 })).toBe('No. 【3】 on the Popularity List yesterday');
  // A weekly ranking isn't yesterday's.
  expect([46, 50, 54].map((status) => systemTitle(status)).filter((title) => !title.includes('last week'))).toEqual([]);
  expect([systemTitle(20), partsOf({ status: 20 })]).toEqual([LANG.sys_notify_empty, []]);
});

it.each([
  [SYSTEM_NOTICE.circleTitleRefused, 'CircleAuditRecords', undefined],
  [SYSTEM_NOTICE.circleIconPassed, 'CircleDetail', { circleId: 9 }],
  [SYSTEM_NOTICE.newPostInCircle, 'PostDetail', expect.objectContaining({ data: { id: 9 } })],
])('opens what a notice is about: %s', (status, screen, param) => {
  openNotice({ status, relId: 9 });
  expect(open).toHaveBeenLastCalledWith(param ? 'push' : 'navigate', screen, { param });
});
