import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { exactPattern } from '../../model/exactPattern';
import { VIOLET_TEXT } from '../colours';

interface MarkedProps {
  text: string;
  /** The search word; the text stays plain if it doesn't contain it. */
  word?: string;
  markStyle?: StyleInput;
  numberOfLines?: number;
  style?: StyleInput;
}
/** A text in which the search word is highlighted, wherever it occurs. */
export function Marked({ text, word = '', markStyle = MARK, ...look }: MarkedProps): ReactNode {
  const wanted = word.trim();
  const pieces = wanted ? text.split(new RegExp(`(${exactPattern(wanted).source})`, 'i')) : [text];
  return (
    <Text {...look}>
      {pieces.map((piece, at) =>
        at % 2 ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text keep their order.
          <Text key={at} style={markStyle}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}
const MARK = { color: VIOLET_TEXT };
