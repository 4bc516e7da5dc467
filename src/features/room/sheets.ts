import { Platform } from 'react-native';
import { ke } from '../../framework';
import { screen } from '../../framework/rx';
import { du, getBottomSpace, getStatusBarHeight, sheet } from '../../ui';
import {
  BACKGROUND,
  DARK_VIOLET,
  GREY_200,
  GREY_550,
  GREY_600,
  GREY_800,
  GREY_850,
  LILAC,
  NIGHT,
  NIGHT_LINE,
  RED,
  VIOLET_TEXT,
} from '../../ui/colours';
import { box, centred, fill, row, topCorners } from '../../ui/layout';
import { midLine } from '../../ui/texts/midLine';
import { WORDS_MIDDLE } from './screen/look';

const { width, height } = screen;
const text = (size: number, color = '#FFF') => ({ fontSize: du(size), color });
const bold = { fontWeight: 'bold' } as const;
const medium = { fontWeight: '500' } as const;
const BACKDROP = { position: 'absolute', width, height: (width * 1760) / 750 } as const;
const safe = getBottomSpace();

/** The room itself: background, seats, chat and buttons. */
export const roomSheet = sheet(() => ({
  'PartyHome-AniAdapter': BACKDROP,
  'PartyHome-AniAdapter-001': BACKDROP,
  'PartyHome-AniAdapter-002': BACKDROP,
  'PartyHome-AniAdapter-003': { position: 'absolute', width: '100%', height: '100%' },
  'PartyHome-Shadow-View': {
    position: 'absolute',
    width: '100%',
    height: '100%',
    backgroundColor: 'rgba(0,0,0,0.2)',
    pointerEvents: 'none',
  },

  'PartyHome-Seats-Container': { width: '100%', ...row, justifyContent: 'center', marginTop: du(10) },
  'PartyHome-Chat-Seats-Container': { flexWrap: 'wrap', alignItems: 'flex-start' },
  'PartyHome-Seats-Container-Height': { height: du(174), alignItems: 'flex-start', paddingLeft: du(22) },
  'PartyHome-Seats-MoraImage-Root': { position: 'absolute', ...centred },
  'PlaySeat-Container': { alignItems: 'center' },
  'PartySeat-Item-Container': {
    ...centred,
    backgroundColor: 'rgba(255,255,255,0.12)',
    borderRadius: 99,
    borderWidth: du(2),
    borderColor: 'rgba(255,255,255,0.26)',
  },
  'PartyChatSeat-Item-Container-Mic-Container': { position: 'absolute', right: 0, bottom: 2 },
  'CPartySeat-MicNum-Container-Common': { ...box(26), borderRadius: du(13), marginRight: du(8), ...centred },
  party_chat_bubble_Content: {
    position: 'absolute',
    // Over the speaker's points, so that all faces and names stay visible.
    top: du(151),
    zIndex: 999,
    pointerEvents: 'none',
    minWidth: du(90),
    // Centres one line; two begin at the same edge, as browsers don't centre a shortened one.
    alignItems: 'center',
    borderRadius: du(20),
    paddingHorizontal: du(12),
    paddingVertical: du(6),
    backgroundColor: '#FFF',
  },
  party_chat_bubble_Tip: {
    ...box(12),
    position: 'absolute',
    top: du(-4),
    alignSelf: 'center',
    backgroundColor: '#FFF',
    transform: [{ rotate: '45deg' }],
  },
  partyBubblesText: { ...text(20, '#2938A4'), lineHeight: du(23) },

  'PartyMsgList-Item-Container': {
    alignSelf: 'flex-start',
    maxWidth: width * 0.7,
    borderRadius: du(28),
    paddingVertical: du(8),
    paddingHorizontal: du(20),
    backgroundColor: 'rgba(22,12,54,0.52)',
  },
  PartyMsgListContainer_Gift: { paddingLeft: du(16), maxWidth: width * 0.77 },
  'PartyMsg-FollowRoomOwner': { ...text(26), ...medium },
  PartyMsg_addOneStyle_01: {
    ...box(56, 40),
    ...centred,
    borderRadius: du(20),
    marginLeft: du(14),
    backgroundColor: 'white',
  },
  CPartyMsg_GiftTags_Root: {
    position: 'absolute',
    top: -0.5,
    right: -0.5,
    height: du(32),
    justifyContent: 'center',
    paddingHorizontal: du(10),
    backgroundColor: RED,
    borderRadius: du(2),
    borderTopRightRadius: du(26),
    borderBottomLeftRadius: du(12),
  },
  CPartyMsg_GiftTags_Text: { ...text(18), ...medium },
  // With a gap before the name.
  'CPartyLevelMedal-Root02': { width: du(68), ...midLine(28, WORDS_MIDDLE) },
  'CPartyLevelTip-Root': { paddingHorizontal: du(20) },
  'CPartyLevelTip-Container': {
    alignSelf: 'flex-start',
    maxWidth: width * 0.7,
    borderRadius: du(31),
    paddingHorizontal: du(20),
    paddingVertical: du(10),
    backgroundColor: 'rgba(0,0,0,0.18)',
  },
  CPartyMsgListItem_BlindBox_Text: { ...text(26, GREY_200), ...medium, textAlign: 'left' },

  'CPartyItemPopoverMenu-Container': { ...row, width: '100%', height: '100%' },
  'CPartyItemPopoverMenu-MenuItem-Wrapper': { ...box(108, 66), ...centred },
  'CPartyItemPopoverMenu-MenuItem': { ...text(26), ...medium },
  'CPartyItemPopoverMenu-MenuItem-SpaceBar': { ...box(2, 38), backgroundColor: 'rgba(255,255,255,0.3)' },
  'CPartyItemPopoverMenu-PopoverStyle': { borderRadius: du(20) },

  'CPartyContributionList-Item-Container': { borderWidth: 1.5, borderRadius: 50 },
  'CPartyContributionList-Item-Score-Container': {
    position: 'absolute',
    bottom: -5,
    alignSelf: 'center',
    minWidth: du(54),
    maxWidth: du(72),
    height: du(24),
    borderRadius: du(12),
    paddingHorizontal: du(6),
    ...centred,
  },
  'CPartyContributionList-Item-Score-Text': { ...text(15, DARK_VIOLET), ...bold },

  CParty_InputView2: { backgroundColor: 'rgba(255,255,255,0.14)', borderRadius: 40, paddingHorizontal: du(28) },
  CParty_InputView: { backgroundColor: 'rgba(0,0,0,0.08)', borderRadius: 40, paddingHorizontal: du(28) },
  CParty_InputView_text2: text(26, 'rgba(255,255,255,0.72)'),
  CParty_InputView_text: { ...text(26, GREY_200), opacity: 0.5 },

  'PartyMoreView-List-Root': {
    ...row,
    flexWrap: 'wrap',
    paddingHorizontal: du(28),
    marginTop: getStatusBarHeight() + du(50),
  },
  'PartyMoreViewBtn-Btn-Root': { width: '25%', height: du(190), ...centred, gap: du(14) },
  'PartyMoreViewBtn-Btn-Text': { ...text(25, GREY_200), textAlign: 'center' },
  'PartyMoreView-Handle': { alignSelf: 'center', padding: du(22) },
  'PartyMoreView-Handle-Image': { ...box(64, 8), borderRadius: du(4), backgroundColor: '#63577F' },

  'CPartyUserInfoActionView-Text-Contain': { flexGrow: 1, flexShrink: 1, ...centred, paddingHorizontal: du(14) },
  'CPartyUserInfoActionView-Empty': { height: du(36) },
  'CPartyUserInfoActionView-Text': { ...text(27, VIOLET_TEXT), ...medium },

  CPartyDlgOnRecvFirstGift_Container: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    zIndex: 99,
    ...centred,
    backgroundColor: 'rgba(0,0,0,0.46)',
  },
  CPartyDlgOnRecvFirstGift_Body: {
    width: du(568),
    borderRadius: du(38),
    backgroundColor: 'white',
    alignItems: 'center',
    paddingHorizontal: du(58),
    paddingTop: du(90),
    paddingBottom: du(50),
  },
  CPartyDlgOnRecvFirstGift_Img: { ...box(380, 260), position: 'absolute', top: du(-194) },
  CPartyDlgOnRecvFirstGift_Text: { ...text(30, GREY_850), lineHeight: du(48), textAlign: 'center' },
  CPartyDlgOnRecvFirstGift_Button: { width: '100%', height: du(88), marginTop: du(44) },

  'CPartyDrawerOnline-Container': {
    width: '100%',
    height: height * 0.6,
    ...topCorners(du(36)),
    backgroundColor: NIGHT,
    overflow: 'hidden',
  },
  'CPartyDrawerOnline-Header-Container': { ...row, height: du(108), paddingHorizontal: du(24) },
  'CPartyDrawerOnline-Header-TabBtn-root': { flex: 1, height: du(96), ...centred },
  'CPartyDrawerOnline-TabBtn-Text': text(27, GREY_200),
  'CPartyDrawerOnline-TabBtn-Text-selected': { ...text(28), ...bold },
  'CPartyDrawerOnline-Header-TabBtn-View': {
    ...box(48, 6),
    position: 'absolute',
    bottom: du(8),
    borderRadius: du(3),
    backgroundColor: LILAC,
  },
  'CPartyDrawerOnline-Header-TabBtn-Bottom-Container': {
    ...row,
    justifyContent: 'space-between',
    marginHorizontal: du(32),
    marginBottom: du(17),
  },
  'CPartyDrawerOnline-TabBtn-Bottom-Text': text(24, GREY_200),
  'CPartyDrawerOnline-List-CPartyDrawerOnlineItem_002': {
    ...row,
    height: du(116),
    marginHorizontal: du(32),
    marginBottom: du(10),
    borderRadius: du(20),
  },
  'CPartyDrawerOnline-List-Item-Nickname': { ...text(28), ...medium, maxWidth: du(240) },
  'CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-SignatureText02': { ...text(22, '#8A8A96'), marginTop: du(6) },
  'CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-ValueText': { ...text(25), marginRight: du(12) },
  'CPartyDrawerOnline_list_OwnItem-Container': {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    paddingBottom: safe + du(14),
    paddingTop: du(14),
    backgroundColor: '#2C2149',
    borderTopWidth: 1,
    borderColor: NIGHT_LINE,
  },
  'CPartyDrawerOnline_list_OwnItem-Item': { ...row, height: du(114), marginHorizontal: du(32) },
  'CPartyDrawerOnline-List-CLGBtn_001': { width: du(130), height: du(60) },
}));

