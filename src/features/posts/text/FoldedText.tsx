import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { LinearGradient, Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_850 } from '../../../ui/colours';
import { visiblePart } from '../../../ui/texts/visiblePart';
import { LINK, PostRichText, type PostRichTextProps } from './PostRichText';

/** The text of posts in lists. */
export const PLAIN = { fontSize: du(32), lineHeight: du(47), color: GREY_850 };
/** A text this short never needs more than three lines. */
const SURELY_SHORT = 40;
/** Whether the first letter outside of tags is right-to-left, which decides where lines start. */
const runsLeftwards = (content: string): boolean =>
  /^\P{L}*[\p{Script=Arabic}\p{Script=Hebrew}]/u.test(content.replace(/<[^<>]*>/g, ''));

interface FoldedTextProps extends PostRichTextProps {
  content: string;
  /** The number of visible lines; all if absent. */
  numberOfLines?: number;
  look?: typeof PLAIN;
  /** On a picture nothing can cover the text, so the link for more is below it. */
  isOnPicture?: boolean;
}

/** A shortened text with a link that shows the rest. */
export function FoldedText({ numberOfLines, look = PLAIN, isOnPicture, ...text }: FoldedTextProps): ReactNode {
  const [measured, setMeasured] = useState<{ text: string; lines: number }>();
  const isShort = !numberOfLines || (text.content.length < SURELY_SHORT && !text.content.includes('\n'));
  const lines = measured?.text === text.content ? measured.lines : undefined;
  const hasMore = !isShort && (lines ?? 0) > numberOfLines;
  const isLeftwards = hasMore && runsLeftwards(text.content);
  return (
    <View>
      <PostRichText {...text} numberOfLines={numberOfLines} style={[look, text.style]} />
      {!isShort && lines === undefined && (
        // An invisible copy with one more line, to measure its height.
        <View
          aria-hidden
          style={UNSEEN}
          onLayout={({ nativeEvent: { layout } }) =>
            setMeasured({ text: text.content, lines: Math.round(layout.height / look.lineHeight) })
          }
        >
          <PostRichText {...text} content={visiblePart(text.content, numberOfLines + 1)} style={[look, text.style]} />
        </View>
      )}
      {hasMore && isOnPicture && <Text style={[look, { fontWeight: 'bold' }]}>{G.LANG.all_text}</Text>}
      {hasMore && !isOnPicture && (
        <View style={[MORE, isLeftwards ? { left: 0, flexDirection: 'row-reverse' } : { right: 0 }]}>
          <LinearGradient
            angle={isLeftwards ? 270 : 90}
            colors={['rgba(255,255,255,0)', '#FFF']}
            style={{ width: du(80), height: look.lineHeight }}
          />
          <Text style={[look, LINK, { backgroundColor: '#FFF', paddingHorizontal: du(4) }]}>{G.LANG.all_text}</Text>
        </View>
      )}
    </View>
  );
}
const UNSEEN = { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' } as const;
const MORE = { position: 'absolute', bottom: 0, flexDirection: 'row', pointerEvents: 'none' } as const;
