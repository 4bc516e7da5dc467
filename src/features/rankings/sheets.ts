import { screen } from '../../framework/rx';
import { du, getBottomSpace, getStatusBarHeight, sheet } from '../../ui';
import { DARK_VIOLET, GREY_550, GREY_800, GREY_850 } from '../../ui/colours';
import { BAR } from '../../ui/headers/bar';
import { centred, fill, row } from '../../ui/layout';

const OWN_HEIGHT = du(140) + getBottomSpace();
/** Space for a text about the winner. */
const ABOVE_CROWN = du(40);
/** The height of the winner's place; the others are lower. */
export const WINNER = du(466);
/** The upper edge of the white sheet with the rows, below the podium. */
const EDGE = du(36);

export const topNavSheet = sheet(() => ({
  CTopNav_Root: { ...row, height: BAR.height + getStatusBarHeight(), paddingTop: getStatusBarHeight() },
  CTopNav_Help: { ...centred, width: BAR.height, height: BAR.height },
  CTopNav_Center: { ...row, flex: 1, justifyContent: 'space-between', gap: du(16) },
  // As wide as its title, so that long ones don't wrap.
  CTopNav_TapBtn: { ...centred, flexGrow: 1, flexShrink: 1, height: du(80) },
  CTopNav_TapBtnText: { color: 'rgba(255,255,255,0.8)', fontSize: du(25), textAlign: 'center' },
  CTopNav_TapBtnText_Select: { color: '#FFF', fontSize: du(27), fontWeight: '700' },
  CTopNav_TapBtn_Line: {
    position: 'absolute',
    // Leaves space for a title with two lines.
    bottom: du(-8),
    width: du(40),
    height: du(6),
    borderRadius: du(3),
    backgroundColor: '#FFF',
  },
}));

export const partySheet = sheet(() => ({
  CRankingPartyList_Root: { flex: 1, backgroundColor: '#FFF', overflow: 'hidden' },
  CRankingPartyList_Background: fill,
  CRankingPartyList_Contain_Root: { flex: 1 },
  CRankingPartyList_Type_Root: { ...row, height: du(60), marginTop: du(12), paddingLeft: du(28), gap: du(20) },
  CType_Btn_Root: { ...centred, height: du(54), borderRadius: du(27), paddingHorizontal: du(28) },
  CType_Btn_Normal: { backgroundColor: 'rgba(255,255,255,0.25)' },
  CType_Btn_Select: { backgroundColor: '#FFF' },
  CType_Text_Root: { fontSize: du(24), fontWeight: '600' },
  CType_Text_Normal: { color: '#FFF' },
  CHistoryBtn_Root: {
    ...centred,
    height: du(54),
    marginLeft: 'auto',
    marginRight: du(28),
    paddingHorizontal: du(24),
    borderRadius: du(27),
    backgroundColor: 'rgba(255,255,255,0.25)',
  },
  CHistoryBtn_Text: { color: '#FFF', fontSize: du(24), fontWeight: '600' },
  CHistoryList_Root: { ...centred, flex: 1 },
  CHistoryList_Title: { color: '#FFF', fontSize: du(32), fontWeight: '700', textAlign: 'center' },
  CRankingPartyList_List: { flex: 1 },
  CRankingPartyList_ListBottom: { height: OWN_HEIGHT + du(30) },

  CRKPList_List_FirstView: { height: ABOVE_CROWN + WINNER + du(18) + EDGE },
  CRKPList_List_Edge: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: EDGE,
    borderTopLeftRadius: EDGE,
    borderTopRightRadius: EDGE,
    backgroundColor: '#FFF',
  },
  CRKPList_List_FirstViewBac: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: '100%',
    height: du(210),
    opacity: 0.5,
  },
  CRKPList_List_FirstView02: {
    ...row,
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    paddingHorizontal: du(30),
    paddingTop: ABOVE_CROWN,
  },
  CRKPList_Header_ItemRoot: { width: du(220) },
  CRKPList_Header_Item: {
    ...centred,
    position: 'absolute',
    bottom: 0,
    width: '100%',
    justifyContent: 'flex-start',
  },
  CRKPList_Header_ItemImage: { borderRadius: du(24) },
  CRKPList_Header_ItemIconRoot: { alignItems: 'center' },
  CRKPList_Header_ItemCrown: { width: du(66), height: du(44), marginBottom: du(-8), zIndex: 1 },
  CRKPList_Header_ItemIcon: {
    ...centred,
    borderRadius: 999,
    borderWidth: du(6),
    backgroundColor: '#FFF',
  },
  CRKPList_IconColor01: { borderColor: '#C6D3E2' },
  CRKPList_IconColor02: { borderColor: '#FAD111' },
  CRKPList_IconColor03: { borderColor: '#FFBB8A' },
  CRKPList_Header_ItemEmpty: { width: du(60), height: du(56) },
  CRKPList_Header_ItemNickname_Root: {
    ...row,
    justifyContent: 'center',
    gap: du(4),
    // The same for all scripts, so that the cards line up.
    height: du(38),
    maxWidth: '100%',
    paddingHorizontal: du(12),
  },
  CRKPList_Header_ItemNickname: { color: GREY_850, fontSize: du(26), fontWeight: '700', flexShrink: 1 },
  CRKPList_Header_ItemNickname02: { color: 'rgba(51,48,63,0.6)', fontSize: du(26) },
  CRKPList_Header_LevelMedal: { ...centred, height: du(40) },
  CRKPList_Header_ItemValue: { color: GREY_850, fontSize: du(28), lineHeight: du(36), fontWeight: '700' },
  CRKPList_Header_ItemAction: {
    position: 'absolute',
    bottom: du(24),
    borderRadius: du(28),
    // Buttons without a background of their own must stay readable on gold.
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
  CList_Dominate_Root: {
    ...centred,
    top: -ABOVE_CROWN + du(8),
    height: du(36),
    borderRadius: du(18),
    paddingHorizontal: du(16),
  },
  CList_Dominate_Title: { color: DARK_VIOLET, fontSize: du(19), fontWeight: '600' },

  CRKPList_Item_Btn: {
    ...centred,
    height: du(50),
    minWidth: du(124),
    borderRadius: du(25),
    paddingHorizontal: du(22),
  },
  CRKPList_Item_BtnTitle: { color: GREY_850, fontSize: du(24), fontWeight: '600' },
  CRKPList_Item_BtnTitle_Un: { color: GREY_550, fontSize: du(24) },
  CRankingPartyList_Item_Root: { ...centred, height: du(130), borderRadius: du(32) },
  CRankingPartyList_ItemBtn_Root: { marginLeft: 'auto', alignItems: 'flex-end' },
  CPasteBtn_Root: {
    ...row,
    gap: du(8),
    height: du(50),
    borderRadius: du(25),
    paddingHorizontal: du(20),
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
  CPasteBtn_Root02: { alignItems: 'center', paddingHorizontal: du(10) },
  CPasteBtn_Value_N: { color: 'rgba(51,48,63,0.6)', fontSize: du(24) },
  CPasteBtn_Value_S: { color: '#D2700F', fontSize: du(24), fontWeight: '600' },
  CPasteBtn_Value_N02: { color: GREY_550, fontSize: du(20) },
  CPasteBtn_Value_S02: { color: '#F5A340', fontSize: du(20) },
  CPasteBtn_Image: { width: du(36), height: du(36) },
  CPasteBtn_Image02: { width: du(48), height: du(48) },
}));

