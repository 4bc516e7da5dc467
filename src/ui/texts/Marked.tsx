import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { IRIS } from '../colours';

interface MarkedProps {
  text: string;
  /** What was looked for; without it, or where it doesn't come up, the text stays plain. */
  word?: string;
  numberOfLines?: number;
  style?: StyleInput;
}
/** A text in which the word that was looked for stands out. */
export function Marked({ text, word = '', ...look }: MarkedProps): ReactNode {
  const wanted = word.trim().toLowerCase();
  const at = wanted ? text.toLowerCase().indexOf(wanted) : -1;
  const end = at + wanted.length;
  return (
    <Text {...look}>
      {at < 0 ? text : text.slice(0, at)}
      {at >= 0 && <Text style={{ color: IRIS }}>{text.slice(at, end)}</Text>}
      {at >= 0 && text.slice(end)}
    </Text>
  );
}
