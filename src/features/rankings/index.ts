import { G, ke } from '../../framework';
import { itemSheet, ownRankSheet, partySheet, topNavSheet } from './sheets';
import { starSheet } from './stars/sheet';

export {
  currentList as getCurrentType,
  getIsRoomHeroism,
  openRules as onPress_Help,
  pastList as getCurrentType_History,
  reportVisit as biReport_RankingPartyList,
} from './party/lists';
export * from './published';
export { getAccountHeadEnable, resolveTopThreeData } from './widgets/rules';

export const sheets = {
  RankList: starSheet,
  CTopNav: topNavSheet,
  CRankingPartyList: partySheet,
  CRankingBottom: ownRankSheet,
  CRankingItemontent: itemSheet,
};

const STILL = { gestureEnabled: false };

export function install(): void {
  const { moduleMgr } = G;
  moduleMgr.register('GiftStarList', {
    load: () => import('./stars/GiftStarList'),
    sample: () => ({ type: 202, listType: 1, listDateType: 1, page_from: 4 }),
  });
  moduleMgr.register('RankingPartyList', {
    load: () => import('./party/RankingPartyList'),
    routeOptions: STILL,
    useShell: true,
    sample: () => ({ tapIndex: 0 }),
  });
  moduleMgr.register('PartyHistoryList', {
    load: () => import('./party/PartyHistoryList'),
    routeOptions: STILL,
    useShell: true,
    sample: () => ({ tapIndex: 1 }),
  });
  moduleMgr.register('TalentPostList', {
    load: () => import('./talent/TalentPostList'),
    sample: () => ({ type: 300, circleId: 1 }),
  });
  moduleMgr.register('RewardPostList', {
    load: () => import('./reward/RewardPostList'),
    sample: () => ({ id: 1, createAccountId: 10_002, userUid: 'u10002' }),
  });
  const event = () => ({
    listActivityId: 1,
    listActivityType: 1,
    activityTitle: 'Lanterns',
    rule: `${ke.PROJ.fileHost}/custom/sign/750x1000/rules.svg`,
  });
  const activities = {
    ListActivityTemplate: () => import('./activity/ListActivityTemplate'),
    GraphicActivityTemplate: () => import('./activity/GraphicActivityTemplate'),
    RulesPage: () => import('./activity/RulesPage'),
  };
  for (const [name, load] of Object.entries(activities)) {
    moduleMgr.register(name, {
      load,
      routeOptions: STILL,
      useShell: true,
      sample: event,
    });
  }
}
