import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { G, ke } from '../framework';
import { fillTables, TestLogin } from './testing';

const GIFT = 10001;
const ROLL = 3001;

beforeAll(() =>
  fillTables({
    c_item: {
      1: { name: 'Gold', icon: '1', itemType: 1 },
      3: { name: 'Bean' },
      4: { name: 'Diamond', icon: '4', itemType: 1 },
      10: { name: 'Charm' },
      [GIFT]: {
        name: 'Rose',
        icon: '5',
        itemType: 3,
        consume: [[4, 5]],
        appliedRange: [3],
        receiveGiftObshow: [[10, 50]],
        sort: [[3, 1, 2]],
        gift_quality: 1,
        receiveGiftObtain: [[10, 50]],
      },
      10002: { name: 'Ring', consume: [[4, 9]], appliedRange: [3], sort: [[3, 1, 1]] },
      [ROLL]: { name: 'Rose voucher', itemType: 6, items: [[GIFT, 2]], consumeShow: [[4, 10]] },
    },
    c_exch: { 7: { sort: 2, appliedRange: 1, type: 1, items: [[1, 600]], diamond: [[4, 6]] } },
    c_task_dly: {
      1: {
        title: 'Post',
        sort: 3,
        rewards: [
          [1, 5],
          [3, 2],
        ],
      },
      2: { title: 'Like', sort: 1 },
      3: { title: 'Talk', sort: 2 },
      '-1': { $activeValues: [10, 30], $boxes: [1, 2], $boxes2: [] },
    },
    c_lb: { 2: { name: 'Silver', content: [[1, 50]] } },
    c_rchg: {
      1: {
        name: '60',
        sort: 2,
        channelButton: [1],
        items: [[4, 60]],
        items_Ios: [[4, 42]],
        items_Ios_Extention: [[4, 18]],
      },
      2: {
        name: '6',
        sort: 1,
        channelButton: [1, 2],
        items: [[4, 6]],
        items_Ios: [[4, 4]],
        items_Ios_Extention: [[4, 2]],
      },
      '-1': { $firstrchgRwd: [[ROLL, 1]], $items_Ios_Extention_Button: [1], $items_Ios_Extention_Button2: [2] },
    },
    c_intmate_lv: { 3: { intmate_Exp: 300 }, 4: { intmate_Exp: 520 } },
    c_intimate_task_dly: { 10002: { jumpTo: 33, sort: 1, rewards: 10, completeCount: 5 } },
  }),
);

let login: TestLogin;
beforeEach(() => {
  login = new TestLogin();
});

it("adds the tables' data to records from the server, and hides items that the tables lack", () => {
  login.receive({
    exchangeTot: { list: [{ id: 7 }, { id: 8 }] },
    taskTot: {
      list: [
        { id: 1, status: 0 },
        { id: 2, status: 2 },
        { id: 3, status: 1 },
        { id: 99, status: 1 },
      ],
    },
  });
  expect(G.exchangeMgr.getModMbs({ appliedRange: 1 }).map(({ data }) => data)).toMatchObject([
    { id: 7, exchanges: [{ id: 1, name: 'Gold', count: 600 }], consume: [{ id: 4, count: 6 }] },
  ]);
  expect(G.taskMgr.getSortMbs().map(({ title }) => title)).toEqual(['Talk', 'Post', 'Like']);
  expect(G.taskMgr.getMb(1)?.rewardInfo).toBe('Gold × 5  Bean × 2  ');
});

