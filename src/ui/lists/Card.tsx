import { Children, type ReactNode } from 'react';
import { View } from '../../framework/rx';
import { DIVIDER } from '../colours';
import { du } from '../design';
import { bottomCorners, topCorners } from '../layout';

interface CardRowProps {
  /** The row's place in the card, from 0. */
  index: number;
  /** How many rows the card has. */
  count: number;
  children: ReactNode;
}
/** One row of a white card: long lists draw their cards row by row. */
export const CardRow = ({ index, count, children }: CardRowProps): ReactNode => (
  <View style={[ROW, index === 0 && FIRST, index === count - 1 && LAST]}>
    {index > 0 && <View style={LINE} />}
    {children}
  </View>
);

/** A white card with a row for each child. */
export function Card({ children }: { children: ReactNode }): ReactNode {
  const rows = Children.toArray(children);
  return rows.map((row, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the rows have keys of their own.
    <CardRow key={index} index={index} count={rows.length}>
      {row}
    </CardRow>
  ));
}

const PADDING = 24;
const PICTURE = 96;
const GAP = 20;
/** The layout of what stands in such a row: a picture, words, and a button. */
export const CARD_ROW = { gap: du(GAP), paddingHorizontal: du(PADDING) } as const;
export const CARD_PICTURE = { width: du(PICTURE), alignItems: 'center' } as const;

const ROW = { marginHorizontal: du(32), backgroundColor: '#FFF' } as const;
const FIRST = { marginTop: du(16), ...topCorners(du(32)) } as const;
const LAST = { marginBottom: du(16), ...bottomCorners(du(32)) } as const;
/** Begins where the words do. */
const LINE = { height: 1, marginLeft: du(PADDING + PICTURE + GAP), backgroundColor: DIVIDER } as const;
