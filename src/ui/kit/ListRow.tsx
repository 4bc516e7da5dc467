import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { DIVIDER, GREY_550, GREY_800 } from '../colours';
import { row } from '../layout';

export interface ListRowProps {
  content?: ReactNode;
  subCont?: ReactNode;
  textStyle?: StyleInput;
  subTextStyle?: StyleInput;
  contentStyle?: StyleInput;
  leftIcon?: ReactNode;
  leftStyle?: StyleInput;
  midStyle?: StyleInput;
  rightIcon?: ReactNode;
  rightStyle?: StyleInput;
  /** The left margin of the line below the row; false removes the line. */
  borderLeft?: number | boolean;
  /** For rows of which one can be chosen. */
  isChosen?: boolean;
  onPress?: () => void;
}

/** The lines below rows end as far from the edge as they begin. */
const LINE_FROM = 16;
const words = (text: ReactNode, style: StyleInput): ReactNode =>
  typeof text === 'string' || typeof text === 'number' ? <Text style={style}>{text}</Text> : text;

/** A list row with content on the left, one or two lines of text, and content on the right. */
export function ListRow(props: ListRowProps): ReactNode {
  const { borderLeft = LINE_FROM, isChosen, onPress } = props;
  const parts = (
    <>
      {!!props.leftIcon && <View style={[{ marginRight: 12 }, props.leftStyle]}>{props.leftIcon}</View>}
      <View style={[{ flex: 1, justifyContent: 'center' }, props.midStyle]}>
        {words(props.content, [{ ...NAME, color: GREY_800 }, props.textStyle])}
        {words(props.subCont, [{ ...NOTE, color: GREY_550 }, props.subTextStyle])}
      </View>
      {!!props.rightIcon && <View style={[{ marginLeft: 12 }, props.rightStyle]}>{props.rightIcon}</View>}
      {borderLeft !== false && <View style={[BORDER, { left: Number(borderLeft) }]} />}
    </>
  );
  const style = [ROW, props.contentStyle];
  if (!onPress) return <View style={style}>{parts}</View>;
  return (
    <ButtonShell
      {...(isChosen !== undefined && { role: 'radio', 'aria-checked': isChosen })}
      style={style}
      onPress={onPress}
    >
      {parts}
    </ButtonShell>
  );
}
/** Chinese and Korean characters are higher than Latin letters; rows of a list should be equally high. */
const NAME = { fontSize: 15, lineHeight: 21 } as const;
const NOTE = { marginTop: 2, fontSize: 12, lineHeight: 17 } as const;
const ROW = { ...row, minHeight: 50, paddingHorizontal: 16, paddingVertical: 10 } as const;
const BORDER = {
  position: 'absolute',
  right: LINE_FROM,
  bottom: 0,
  height: StyleSheet.hairlineWidth,
  backgroundColor: DIVIDER,
} as const;
