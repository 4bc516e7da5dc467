import { beforeEach, expect, it } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { openBanner } from './openBanner';
import { cellWidth, pageAt, pagesOf } from './pages';

let opened: unknown[];
beforeEach(() => {
  opened = [];
  const open = (how: string, name: string, options?: unknown) =>
    void opened.push([how, name, (options as { param?: object } | undefined)?.param]);
  fillG({
    acInfo: { token: 'T' },
    sdkCfg: { appConfigData: { rnLang: 'en' } },
    CFG_ID: { c_msgCode: { EXCHANGE_BATCH_TINE_ERR: 1705 } },
    moduleMgr: { open, navigate: open.bind(undefined, 'navigate'), push: open.bind(undefined, 'push') },
    partyInfoCtrl: {
      data: {
        id: 3,
        title: 'Spring',
        colorConfig: '{broken',
        pictureConfig: [{ position: 'leftTab', imageUrl: 'a.png' }],
      },
      getActivePartyDetail: (_query: object, done?: () => void) => done?.(),
    },
  });
  ke.PROJ.fileHost = 'https://files';
});

it.each([
  [
    { showType: 0, appView: '{"routeName":"X","isMain":true,"a":1}' },
    ['navigate', 'X', { routeName: 'X', isMain: true, a: 1 }],
  ],
  [{ showType: 0, appView: '{"routeName":"X"}' }, ['push', 'X', { routeName: 'X' }]],
  [{ showType: 4, circleId: 7 }, ['push', 'CircleDetail', { circleId: 7 }]],
  [{ showType: 0, appView: '{broken' }, undefined],
  [{ showType: 1 }, undefined],
  [{ showType: 11 }, undefined],
  [{ showType: -1 }, undefined],
])('%o opens %o', (banner, target) => {
  openBanner(banner);
  expect(opened[0]).toEqual(target);
});

it("tells an event's page who the user is and from which room they come", () => {
  openBanner({ showType: 5, gameActivityUrl: 'https://act/x', gameActivityId: 9, name: 'Act' }, 88);
  const url = 'https://act/x?token=T&activityId=9&lang=en&currentRoomId=88';
  expect(opened).toEqual([['push', 'CommonWebView', { url, title: 'Act', isNewActivity: true }]]);
});

it("opens an event's page, also one with invalid colours", () => {
  openBanner({ showType: 10, listActivityType: 1, listActivityId: 3 });
  const leftTab = 'https://files/a.png';
  expect(opened).toMatchObject([
    ['push', 'GraphicActivityTemplate', { colorConfig: {}, pictureConfigObj: { leftTab }, activityTitle: 'Spring' }],
  ]);
});

it('divides 23 items into pages of two rows that repeat endlessly', () => {
  const pages = pagesOf([...Array(23).keys()], 10);
  expect([pages.length, pages[2]?.length, cellWidth(3, 10, 2)]).toEqual([3, 3, 20]);
  expect([0, 1, 2, 3, 4].map((place) => pageAt(place, 3))).toEqual([2, 0, 1, 2, 0]);
});
