import { ke } from '../../framework';
import { BACKGROUND, DIVIDER, GREY_200, GREY_550, GREY_800, GREY_850, GREY_900 } from '../colours';
import { du, sizeValue } from '../design';
import { getBottomSpace } from '../device/insets';
import { centred, full, row, spread, topCorners } from '../layout';
import { box, sheet } from './sheet';

export const listSheet = sheet(() => ({
  CFlatList_Empty: centred,
  CFlatList_Empty_Img: { ...box(du(320), du(284)), marginVertical: du(24) },
  CFlatList_Empty_Text: { fontSize: du(26), marginTop: 20 },
  CFlatList_LoadingMore: { marginVertical: du(30) },
  CFlatList_LoadingMore_Text: { textAlign: 'center', color: GREY_550 },
}));

export const rankingEmptySheet = sheet(() => ({
  CRankingEmpty_Root: {
    ...full,
    backgroundColor: 'white',
    alignItems: 'center',
    paddingTop: du(200),
    paddingBottom: du(900),
  },
  CRankingEmpty_Image: box(du(200)),
  CRankingEmpty_Text: {
    color: GREY_550,
    textAlign: 'center',
    height: du(48),
    lineHeight: du(48),
    fontSize: du(28),
    marginTop: du(28),
  },
}));

export const levelSheet = sheet(() => ({
  CLevelView_Root: {
    ...spread,
    gap: du(16),
    paddingVertical: du(5),
    paddingHorizontal: du(32),
    ...box(sizeValue.fullWidth, du(144)),
  },
  CLevelView_Item_Root: { ...row, flexShrink: 1, width: '52%', height: '80%' },
  CLevelView_Item_Root02: { ...row, ...full },
  CLevelView_Item_Image: { ...box(du(84)), left: du(25) },
  CLevelView_Item_TextContain: { marginLeft: du(26) },
  CLevelView_Item_TextContain02: { marginLeft: du(40) },
  CLevelView_Item_Level: { fontSize: du(28), color: GREY_850, fontWeight: '600' },
  CLevelView_Item_LevelDesc: { marginTop: du(6), fontSize: du(20), color: 'rgba(48,36,60,0.88)' },
  CLevel_Medal_BG: { ...box(du(56), du(28)), alignItems: 'flex-end', justifyContent: 'center' },
  CLevel_Medal_BG_img: box(du(60), du(28)),
  CLevel_Medal_Text_con: { ...centred, marginRight: du(7), height: du(24) },
  CLevel_Medal_Text: { color: 'white', fontSize: du(18), fontWeight: '800', textAlign: 'center' },
  CLevel_Medal_TextFontFamily: { fontFamily: 'D-DIN-Bold' },
  CLevel_Medal_Image02_Cel: full,
  CLevel_TipText_Root: { color: '#A1E5FCFF', fontSize: du(25), lineHeight: du(38), fontWeight: 'bold' },
}));

export const accountHeadSheet = sheet(() => ({
  AccountHead_UserInfo_AccountInfo_Container: { flexDirection: 'row', justifyContent: 'center' },
  CAccountHead_Nickname_Container: {},
  showOnline: {
    ...box(du(18)),
    position: 'absolute',
    right: 0,
    bottom: 0,
    borderRadius: du(9),
    borderWidth: du(2),
    borderColor: 'white',
    backgroundColor: '#28c648',
  },
  expandedCardOnlineStyle: { ...box(du(22)), borderRadius: du(11), right: du(2), bottom: du(2) },
  CAccountHead_Nickname_Text: {
    fontSize: du(31),
    fontWeight: '700',
    letterSpacing: -0.2,
    color: GREY_900,
    height: du(45),
    lineHeight: du(45),
  },
  CAccountHead_Your_Following_Container: {
    backgroundColor: '#f5f6ff',
    borderWidth: 0.5,
    borderColor: '#eaecfe',
    borderRadius: du(32),
    height: du(32),
    justifyContent: 'center',
    marginLeft: du(10),
    paddingHorizontal: du(10),
    marginTop: ke.SYS.isIOS ? 0 : du(5),
  },
}));

