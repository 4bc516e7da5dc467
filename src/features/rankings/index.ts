/*
 * Gathers what the ranking pages offer to the rest of the program: their sheets and a table of
 * screens. Each entry fetches its page by a dynamic import when `load` is called, so the table
 * itself doesn't pull the pages in, and `sample` builds example parameters for it.
 */
import { RANKING, STAR_RANKING } from '../../data/config/rankings';
import { ke } from '../../framework';
import type { ScreenTable } from '../../ui/screen';
import { itemSheet, ownRankSheet, partySheet, topNavSheet } from './sheets';
import { starSheet } from './stars/sheet';

export * from './published';

export const sheets = [starSheet, topNavSheet, partySheet, ownRankSheet, itemSheet];

/**
 * A function, so the file host is read when a sample is asked for and not while this module loads.
 */
const event = () => ({
  listActivityId: 1,
  listActivityType: 1,
  activityTitle: 'Lanterns',
  rule: `${ke.PROJ.fileHost}/custom/sign/750x900/rules.webp`,
});
const STILL = { routeOptions: { gestureEnabled: false }, useShell: true };
/**
 * Spreads STILL, so the activity pages also turn the gesture off and use the shell, and share one
 * sample.
 */
const EVENT = { ...STILL, sample: event };

export const screens = {
  GiftStarList: {
    load: () => import('./stars/GiftStarList'),
    sample: () => ({ type: STAR_RANKING.popularity.today, listType: 1, listDateType: 1, page_from: 4 }),
  },
  RankingPartyList: { ...STILL, load: () => import('./party/RankingPartyList'), sample: () => ({ tapIndex: 0 }) },
  PartyHistoryList: { ...STILL, load: () => import('./party/PartyHistoryList'), sample: () => ({ tapIndex: 1 }) },
  TalentPostList: {
    load: () => import('./talent/TalentPostList'),
    sample: () => ({ type: RANKING.talents, circleId: 1 }),
  },
  RewardPostList: {
    load: () => import('./reward/RewardPostList'),
    sample: () => ({ id: 1, createAccountId: 10_002, userUid: 'u10002' }),
  },
  ListActivityTemplate: { ...EVENT, load: () => import('./activity/ListActivityTemplate') },
  GraphicActivityTemplate: { ...EVENT, load: () => import('./activity/GraphicActivityTemplate') },
  RulesPage: { ...EVENT, load: () => import('./activity/RulesPage') },
} satisfies ScreenTable;