export const ownRankSheet = sheet(() => ({
  CRankingBottom_Contain: {
    ...row,
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: screen.width,
    height: OWN_HEIGHT,
    paddingHorizontal: du(20),
    paddingBottom: getBottomSpace(),
    backgroundColor: '#FFF',
    boxShadow: '0 -2px 12px rgba(120,120,140,0.18)',
  },
  CRankingBottom_RankText_Root: { ...centred, width: du(84), height: du(60) },
  CRankingBottom_RankText_Text: { color: GREY_850, fontSize: du(32), fontWeight: '700' },
  CRankingBottom_RankText_Image: { width: du(22), height: du(10) },
  CRankingBottom_Center: { flex: 1, gap: du(4), marginHorizontal: du(20) },
  CRankingBottom_UserInfoRoot: { ...row, gap: du(6) },
  CRankingBottom_Nickname: { color: GREY_800, fontSize: du(28), fontWeight: '600', flexShrink: 1 },
  CRankingBottom_DescText: { color: GREY_550, fontSize: du(20), lineHeight: du(26) },
  CRankingBottom_Right: { maxWidth: '40%', marginRight: du(20) },
  CRankingBottom_RightBtn: { ...centred, height: du(56), borderRadius: du(28), paddingHorizontal: du(24) },
}));

export const itemSheet = sheet(() => ({
  CRankingItemontent_Root: { ...row, width: '100%', paddingRight: du(24) },
  CRankingItemontent_Index: {
    width: du(78),
    color: GREY_550,
    fontSize: du(30),
    fontWeight: '700',
    textAlign: 'center',
  },
  CRankingItemContent_Center_Root: { flex: 1, gap: du(8), marginHorizontal: du(20) },
  CRIContent_Center_UserInfoView: { ...row, gap: du(6) },
  CRIContent_Center_Nickname: { color: GREY_800, fontSize: du(28), fontWeight: '600', flexShrink: 1 },
  CRIContent_Center_Desc: { color: GREY_550, fontSize: du(22) },
}));
