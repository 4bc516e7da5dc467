import { widget } from '../../ui';

const nav = () => import('./widgets/CTopNav');
export const CTopNav = widget(nav, 'CTopNav');
export const CTopNav_Center = widget(nav, 'CTopNav_Center');
export const CTopNav_TapBtn = widget(nav, 'CTopNav_TapBtn');

const own = () => import('./widgets/CRankingBottom');
export const CRankingBottom = widget(own, 'CRankingBottom');
export const CRankingBottom_Rank = widget(own, 'CRankingBottom_Rank');
export const CRankingBottom_Center = widget(own, 'CRankingBottom_Center');
export const CRankingBottom_Right = widget(own, 'CRankingBottom_Right');
export const CRankingBottom_Btn = widget(own, 'CRankingBottom_Btn');

const item = () => import('./widgets/CRankingItemContent');
export const CRankingItemContent = widget(item, 'CRankingItemContent');
export const CRankingItemContent_Center = widget(item, 'CRankingItemContent_Center');
export const CRICCenter_UserInfo = widget(item, 'CRICCenter_UserInfo');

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

export const CFirstChargeIcon = widget(() => import('./widgets/CFirstChargeIcon'), 'CFirstChargeIcon');
export const CRankingTalentList = widget(() => import('./talent/TalentPostList'), 'default');
const reward = () => import('./reward/RewardPostList');
export const CRankingRewardList = widget(reward, 'default');
export const CContainRewardListItem = widget(reward, 'CContainRewardListItem');
export const CRankingGuardRoleList = widget(() => import('./guard/CRankingGuardRoleList'), 'CRankingGuardRoleList');
export const CListActivityTemplate = widget(() => import('./activity/ListActivityTemplate'), 'default');
export const CGraphicActivityTemplate = widget(() => import('./activity/GraphicActivityTemplate'), 'default');
export const CRulesPage = widget(() => import('./activity/RulesPage'), 'default');
