import { widget } from '../../ui';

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

const party = () => import('./party/RankingPartyList');
export const CRankingPartyList = widget(party, 'default');
export const CRankingPartyList_Inner = widget(party, 'CRankingPartyList_Inner');
const past = () => import('./party/PartyHistoryList');
export const CRankingPartyList_History = widget(past, 'default');
export const CRankingPartyList_History_Inner = widget(past, 'CRankingPartyList_History_Inner');

const header = () => import('./party/Header');
export const CRankingPartyList_Bg = widget(header, 'CRankingPartyList_Bg');
export const CRankingPartyList_ContainHeader = widget(header, 'CRankingPartyList_ContainHeader');
export const CRankingPartyList_TypeBtn = widget(header, 'CRankingPartyList_TypeBtn');
export const CRankingPartyList_HistoryBtn = widget(header, 'CRankingPartyList_HistoryBtn');
export const CRankingPartyList_Type = widget(header, 'CRankingPartyList_Type');
export const CRankingPartyList_Type02 = widget(header, 'CRankingPartyList_Type02');
export const CRankingPartyList_History_Title = widget(header, 'CRankingPartyList_History_Title');

export const CRankingPartyList_Message = widget(() => import('./party/Pager'), 'CRankingPartyList_Message');
const list = () => import('./party/List');
export const CRankingPartyList_Contain = widget(list, 'CRankingPartyList_Contain');
export const CRankingPartyList_Item = widget(list, 'CRankingPartyList_Item');
export const CRankingPartyList_Bottom = widget(() => import('./party/OwnRank'), 'CRankingPartyList_Bottom');

const podium = () => import('./party/Podium');
export const CRankingPartyList_Header = widget(podium, 'CRankingPartyList_Header');
export const CRankingPartyList_HeaderBg = widget(podium, 'CRankingPartyList_HeaderBg');
export const CRKPList_Header_Item = widget(podium, 'CRKPList_Header_Item');
export const CRKPList_Header_ItemIcon = widget(podium, 'CRKPList_Header_ItemIcon');
export const CDominate = widget(podium, 'CDominate');

const actions = () => import('./party/Actions');
export const CRKPList_Header_Btn = widget(actions, 'CRKPList_Header_Btn');
export const CRankingPartyList_Item_Btn = widget(actions, 'CRankingPartyList_Item_Btn');
export const CRankingPartyList_PasteBtn = widget(actions, 'CRankingPartyList_PasteBtn');
export const CRanking_FollowBtn = widget(actions, 'CRanking_FollowBtn');

export const CFirstChargeIcon = widget(() => import('./widgets/RechargeBadge'), 'RechargeBadge');
const reward = () => import('./reward/RewardPostList');
export const CRankingRewardList = widget(reward, 'CRankingRewardList');
export const CRankListRewardBottom = widget(reward, 'CRankListRewardBottom');
export const CContainRewardListItem = widget(reward, 'CContainRewardListItem');
export const CRankingGuardRoleList = widget(() => import('./guard/GuardedRole'), 'GuardedRole');
export const CListActivityTemplate = widget(() => import('./activity/ListActivityTemplate'), 'default');
export const CGraphicActivityTemplate = widget(() => import('./activity/GraphicActivityTemplate'), 'default');
export const CRulesPage = widget(() => import('./activity/RulesPage'), 'default');

