import { type ComponentProps, createElement, Fragment, type ReactNode } from 'react';
import { Platform } from 'react-native';
import { G } from '../../framework';
import { FastImage, type StyleInput, Text, View } from '../../framework/rx';
import { du, ParsedText } from '../../ui';
import { GREY_500, PINK } from '../../ui/colours';
import { midLine } from '../../ui/texts/midLine';
import { visiblePart } from '../../ui/texts/visiblePart';
import { type ContentItem, splitStickers } from './text';

interface CommentRichTextProps
  extends Pick<ComponentProps<typeof Text>, 'children' | 'numberOfLines' | 'onLongPress' | 'onPress' | 'selectable'> {
  content?: string;
  style?: StyleInput;
  /** Parts with their own style that can be pressed. */
  parse?: ComponentProps<typeof ParsedText>['parse'];
  /** For one line in a list: stickers are shown as text. */
  isMessageMain?: boolean;
  isChatList?: boolean;
  /** 0 if the latest message is an unopened gift. */
  giftOpen?: number;
  darkTheme?: boolean;
  /** The message requires a newer version of the app. */
  isNeedUp?: boolean;
}

const PALE = '#e2e7ff';

function colourOf(text: string, props: CommentRichTextProps): StyleInput {
  const { isMessageMain, isChatList, giftOpen, darkTheme, isNeedUp } = props;
  if (isChatList && giftOpen === 0 && [G.LANG.gift, G.LANG.chat_gift_information_remind].includes(text)) {
    return { color: PINK };
  }
  // Texts with stickers keep the colour of their row.
  if (isMessageMain && !text.includes('[')) return { color: darkTheme ? PALE : isNeedUp ? '#FFAF14' : GREY_500 };
  return darkTheme && { color: PALE };
}

/** A text with its small stickers. */
export function CommentRichText(props: CommentRichTextProps): ReactNode {
  const { content = '', style, parse = [], isMessageMain, isNeedUp, children, ...text } = props;
  const { numberOfLines, onLongPress, onPress, selectable } = text;
  const draw = (item: ContentItem): ReactNode => {
    if ('Resources' in item && !isMessageMain) return <Inline {...item} />;
    const words = 'Content' in item ? item.Content : G.LANG.emoji_placeholder;
    const shown = isNeedUp ? G.LANG.new_edition_restart_experience_app : words;
    return (
      <ParsedText parse={parse} style={colourOf(shown, props)}>
        {shown}
      </ParsedText>
    );
  };
  return (
    <Text
      numberOfLines={numberOfLines}
      onLongPress={onLongPress}
      onPress={onPress}
      selectable={selectable}
      style={style}
    >
      {createElement(Fragment, null, ...splitStickers(visiblePart(content, numberOfLines)).map(draw))}
      {children}
    </Text>
  );
}

/** iPhones make no room below the line where it has no letters, and would cut the sticker off there. */
const LETTER = '\u200b';
const Inline = ({ Resources }: { Resources: string }): ReactNode => (
  <>
    <View style={STICKER}>
      <FastImage source={Resources} resizeMode="contain" style={PICTURE} />
    </View>
    {LETTER}
  </>
);
const SIZE = 38;
/** Android cuts off the feet of letters where a picture on the line is too high for it, so it sticks out of a lower box. */
const ROOM = Platform.OS === 'android' ? 32 : SIZE;
const STICKER = { width: du(SIZE), ...midLine(ROOM) };
const PICTURE = { width: du(SIZE), height: du(SIZE), marginTop: du((ROOM - SIZE) / 2) };
