import type { ReactNode } from 'react';
import { PostType } from '../../../data/config/posts';
import { G } from '../../../framework';
import { Image, screen, Text, View } from '../../../framework/rx';
import { ButtonShell, copyText, du, HoldArea } from '../../../ui';
import { DIVIDER, GREY_550, GREY_850, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { midLine } from '../../../ui/texts/midLine';
import { ForwardTrend } from '../forward/ForwardTrend';
import { chainOf, isLong, mentionsOf, notesOf, type PostRecord, wordsOf } from '../post';
import { FoldedText } from '../text/FoldedText';
import { HtmlView } from '../text/HtmlView';
import { isForeign, type Translation, translate, useTranslated, useTranslation } from '../text/useTranslation';

const TALKATIVE: readonly (number | undefined)[] = [PostType.short, PostType.video];
const MORE_LINES = 5;
const FEW_LINES = 3;

interface PartProps {
  data: PostRecord;
  translation?: Translation;
  isDetailPage?: boolean;
}

/** The title of a long post. */
export function PostTitle({ data: post, translation, isDetailPage }: PartProps): ReactNode {
  const { title = post.title } = useTranslated(translation) ?? {};
  if (!title) return null;
  return (
    <HoldArea onLongPress={isDetailPage ? () => void copyText(post.title) : undefined}>
      <Text role="heading" numberOfLines={isDetailPage ? undefined : 2} style={isDetailPage ? [TITLE, LARGE] : TITLE}>
        {post.type === PostType.question && (
          <>
            <Image source="post_ask" style={QUESTION} />{' '}
          </>
        )}
        {title}
      </Text>
    </HoldArea>
  );
}

/** The text of a post: shortened in a feed, fully formatted on its own page. */
export function PostText({ data: post, translation, isDetailPage }: PartProps): ReactNode {
  const { content: words = wordsOf(post), html = post.content } = useTranslated(translation) ?? {};
  const copyAll = (): void => void copyText(wordsOf(post));
  if (isDetailPage && isLong(post)) {
    return <HtmlView isByUser html={html} contentWidth={screen.width - 2 * du(32)} onTextLongPress={copyAll} />;
  }
  if (!words) return null;
  return (
    <HoldArea onLongPress={isDetailPage ? copyAll : undefined}>
      <FoldedText
        look={isDetailPage ? READING : undefined}
        selectable={isDetailPage}
        numberOfLines={isDetailPage ? undefined : TALKATIVE.includes(post.type) ? MORE_LINES : FEW_LINES}
        content={words}
        inviteAccountInfos={mentionsOf(post)}
      />
    </HoldArea>
  );
}

/** The comments of everybody who forwarded the post, latest first. */
function Chain({ data: post, translation, isDetailPage }: PartProps): ReactNode {
  const translated = useTranslated(translation);
  return (
    <ForwardTrend
      forwardList={translated?.notes ?? notesOf(post)}
      inviteAccountInfos={mentionsOf(post)}
      showTranslate={!!translated}
      numberOfLines={isDetailPage ? undefined : FEW_LINES}
      style={isDetailPage && READING}
    />
  );
}

interface TranslateButtonProps {
  data: PostRecord;
  translation: Translation;
  color?: string;
  onPress?: () => void;
}
/** Translates the post, and back. */
export function TranslateButton({
  data: post,
  translation,
  color = GREY_550,
  onPress = () => translate(translation, post),
}: TranslateButtonProps): ReactNode {
  const translated = useTranslated(translation);
  if (!isForeign(post)) return null;
  return (
    <ButtonShell style={{ alignSelf: 'flex-start' }} onPress={onPress}>
      <Text style={{ color, fontSize: du(24), lineHeight: du(40) }}>
        {translated ? G.LANG.look_origin : G.LANG.look_translate}
      </Text>
    </ButtonShell>
  );
}

/** The same for the post's own page. */
export function TranslateAll({
  data: post,
  translation,
}: Pick<TranslateButtonProps, 'data' | 'translation'>): ReactNode {
  const translated = useTranslated(translation);
  if (!isForeign(post)) return null;
  const title = translated ? G.LANG.look_origin : G.LANG.translate_all;
  return (
    <ButtonShell
      aria-label={title}
      style={[PILL, translated ? QUIET : INVITING]}
      onPress={() => translate(translation, post)}
    >
      <Image source={translated ? 'translate_gray' : 'translate'} style={{ width: du(30), height: du(30) }} />
      <Text style={{ fontSize: du(28), color: translated ? GREY_550 : VIOLET_TEXT }}>{title}</Text>
    </ButtonShell>
  );
}

interface PostWordsProps extends PartProps {
  /** Starts with the translated text. */
  isTranslated?: boolean;
}
/** All texts of a post, with the button to translate them. */
export function PostWords({ isTranslated, translation: shared, ...props }: PostWordsProps): ReactNode {
  const translation = useTranslation(props.data, isTranslated, shared);
  const Offer = props.isDetailPage ? TranslateAll : TranslateButton;
  return (
    <View style={{ gap: du(12) }}>
      {chainOf(props.data).length > 0 ? (
        <Chain {...props} translation={translation} />
      ) : (
        <>
          <PostTitle {...props} translation={translation} />
          <PostText {...props} translation={translation} />
        </>
      )}
      <Offer data={props.data} translation={translation} />
    </View>
  );
}

/** On its own page a post is read, not skimmed. */
const READING = { fontSize: du(34), lineHeight: du(52), color: GREY_850 };
const TITLE = { fontSize: du(33), lineHeight: du(46), fontWeight: 'bold', color: GREY_900 } as const;
const LARGE = { fontSize: du(40), lineHeight: du(58) };
const PILL = {
  flexDirection: 'row',
  alignItems: 'center',
  alignSelf: 'flex-start',
  gap: du(10),
  height: du(50),
  marginVertical: du(16),
  paddingHorizontal: du(15),
  borderWidth: 0.8,
  borderRadius: du(25),
} as const;
const INVITING = { backgroundColor: '#F3F0FF', borderColor: '#DBCFFF' };
const QUIET = { backgroundColor: '#FFF', borderColor: DIVIDER };
const QUESTION = { width: du(34), ...midLine(34, 12) };