describe('the backpack', () => {
  const page = (filter: object = {}) =>
    G.packageMgr.getSortMbs({ currentPage: 1, pageSize: 10, ...filter }).map(({ id }) => id);

  it('is loaded whole before only its news are', () => {
    login.answer = () => ({ code: 500 });
    G.packageMgr.receiveList({}, undefined, ke.quietly);
    // Other answers contain only what they have changed.
    login.answer = () => ({ packageTot: { list: [{ id: 1, itemId: ROLL, count: 1 }] } });
    G.accCtrl.request('gift');
    for (const packageNew of [0, 0, 1]) {
      G.dataInfoCtrl.setData({ packageNew });
      G.packageMgr.pullItems(() => {});
    }
    const [whole, news] = ['/mall/package/list', '/mall/package/pullPackageItem'];
    expect(login.asked.map(([path]) => path)).toEqual([whole, 'gift', whole, news]);
  });

  it('gives a voucher the price and value of its gift', () => {
    login.receive({ packageTot: { list: [{ id: 1, itemId: ROLL, count: 1 }] } });
    expect(G.packageMgr.getMb(1)?.data).toMatchObject({
      tipPay: { id: 4, name: 'Diamond', money: 5 },
      receiveGiftObshow: [{ id: 10, count: 100 }],
    });
  });

  it('hides items that have expired, were used up or belong elsewhere', () => {
    const item = { itemId: GIFT, count: 1, btype: 1 };
    login.receive({
      packageTot: {
        list: [
          { ...item, id: 1, createTime: 2 },
          { ...item, id: 2, createTime: 1 },
          { ...item, id: 3, endTime: 1 },
          { ...item, id: 4, count: 0 },
          { ...item, id: 5, btype: 6, endTime: 1 },
        ],
      },
    });
    expect([page(), page({ module: 2 }), page({ btype: 6 }), page({ currentPage: 2 })]).toEqual([[2, 1], [], [5], []]);
  });
});

it('each place offers its gifts in its own order', () => {
  login.receive({
    postTipTot: {
      list: [
        { id: 1, itemId: GIFT, tipNumber: 3 },
        { id: 2, itemId: 10002 },
      ],
    },
  });
  const shelf = { moduleType: 3, moduleChildType: 1 };
  expect(G.postTipMgr.giftList({ ...shelf, env: 0 }).map(({ name }) => name)).toEqual(['Ring', 'Rose']);
  expect(G.postTipMgr.giftList({ ...shelf, env: 1 })).toEqual([]);
  expect(G.postTipMgr.getMb(1)?.data).toMatchObject({ tipPay: { money: 15 }, vostaness: 150 });
});

it('received gifts are sorted by time, not by id', () => {
  const gifts = [
    { id: 12, createTime: 300 },
    { id: 9, createTime: 200 },
    { id: 10, createTime: 100 },
  ];
  login.receive({ giftWallDetailTot: { list: gifts.map((gift) => ({ ...gift, itemId: GIFT })) } });
  expect(G.giftWallDetailMgr.getSortMbs().map(({ id }) => id)).toEqual([12, 9, 10]);
});

it('an offer of diamonds shows the bonus of its payment method', () => {
  login.receive({ rechargeTot: { list: [{ id: 1 }, { id: 2 }] } });
  const offers = (channel: number, type: number) =>
    G.rechargeMgr
      .channelList({ channel, type })
      .map(({ id, rewards, giveRewards }) => [id, rewards?.[0]?.count, giveRewards?.[0]?.count]);
  expect(offers(2, 2)).toEqual([[2, 6, undefined]]);
  expect(offers(1, 1)).toEqual([
    [2, 4, undefined],
    [1, 42, 18],
  ]);
  expect(G.rechargeCtrl.getRoomFirstRecharge(1).map(({ itemId, money }) => [itemId, money])).toEqual([
    [ROLL, 10],
    [4, 60],
  ]);
});

it('the boxes of the day are requested once, also from a server whose day has ended', () => {
  login.answer = () => ({ actBoxDlyTot: { list: [{ id: 30, status: 1 }] } });
  const seen: unknown[] = [];
  const look = () => seen.push(G.actBoxDlyMgr.getRefMbs()?.map(({ name }) => name));
  G.actBoxDlyMgr.on('ON_UPDATE_MB_MAP', look);
  look();
  expect([login.asked.length, seen.at(-2)]).toEqual([1, ['Silver']]);
});

