import type { ReactNode } from 'react';
import type { StyleInput } from '../../framework/rx';
import { exactPattern } from '../../model/exactPattern';
import { ParsedText } from '../../ui';

interface EmphasisedProps {
  text: string;
  /** The part of the text that is highlighted. */
  mark: string;
  style?: StyleInput;
  markStyle: StyleInput;
}

export const Emphasised = ({ text, mark, style, markStyle }: EmphasisedProps): ReactNode => (
  <ParsedText parse={[{ pattern: exactPattern(mark), style: markStyle }]} style={style}>
    {text}
  </ParsedText>
);