const stars = () => import('./stars/StarRanking');
export const CRankingGiftStarList = widget(stars, 'StarRanking');
export const CRankLisContain = widget(stars, 'PeriodPager');
const starHeader = () => import('./stars/Header');
export const CRankListBackgroundImage = widget(starHeader, 'CRankListBackgroundImage');
export const CRankListHeader = widget(starHeader, 'CRankListHeader');
export const CRankListHeaderCenterView = widget(starHeader, 'CRankListHeaderCenterView');
export const CRankListHeaderTapBtn002 = widget(starHeader, 'CRankListHeaderTapBtn002');
export const CRankListHeaderTypeBtn = widget(starHeader, 'CRankListHeaderTypeBtn');
const days = () => import('./stars/Days');
export const CRankLisContainDayList = widget(days, 'CRankLisContainDayList');
export const CRankLisContainYesterDayList = widget(days, 'CRankLisContainYesterDayList');
const steps = () => import('./stars/Podium');
export const CContainDayListHeader = widget(steps, 'CContainDayListHeader');
export const CContainYesterDayListHeader = widget(steps, 'CContainYesterDayListHeader');
export const CContainDayListHeaderItem = widget(steps, 'CContainDayListHeaderItem');
export const CContainListHeaderItemHeader = widget(steps, 'CContainListHeaderItemHeader');
export const CContainListHeaderItemBottom = widget(steps, 'CContainListHeaderItemBottom');
const rows = () => import('./stars/Rows');
export const CContainDayListItem = widget(rows, 'CContainDayListItem');
export const CContainDayListItemContent = widget(rows, 'CContainDayListItemContent');
export const CContainDayListItemRightView = widget(rows, 'CContainDayListItemRightView');
export const CRankListBottom = widget(rows, 'CRankListBottom');
export const CContainDayListEmptyView = widget(rows, 'CContainDayListEmptyView');
const hall = () => import('./stars/Hall');
export const CRankLisContainCelebrityList = widget(hall, 'CRankLisContainCelebrityList');
export const CContainCelListItem = widget(hall, 'CContainCelListItem');
export const CContainCelListItemContent = widget(hall, 'CContainCelListItemContent');
export const CContainCelListSectionHeader = widget(hall, 'CContainCelListSectionHeader');
export const CContainCelListSectionFoot = widget(hall, 'CContainCelListSectionFoot');

const talents = () => import('./talent/TalentRanking');
export const CRankingTalentList = widget(talents, 'TalentRanking');
export const CRankLisContainTalentList = widget(talents, 'TalentList');
const talentHeader = () => import('./talent/Header');
export const CRankListBackgroundImage002 = widget(talentHeader, 'CRankListBackgroundImage002');
export const CRankListHeader002 = widget(talentHeader, 'CRankListHeader002');
export const CRankListHeaderCenterView002 = widget(talentHeader, 'CRankListHeaderCenterView002');
export const CRankListHeaderTapBtn = widget(talentHeader, 'CRankListHeaderTapBtn');
export const CRankListHeaderTypeBtn002 = widget(talentHeader, 'CRankListHeaderTypeBtn002');
export const CRankListHeader003 = widget(talentHeader, 'CRankListHeader003');
const talentSteps = () => import('./talent/Podium');
export const CContainTalentListHeader = widget(talentSteps, 'CContainTalentListHeader');
export const CContainTalentListHeaderItem = widget(talentSteps, 'CContainTalentListHeaderItem');
export const CContainListHeaderItemHeader002 = widget(talentSteps, 'CContainListHeaderItemHeader002');
export const CContainListHeaderItemBottom002 = widget(talentSteps, 'CContainListHeaderItemBottom002');
const talentRows = () => import('./talent/Rows');
export const CContainTalentListItem = widget(talentRows, 'CContainTalentListItem');
export const CContainDayListItemRightView002 = widget(talentRows, 'CContainDayListItemRightView002');
export const CRankListBottom002 = widget(talentRows, 'CRankListBottom002');

const role = () => import('./guard/Header');
export const CContainGuardRoleListHeader = widget(role, 'CContainGuardRoleListHeader');
export const CContainGuardRoleGiftWall = widget(role, 'CContainGuardRoleGiftWall');
export const CContainGuardRoleGiftWallText = widget(role, 'CContainGuardRoleGiftWallText');
export const CContainGuardRoleListHeaderRoleInfo = widget(role, 'CContainGuardRoleListHeaderRoleInfo');
export const CContainRoleInfoRank = widget(role, 'CContainRoleInfoRank');
const guardians = () => import('./guard/Podium');
export const CContainGuardRoleListHeaderTopThree = widget(guardians, 'CContainGuardRoleListHeaderTopThree');
export const CContainGuardRoleHeaderItem = widget(guardians, 'CContainGuardRoleHeaderItem');
const guardianRows = () => import('./guard/Rows');
export const CContainGuardRoleListItem = widget(guardianRows, 'CContainGuardRoleListItem');
export const CRankListGuardRoleBottom = widget(guardianRows, 'CRankListGuardRoleBottom');
