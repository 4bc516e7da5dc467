import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';

interface MarkedProps {
  text: string;
  /** Drawn otherwise wherever the text has it, whatever signs it has. */
  mark: string;
  style?: StyleInput;
  markStyle: StyleInput;
}

export function Marked({ text, mark, style, markStyle }: MarkedProps): ReactNode {
  const parts = mark ? text.split(mark) : [text];
  return (
    <Text style={style}>
      {parts.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts never change their order
        <Text key={index}>
          {index > 0 && <Text style={markStyle}>{mark}</Text>}
          {part}
        </Text>
      ))}
    </Text>
  );
}
