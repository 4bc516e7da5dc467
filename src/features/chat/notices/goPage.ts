import { SYSTEM_NOTICE } from '../../../data/config/notices';
import { PARTY_RANKING, RANKING, STAR_RANKING, TALENT_RANKING } from '../../../data/config/rankings';
import type { Notice, SystemRecordInfo } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { withRanking } from '../../../ui/community/withRanking';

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

type Lists = (typeof PARTY_RANKING)[keyof typeof PARTY_RANKING];
/** The four party rankings: yesterday, today, this week, last week. */
const boards = (first: number, lists: Lists, tapIndex: number): [number, Board][] => [
  [first, { ranking: lists.yesterday, screen: HISTORY, tapIndex, typeIndex: 0 }],
  [first + 1, today(lists, tapIndex)],
  [first + 2, { ranking: lists.week, screen: LIVE, tapIndex, typeIndex: 1 }],
  [first + 3, { ranking: lists.lastWeek, screen: HISTORY, tapIndex, typeIndex: 1 }],
];
const today = (lists: Lists, tapIndex: number): Board => ({
  ranking: lists.today,
  screen: LIVE,
  tapIndex,
  typeIndex: 0,
});

const BOARDS: Readonly<Record<number, Board | undefined>> = {
  ...Object.fromEntries([
    ...boards(SYSTEM_NOTICE.partyRichYesterday, PARTY_RANKING.wealth, RICH),
    ...boards(SYSTEM_NOTICE.partyPopularYesterday, PARTY_RANKING.popularity, POPULAR),
    ...boards(SYSTEM_NOTICE.partyYesterday, PARTY_RANKING.parties, PARTY),
  ]),
  [SYSTEM_NOTICE.likedInRanking]: today(PARTY_RANKING.wealth, RICH),
  [SYSTEM_NOTICE.likedInRankingYesterday]: today(PARTY_RANKING.wealth, RICH),
  [SYSTEM_NOTICE.partyPopularTodayAndWeek]: today(PARTY_RANKING.popularity, POPULAR),
  [SYSTEM_NOTICE.partyTodayAndWeek]: today(PARTY_RANKING.parties, PARTY),
  [SYSTEM_NOTICE.partyRichTodayAndWeek]: today(PARTY_RANKING.wealth, RICH),
};
const FROM_PUSH_MS = 100;

type Star = keyof typeof STAR_RANKING;
type Day = keyof (typeof STAR_RANKING)[Star];
/** How the page of the stars is told which list it opens. */
const LIST_TYPE: Readonly<Record<Star, number>> = { popularity: 1, wealth: 2, games: 3 };
const DATE_TYPE: Readonly<Record<Day, number>> = { today: 1, yesterday: 2, ever: 3 };
const STARS: Readonly<Record<number, readonly [Star, Day]>> = {
  [SYSTEM_NOTICE.popularToday]: ['popularity', 'today'],
  [SYSTEM_NOTICE.popularYesterday]: ['popularity', 'yesterday'],
  [SYSTEM_NOTICE.richToday]: ['wealth', 'today'],
  [SYSTEM_NOTICE.richYesterday]: ['wealth', 'yesterday'],
  [SYSTEM_NOTICE.gamesToday]: ['games', 'today'],
  [SYSTEM_NOTICE.gamesYesterday]: ['games', 'yesterday'],
  [SYSTEM_NOTICE.gamesEver]: ['games', 'ever'],
  [SYSTEM_NOTICE.gamesThisMonth]: ['games', 'ever'],
  [SYSTEM_NOTICE.gamesFallen]: ['games', 'ever'],
  [SYSTEM_NOTICE.gamesRisen]: ['games', 'ever'],
};

const isToday = (time: SystemRecordInfo['createTime']): boolean =>
  time !== undefined && new Date(time).toDateString() === ke.DATE.today().toDateString();

/** A notice may be opened a day later, when "yesterday" has changed. */
function dayOf(day: Day, { createTime }: SystemRecordInfo): Day {
  if (day === 'ever') return day;
  return day === 'yesterday' && isToday(createTime) ? day : 'today';
}

function openStars({ status = -1, systemRecordInfo = {} }: Notice): void {
  const [star, since] = STARS[status] ?? ['popularity', 'today'];
  const day = dayOf(since, systemRecordInfo);
  const type = STAR_RANKING[star][day];
  const param = {
    type,
    listType: LIST_TYPE[star],
    listDateType: DATE_TYPE[day],
    page_from: 3,
    CelebrityFlagRef: star === 'popularity',
  };
  withRanking({ type }, () => G.moduleMgr.push('GiftStarList', { param }));
}

const MONTH = 2;
function openTalents({ relId: circleId = '', systemRecordInfo = {} }: Notice): void {
  const { dateType: listDateType, type: listType = 1 } = systemRecordInfo;
  const { influence, posts, replies } = TALENT_RANKING[listDateType === MONTH ? 'month' : 'week'];
  const type = [influence, posts, replies][listType - 1] ?? influence;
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
