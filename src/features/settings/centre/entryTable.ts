import { RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import type { PersonalInfoCtrl } from '../../../model';
import { withRanking } from '../../../ui/community/withRanking';
import { opens } from '../../../ui/pages/opens';
import { openAccount } from '../openAccount';

type Text = Extract<keyof typeof G.LANG, string>;
/** The counter that puts a red dot on the entry. */
type Dot = 'isNewLit' | 'task' | 'level' | 'mineMarkers';

export interface Entry {
  icon: string;
  /** The background of a wide tile. */
  colours?: readonly [string, string];
  title: Text;
  open: () => void;
  /** For the statistics: the name of the press, and further events. */
  click: string;
  events?: readonly [name: string, fields: object][];
  dot?: Dot;
}

/** The page opens only if its list could be loaded. */
function openRankings(): void {
  const list = { type: RANKING.popularity, listType: 1, listDateType: 2 };
  withRanking({ type: RANKING.popularity }, () =>
    G.moduleMgr.push('GiftStarList', { param: { ...list, page_from: 4 } }),
  );
}

function openEarnings(): void {
  ke.waitToSee<PersonalInfoCtrl>(
    (...answered) => G.accCtrl.getUserInfo(Number(G.accCtrl.data.accountId), 'normal', ...answered),
    ({ data: { isPerformers, orgId } }) => G.moduleMgr.push('CPagCWithdrawIncome', { param: { isPerformers, orgId } }),
  );
}

export const ENTRIES: readonly Entry[] = [
  {
    icon: 'mine_recharge',
    title: 'recharge',
    open: opens('Recharge'),
    click: '充值点击',
    events: [['recharge_click', { recharge_position: '我页充值' }]],
  },
  {
    icon: 'mine_backpack',
    title: 'backpack',
    open: opens('Backpacker'),
    click: '背包点击',
  },
  {
    icon: 'mine_gift',
    title: 'mine_giftwall',
    open: opens('PresentsWall'),
    click: '礼物明细',
    events: [
      ['giftwall_click', { click_type: '礼物' }],
      ['visit_giftwall', { giftwall_position: '我页' }],
    ],
    dot: 'isNewLit',
  },
  {
    icon: 'mine_leaderboard',
    title: 'mine_Leaderboard',
    open: openRankings,
    click: '排行榜点击',
  },
  {
    icon: 'mine_task',
    colours: ['#E3E6FF', '#F3E6FF'],
    title: 'task_center',
    open: opens('TaskCenter', { param: { from: '我页点击任务中心' } }),
    click: '任务中心',
    dot: 'task',
  },
  {
    icon: 'mine_grade',
    colours: ['#FFF0CF', '#FFE6D9'],
    title: 'grade_center',
    open: opens('GradeCenter', { param: { from: '我页点击等级中心' } }),
    click: '等级中心',
    dot: 'level',
  },
];
/** Only for users who can withdraw. */
export const EARNINGS: Entry = {
  icon: 'mine_income',
  colours: ['#DFF6E8', '#E3F1FF'],
  title: 'my_earnings',
  open: openEarnings,
  click: '我的收益',
  dot: 'mineMarkers',
};

interface MenuEntry extends Pick<Entry, 'icon' | 'title' | 'open'> {
  event: string;
}

function openSettings(): void {
  G.moduleMgr.push('Setting', { param: { TeenagersStatic: 0 } });
  const report = () => G.biCommunity.event('mypage_click', { click_type: '系统设置' });
  G.dataInfoCtrl.teenagerSwitch({ type: 0 }, report, ke.quietly);
}

const MENU: readonly MenuEntry[] = [
  {
    icon: 'mine_safety',
    title: 'account_safe',
    event: 'click_accsafety',
    open: openAccount,
  },
  {
    icon: 'mine_collect',
    title: 'comment_and_collection',
    event: 'click_collection',
    open: opens('CommentAndCollection'),
  },
  {
    icon: 'mine_set',
    title: 'system_settings',
    event: 'click_set',
    open: openSettings,
  },
  {
    icon: 'mine_customer',
    title: 'about_contact',
    event: 'click_cs',
    open: opens('Service'),
  },
];
/** Builds in a store's review have no customer service. */
export const menu = (): readonly MenuEntry[] =>
  ke.SYS.isIOS || G.appInfo.env !== 'aud-aos' ? MENU : MENU.filter(({ icon }) => icon !== 'mine_customer');