/** The row of entries below the room's name. */
export const subHeaderSheet = sheet(() => ({
  CPartySubHeader_RootContainer: { ...row, height: du(42), marginTop: du(20), paddingLeft: du(26), gap: du(14) },
  CPartySubHeader_Announcement_Comp_RootContainer: {
    ...row,
    height: du(42),
    paddingHorizontal: du(16),
    gap: du(8),
    borderRadius: du(25),
    backgroundColor: '#02010744',
  },
  CPartySubHeader_Announcement_Comp_Img: box(22),
  CPartySubHeader_Announcement_Comp_Text: { ...text(22), ...medium },
  // Above the keyboard of a small phone the field becomes lower, and the phone's clock stays in sight.
  CPartyAnnouncementModal_RootContainer: {
    flexShrink: 1,
    marginTop: getStatusBarHeight(),
    backgroundColor: 'white',
    ...topCorners(du(30)),
    alignItems: 'center',
    paddingHorizontal: du(34),
    paddingBottom: safe + du(40),
  },
  CPartyAnnouncementModal_BtnClose: { ...box(60), ...centred, position: 'absolute', top: du(34), right: du(20) },
  CPartyAnnouncementModal_BtnClose_Img: box(27, 26),
  CPartyAnnouncementModal_Title: { ...text(34, GREY_850), ...bold, lineHeight: du(43), marginTop: du(42) },
  CPartyAnnouncementModal_TextInput: {
    ...text(28, GREY_850),
    flexShrink: 1,
    width: '100%',
    height: du(380),
    marginTop: du(38),
    padding: du(30),
    lineHeight: du(42),
    borderRadius: du(20),
    backgroundColor: BACKGROUND,
    textAlignVertical: 'top',
  },
  CPartyAnnouncementModal_HideContainer: { ...row, alignSelf: 'flex-start', height: du(60), marginTop: du(20) },
  CPartyAnnouncementModal_HideContainer_Img_Checked: { ...box(30), marginRight: du(14) },
  CPartyAnnouncementModal_HideContainer_Img_UnChecked: {
    ...box(30),
    marginRight: du(14),
    borderRadius: du(15),
    borderWidth: du(2),
    borderColor: '#D2D2DC',
  },
  CPartyAnnouncementModal_HideContainer_Text: text(26, '#4A4A5E'),
  CPartyAnnouncementModal_BtnSave: { width: '100%', height: du(88), marginTop: du(26) },
}));

