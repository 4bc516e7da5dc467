import type { Style } from '../../framework/rx';
import { DIVIDER } from '../colours';
import { centred, full, row } from '../layout';

type Classes<Name extends string> = Readonly<Record<Name, Partial<Style>>>;

/** Creates a style class for each entry, with a value derived from it. */
const classes = <Name extends string, Value>(
  table: Readonly<Record<Name, Value>>,
  style: (value: Value) => Partial<Style>,
): Classes<Name> =>
  Object.fromEntries(Object.entries<Value>(table).map(([name, value]) => [name, style(value)])) as Classes<Name>;

const TEXT = '#444';
const PALE = '#aaa';

/** Colours, font sizes, gaps and layouts of the component kit, in points. */
export const styles = {
  ...classes(
    {
      red: '#f73120',
      orange: '#fb5b04',
      yellow: '#ffdc68',
      green: 'rgb(52,210,181)',
      cyan: '#00FFFF',
      blue: '#1b9af7',
      purple: '#800080',
      black: '#000',
      white: '#FFF',
      gray: '#808080',
      drakGray: '#A9A9A9',
      lightGray: 'rgb(248,248,248)',
      tomato: '#FF6347',
      PeachPuff: '#FFDAB9',
      clear: 'transparent',
      themeFontColor: '#85C42F',
      textBlockColor: TEXT,
      textBlockColor2: '#777',
      textGrayColor: PALE,
      link: '#1a73e8',
    },
    (color) => ({ color }),
  ),
  ...classes(
    {
      b_Red: 'rgb(255,0,0)',
      b_orange: '#fb5b04',
      b_yellow: '#ffdc68',
      b_green: 'rgb(52,210,181)',
      b_cyan: '#00FFFF',
      b_blue: '#1b9af7',
      b_purple: '#800080',
      b_black: '#000',
      b_white: '#FFF',
      b_gray: '#808080',
      b_drakGray: '#A9A9A9',
      b_lightGray: 'rgb(242,242,242)',
      b_tomato: '#FF6347',
      b_PeachPuff: '#FFDAB9',
      b_clear: 'transparent',
      bgColor: '#f7f7f7',
    },
    (backgroundColor) => ({ backgroundColor }),
  ),
  ...classes({ h: 16, f12: 12, f13: 13, f14: 14, f15: 15, f16: 16, f17: 17 }, (fontSize) => ({
    fontSize,
    color: TEXT,
  })),
  ...classes({ p: 12, sf12: 12, sf13: 13, sf14: 14 }, (fontSize) => ({ fontSize, color: PALE })),
  ...classes({ f18: 18, f22: 22, f24: 24 }, (fontSize) => ({ fontSize, color: TEXT, fontWeight: 'bold' })),
  f20: { fontSize: 20, color: TEXT, fontWeight: 'bold', lineHeight: 30 },
  ...classes({ padL5: 5, padL10: 10 }, (paddingLeft) => ({ paddingLeft })),
  ...classes({ padR5: 5, padR10: 10 }, (paddingRight) => ({ paddingRight })),
  ...classes({ padT5: 5, padT10: 10 }, (paddingTop) => ({ paddingTop })),
  ...classes({ padB5: 5, padB10: 10 }, (paddingBottom) => ({ paddingBottom })),
  ...classes({ marL5: 5, marL10: 10 }, (marginLeft) => ({ marginLeft })),
  ...classes({ marR5: 5, marR10: 10 }, (marginRight) => ({ marginRight })),
  ...classes({ marT5: 5, marT7: 7, marT10: 10 }, (marginTop) => ({ marginTop })),
  ...classes({ marB5: 5, marB10: 10 }, (marginBottom) => ({ marginBottom })),
  ...classes({ padding_T_B_5: 5, padding_T_B_10: 10 }, (paddingVertical) => ({ paddingVertical })),
  ...classes({ padding_L_R_5: 5, padding_L_R_10: 10 }, (paddingHorizontal) => ({ paddingHorizontal })),
  ...classes({ flex_1: 1, flex_2: 2, flex_3: 3, flex_4: 4, flex_5: 5 }, (flex) => ({ flex })),
  ...classes(
    {
      flex_row: 'row',
      flex_row_reverse: 'row-reverse',
      flex_column: 'column',
      flex_column_reverse: 'column-reverse',
    } as const,
    (flexDirection) => ({ display: 'flex', flexDirection }),
  ),
  flex_center: centred,
  flex_center_vertical: { alignItems: 'center' },
  flex_L_R: { flexDirection: 'row', justifyContent: 'space-between', flexWrap: 'nowrap' },
  rowCenter: { ...row, justifyContent: 'center' },
  onlyCenter: centred,
  center: { flex: 1, ...centred },
  fullFill: full,
  fullWidth: { width: '100%' },
  fullHeight: { height: '100%' },
  line: { height: 1, backgroundColor: DIVIDER },
  bottomLine: { borderBottomWidth: 1, borderBottomColor: '#ddd' },
  border_under_line: { borderBottomWidth: 0.3, borderBottomColor: '#b5b5b5' },
  themeBtn: { shadowOffset: { width: 1, height: 1 }, shadowColor: '#85C42F', shadowOpacity: 0.8 },
} as const satisfies Classes<string>;