export const emojiBoardSheet = sheet(() => ({
  'CEmojiCategoryControl-Item-Container': {
    ...box(du(100), du(60)),
    borderRadius: du(30),
    marginTop: du(10),
    marginHorizontal: 5,
    ...centred,
  },
  'CEmojiCategoryControl-Item-Bg': { backgroundColor: '#E5E5E5' },
}));

const BUBBLE = 'rgba(44,44,44,.95)';

export const popoverSheet = sheet(() => ({
  'CPopover-popoverStyle': { borderRadius: 4, backgroundColor: BUBBLE, position: 'absolute', zIndex: 10 },
  'CPopover-corner': {
    ...box(0),
    borderWidth: du(16),
    borderStyle: 'solid',
    borderColor: 'transparent',
    borderTopColor: BUBBLE,
    position: 'absolute',
    zIndex: 100,
  },
}));

export const popupSheet = sheet(() => ({
  CUserPhone_Modal: { backgroundColor: 'white', ...topCorners(20), overflow: 'hidden' },
  CPopup_item: { height: du(114), ...centred },
  CPopup_title_text: { textAlign: 'center' },
  CPopup_line: { height: du(1), backgroundColor: DIVIDER },
  CPopup_Seperator: { width: '100%', height: du(16), backgroundColor: BACKGROUND },
  CPopup_bot: { height: getBottomSpace(), backgroundColor: '#FFF' },
  CPopup_text: { color: GREY_900, textAlign: 'center', fontSize: du(36) },
}));

const LOG_TAB = { height: du(68), flexDirection: 'row', backgroundColor: 'white' } as const;

export const consoleSheet = sheet(() => ({
  CConsole: {
    backgroundColor: '#29bf73',
    borderRadius: du(15),
    paddingHorizontal: du(18),
    paddingVertical: du(12),
    opacity: 0.8,
  },
  'CConsole-text': { color: 'white', fontSize: du(24) },
  'CDraConsole-Root': { width: '100%' },
  'CDraConsole-tab': LOG_TAB,
  'CDraConsole-tab-top': {
    ...LOG_TAB,
    paddingHorizontal: du(6),
    ...topCorners(du(20)),
    justifyContent: 'center',
    alignItems: 'flex-end',
    backgroundColor: '#f1f3f4',
  },
  'CDraConsole-tab-bot': { ...LOG_TAB, ...centred },
  'CDraConsole-tab-btn': { flex: 1, height: '100%', ...centred },
  'CDraConsole-tab-btn-active': { color: GREY_800, fontWeight: '700' },
  'CDraConsole-tab-btn-unactive': { color: '#aaa' },
  'CDraConsole-tab-btn-line': { position: 'absolute', right: 0 },
  'CConsole-changeType-btn': { fontSize: du(24), flex: 1, ...topCorners(du(20)), height: '82%', ...centred },
  CDraConsole_bot: { height: 0.8 * sizeValue.fullHeight, backgroundColor: 'white' },
  CLog: { borderBottomWidth: du(1), padding: du(20) },
  CLog_text: { fontSize: du(24) },
  CLog_log: { backgroundColor: 'white', borderColor: GREY_200 },
  CLog_log_text: { color: GREY_800 },
  CLog_warn: { backgroundColor: '#f8eabc', borderColor: '#d7ac5c' },
  CLog_warn_text: { color: '#c98300' },
  CLog_error: { backgroundColor: '#ffdddd', borderColor: '#da7790' },
  CLog_error_text: { color: '#e63838' },
  CLog_Egret: { backgroundColor: '#ecf8ff', borderColor: '#167ab4' },
  CLog_Egret_text: { color: '#167ab4' },
}));
