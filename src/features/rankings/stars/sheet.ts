/*
 * Holds the styles that the ranking components ask for by name, as strings in their style prop.
 * The constants above the sheet are shared parts, spread into several entries or used as they are.
 * Sizes go through du, and headers add the height of the status bar as padding, so their content
 * starts below it.
 */
import { du, getStatusBarHeight, sheet } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import { BAR } from '../../../ui/headers/bar';
import { centred, row } from '../../../ui/layout';

/**
 * A badge in the top right corner of its parent. The vertical padding is missing on purpose: the
 * normal entry adds 6 and the small one 4.
 */
const day = {
  position: 'absolute',
  top: du(12),
  right: du(12),
  paddingHorizontal: du(14),
  borderRadius: du(22),
  backgroundColor: 'rgba(10,14,30,0.26)',
} as const;
/**
 * The size of the text is left to the entries that spread this: 26 normally, 22 in the small
 * badge.
 */
const dayText = { color: '#FFF', fontWeight: '600' } as const;
const icon = { width: du(40), height: du(40) } as const;
/**
 * A square as high as the bar, with its content centred, so the area to press is larger than the
 * 40 of the icon. The row of ranking titles has the same height, which keeps titles and icons
 * level.
 */
const iconButton = { ...centred, width: BAR.height, height: BAR.height } as const;

/**
 * The keys are looked up as text, so renaming one means changing the strings in the components
 * too. StarRowPerson puts one together, by adding 02 to RankListContain-ListItem-Icon_Contain, so
 * a search for the full name doesn't find that use. In the reward header the status bar counts in
 * both height and paddingTop, which leaves exactly BAR.height for the content.
 */
export const starSheet = sheet(() => ({
  'RankList-Contain': { flex: 1, overflow: 'hidden' },
  'RankList-BackgroundImage': { position: 'absolute', top: 0, width: '100%', height: du(900) },
  'RankListHeader-Contain': {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: getStatusBarHeight(),
  },
  'RankListHeader-Btn-Back': iconButton,
  'RankListHeader-Icon-Back': icon,
  'RankListHeader-Btn-Illustrate': iconButton,
  'RankListHeader-Icon-Illustrate': icon,
  // Three titles need some of the empty space around the icons on small phones.
  CRankListHeaderCenter_View: { flex: 1, alignItems: 'center', marginHorizontal: -du(18) },
  CRankListHeaderCenter_View_Tap: { ...row, justifyContent: 'center', gap: du(28), height: BAR.height },
  CRankListHeaderCenter_View_Type: {
    ...row,
    alignSelf: 'center',
    marginTop: du(12),
    padding: du(8),
    borderRadius: du(60),
    backgroundColor: 'rgba(11,9,43,0.3)',
  },

  'RankListContain-ScrollView': { flex: 1 },
  'RankListContain-FlatList': { flex: 1 },
  'RankListContain-FlatList_View': { flex: 1 },
  'RankListContain-YesterDay-FlatList': { flex: 1 },
  // Each row reaches over the end of the last: rounded to whole pixels, rows can leave a gap that shows the dark page.
  'RankListContain-ListItem-Contain': { marginTop: -1, backgroundColor: '#FFF' },
  'RankListContain-ListItem-ContainView': { ...row, minHeight: du(128), paddingHorizontal: du(32) },
  'RankListContain-ListItem-IndexText': { width: du(70), color: GREY_550, fontSize: du(30), fontWeight: '600' },
  'RankListContain-ListItem-ContentView': { flex: 1, marginHorizontal: du(20) },
  'RankListContain-ListItem-NicknamText': { color: GREY_900, fontSize: du(28), flexShrink: 1 },
  'RankListContain-ListItem-Icon_Contain': { ...row, gap: du(8) },
  'RankListContain-ListItem-Icon_Contain02': { ...row, gap: du(8), marginTop: du(12) },
  'RankListContain-ListItem-SexIcon': { width: du(28), height: du(28) },
  'RankListContain-ListItem-SexIcon_OnLine': { width: du(28), height: du(28) },
  'RankListContain-ListItem-FirstRechargeIcon': { width: du(32), height: du(32) },
  'RankListContain-ListItem-SignatureText': { color: GREY_550, fontSize: du(24), marginTop: du(8) },
  'RankListContain-ListItem-ValueText': { color: GREY_900, fontSize: du(32) },
  'RankListContain-ListItem-ValueDescText': { color: GREY_550, fontSize: du(20) },
  CRankListBottom_View: { alignItems: 'flex-end', marginLeft: du(24) },

  'CContainCelListItemContent-Nickname': { color: '#FFF', fontSize: du(26), fontWeight: '700' },
  'CContainCelListItemContent-MedalRoot': { ...row, gap: du(8), marginTop: du(8) },
  'CContainCelListItemContent-dateView': { ...day, paddingVertical: du(6) },
  'CContainCelListItemContent-dateView-small': { ...day, paddingVertical: du(4) },
  'CContainCelListItemContent-dateText': { ...dayText, fontSize: du(26) },
  'CContainCelListItemContent-dateText-small': { ...dayText, fontSize: du(22) },
  'CItemContent-Sex02': { ...centred, width: du(24), height: du(24), borderRadius: du(12) },

  'RankListHeader-Talent-Contain': { flexDirection: 'row', paddingTop: getStatusBarHeight() },
  'RankListHeader-Reward-Contain': {
    ...row,
    justifyContent: 'space-between',
    height: BAR.height + getStatusBarHeight(),
    paddingTop: getStatusBarHeight(),
  },
  'RankListHeader-Talent-Btn-Illustrate': iconButton,
  'RankListContain-Talent-Contain': { flex: 1 },
  'RankListContain-Talent-FlatList': { flex: 1 },
}));
