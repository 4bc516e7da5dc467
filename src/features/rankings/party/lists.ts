import { PARTY_RANKING } from '../../../data/config/rankings';
import type { TextKey } from '../../../data/lang';
import { G, ke } from '../../../framework';
import { explain } from '../../../ui/community/explain';

/** State that the pages of the party rankings share: the visible list, and the calling page. */
export type PartyOper = ke.Emitter<{
  tapIndex: number;
  typeIndex: number;
  isHistoryList?: boolean;
  from_Index?: number;
}>;

interface PartyTab {
  title: TextKey;
  past: TextKey;
  unit: TextKey;
  now: readonly [day: number, week: number];
  before: readonly [day: number, week: number];
  ground: string;
  podium: string;
  tint: string;
  colour: string;
  rules: string;
  /** The name in the statistics. */
  name: string;
  follow: number;
}

const listsOf = ({ today, week, yesterday, lastWeek }: (typeof PARTY_RANKING)[keyof typeof PARTY_RANKING]) => ({
  now: [today, week] as const,
  before: [yesterday, lastWeek] as const,
});
export const PARTY_TABS: readonly PartyTab[] = [
  {
    title: 'voice_room_list',
    past: 'history_party_list',
    unit: 'party_value',
    rules: 'partyrank',
    ...listsOf(PARTY_RANKING.parties),
    name: '派对榜',
    follow: 18,
    ground: 'leaderboard_party_bbg',
    podium: 'leaderboard_party_bg',
    tint: '#AE74F1',
    colour: '#AC4CCE',
  },
  {
    title: 'rich_list',
    past: 'history_rich_list',
    unit: 'rich_value_2',
    rules: 'treasurerank',
    ...listsOf(PARTY_RANKING.wealth),
    name: '壕气榜',
    follow: 20,
    ground: 'leaderboard_treasure_bbg',
    podium: 'leaderboard_treasure_bg',
    tint: '#F6AE79',
    colour: '#F48C11',
  },
  {
    title: 'popularity_list',
    past: 'history_popularity_list',
    unit: 'gift_star_popularity',
    rules: 'popularityrank',
    ...listsOf(PARTY_RANKING.popularity),
    name: '人气榜',
    follow: 19,
    ground: 'leaderboard_popularity_bbg',
    podium: 'leaderboard_popularity_bg',
    tint: '#FF89A2',
    colour: '#FF6DA2',
  },
];
const PARTIES = 0;
const PERIODS = 2;

export const tabAt = (index = PARTIES): PartyTab => PARTY_TABS[index] ?? (PARTY_TABS[PARTIES] as PartyTab);
/** The tab that contains a list. */
export const tabOf = (type: number): PartyTab =>
  PARTY_TABS.find(({ now, before }) => [...now, ...before].includes(type)) ?? tabAt();

export const currentList = (tapIndex: number, typeIndex: number): number => tabAt(tapIndex).now[typeIndex] ?? 0;
export const pastList = (tapIndex: number, typeIndex: number): number => tabAt(tapIndex).before[typeIndex] ?? 0;
/** Lists of a single day, which also tell for how many days their winner has been first. */
export const isOfOneDay = (type: number): boolean => {
  const { now, before } = tabOf(type);
  return now[0] === type || before[0] === type;
};
/** Lists whose users can be cheered for instead of followed. */
export const getIsRoomHeroism = (type: number): boolean => currentList(1, 0) === type || currentList(1, 1) === type;

/** The lists side by side: those of all tabs, or the past ones of a single tab. */
export const pagesOf = (tapIndex: number, isHistory: boolean): readonly number[] =>
  isHistory ? tabAt(tapIndex).before : PARTY_TABS.flatMap(({ now }) => now);
export const pageAt = (tapIndex: number, typeIndex: number, isHistory: boolean): number =>
  (isHistory ? 0 : PERIODS * tapIndex) + typeIndex;
export const placeAt = (page: number, isHistory: boolean): { tapIndex?: number; typeIndex: number } => ({
  ...(!isHistory && { tapIndex: Math.floor(page / PERIODS) }),
  typeIndex: page % PERIODS,
});

const ORIGINS = ['推送消息', '系统消息', '派对大厅', '派对内入口', ...PARTY_TABS.map(({ name }) => name)];
const NOW_NAMES = ['日榜', '周榜'];
const PAST_NAMES = ['昨日榜', '上周榜'];
const FIRST_TAB_ORIGIN = 4;

/** Reports a visit to a ranking. A tab beyond the last one stands for the page with the rules. */
export function reportVisit(tapIndex: number, typeIndex: number, from = 0, isHistory = false): void {
  const tab = PARTY_TABS[tapIndex];
  const page_name = tab ? `${tab.name}-${(isHistory ? PAST_NAMES : NOW_NAMES)[typeIndex]}` : '派对榜单说明页';
  G.biCommunity.event('page_visit', { page_name, page_from: ORIGINS[from] });
}

export function openRules({ data: { tapIndex = PARTIES } }: PartyOper, isHistory = false): void {
  const { rules, title } = tabAt(tapIndex);
  reportVisit(PARTY_TABS.length, 0, tapIndex + FIRST_TAB_ORIGIN, isHistory);
  explain(rules, G.LANG[title]);
}

/** The user's position in a list, according to the server. */
export interface OwnPosition {
  type?: number;
  gapValue?: number | string;
}
const ABSENT = 4;
const GAPS: Readonly<Record<number, TextKey>> = {
  1: 'beyond_second_place',
  2: 'distance_from_the_previous',
  3: 'distance_to_the_list',
};

export function positionText(tapIndex: number, isHistory: boolean, value: unknown, standing: OwnPosition = {}): string {
  const { type = 0, gapValue = 0 } = standing;
  const { LANG } = G;
  const unit = LANG[tabAt(tapIndex).unit];
  if (type === ABSENT) return tapIndex === 1 ? LANG.not_on_list_play_together : LANG.come_start_party;
  if (isHistory) return `${value ?? 0} ${unit}`;
  const gap = GAPS[type];
  return gap ? ke.STR.placeholder(LANG[gap], { num: value ?? 0, type: ` ${unit}`, value: gapValue }) : '';
}
