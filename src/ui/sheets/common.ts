import type { Sheet, Style } from '../../framework/rx';
import {
  BACKGROUND,
  BLUE,
  DIVIDER,
  GREY_300,
  GREY_500,
  GREY_550,
  GREY_600,
  GREY_700,
  GREY_850,
  GREY_900,
  PALE_BLUE,
  PINK,
  PURPLE,
  RED,
} from '../colours';
import { du, sizeValue } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { centred, spread } from '../layout';
import { sheet } from './sheet';

/** Colours with their style classes: [colour, text class, background class]. */
const COLOURS = [
  [PURPLE, 'PURPLE', 'BC_PURPLE'],
  [PINK, 'PINK', 'BC_PINK'],
  [RED, 'RED', 'BC_RED'],
  ['#fde1e1', 'RED_002', 'BC_RED_002'],
  ['#ffaf14', 'YELLOW', 'BC_YELLOW'],
  ['#fff2d9', 'YELLOW_002', 'BC_YELLOW_002'],
  ['#28c648', 'GREEN', 'BC_GREEN'],
  ['#d4f4da', 'GREEN_002', 'BC_GREEN_002'],
  [BLUE, 'BLUE', 'BC_BLUE'],
  ['#FFFFFF', 'WHITE', 'BC_WHITE'],
  [GREY_900, 'C_222', 'BC_222'],
  [GREY_850, 'C_2E2', 'BC_2E2'],
  [GREY_700, 'C_4B4', 'BC_4B4'],
  [GREY_550, 'C_6E6', 'BC_6E6'],
  [GREY_600, 'C_666', 'BC_666'],
  [GREY_550, 'C_999', 'BC_999'],
  [GREY_300, 'C_C0C', 'BC_C0C'],
  [BACKGROUND, 'C_F5F', 'BC_F5F'],
  ['#f9faff', 'C_F9F', 'BC_F9F'],
  [PALE_BLUE, 'C_EAE', 'BC_EAE'],
  [DIVIDER, 'C_F0F', 'BC_F0F'],
  [GREY_500, 'C_828'],
] as const;
const FONT_SIZES = [76, 64, 40, 36, 32, 30, 28, 24, 20] as const;

type Row = (typeof COLOURS)[number];
type ColourKey = Row[1] | Extract<Row, readonly [string, string, string]>[2];

type TextClass = `c_#${string}`;
type GroundClass = `bc_#${string}`;
type SizeClass = `fs_${number}`;
type StyleClass = TextClass | GroundClass | SizeClass;

/** The names of colour classes are lower case. */
const ofText = (colour: string) => `c_${colour.toLowerCase()}` as TextClass;
const ofGround = (colour: string) => `bc_${colour.toLowerCase()}` as GroundClass;

/** Maps the names that code uses to the classes. */
export const CSTYLE = Object.fromEntries([
  ...COLOURS.flatMap(([colour, text, ground]) => [
    [text, ofText(colour)],
    ...(ground ? [[ground, ofGround(colour)]] : []),
  ]),
  ...FONT_SIZES.map((size) => [`FS_${size}`, `fs_${size}`]),
]) as Readonly<Record<ColourKey | `FS_${(typeof FONT_SIZES)[number]}`, StyleClass>>;

/** Common layout styles, each named like its key. */
export const STYLE = {
  fixed: 'fixed',
  flex_center: 'flex_center',
  text_001: 'text_001',
  text_bold: 'text_bold',
  bg_001: 'bg_001',
  CPage_root: 'CPage_root',
} as const;

const BAR_HEIGHT = 50;

/** What `CSTYLE` names. */
export const classSheet: Sheet<StyleClass> = () => {
  const classes: Record<StyleClass, Partial<Style>> = {};
  for (const [colour] of COLOURS) {
    classes[ofText(colour)] = { color: colour };
    classes[ofGround(colour)] = { backgroundColor: colour };
  }
  for (const size of FONT_SIZES) classes[`fs_${size}`] = { fontSize: du(size) };
  return classes;
};

export const commonSheet = sheet(() => ({
  CPage_root: { width: '100%', height: '100%' },
  fixed: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 999,
    height: BAR_HEIGHT + getStatusBarHeight(),
    ...spread,
  },
  flex_center: centred,
  text_001: { color: 'black', fontSize: du(26) },
  'Common-fullScreen': { width: sizeValue.fullWidth, height: sizeValue.fullHeight },
  CIcoBtn: { width: du(72), height: du(72), ...centred },
  bg_001: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: '#1B1B1E',
    borderTopLeftRadius: du(40),
    borderTopRightRadius: du(40),
  },
  Popup: { padding: 24, ...centred },
  text_bold: { fontWeight: 'bold' },
  com_line: { backgroundColor: DIVIDER, height: du(1) },
  com_border_bottom: { borderBottomColor: DIVIDER, borderBottomWidth: du(1), height: du(94) },
  com_row: { display: 'flex', flexDirection: 'row' },
  com_center: centred,
  com_col: { display: 'flex', flexDirection: 'column' },
  com_flex_1: { flex: 1 },
  com_border_0: { borderTopWidth: 0, borderRightWidth: 0, borderBottomWidth: 0, borderLeftWidth: 0 },
}));
