import { Children, type ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, Text } from '../../../framework/rx';
import { type Mention, piecesOf } from './ownComment';

export const openPerson = (userId: number | string | undefined): void => {
  if (userId === undefined) return;
  G.accCtrl.getUserInfo(userId, 'normal', (ctrl) => G.moduleMgr.push('CPersonalPage', { param: { userId, ctrl } }));
};

interface Props {
  content?: string;
  mentions?: readonly Mention[];
  /** Stands before the text and leads to a person too. */
  author?: Mention;
  numberOfLines?: number;
  style?: StyleInput;
}
/** A text in which the names of people lead to them. */
export const MentionText = ({ content = '', mentions, author, numberOfLines, style }: Props): ReactNode => (
  <Text numberOfLines={numberOfLines} style={style}>
    {author && (
      <Text style={LINK} onPress={() => openPerson(author.accountId)}>
        {`@${author.nickname}: `}
      </Text>
    )}
    {Children.toArray(
      piecesOf(content, mentions).map(({ text, mention }) =>
        mention ? (
          <Text key="" style={LINK} onPress={() => openPerson(mention.accountId)}>
            {text}
          </Text>
        ) : (
          <G.CommentRichText key="" content={text} />
        ),
      ),
    )}
  </Text>
);
const LINK = { color: '#7F76E2' };
