import { SYSTEM_NOTICE } from '../../../data/config/notices';
import { RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { withRanking } from '../../../ui/community/withRanking';
import type { Notice, SystemRecordInfo } from './records';

interface Board {
  ranking: number;
  screen: 'PartyHistoryList' | 'RankingPartyList';
  tapIndex: number;
  typeIndex: number;
}
const PARTY = 0;
const RICH = 1;
const POPULAR = 2;
const HISTORY = 'PartyHistoryList';
const LIVE = 'RankingPartyList';

/** The four party rankings: yesterday, today, this week, last week. */
const boards = (first: number, ranking: number, tapIndex: number): [number, Board][] =>
  ([HISTORY, LIVE, LIVE, HISTORY] as const).map((screen, at) => [
    first + at,
    { ranking: ranking + at, screen, tapIndex, typeIndex: at < 2 ? 0 : 1 },
  ]);
const today = (ranking: number, tapIndex: number): Board => ({ ranking, screen: LIVE, tapIndex, typeIndex: 0 });

const BOARDS: Readonly<Record<number, Board | undefined>> = {
  ...Object.fromEntries([
    ...boards(SYSTEM_NOTICE.partyRichYesterday, 1000, RICH),
    ...boards(SYSTEM_NOTICE.partyPopularYesterday, 1100, POPULAR),
    ...boards(SYSTEM_NOTICE.partyYesterday, 1200, PARTY),
  ]),
  [SYSTEM_NOTICE.likedInRanking]: today(1001, RICH),
  [SYSTEM_NOTICE.likedInRankingYesterday]: today(1001, RICH),
  [SYSTEM_NOTICE.partyPopularTodayAndWeek]: today(1101, POPULAR),
  [SYSTEM_NOTICE.partyTodayAndWeek]: today(1201, PARTY),
  [SYSTEM_NOTICE.partyRichTodayAndWeek]: today(1001, RICH),
};
const FROM_PUSH_MS = 100;

/** The rankings of stars, by list (popularity, wealth, games) and period (today, yesterday, all time). */
const STAR_RANKINGS = [
  [202, 200, 700],
  [102, 100, 600],
  [1401, 1400, 1402],
] as const;
const NOW = 1;
const YESTERDAY = 2;
const EVER = 3;
type Day = 'now' | 'yesterday' | 'ever';
const STARS: Readonly<Record<number, readonly [list: 1 | 2 | 3, day: Day]>> = {
  [SYSTEM_NOTICE.popularToday]: [1, 'now'],
  [SYSTEM_NOTICE.popularYesterday]: [1, 'yesterday'],
  [SYSTEM_NOTICE.richToday]: [2, 'now'],
  [SYSTEM_NOTICE.richYesterday]: [2, 'yesterday'],
  [SYSTEM_NOTICE.gamesToday]: [3, 'now'],
  [SYSTEM_NOTICE.gamesYesterday]: [3, 'yesterday'],
  [SYSTEM_NOTICE.gamesEver]: [3, 'ever'],
  [SYSTEM_NOTICE.gamesThisMonth]: [3, 'ever'],
  [SYSTEM_NOTICE.gamesFallen]: [3, 'ever'],
  [SYSTEM_NOTICE.gamesRisen]: [3, 'ever'],
};

const isToday = (time: SystemRecordInfo['createTime']): boolean =>
  time !== undefined && new Date(time).toDateString() === new Date().toDateString();

/** A notice may be opened a day later, when "yesterday" has changed. */
function dayOf(day: Day, { createTime }: SystemRecordInfo): number {
  if (day === 'ever') return EVER;
  return day === 'yesterday' && isToday(createTime) ? YESTERDAY : NOW;
}

function openStars({ status = -1, systemRecordInfo = {} }: Notice): void {
  const [listType, day] = STARS[status] ?? [1, 'now'];
  const listDateType = dayOf(day, systemRecordInfo);
  const type = STAR_RANKINGS[listType - 1]?.[listDateType - 1] ?? STAR_RANKINGS[0][0];
  const param = { type, listType, listDateType, page_from: 3, CelebrityFlagRef: listType === 1 };
  withRanking({ type }, () => G.moduleMgr.push('GiftStarList', { param }));
}

const MONTH = 2;
function openTalents({ relId: circleId = '', systemRecordInfo = {} }: Notice): void {
  const { dateType: listDateType, type: listType = 1 } = systemRecordInfo;
  const type = RANKING.talents + (listDateType === MONTH ? 3 : 0) + listType - 1;
  const param = { type: RANKING.talents, circleId, listDateType, listType };
  withRanking({ type, circleId }, () => G.moduleMgr.push('TalentPostList', { param }));
}

type Params = Record<string, unknown>;
const toCircle = ({ relId }: Notice): Params => ({ circleId: relId });
const PARAMS: Readonly<Record<string, (notice: Notice) => Params>> = {
  PostDetail: ({ relId }) => ({ data: { id: relId } }),
  CircleInfo: toCircle,
  CircleDetail: toCircle,
  CircleFansPage: toCircle,
};

/** Opens the screen that a notice refers to. */
export function goPage(screen: string, notice: Notice = {}): void {
  if (screen === 'GiftStarList') return openStars(notice);
  if (screen === 'TalentPostList') return openTalents(notice);
  const param = PARAMS[screen]?.(notice);
  // Another post or circle may be open below.
  G.moduleMgr.open(param ? 'push' : 'navigate', screen, { param });
}

/** Opens the ranking that contains the user; after a push notification, waits for the app to appear. */
export function openRanking(status: number | string, notice: object, isFromPush = false): void {
  const number = Number(status);
  if (number in STARS) return goPage('GiftStarList', { ...notice, status: number });
  if (number === SYSTEM_NOTICE.likedInRankingYesterday && isFromPush) return G.moduleMgr.navigate('message');
  const board = BOARDS[number];
  if (!board) return;
  const { ranking: type, screen, tapIndex, typeIndex } = board;
  const open = () =>
    withRanking({ type }, () => {
      G.moduleMgr.navigate(screen, { param: { tapIndex, typeIndex, from_Index: isFromPush ? 0 : 1 } });
      ke.send('ON_CHANGE_PARTY_PAGEINDEX', { tapIndex, typeIndex });
    });
  ke.setTimeout(open, isFromPush ? FROM_PUSH_MS : 0);
}
