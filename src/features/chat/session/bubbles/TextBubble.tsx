import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { G } from '../../../../framework';
import { Image, View } from '../../../../framework/rx';
import { ButtonShell, du, useOwnLanguage } from '../../../../ui';
import { useFittedLines } from '../../../../ui/texts/useFittedLines';
import { type BubbleProps, holding } from './bubble';

/** Excludes punctuation at the end of a sentence. */
const LINK = /(?:https?:\/\/|www\.)[\w\-.~:/?#[\]@!$&'()*+,;=%]*[\w\-~/#=&%]/i;

const openLink = (link: string): void => G.openLink(/^www\./i.test(link) ? `https://${link}` : link);
const PARSE = [{ pattern: LINK, style: { textDecorationLine: 'underline' } as const, onPress: openLink }];

/** A text message. */
export function TextBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const { text, isOwn, isTooNew } = message;
  const side = isOwn ? 'Right' : 'Left';
  const { words, isTranslated, toggle } = useOwnLanguage(text, '聊天');
  const lines = useFittedLines(words);
  // The greeting of new friends is always in the reader's language.
  const isForeign = chat.needsTranslation && !isOwn && !isTooNew && text !== G.LANG.new_friend_chat_hello;
  return (
    <>
      <Pressable {...holding(props)} tabIndex={-1} style={{ flexShrink: 1 }}>
        <View style={['CBubble_Content', 'CBubble_Text_Root', `CBubble_Color_${side}`, `CBubble_Radius_${side}`]}>
          <View ref={lines}>
            <G.CommentRichText
              parse={PARSE}
              content={words}
              style={['CBubble_Text', isTooNew && { color: '#8A5200' }]}
            />
          </View>
        </View>
      </Pressable>
      {isForeign && (
        <ButtonShell
          aria-label={isTranslated ? G.LANG.look_origin : G.LANG.look_translate}
          hitSlop={du(16)}
          style={{ alignSelf: 'center' }}
          onPress={toggle}
        >
          <Image
            source={isTranslated ? 'chat_translated_new' : 'chat_no_translate_new'}
            resizeMode="contain"
            style={{ width: du(44), height: du(38) }}
          />
        </ButtonShell>
      )}
    </>
  );
}
