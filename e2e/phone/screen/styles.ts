import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import type { Props } from './view';

type Length = number | 'auto' | `${number}%` | undefined;
type Apply = (node: Node, value: unknown) => void;

/** Phones ignore lengths in any other unit. */
function lengthOf(value: unknown): Length {
  if (value === 'auto' || /^-?[\d.]+%$/.test(String(value))) return value as Length;
  return Number.isFinite(Number(value ?? undefined)) ? Number(value) : undefined;
}
const numberOf = (value: unknown): number | undefined => (typeof value === 'number' ? value : undefined);

const ALIGN = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
};
const JUSTIFY = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
const DIRECTION = {
  column: FlexDirection.Column,
  'column-reverse': FlexDirection.ColumnReverse,
  row: FlexDirection.Row,
  'row-reverse': FlexDirection.RowReverse,
};
const WRAP = { nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse };
const POSITION = {
  relative: PositionType.Relative,
  absolute: PositionType.Absolute,
  static: PositionType.Static,
};
const OVERFLOW = { visible: Overflow.Visible, hidden: Overflow.Hidden, scroll: Overflow.Scroll };
const DISPLAY = { flex: Display.Flex, none: Display.None, contents: Display.Contents };

const oneOf =
  <T>(choices: Readonly<Record<string, T>>, usual: T, set: (node: Node, value: T) => void): Apply =>
  (node, value) =>
    set(node, choices[String(value)] ?? usual);

const STYLES: Record<string, Apply> = {
  alignItems: oneOf(ALIGN, Align.Stretch, (node, value) => node.setAlignItems(value)),
  alignSelf: oneOf(ALIGN, Align.Auto, (node, value) => node.setAlignSelf(value)),
  alignContent: oneOf(ALIGN, Align.FlexStart, (node, value) => node.setAlignContent(value)),
  justifyContent: oneOf(JUSTIFY, Justify.FlexStart, (node, value) => node.setJustifyContent(value)),
  flexDirection: oneOf(DIRECTION, FlexDirection.Column, (node, value) => node.setFlexDirection(value)),
  flexWrap: oneOf(WRAP, Wrap.NoWrap, (node, value) => node.setFlexWrap(value)),
  position: oneOf(POSITION, PositionType.Relative, (node, value) => node.setPositionType(value)),
  overflow: oneOf(OVERFLOW, Overflow.Visible, (node, value) => node.setOverflow(value)),
  display: oneOf(DISPLAY, Display.Flex, (node, value) => node.setDisplay(value)),
  flex: (node, value) => node.setFlex(numberOf(value)),
  flexGrow: (node, value) => node.setFlexGrow(numberOf(value)),
  flexShrink: (node, value) => node.setFlexShrink(numberOf(value)),
  flexBasis: (node, value) => node.setFlexBasis(lengthOf(value) ?? 'auto'),
  aspectRatio: (node, value) => node.setAspectRatio(numberOf(value)),
  width: (node, value) => node.setWidth(lengthOf(value) ?? 'auto'),
  height: (node, value) => node.setHeight(lengthOf(value) ?? 'auto'),
  minWidth: (node, value) => node.setMinWidth(lengthOf(value) as number),
  minHeight: (node, value) => node.setMinHeight(lengthOf(value) as number),
  maxWidth: (node, value) => node.setMaxWidth(lengthOf(value) as number),
  maxHeight: (node, value) => node.setMaxHeight(lengthOf(value) as number),
  gap: (node, value) => node.setGap(Gutter.All, lengthOf(value) as number),
  rowGap: (node, value) => node.setGap(Gutter.Row, lengthOf(value) as number),
  columnGap: (node, value) => node.setGap(Gutter.Column, lengthOf(value) as number),
  transform: (node, value) => node.setAlwaysFormsContainingBlock(!!(value as unknown[] | undefined)?.length),
};
/** As in `marginLeft` and `borderLeftWidth`. */
const SIDES = {
  '': Edge.All,
  Left: Edge.Left,
  Top: Edge.Top,
  Right: Edge.Right,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
};
for (const [side, edge] of Object.entries(SIDES)) {
  STYLES[`margin${side}`] = (node, value) => node.setMargin(edge, lengthOf(value));
  STYLES[`padding${side}`] = (node, value) => node.setPadding(edge, lengthOf(value) as number);
  STYLES[`border${side}Width`] = (node, value) => node.setBorder(edge, numberOf(value));
  // Lists have a property "horizontal", which isn't a place.
  if (side !== 'Horizontal' && side !== 'Vertical')
    STYLES[side ? side.toLowerCase() : 'inset'] = (node, value) => node.setPosition(edge, lengthOf(value) as number);
}
export const BORDERS = Object.keys(SIDES).map((side) => `border${side}Width`);

/** Sets the styles that have changed. */
export function style(node: Node, old: Props, props: Props): void {
  for (const name of new Set([...Object.keys(old), ...Object.keys(props)]))
    if (old[name] !== props[name]) STYLES[name]?.(node, props[name] ?? undefined);
}

/** The theme of Android pads fields that don't say otherwise. */
const FIELD_PADDING = [
  { edge: Edge.Left, points: 4, names: ['Left', 'Start', 'Horizontal', ''] },
  { edge: Edge.Right, points: 4, names: ['Right', 'End', 'Horizontal', ''] },
  { edge: Edge.Top, points: 10, names: ['Top', 'Vertical', ''] },
  { edge: Edge.Bottom, points: 11, names: ['Bottom', 'Vertical', ''] },
];
export function padField(node: Node, props: Props): void {
  for (const { edge, points, names } of FIELD_PADDING)
    if (names.every((name) => (props[`padding${name}`] ?? undefined) === undefined)) node.setPadding(edge, points);
}