/** The panels about administrators and gift points. */
export const panelsSheet = sheet(() => ({
  'PartyManagerConfig-ImageB': { position: 'absolute', top: 0, width: '100%', height: du(140) },
  'PartyManagerConfig-Title': { ...text(34, GREY_800), ...bold, marginTop: du(46), marginBottom: du(36) },
  'PartyManagerConfig-Content-Root': { alignSelf: 'stretch', paddingHorizontal: du(44) },
  'PartyManagerConfig-SubTitle': { ...text(28, GREY_800), ...bold, lineHeight: du(52) },
  'PartyManagerConfig-DesTitle-Root': { flexDirection: 'row', minHeight: du(48) },
  'PartyManagerConfig-Dot': {
    ...box(8),
    position: 'absolute',
    top: du(19),
    borderRadius: du(4),
    backgroundColor: GREY_600,
  },
  'PartyManagerConfig-Content': { ...text(28, GREY_600), lineHeight: du(44), marginLeft: du(28) },
  'PartyManagerConfig-BtnRoot': { ...row, gap: du(30), marginTop: du(36), marginBottom: du(44) },
  'PartyManagerConfig-Btn-Contain': box(236, 85),
  'PartyManagerConfig-Btn-Text02': text(30, GREY_800),
  // Phones ignore the margins of what stands within a text.
  'CPartyManagerLogo-Root': { ...midLine(28, WORDS_MIDDLE), paddingRight: du(8) },
  'CPartyManagerLogo-Contain': { height: du(28), ...centred, borderRadius: du(14), paddingHorizontal: du(10) },
  'CPartyManagerLogo-Text': { ...text(17), ...bold, lineHeight: du(28) },
  'CPartyManagerItem-MsgType-Text': { ...text(26), ...bold },
  'party-CardiacValue-View-Bottom-Bottomcon': {
    backgroundColor: 'white',
    paddingTop: du(20),
    paddingBottom: safe + du(40),
    paddingHorizontal: du(44),
  },
  'party-CardiacValue-cardiac_value_illustrate-view': { flexDirection: 'row', marginTop: du(20) },
  'party-CardiacValue-View-Bottom-Round': {
    ...box(10),
    borderRadius: 50,
    marginRight: du(19),
    marginTop: du(15),
    backgroundColor: '#FF7FA9',
  },
  'party-CardiacValue-cardiac_value_illustrate': { ...text(27, '#4A4A5E'), lineHeight: du(40), flex: 1 },
  'party-CardiacValue-btn': { width: '100%', height: du(88), marginTop: du(50) },
  'party-CardiacValue-num-party-seats': { ...text(20), marginLeft: du(6) },
  // A browser may not have the font for numbers.
  'party-CardiacValue_TextFontFamily': {
    fontFamily: Platform.OS === 'web' ? 'D-DIN-Bold, sans-serif' : 'D-DIN-Bold',
  },
}));

