/*
 * Styles the bars at the top of a page, the notices about the connection, and a grid of rows and
 * columns. The title bars are built from BAR and BAR_TITLE, so their height follows the shared bar
 * and is not repeated here. Room for the status bar is added as padding or margin when a sheet's
 * function runs. The grid is the one sheet whose names are generated in a loop.
 */
import type { Sheet, Style } from '../../framework/rx';
import { BACKGROUND, GREY_550, RED } from '../colours';
import { du, sizeValue } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { BAR, BAR_TITLE } from '../headers/bar';
import { centred, fill, full, row } from '../layout';
import { box, sheet } from './sheet';

/** Above the page's scrolling content. */
const ABOVE = 9_999_999;

/**
 * Entries that spread BAR or use BAR.height stay aligned with each other when the bar's height
 * changes; a number in their place would not follow.
 */
export const titleHeaderSheet = sheet(() => ({
  'CTitleHeader-root': { width: '100%', justifyContent: 'center', paddingTop: getStatusBarHeight() },
  'CTitleHeader-text': BAR_TITLE,
  'CTitleHeader-bg': { ...fill, backgroundColor: '#FFF', ...centred },
  'CTitleHeader-btn-more': { ...box(BAR.height), ...centred },
  'CTitleHeader-btnContainer': BAR,
  CTitleHeader_New_Ani_content: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    zIndex: ABOVE,
    alignItems: 'center',
    paddingTop: getStatusBarHeight(),
  },
  CTitleHeader_New_content: { ...BAR, zIndex: 999, paddingRight: 16 },
  CTitleHeader_content_title_content: { ...fill, ...centred },
  CTitleHeader_right_more_content: { ...box(24, BAR.height), ...centred },
  CTitleHeader_edit_content: { height: BAR.height, ...centred, marginRight: du(12) },
  CTitleHeader_edit_border: {
    paddingHorizontal: du(24),
    paddingVertical: du(16),
    borderRadius: du(30),
    borderWidth: du(1),
    borderColor: 'rgba(255,255,255,0.5)',
    backgroundColor: 'rgba(255,255,255,0.3)',
  },
}));

export const pageHeaderSheet = sheet(() => ({
  // Reserves a fixed height, and the full width even on pages that centre their content.
  CPageHeader: { height: du(130), marginTop: getStatusBarHeight(), alignSelf: 'stretch' },
  'CPageHeader-statusbar-bg': { position: 'absolute', zIndex: -1 },
  CChat_MsgList_activity_bg: { ...full, backgroundColor: BACKGROUND },
  CChat_MsgList_activity_bg_image: { height: du(300), width: '100%' },
}));

/**
 * Applied over CPageHeader it lowers the height from 130 to 115, while the margin for the status
 * bar stays.
 */
export const whiteHeaderSheet = sheet(() => ({
  CPageHeader_white: { height: du(115), backgroundColor: 'white' },
}));

/**
 * An exclusive bound: the names run from _0 to _23.
 */
const SPANS = 24;
/**
 * The type accepts any number, so the compiler does not notice a span of SPANS or more, for which
 * no style is made.
 */
type Span = `${'CRow' | 'CCol'}_${number}`;

/** Rows and columns that divide a box by spans; span 0 uses the given size. */
export const layoutSheet: Sheet<'CRow' | 'CCol' | Span> = () => {
  const spans: Record<Span, Partial<Style>> = {};
  // Both names share one object. Spans count relative to their siblings: 8 beside 16 gives one
  // third and two thirds, 6 beside 6 gives halves. Span 0 is left empty, since a flex of 0 would
  // override the given size.
  for (let flex = 0; flex < SPANS; flex++) spans[`CRow_${flex}`] = spans[`CCol_${flex}`] = flex ? { flex } : {};
  return { CRow: { ...full, flexDirection: 'row' }, CCol: { height: '100%' }, ...spans };
};

export const stateBarSheet = sheet(() => {
  // CNetState sets its height after the spread, or 80 would win. Its two lines of 36 need 72,
  // which leaves 24 of the 96.
  const bar = { ...row, height: du(80), paddingHorizontal: du(28) };
  return {
    // The sentence needs two lines in most languages.
    CNetState: { ...bar, height: du(96), backgroundColor: '#FDE1E1' },
    CNetState_text: {
      flexShrink: 1,
      marginLeft: du(16),
      color: RED,
      fontSize: du(28),
      lineHeight: du(36),
      fontWeight: '600',
    },
    CImState: { ...bar, backgroundColor: BACKGROUND },
    CImState_ico: box(du(38)),
    CImState_text: { fontSize: 16, marginLeft: du(32), color: GREY_550 },
  };
});

/**
 * The lower margin is a share of the screen: at a height of 800 it is 800 / 2.5 = 320.
 */
export const gameNoticeSheet = sheet(() => ({
  CWG_Network_Not_Available_Container: {
    position: 'absolute',
    top: du(733),
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'center',
  },
  CWG_Network_Not_Available_Title: {
    backgroundColor: 'rgba(0,0,0,.8)',
    borderRadius: 6,
    paddingHorizontal: du(28),
    paddingVertical: du(24),
    marginBottom: sizeValue.fullHeight / 2.5,
    color: 'white',
    fontSize: du(28),
    maxWidth: du(606),
  },
}));
