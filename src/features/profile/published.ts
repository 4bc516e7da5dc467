import { widget } from '../../ui';

const card = () => import('./page/PersonCard');
export const CPersonHomePage = widget(card, 'CPersonHomePage');
export const CPersonHomePage_Header = widget(card, 'CPersonHomePage_Header');
export const _CPersonHomePage_bg = widget(card, 'Background');
export const CPersonHomePage_HeadAndName = widget(card, 'CPersonHomePage_HeadAndName');
export const CPersonHomePage_Desc = widget(card, 'CPersonHomePage_Desc');
export const CPersonHomePage_UserTag = widget(card, 'CPersonHomePage_UserTag');
export const UsrHeader_Constellation = widget(card, 'UsrHeader_Constellation');
export const UsrHeader_Medal = widget(card, 'UsrHeader_Medal');
export const CPersonHomePage_Signature = widget(() => import('./page/Signature'), 'CPersonHomePage_Signature');

const facts = () => import('./badges/facts');
export const UsrHeader_LV = widget(facts, 'UsrHeader_LV');
export const CPersonHomePage_BigV = widget(facts, 'CPersonHomePage_BigV');
export const CPersonHomePage_FollowInfo = widget(facts, 'CPersonHomePage_FollowInfo');
export const CPersonHomePage_Circle = widget(facts, 'CPersonHomePage_Circle');
export const CPersonHomePage_Circle_Owner = widget(facts, 'CPersonHomePage_Circle_Owner');
export const CPersonHomePage_Circle_Mini_Owner = widget(facts, 'CPersonHomePage_Circle_Mini_Owner');
export const CPersonHomePage_BtnEdit = widget(facts, 'CPersonHomePage_BtnEdit');

const notices = () => import('./page/Notices');
export const CUserPartyNotice = widget(notices, 'CUserPartyNotice');
export const CUserPartyNotice_Inner = widget(notices, 'CUserPartyNotice_Inner');
export const CUserGameNotice = widget(notices, 'CUserGameNotice');
export const CUserGameNotice_Inner = widget(notices, 'CUserGameNotice_Inner');
export const CUserNotice_Content = widget(notices, 'CUserNotice_Content');

export const CPersonalPage = widget(() => import('./page/PersonPage'), 'default');
export const CPostPublishFloat = widget(() => import('./page/PublishButton'), 'PublishButton');
export const CVisitorFloatBtn = widget(() => import('./page/VisitorActions'), 'VisitorActions');
export const CPersonSuperAdmin = widget(() => import('./page/BanRows'), 'BanRows');
export const CUserTag = widget(() => import('./tags/TagRow'), 'TagRow');
