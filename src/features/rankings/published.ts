/*
 * Publishes the parts of the rankings under the names that other code imports. Functions of
 * `lists` and `rules` are exported directly, so those modules load together with this one and can
 * be called at once. Components go through `widget`, which receives a loader and the name of an
 * export. That name is a plain string: when a component is renamed in its module, the string here
 * must change with it, while the published name can stay.
 */
import { widget } from '../../ui';

export {
  currentList as getCurrentType,
  getIsRoomHeroism,
  openRules as onPress_Help,
  pastList as getCurrentType_History,
  reportVisit as biReport_RankingPartyList,
} from './party/lists';
export { getAccountHeadEnable, resolveTopThreeData } from './widgets/rules';

/**
 * The import sits inside a function, so the module is not requested until `widget` calls it.
 * Entries that share a loader also share one instance of the module, as repeated imports of the
 * same module do not run it again.
 */
const nav = () => import('./widgets/TopBar');
export const CTopNav = widget(nav, 'TopBar');
export const CTopNav_Center = widget(nav, 'TopTabs');
export const CTopNav_TapBtn = widget(nav, 'TopTab');

const own = () => import('./widgets/OwnRankBar');
export const CRankingBottom = widget(own, 'OwnRankBar');
export const CRankingBottom_Rank = widget(own, 'RankNumber');
export const CRankingBottom_Center = widget(own, 'OwnSummary');
export const CRankingBottom_Right = widget(own, 'OwnAction');
export const CRankingBottom_Btn = widget(own, 'ActionButton');

const item = () => import('./widgets/PartyRow');
export const CRankingItemContent = widget(item, 'PartyRow');
export const CRankingItemContent_Center = widget(item, 'RowSummary');
export const CRICCenter_UserInfo = widget(item, 'UserName');

/**
 * Loading this page also brings in Header, List, Podium, OwnRank and Actions, which it reaches
 * through ordinary imports. The loaders further down for those modules then find them already
 * there.
 */
const party = () => import('./party/RankingPartyList');
/**
 * 'default' is the key under which `import()` delivers a default export. The page builds its state
 * from `route`, so it needs no emitter from outside.
 */
export const CRankingPartyList = widget(party, 'default');
/**
 * The same page without its ground and state: the caller has to supply the emitter and the four
 * handlers.
 */
export const CRankingPartyList_Inner = widget(party, 'PartyLists');
const past = () => import('./party/PartyHistoryList');
export const CRankingPartyList_History = widget(past, 'default');
/**
 * Needs just the emitter, because PastLists sets `isHistory` itself.
 */
export const CRankingPartyList_History_Inner = widget(past, 'PastLists');

/**
 * PartyGround, PartyHeader and the period buttons expect the caller's emitter. To stay in step
 * they must be given the same one as the lists.
 */
const header = () => import('./party/Header');
export const CRankingPartyList_Bg = widget(header, 'PartyGround');
export const CRankingPartyList_ContainHeader = widget(header, 'PartyHeader');
export const CRankingPartyList_TypeBtn = widget(header, 'PeriodButton');
export const CRankingPartyList_HistoryBtn = widget(header, 'PastListsButton');
export const CRankingPartyList_Type = widget(header, 'CurrentPeriods');
/**
 * Yesterday and last week, without the button for past lists that CurrentPeriods has; hence it
 * takes no `onPress_HistoryBtn`.
 */
export const CRankingPartyList_Type02 = widget(header, 'PastPeriods');
export const CRankingPartyList_History_Title = widget(header, 'PastTitle');

/**
 * The origin of the visit is called `page_FromIndex` here, but `from_Index` in PartyLists.
 */
export const CRankingPartyList_Message = widget(() => import('./party/Pager'), 'CurrentLists');
const list = () => import('./party/List');
/**
 * Takes the id of a list as `typeId`; a tab index would select the wrong texts and data.
 */
export const CRankingPartyList_Contain = widget(list, 'PartyRanking');
/**
 * Its `index` starts at 1 below the podium and also decides the stripe.
 */
export const CRankingPartyList_Item = widget(list, 'StripedRow');
/**
 * Draws nothing until the list is loaded and the user's account is known. Its redraw depends on
 * the event that PartyRanking sends over the same emitter.
 */
export const CRankingPartyList_Bottom = widget(() => import('./party/OwnRank'), 'OwnRank');

const podium = () => import('./party/Podium');
export const CRankingPartyList_Header = widget(podium, 'PartyPodium');
export const CRankingPartyList_HeaderBg = widget(podium, 'PodiumGround');
/**
 * Expects the rank as `index` and an empty object as `data` for a vacant place.
 */
export const CRKPList_Header_Item = widget(podium, 'PodiumStep');
export const CRKPList_Header_ItemIcon = widget(podium, 'CrownedHead');
/**
 * Shows its banner for any `topNum`; the limit of two days and the restriction to daily lists are
 * applied in PodiumStep.
 */
export const CDominate = widget(podium, 'LongReign');

const actions = () => import('./party/Actions');
export const CRKPList_Header_Btn = widget(actions, 'PodiumAction');
export const CRankingPartyList_Item_Btn = widget(actions, 'RowAction');
export const CRankingPartyList_PasteBtn = widget(actions, 'CheerButton');
export const CRanking_FollowBtn = widget(actions, 'FollowButton');

export const RechargeBadge = widget(() => import('../../ui/people/RechargeBadge'), 'RechargeBadge');
/**
 * A second name for the same component, not another call of `widget`, so both names stand for one
 * component type.
 */
export { RechargeBadge as CFirstChargeIcon };

