import { type ReactNode, useState } from 'react';
import { Pressable } from 'react-native';
import { G, ke } from '../../../../framework';
import { Image, View } from '../../../../framework/rx';
import { ButtonShell, transformSize as du } from '../../../../ui';
import { type BubbleProps, holding } from './bubble';

/** Ends before the sign that ends a sentence. */
const LINK = /(?:https?:\/\/|www\.)[\w\-.~:/?#[\]@!$&'()*+,;=%]*[\w\-~/#=&%]/i;

function openLink(link: string): void {
  const url = /^www\./i.test(link) ? `https://${link}` : link;
  G.moduleMgr.push('CommonWebView', { param: { url, title: url.split('/')[2], isUserLink: true } });
}
const PARSE = [{ pattern: LINK, style: { textDecorationLine: 'underline' } as const, onPress: openLink }];

/** What somebody has written. */
export function TextBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const { text, isOwn, isTooNew } = message;
  const [translation, setTranslation] = useState<string>();
  const side = isOwn ? 'Right' : 'Left';
  const translate = () => {
    if (translation !== undefined) return setTranslation(undefined);
    G.getTranslateResult(text, (found) => (found ? setTranslation(found) : ke.MSG.show(G.LANG.translate_fail)), '聊天');
  };
  return (
    <>
      <Pressable {...holding(props)} tabIndex={-1} style={{ flexShrink: 1 }}>
        <View style={`CBubble_Content, CBubble_Text_Root, CBubble_Color_${side}, CBubble_Radius_${side}`}>
          <G.CommentRichText
            parse={PARSE}
            content={translation ?? text}
            style={['CBubble_Text', isTooNew && { color: '#8A5200' }]}
          />
        </View>
      </Pressable>
      {!isOwn && !isTooNew && chat.needsTranslation && (
        <ButtonShell
          aria-label={translation === undefined ? G.LANG.look_translate : G.LANG.look_origin}
          hitSlop={du(16)}
          style={{ alignSelf: 'center' }}
          onPress={translate}
        >
          <Image
            source={translation === undefined ? 'chat_no_translate_new' : 'chat_translated_new'}
            resizeMode="contain"
            style={{ width: du(36), height: du(32), opacity: translation === undefined ? 0.55 : 1 }}
          />
        </ButtonShell>
      )}
    </>
  );
}
