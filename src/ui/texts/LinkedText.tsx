import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { linkParts } from './links';

interface LinkedTextProps {
  text: string;
  /** The action of each linked word. */
  links: Readonly<Record<string, () => void>>;
  style?: StyleInput;
  linkStyle?: StyleInput;
}

/** A text with linked words. */
export const LinkedText = ({ text, links, style, linkStyle }: LinkedTextProps): ReactNode => (
  <Text style={style}>
    {linkParts(text, links).map((part, index) =>
      part.onPress ? (
        // The same word may appear more than once.
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change their order.
        <Text key={index} role="link" style={linkStyle} onPress={part.onPress}>
          {part.text}
        </Text>
      ) : (
        part.text
      ),
    )}
  </Text>
);
