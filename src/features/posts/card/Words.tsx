import { lazy, type ReactNode, Suspense } from 'react';
import { G, ke } from '../../../framework';
import { Image, screen, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';
import { isLong, mentionsOf, notesOf, type PostRecord, PostType, wordsOf } from '../post';
import { FoldedText } from '../text/FoldedText';
import { LINK, PostRichText } from '../text/PostRichText';
import { isOnlyEmoji } from '../text/stickers';
import { useTranslation } from '../text/useTranslation';

const CRnRenderHtml = lazy(async () => ({ default: (await import('../richText/CRnRenderHtml')).CRnRenderHtml }));

const TALKATIVE: readonly (number | undefined)[] = [PostType.short, PostType.video];
const MORE_LINES = 5;
const FEW_LINES = 3;

export async function copy(text = ''): Promise<void> {
  if (!text) return;
  await G.Clipboard.setString(text);
  ke.MSG.show(G.LANG.copied);
}

interface WordsProps {
  post: PostRecord;
  isDetailPage?: boolean;
  /** The colour behind a text that is cut. */
  ground?: string;
  /** Asked for as the page opened. */
  isTranslated?: boolean;
}

/** Title and text of a post, and the way to read them in the own language. */
export function Words({ post, isDetailPage, ground, isTranslated }: WordsProps): ReactNode {
  const translation = useTranslation(post, isTranslated);
  const { title = post.title, content } = translation.shown ?? {};
  const words = content ?? wordsOf(post);
  const lines = TALKATIVE.includes(post.type) ? MORE_LINES : FEW_LINES;
  const isOffered = translation.isOffered && !isOnlyEmoji(title || words);
  return (
    <View style={{ gap: du(12) }}>
      {!!title && (
        <Text
          role="heading"
          numberOfLines={isDetailPage ? undefined : 2}
          style={isDetailPage ? [TITLE, LARGE] : TITLE}
          onLongPress={isDetailPage ? () => void copy(post.title) : undefined}
        >
          {post.type === PostType.question && <Image source="post_ask" style={QUESTION} />}
          {title}
        </Text>
      )}
      {isDetailPage && isLong(post) ? (
        <Suspense fallback={<Text style={{ color: '#2E2E40' }}>{words}</Text>}>
          <CRnRenderHtml
            html={translation.shown?.html ?? post.content}
            contentWidth={screen.width - 2 * du(32)}
            onTextLongPress={() => void copy(wordsOf(post))}
          />
        </Suspense>
      ) : (
        !!words && (
          <FoldedText
            selectable={isDetailPage}
            numberOfLines={isDetailPage ? undefined : lines}
            ground={ground}
            content={words}
            inviteAccountInfos={mentionsOf(post)}
            onLongPress={isDetailPage ? () => void copy(wordsOf(post)) : undefined}
          />
        )
      )}
      {isOffered && (
        <CBtnShell style={{ alignSelf: 'flex-start' }} onPress={translation.toggle}>
          <Text style={[LINK, { fontSize: du(26), lineHeight: du(40) }]}>
            {translation.shown ? G.LANG.look_origin : G.LANG.look_translate}
          </Text>
        </CBtnShell>
      )}
    </View>
  );
}

/** Whether there is anything to read. */
export const checkHasText = (post: PostRecord): boolean =>
  post.isForward ? notesOf(post).length > 0 : !!(isLong(post) ? post.title || wordsOf(post) : post.content);

/** Words of a list that names other posts, with their names alone. */
export const PlainWords = ({ post, lines }: { post: PostRecord; lines: number }): ReactNode => (
  <PostRichText
    numberOfLines={lines}
    content={post.title || wordsOf(post)}
    inviteAccountInfos={mentionsOf(post)}
    style={{ fontSize: du(28), lineHeight: du(42), color: '#6E6E86' }}
  />
);

const TITLE = { fontSize: du(32), lineHeight: du(46), fontWeight: 'bold', color: '#22222E' } as const;
const LARGE = { fontSize: du(40), lineHeight: du(58) };
const QUESTION = { width: du(34), height: du(34), marginRight: du(10), verticalAlign: 'middle' } as const;