describe('rankings', () => {
  const list = (type: number, expireMs: number | undefined, ...accounts: number[]) => ({
    rankingTot: {
      map: {
        [type]: {
          id: type,
          type,
          expireMs,
          map: Object.fromEntries(accounts.map((id, at) => [id, { accountId: id, index: at }])),
        },
      },
      accountInfoMap: Object.fromEntries(accounts.map((id) => [id, { accountId: id }])),
    },
  });

  it('are requested again completely when they have expired', () => {
    vi.useFakeTimers();
    login.answer = () => list(202, Date.now() + 60_000, 5, 6, 7);
    const done = vi.fn();
    for (let time = 0; time < 2; time++) G.rankingMgr.sync({ type: 202 }, done);
    expect([login.asked.length, done.mock.calls.length]).toEqual([1, 2]);
    expect(
      G.rankingMgr
        .getMbByType(202)
        ?.getItemCtrlList()
        .map(({ accountId }) => accountId),
    ).toEqual([6, 7]);
    vi.advanceTimersByTime(61_000);
    login.answer = () => list(202, Date.now() + 60_000, 5, 8);
    G.rankingMgr.sync({ type: 202 }, done);
    expect(
      G.rankingMgr
        .getMbByType(202)
        ?.getItemCtrlList()
        .map(({ accountId }) => accountId),
    ).toEqual([8]);
    vi.useRealTimers();
  });

  it('stay visible when they have expired', () => {
    vi.useFakeTimers();
    login.receive(list(1501, Date.now() + 15_000, 5, 6));
    vi.advanceTimersByTime(16_000);
    login.receive({ rankingTot: { accountInfoMap: { 6: { stickDayStatus: 1 } } } });
    expect(G.rankingMgr.getMbByType(1501)).toBeUndefined();
    expect(G.rankingMgr.getLast({ type: 1501 })?.getItemCtrlList()).toHaveLength(1);
    expect([5, 6].map((id) => G.rankingMgr.getAccountInfoCtrl(id)?.stickDayStatus)).toEqual([undefined, 1]);
    expect(G.rankingMgr.getAccountInfoCtrl(5)).toBeDefined();
    vi.useRealTimers();
  });

  it('of one character or post are requested for each, whatever time the server sets', () => {
    login.answer = () => list(400, Date.now() + 60_000, 5, 6);
    for (const roleId of [1, 2]) G.rankingMgr.sync({ type: 400, roleId });
    expect(login.asked).toHaveLength(2);
  });

  it('of a room are dropped when the user enters another', () => {
    login.receive(list(800, undefined, 0, 5));
    login.receive({ roomDetailTot: { map: { 3: { id: 3 } } } });
    G.roomDetailMgr.enter({ roomId: 3 });
    expect(G.rankingMgr.getMbByType(800)).toBeUndefined();
  });
});

it('a complete list stays until the next one has arrived, and two never mix', () => {
  const answers: (() => void)[] = [];
  const ask = (postId: number) => G.topTipMgr.receiveList({ postId }, () => shown.push(givers()));
  const shown: unknown[] = [];
  const givers = () => G.topTipMgr.getSortMbs().map(({ accountId }) => accountId);
  login.receive({ topTipTot: { list: [{ accountId: 1 }] } });
  const { net } = login.root.netMgr;
  if (!net) throw new Error('no way out');
  net.send = (_path, args = {}, done) => {
    const accountId = Number(args.postId);
    const value = accountId ? { topTipTot: { list: [{ accountId }] } } : {};
    answers.push(() => done({ value, dsName: 'G.ISyncData' }));
  };
  for (const post of [7, 8, 0]) ask(post);
  expect(givers()).toEqual([1]);
  for (const answer of answers) answer();
  expect(shown).toEqual([[7], [8], []]);
});

it('advertisements stay until the new ones of their place have arrived', () => {
  const titles = () => G.adInfoMgr.getSortMbs().map(({ name }) => name);
  const ad = (id: number, type: number, name: string) => ({ id, type, name });
  login.receive({ adInfoListTot: { list: [ad(1, 3, 'Lanterns'), ad(2, 4, 'Stars')] } });
  login.answer = () => {
    expect(titles()).toEqual(['Lanterns', 'Stars']);
    return { adInfoListTot: { list: [ad(3, 3, 'Riddles')] } };
  };
  G.adInfoMgr.getList({ type: 3 });
  expect(titles()).toEqual(['Stars', 'Riddles']);
});

