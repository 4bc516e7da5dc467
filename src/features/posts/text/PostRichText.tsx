import { Children, type ComponentProps, type ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, Text } from '../../../framework/rx';
import { openUser } from '../../../ui';
import { IRIS } from '../../../ui/colours';
import { cutAtMentions, type Mention } from '../../../ui/texts/mentions';

export const LINK = { color: IRIS } as const;

type Content = readonly ({ Content: string } | { Resources: string })[];
export interface PostRichTextProps
  extends Pick<ComponentProps<typeof Text>, 'children' | 'numberOfLines' | 'onLongPress' | 'onPress' | 'selectable'> {
  /** A text with the names of stickers in it, or the same cut at them. */
  content?: string | Content;
  /** Who is named in the text. */
  inviteAccountInfos?: readonly Mention[];
  style?: StyleInput;
  /** One line of a list: stickers are named, not drawn. */
  isMessageMain?: boolean;
}

const asText = (content: Content): string =>
  content.map((item) => ('Content' in item ? item.Content : `[${item.Resources}]`)).join('');

/** What somebody wrote: stickers are drawn, and the names of people lead to them. */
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
