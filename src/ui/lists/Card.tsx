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
  /** Where the words of the rows begin, in design units; by default beside a picture. */
  wordsFrom?: number;
  children: ReactNode;
}
/** One row of a white card: long lists draw their cards row by row. */
export const CardRow = ({ index, count, wordsFrom = BESIDE_PICTURE, children }: CardRowProps): ReactNode => (
  <View style={[ROW, index === 0 && FIRST, index === count - 1 && LAST]}>
    {index > 0 && <View style={[LINE, { marginLeft: du(wordsFrom) }]} />}
    {children}
  </View>
);

/** A white card with a row for each child. */
export function Card({ children, wordsFrom }: Pick<CardRowProps, 'children' | 'wordsFrom'>): ReactNode {
  const rows = Children.toArray(children);
  return rows.map((row, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the rows have keys of their own.
    <CardRow key={index} index={index} count={rows.length} wordsFrom={wordsFrom}>
      {row}
    </CardRow>
  ));
}

/** A white card around rows of settings, which have lines of their own. */
export const Group = ({ children }: { children: ReactNode }): ReactNode => (
  <View style={GROUP}>
    <View style={WITHOUT_LAST_LINE}>{children}</View>
  </View>
);
const GROUP = {
  marginHorizontal: 16,
  marginTop: 12,
  borderRadius: 16,
  overflow: 'hidden',
  backgroundColor: '#FFF',
} as const;

const WITHOUT_LAST_LINE = { marginBottom: -1 };

const PADDING = 24;
const PICTURE = 96;
const GAP = 20;
const BESIDE_PICTURE = PADDING + PICTURE + GAP;
/** The layout of what stands in such a row: a picture, words, and a button. */
export const CARD_ROW = { gap: du(GAP), paddingHorizontal: du(PADDING) } as const;
export const CARD_PICTURE = { width: du(PICTURE), alignItems: 'center' } as const;

const ROW = { marginHorizontal: du(32), backgroundColor: '#FFF' } as const;
const FIRST = { marginTop: du(16), ...topCorners(du(32)) } as const;
const LAST = { marginBottom: du(16), ...bottomCorners(du(32)) } as const;
const LINE = { height: 1, marginRight: du(PADDING), backgroundColor: DIVIDER } as const;