it('purchased goods are announced once, however many answers bring them', () => {
  const goods = { '1-7-0': [{ itemId: 4, count: 60 }] };
  login.answer = () => ({ orderInfo: { orderGoods: goods } });
  const heard: unknown[] = [];
  const stop = ke.hear({ ON_SEND_GOODS_ITEMS: (delivered) => heard.push(delivered) });
  for (const onceId of ['a', 'a', 'b']) login.root.netMgr.requestWithErr('gs.sdk.sendGoods', { onceId });
  login.answer = () => ({ orderInfo: { orderGoods: {} } });
  login.root.netMgr.requestWithErr('gs.sdk.sendGoods', { onceId: 'c' });
  stop();
  expect(heard).toEqual([goods, goods]);
});

it('whoever pays again after a lost answer sends the same payment, and sees what it has cost', () => {
  const wallet = '/mall/wallet/walletCfg';
  const lost = { code: ke.NO_ANSWER, mayPass: true };
  login.answer = (path) => (path === wallet ? { walletTot: { list: [{ type: 4, money: 54 }] } } : lost);
  G.exchangeCtrl.exchange({ itemId: 7 });
  expect(G.accCtrl.dmd).toBe(54);
  login.answer = () => ({});
  for (const itemId of [7, 7]) G.exchangeCtrl.exchange({ itemId });
  const [first, again, another] = login.asked.filter(([path]) => path !== wallet).map(([, { onceId }]) => onceId);
  expect([again === first, another === first]).toEqual([true, false]);
});

it('an older balance never replaces a newer one, whichever answer arrives first', () => {
  const server = { gold: 1000 };
  const answers: Record<string, () => void> = {};
  const { net } = login.root.netMgr;
  if (!net) throw new Error('no way out');
  net.send = (path, _args, done) => {
    const { gold } = server;
    const walletTot = { list: [{ type: 1, money: gold }] };
    const value = path === 'profile' ? { accTot: { data: { gold, nickname: 'Ann' } } } : { walletTot };
    answers[path] = () => done({ value, dsName: 'G.ISyncData' });
  };
  const shown: unknown[] = [];
  const answer = (path: string) => {
    const arrive = answers[path];
    delete answers[path];
    arrive?.();
    shown.push([G.accCtrl.gold, G.walletMgr.getMb(1)?.money]);
  };
  const wallet = '/mall/wallet/walletCfg';
  G.walletMgr.receiveList();
  G.accCtrl.request('profile');
  server.gold = 900;
  G.accCtrl.request('purchase');
  // The server reports it over the socket too; equal values are no reason for another request.
  login.receive({ walletTot: { list: [{ type: 1, money: 900 }] } });
  answer('purchase');
  expect(Object.keys(answers)).toEqual([wallet, 'profile']);
  answer(wallet);
  // Somebody else's gift, of which this phone was never told.
  server.gold = 950;
  answer('profile');
  answer(wallet);
  expect([shown, G.accCtrl.nickname, Object.keys(answers)]).toEqual([
    [
      [900, 900],
      [900, 900],
      [900, 900],
      [950, 950],
    ],
    'Ann',
    [],
  ]);
});

it('an older answer brings back nothing that was claimed or given away', () => {
  const server = { roses: 2, status: 1 };
  const answers: Record<string, () => void> = {};
  const { net } = login.root.netMgr;
  if (!net) throw new Error('no way out');
  net.send = (path, _args, done) => {
    const { roses, status } = server;
    const packageTot = roses ? { list: [{ id: 5, itemId: GIFT, count: roses }] } : { map: { 5: null } };
    const value = { packageTot, taskTot: { list: [{ id: 1, status }] } };
    answers[path] = () => done({ value: structuredClone(value), dsName: 'G.ISyncData' });
  };
  const shown: unknown[] = [];
  const answer = (path: string) => {
    const arrive = answers[path];
    delete answers[path];
    arrive?.();
    shown.push([G.packageMgr.getMb(5)?.count, G.taskMgr.getMb(1)?.status]);
  };
  const [bag, tasks] = ['/mall/package/list', '/encourage/task/userTaskList/daily'];
  for (const path of ['same', 'early']) G.accCtrl.request(path);
  G.packageMgr.receiveList();
  answer(bag);
  // The values are equal, so there is no reason for another request.
  answer('same');
  expect(Object.keys(answers)).toEqual(['early']);
  server.status = 2;
  G.accCtrl.request('claim');
  server.roses = 0;
  G.accCtrl.request('gift');
  for (const path of ['claim', 'gift', 'early']) answer(path);
  expect(Object.keys(answers)).toEqual([bag, tasks]);
  for (const path of [bag, tasks]) answer(path);
  expect([shown, Object.keys(answers)]).toEqual([
    [
      [2, 1],
      [2, 1],
      [2, 2],
      [undefined, 2],
      [undefined, 2],
      [undefined, 2],
      [undefined, 2],
    ],
    [],
  ]);
});

