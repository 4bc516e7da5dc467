import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { type StyleInput, Text } from '../../../framework/rx';
import { openUser } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { cutAtMentions, type Mention } from '../../../ui/texts/mentions';

interface Props {
  content?: string;
  mentions?: readonly Mention[];
  /** Shown before the text, as a link to the user. */
  author?: Mention;
  numberOfLines?: number;
  style?: StyleInput;
}
/** A text in which users' names are links; its lines follow each other. */
export const MentionText = ({ content = '', mentions, author, numberOfLines, style }: Props): ReactNode => (
  <Text numberOfLines={numberOfLines} style={style}>
    {author && (
      <Text style={LINK} onPress={() => openUser(author)}>
        {`@${ke.isolated(author.nickname)}: `}
      </Text>
    )}
    {cutAtMentions(content.replace(/\n\s*/g, ' '), mentions).map(({ at, text, mention }) =>
      mention ? (
        <Text key={at} style={LINK} onPress={() => openUser(mention)}>
          {text}
        </Text>
      ) : (
        <G.CommentRichText key={at} content={text} />
      ),
    )}
  </Text>
);
const LINK = { color: VIOLET_TEXT };