/** The dice and finger games. */
export const popupSheet = sheet(() => ({
  'party-bottom-moreGames-DLG': {
    ...row,
    ...box(356, 188),
    justifyContent: 'space-evenly',
    borderRadius: du(30),
    backgroundColor: NIGHT,
  },
  'party-bottom-moreGames-play-img-con_000': { width: du(160), alignItems: 'center' },
  'party-bottom-moreGames-play-img-001': box(80),
  'party-bottom-moreGames-DLG-textName': { ...text(22), ...bold, marginTop: du(18), textAlign: 'center' },
  'party-bottom-moreGames-DLG-triangle': {
    position: 'absolute',
    right: du(86),
    bottom: du(-18),
    width: 0,
    height: 0,
    borderLeftWidth: du(20),
    borderRightWidth: du(20),
    borderTopWidth: du(20),
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: NIGHT,
  },
}));

/** The prompt to follow the owner. */
export const promptSheet = sheet(() => ({
  CPartyDrawerAttention_Root: { width, height },
  // Hides the buttons of the party, which would look out below the card.
  CPartyDrawerAttention_Ground: { position: 'absolute', bottom: 0, width, height: safe + du(360) },
  CPartyDrawerAttention_Inner_Root: {
    position: 'absolute',
    bottom: safe + du(76),
    width,
    paddingHorizontal: du(32),
    paddingTop: du(88),
  },
  CPartyDrawerAttention_Inner_Container: {
    width: '100%',
    borderRadius: du(36),
    backgroundColor: 'white',
    alignItems: 'center',
    overflow: 'hidden',
    paddingBottom: du(44),
  },
  CPartyDrawerAttention_Inner_Container_Image: { position: 'absolute', top: 0, width: '100%', height: du(204) },
  CPartyDrawerAttention_Inner_AccountHead: { position: 'absolute', top: 0, alignSelf: 'center' },
  CPartyDrawerAttention_Inner_AccountHead_Bord: {
    ...box(186),
    ...centred,
    borderRadius: du(93),
    backgroundColor: 'rgba(255,255,255,0.44)',
  },
  CPartyDrawerAttention_Inner_Container_Info: { ...row, height: du(44), marginTop: du(128), gap: du(10) },
  CPartyDrawerAttention_Info_Name: { ...text(32, GREY_850), ...medium, maxWidth: du(480) },
  CPartyDrawerAttention_Desc_Text: {
    ...text(27, GREY_550),
    marginTop: du(14),
    textAlign: 'center',
    paddingHorizontal: du(40),
  },
  CPartyDrawerAttention_Inner_Container_Follow: { width: '100%', marginTop: du(40), paddingHorizontal: du(48) },
}));

/** Announcements across the room. */
export const topNoticeSheet = sheet(() => ({
  CPartyTopNotice_Root: {
    position: 'absolute',
    width,
    height: du(90),
    zIndex: 1_000_000,
    top: ke.SYS.isIOS ? getStatusBarHeight() + du(100) : du(200),
  },
  CPartyTopNotice_Inner_Root: {
    height: du(72),
    marginHorizontal: du(26),
    paddingHorizontal: du(36),
    justifyContent: 'center',
    borderRadius: du(36),
    overflow: 'hidden',
  },
  CPartyTopNotice_Inner_Image: fill,
  CPartyTopNotice_Inner_TextTicker: { ...text(26), lineHeight: du(36) },
  CPartyTopNotice_Inner_Text: text(26),
}));
