import type { ComponentProps, ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, Text } from '../../../framework/rx';
import { openUser } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { cutAtMentions, type Mention } from '../../../ui/texts/mentions';
import { visiblePart } from '../../../ui/texts/visiblePart';

export const LINK = { color: VIOLET_TEXT } as const;

type Content = readonly ({ Content: string } | { Resources: string })[];
export interface PostRichTextProps
  extends Pick<ComponentProps<typeof Text>, 'children' | 'numberOfLines' | 'onLongPress' | 'onPress' | 'selectable'> {
  /** Text with the names of stickers, or already split into parts. */
  content?: string | Content;
  /** The users mentioned in the text. */
  inviteAccountInfos?: readonly Mention[];
  style?: StyleInput;
  /** For one line in a list: stickers are shown as text. */
  isMessageMain?: boolean;
}

const asText = (content: Content): string =>
  content.map((item) => ('Content' in item ? item.Content : `[${item.Resources}]`)).join('');

/** A user's text with stickers and links to mentioned users. */
export function PostRichText({
  content = '',
  inviteAccountInfos,
  isMessageMain,
  children,
  ...text
}: PostRichTextProps): ReactNode {
  const words = typeof content === 'string' ? content : asText(content);
  const pieces = cutAtMentions(visiblePart(words, text.numberOfLines), inviteAccountInfos);
  return (
    <Text {...text}>
      {pieces.map(({ at, text: piece, mention }) =>
        mention ? (
          <Text key={at} role="link" style={LINK} onPress={() => openUser(mention)}>
            {piece}
          </Text>
        ) : (
          <G.CommentRichText key={at} content={piece} isMessageMain={isMessageMain} />
        ),
      )}
      {children}
    </Text>
  );
}
