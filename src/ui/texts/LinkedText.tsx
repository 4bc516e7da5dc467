import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { linkParts } from './links';

interface LinkedTextProps {
  text: string;
  /** What each of the names in the text opens. */
  links: Readonly<Record<string, () => void>>;
  style?: StyleInput;
  linkStyle?: StyleInput;
}

/** A text that names things which can be opened. */
export const LinkedText = ({ text, links, style, linkStyle }: LinkedTextProps): ReactNode => (
  <Text style={style}>
    {linkParts(text, links).map((part, index) =>
      part.onPress ? (
        // The same name may stand in the text more than once.
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts never change their order
        <Text key={index} role="link" style={linkStyle} onPress={part.onPress}>
          {part.text}
        </Text>
      ) : (
        part.text
      ),
    )}
  </Text>
);