describe('relations and matches', () => {
  it('starts each match without the answers of the last one', () => {
    login.answer = () => ({ user_match_play: { accountInfoMap: { 5: { accountId: 5 } } } });
    G.userMatchPlayCtrl.matchUser({ matchCount: 1 });
    expect(Object.keys(G.userMatchPlayCtrl.accountInfoMap ?? {})).toEqual(['5']);
    login.answer = () => ({ user_match_play: {} });
    G.userMatchPlayCtrl.matchUser({ matchCount: 2 });
    expect([G.userMatchPlayCtrl.accountInfoMap, G.userMatchPlayCtrl.getAccountInfoList()]).toEqual([{}, []]);
  });

  it("shows another user's card only where it was requested", () => {
    login.receive({ accTot: { data: { id: 1, accountId: 1 } } });
    login.answer = () => ({
      myExpandList: {
        list: [
          { id: 'x', accountId: 5 },
          { id: 'y', accountId: '1' },
        ],
      },
    });
    const cards = () => [G.expandWallMgr1.getOtherExpandCard()?.id, G.expandWallMgr1.getMyExpandCard()?.id];
    const seen: unknown[] = [];
    G.expandWallMgr1.findMyExpandCard({ accountId: 5 }, () => seen.push(cards()));
    login.receive({ dataInfoTot: {} });
    expect([...seen, cards()]).toEqual([
      ['x', 'y'],
      [undefined, 'y'],
    ]);
  });

  it('shows the progress to the next level, and what the pair has done today', () => {
    const relation = { intimacy: 410, intimacyLvl: 3 };
    login.receive({
      intimacyRelationList: { map: { 5: relation, 6: { intimacy: 600, intimacyLvl: 4 } }, mapIdList: [6, 5] },
    });
    const steps = G.intimacyRelationMgr.getCurAllIntimacyRelationInfo();
    expect(steps.map(({ curLvExp, curLvNeedExp, expToNextLvl }) => [curLvExp, curLvNeedExp, expToNextLvl])).toEqual([
      [80, 0, 520],
      [110, 220, 520],
    ]);
    login.answer = () => ({ intimacyDailyTaskList: { list: [{ id: 10002, actNumber: 1 }] } });
    G.intimacyTaskMgr.receiveList({ accountId: 27, otherAccountId: 5 });
    G.intimacyTaskMgr.finishTask({ intimacyKey: '5_28', taskId: 10002, finishCount: 3 });
    expect(G.intimacyTaskMgr.getdayCount()).toBe(10);
    G.intimacyTaskMgr.finishTask({ intimacyKey: '5_27', taskId: 10002, finishCount: 7 });
    expect(G.intimacyTaskMgr.getdayCount()).toBe(50);
  });

  it('selects as many different phrases as there are', () => {
    const infos = ['a', 'b', 'c'].map((content) => ({ content }));
    login.receive({ chatShortcutTot: { list: [{ id: 1, type: 2, infos }] } });
    const phrases = G.chatShortcutMgr.getDetailConfigByType(2, 5);
    expect(phrases?.map(({ content }) => content).sort()).toEqual(['a', 'b', 'c']);
    expect(G.chatShortcutMgr.getMb(1)?.infos).toHaveLength(3);
  });
});
