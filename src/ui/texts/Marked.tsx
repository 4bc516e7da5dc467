import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { VIOLET_TEXT } from '../colours';

interface MarkedProps {
  text: string;
  /** The search word; the text stays plain if it doesn't contain it. */
  word?: string;
  numberOfLines?: number;
  style?: StyleInput;
}
/** A text in which the search word is highlighted. */
export function Marked({ text, word = '', ...look }: MarkedProps): ReactNode {
  const wanted = word.trim().toLowerCase();
  const at = wanted ? text.toLowerCase().indexOf(wanted) : -1;
  const end = at + wanted.length;
  return (
    <Text {...look}>
      {at < 0 ? text : text.slice(0, at)}
      {at >= 0 && <Text style={{ color: VIOLET_TEXT }}>{text.slice(at, end)}</Text>}
      {at >= 0 && text.slice(end)}
    </Text>
  );
}