const reward = () => import('./reward/RewardPostList');
export const CRankingRewardList = widget(reward, 'GiverRanking');
export const CRankListRewardBottom = widget(reward, 'OwnGiverRank');
export const CContainRewardListItem = widget(reward, 'GiverRow');
export const GuardedRole = widget(() => import('./guard/GuardedRole'), 'GuardedRole');
export { GuardedRole as CRankingGuardRoleList };
export const CListActivityTemplate = widget(() => import('./activity/ListActivityTemplate'), 'default');
export const CGraphicActivityTemplate = widget(() => import('./activity/GraphicActivityTemplate'), 'default');
export const CRulesPage = widget(() => import('./activity/RulesPage'), 'default');

const stars = () => import('./stars/StarRanking');
export const CRankingGiftStarList = widget(stars, 'StarRanking');
export const CRankLisContain = widget(stars, 'PeriodPager');
const starHeader = () => import('./stars/Header');
export const CRankListBackgroundImage = widget(starHeader, 'StarGround');
export const CRankListHeader = widget(starHeader, 'StarHeader');
export const CRankListHeaderCenterView = widget(starHeader, 'StarChoice');
/**
 * The ending 002 does not mark one family of pages: here it belongs to the star tab, while the
 * name without it is the talent tab further down. For the period buttons it is the other way
 * round. Check the loader before relying on a name.
 */
export const CRankListHeaderTapBtn002 = widget(starHeader, 'StarTab');
export const CRankListHeaderTypeBtn = widget(starHeader, 'PeriodTab');
const days = () => import('./stars/Days');
export const CRankLisContainDayList = widget(days, 'TodayList');
export const CRankLisContainYesterDayList = widget(days, 'YesterdayList');
/**
 * Party, stars, talent and guard each have a module called Podium, so the loaders carry different
 * names: `podium`, `steps`, `talentSteps` and `guardians`.
 */
const steps = () => import('./stars/Podium');
export const CContainDayListHeader = widget(steps, 'TodayPodium');
export const CContainYesterDayListHeader = widget(steps, 'YesterdayPodium');
export const CContainDayListHeaderItem = widget(steps, 'StarStep');
export const CContainListHeaderItemHeader = widget(steps, 'StarStepHead');
export const CContainListHeaderItemBottom = widget(steps, 'StarStepWords');
const rows = () => import('./stars/Rows');
export const CContainDayListItem = widget(rows, 'StarRow');
export const CContainDayListItemContent = widget(rows, 'StarRowPerson');
export const CContainDayListItemRightView = widget(rows, 'StarRowValue');
export const CRankListBottom = widget(rows, 'OwnStarRank');
export const CContainDayListEmptyView = widget(rows, 'NoStars');
const hall = () => import('./stars/Hall');
export const CRankLisContainCelebrityList = widget(hall, 'HallOfFame');
export const CContainCelListItem = widget(hall, 'WinnerLine');
export const CContainCelListItemContent = widget(hall, 'WinnerCard');
export const CContainCelListSectionHeader = widget(hall, 'MonthHeading');
export const CContainCelListSectionFoot = widget(hall, 'MonthLine');

const talents = () => import('./talent/TalentRanking');
export const CRankingTalentList = widget(talents, 'TalentRanking');
export const CRankLisContainTalentList = widget(talents, 'TalentList');
const talentHeader = () => import('./talent/Header');
export const CRankListBackgroundImage002 = widget(talentHeader, 'TalentGround');
export const CRankListHeader002 = widget(talentHeader, 'TalentHeader');
export const CRankListHeaderCenterView002 = widget(talentHeader, 'TalentChoice');
export const CRankListHeaderTapBtn = widget(talentHeader, 'TalentTab');
export const CRankListHeaderTypeBtn002 = widget(talentHeader, 'TalentPeriodTab');
/**
 * Comes from the talent header module as well, although it is the header for givers.
 */
export const CRankListHeader003 = widget(talentHeader, 'GiverHeader');
const talentSteps = () => import('./talent/Podium');
export const CContainTalentListHeader = widget(talentSteps, 'TalentPodium');
export const CContainTalentListHeaderItem = widget(talentSteps, 'TalentStep');
export const CContainListHeaderItemHeader002 = widget(talentSteps, 'TalentStepHead');
export const CContainListHeaderItemBottom002 = widget(talentSteps, 'TalentStepWords');
const talentRows = () => import('./talent/Rows');
export const CContainTalentListItem = widget(talentRows, 'TalentRow');
/**
 * Named like a part of the day list, but it belongs to the rows of the talent ranking; the star
 * rows use the name without 002.
 */
export const CContainDayListItemRightView002 = widget(talentRows, 'TalentRowValue');
export const CRankListBottom002 = widget(talentRows, 'OwnTalentRank');

const role = () => import('./guard/Header');
export const CContainGuardRoleListHeader = widget(role, 'RoleHeader');
export const CContainGuardRoleGiftWall = widget(role, 'GiftWallDoor');
export const CContainGuardRoleGiftWallText = widget(role, 'GiftWallCount');
export const CContainGuardRoleListHeaderRoleInfo = widget(role, 'RoleInfo');
export const CContainRoleInfoRank = widget(role, 'RoleRank');
const guardians = () => import('./guard/Podium');
export const CContainGuardRoleListHeaderTopThree = widget(guardians, 'TopGuardians');
export const CContainGuardRoleHeaderItem = widget(guardians, 'GuardianStep');
const guardianRows = () => import('./guard/Rows');
export const CContainGuardRoleListItem = widget(guardianRows, 'GuardianRow');
export const CRankListGuardRoleBottom = widget(guardianRows, 'OwnGuardRank');
