import type { ViewStyle } from 'react-native';
import { du, screen } from '../framework/rx';
import { GREY_200, GREY_550, GREY_800, LILAC } from './colours';
import { getStatusBarHeight } from './device/insets';

export { du };

const PIXELS = [
  5, 10, 12, 14, 16, 18, 20, 22, 24, 25, 26, 28, 30, 32, 34, 36, 40, 46, 48, 50, 60, 70, 80, 90, 100, 120, 130, 140,
  150, 200,
] as const;
const SHARES = [50, 60, 75, 95] as const;
const { width, height } = screen;

type Lengths = Record<
  `PIXEL_${(typeof PIXELS)[number]}` | `percent${(typeof SHARES)[number]}${'Width' | 'Height'}`,
  number
>;

export const sizeValue = {
  fullWidth: width,
  fullHeight: height,
  ...(Object.fromEntries([
    ...SHARES.flatMap((share) => [
      [`percent${share}Width`, (width * share) / 100],
      [`percent${share}Height`, (height * share) / 100],
    ]),
    ...PIXELS.map((units) => [`PIXEL_${units}`, du(units)]),
  ]) as Lengths),
};

export const styleValue = {
  defaultPageBackground: '#FFF',
  mainFontColor: GREY_800,
  subFontColor: GREY_550,
  mainFontSize: 14,
  tabFontColor: '#b0b0b0',
  tabActiveFontColor: '#373637',
  mainColor: LILAC,
  mainBgColor: '#eff7e4',
  scale: screen.pixelRatio,
  white: 'white',
  imgBG: 'rgb(246,246,246)',
} as const;

const directions = ['row', 'row-reverse', 'column', 'column-reverse'] as const;
const spaces = (kind: 'margin' | 'padding', values: readonly number[], side: 'T_B' | 'L_R'): [string, ViewStyle][] =>
  values.map((value) => [
    `${kind}_${side}_${value}`,
    { [`${kind}${side === 'T_B' ? 'Vertical' : 'Horizontal'}`]: value },
  ]);

/** Plain layout styles in points, for views that don't accept style names. */
export const commonStyle = {
  ...Object.fromEntries(
    directions.map((flexDirection) => [`flex_${flexDirection.replace('-', '_')}`, { flexDirection }]),
  ),
  flex_center: { alignItems: 'center', justifyContent: 'center' },
  flex_center_vertical: { alignItems: 'center' },
  flex_row_center: { flexDirection: 'row', alignItems: 'center' },
  flex_L_R: { flexDirection: 'row', justifyContent: 'space-between', flexWrap: 'nowrap' },
  flex_T_B: { flexDirection: 'column', justifyContent: 'space-around', flexWrap: 'nowrap' },
  flex_space_around: { justifyContent: 'space-around' },
  flex_space_between: { justifyContent: 'space-between' },
  ...Object.fromEntries(
    ['red', 'blue', 'gray', 'yellow', 'green', 'black'].map((borderColor) => [
      `border_${borderColor}`,
      { borderWidth: 1, borderColor },
    ]),
  ),
  border_bottom_L_R_radius_5: { borderBottomLeftRadius: 5, borderBottomRightRadius: 5 },
  border_under_line: { borderBottomWidth: 0.3, borderBottomColor: '#b5b5b5' },
  ...Object.fromEntries([
    ...spaces('margin', [5, 10], 'T_B'),
    ...spaces('margin', [5, 10], 'L_R'),
    ...spaces('padding', [5, 10], 'T_B'),
    ...spaces('padding', [5, 10, 15], 'L_R'),
    ...[5, 10, 30].map((padding) => [`padding_${padding}`, { padding }]),
    ...[10, 20, 30].map((share) => [`bg_transparent_${share}`, { backgroundColor: `rgba(95,95,95,0.${share / 10})` }]),
    ...[1, 2, 3, 4, 5].map((flex) => [`flex_${flex}`, { flex }]),
  ]),
  bg_white: { backgroundColor: '#FFF' },
  bg_black: { backgroundColor: '#000000' },
  bg_gray: { backgroundColor: GREY_200 },
  bg_default: { backgroundColor: styleValue.defaultPageBackground },
  color_default_background: { backgroundColor: styleValue.defaultPageBackground },
  bg_transparent: { backgroundColor: 'transparent' },
  fullFill: { width: '100%', height: '100%' },
  fullWidth: { width: '100%' },
  fullHeight: { height: '100%' },
  fullScreenWidth: { width },
  fullScreenHeight: { height },
  screenPadding: { paddingTop: getStatusBarHeight() },
} as const;
