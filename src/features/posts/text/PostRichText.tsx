import { Children, type ComponentProps, type ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, Text } from '../../../framework/rx';
import { openUser } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { cutAtMentions, type Mention } from '../../../ui/texts/mentions';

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
  const pieces = cutAtMentions(typeof content === 'string' ? content : asText(content), inviteAccountInfos);
  return (
    <Text {...text}>
      {Children.toArray(
        pieces.map(({ text: words, mention }) =>
          mention ? (
            <Text key="" role="link" style={LINK} onPress={() => openUser(mention)}>
              {words}
            </Text>
          ) : (
            <G.CommentRichText key="" content={words} isMessageMain={isMessageMain} />
          ),
        ),
      )}
      {children}
    </Text>
  );
}
