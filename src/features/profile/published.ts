import { widget } from '../../ui';

export {
  CardSexAndAge as UsrHeader_SexAndAge_SVG,
  PaleSexAndAge as UsrHeader_SexAndAge_Temp,
  SexAndAge as UsrHeader_SexAndAge,
} from '../../ui/people/SexAndAge';
export { useCloseIfBanned as Ban_Verification } from './page/useCloseIfBanned';
export { AllTags as CDraUserTag } from './tags/AllTags';
export { exitDrawer as _CDraTagEditExit } from './tags/exitDrawer';
export { openTagEditor as gotoUserTagEditPage } from './tags/ownTags';
export {
  CardVoiceSignature as CVoiceSign_002,
  PageVoiceSignature as CVoiceSign_003,
  VoiceButton as _CVoiceSign_inner,
  VoiceIcon as _CVoiceSign_ico,
  VoiceSignature as CVoiceSign,
  VoiceSound as _CVoiceSign_video,
  VoiceTip as _CVoiceSign_tip,
} from './voice/VoiceSignature';

const card = () => import('./page/PersonCard');
export const CPersonHomePage = widget(card, 'PersonCard');
export const CPersonHomePage_Header = widget(card, 'PersonHeader');
export const _CPersonHomePage_bg = widget(card, 'Background');
export const CPersonHomePage_HeadAndName = widget(card, 'HeadAndName');
export const CPersonHomePage_Desc = widget(card, 'PersonDetails');
export const CPersonHomePage_UserTag = widget(card, 'PersonTags');
export const UsrHeader_Constellation = widget(card, 'Constellation');
export const UsrHeader_Medal = widget(card, 'Medals');
export const CPersonHomePage_Signature = widget(() => import('./page/Signature'), 'Signature');

const facts = () => import('./badges/facts');
export const UsrHeader_LV = widget(facts, 'LevelBadge');
export const CPersonHomePage_BigV = widget(facts, 'VerifiedBadge');
export const CPersonHomePage_FollowInfo = widget(facts, 'FollowCounts');
export const CPersonHomePage_Circle = widget(facts, 'PersonCircles');
export const CPersonHomePage_Circle_Owner = widget(facts, 'KeptCircles');
export const CPersonHomePage_Circle_Mini_Owner = widget(facts, 'HelpedCircles');
export const CPersonHomePage_BtnEdit = widget(facts, 'EditButton');

const notices = () => import('./page/Notices');
export const CUserPartyNotice = widget(notices, 'PartyNotice');
export const CUserPartyNotice_Inner = widget(notices, 'PartyNoticeLine');
export const CUserGameNotice = widget(notices, 'GameNotice');
export const CUserGameNotice_Inner = widget(notices, 'GameNoticeLine');
export const CUserNotice_Content = widget(notices, 'NoticeText');

export const CPersonalPage = widget(() => import('./page/PersonPage'), 'default');
export const CPostPublishFloat = widget(() => import('./page/PublishButton'), 'PublishButton');
export const CVisitorFloatBtn = widget(() => import('./page/VisitorActions'), 'VisitorActions');
export const CPersonSuperAdmin = widget(() => import('./page/BanRows'), 'BanRows');
export const CUserTag = widget(() => import('./tags/TagRow'), 'TagRow');
