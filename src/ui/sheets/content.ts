import { ke } from '../../framework';
import { BACKGROUND, DIVIDER, GREY_200, GREY_530, GREY_800, GREY_850, GREY_900 } from '../colours';
import { du, sizeValue } from '../design';
import { getBottomSpace } from '../device/insets';
import { centred, full, row, spread } from '../layout';
import { CSTYLE } from './common';
import { box, registerStyles, topCorners } from './register';

export function listSheet(): void {
  registerStyles({
    CFlatList_Empty: centred,
    CFlatList_Empty_Img: { ...box(du(320), du(284)), marginVertical: du(24) },
    CFlatList_Empty_Text: { fontSize: du(26), marginTop: 20 },
    CFlatList_LoadingMore: { marginVertical: du(30) },
    CFlatList_LoadingMore_Text: { textAlign: 'center', color: GREY_200 },
  });
}

export function rankingEmptySheet(): void {
  registerStyles({
    CRankingEmpty_Root: {
      ...full,
      backgroundColor: 'white',
      alignItems: 'center',
      paddingTop: du(200),
      paddingBottom: du(900),
    },
    CRankingEmpty_Image: box(du(200)),
    CRankingEmpty_Text: {
      color: GREY_530,
      textAlign: 'center',
      height: du(48),
      lineHeight: du(48),
      fontSize: du(28),
      marginTop: du(28),
    },
  });
}

export function levelSheet(): void {
  registerStyles({
    CLevelView_Root: {
      ...spread,
      gap: du(16),
      paddingVertical: du(5),
      paddingHorizontal: du(32),
      ...box(sizeValue.fullWidth, du(144)),
    },
    CLevelView_Item_Root: { ...row, flexShrink: 1, width: '52%', height: '80%' },
    CLevelView_Item_Root02: { ...row, ...full },
    CLevelView_Item_Image: { ...box(du(84)), top: du(8), left: du(25) },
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
    CLevel_TipText_Root: { color: '#A1E5FCFF', fontSize: du(25), fontWeight: 'bold' },
  });
}

export function accountHeadSheet(): void {
  registerStyles({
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
      fontSize: du(29),
      fontWeight: '600',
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
  });
}

export function emojiBoardSheet(): void {
  registerStyles({
    'CEmojiCategoryControl-Item-Container': {
      ...box(du(100), du(60)),
      borderRadius: du(30),
      marginTop: du(10),
      marginHorizontal: 5,
      ...centred,
    },
    'CEmojiCategoryControl-Item-Bg': { backgroundColor: '#E5E5E5' },
  });
}

const BUBBLE = 'rgba(44,44,44,.95)';

export function popoverSheet(): void {
  registerStyles({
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
  });
}

export function popupSheet(): void {
  registerStyles({
    CUserPhone_Modal: { backgroundColor: 'white', ...topCorners(20), overflow: 'hidden' },
    CPopup_item: { height: du(114), ...centred },
    CPopup_title_text: { textAlign: 'center' },
    CPopup_line: { height: du(1), backgroundColor: DIVIDER },
    CPopup_Seperator: { width: '100%', height: du(16), backgroundColor: BACKGROUND },
    CPopup_bot: { height: getBottomSpace(), backgroundColor: '#FFF' },
    CPopup_text: [{ textAlign: 'center', fontSize: du(36) }, CSTYLE.C_222],
  });
}

/** Rows of the log by kind: background, line, text. */
const LOG_COLOURS = {
  log: ['white', GREY_200, GREY_800],
  warn: ['#f8eabc', '#d7ac5c', '#c98300'],
  error: ['#ffdddd', '#da7790', '#e63838'],
  Egret: ['#ecf8ff', '#167ab4', '#167ab4'],
} as const;

export function consoleSheet(): void {
  registerStyles({
    CConsole: {
      backgroundColor: '#29bf73',
      borderRadius: du(15),
      paddingHorizontal: du(18),
      paddingVertical: du(12),
      opacity: 0.8,
    },
    'CConsole-text': { color: 'white', fontSize: du(24) },
    'CDraConsole-Root': { flex: 1, width: '100%' },
    'CDraConsole-tab': { height: du(68), flexDirection: 'row', backgroundColor: 'white' },
    'CDraConsole-tab-top': [
      {
        paddingHorizontal: du(6),
        ...topCorners(du(20)),
        justifyContent: 'center',
        alignItems: 'flex-end',
        backgroundColor: '#f1f3f4',
      },
      'CDraConsole-tab',
    ],
    'CDraConsole-tab-bot': [centred, 'CDraConsole-tab'],
    'CDraConsole-tab-btn': { flex: 1, height: '100%', ...centred },
    'CDraConsole-tab-btn-active': { color: GREY_800, fontWeight: '700' },
    'CDraConsole-tab-btn-unactive': { color: '#aaa' },
    'CDraConsole-tab-btn-line': { position: 'absolute', right: 0 },
    'CConsole-changeType-btn': { fontSize: du(24), flex: 1, ...topCorners(du(20)), height: '82%', ...centred },
    CDraConsole_bot: { height: 0.8 * sizeValue.fullHeight, backgroundColor: 'white' },
    CLog: { borderBottomWidth: du(1), padding: du(20) },
    CLog_text: { fontSize: du(24) },
  });
  for (const [kind, [backgroundColor, borderColor, color]] of Object.entries(LOG_COLOURS)) {
    registerStyles({ [`CLog_${kind}`]: { backgroundColor, borderColor }, [`CLog_${kind}_text`]: { color } });
  }
}
