import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { LinearGradient, Text, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';
import { DUSK } from '../../../ui/colours';
import { LINK, PostRichText, type PostRichTextProps } from './PostRichText';

const SIZE = du(30);
const LINE = du(46);
/** So few signs fill no five lines on any phone. */
const SURELY_SHORT = 48;

interface FoldedTextProps extends PostRichTextProps {
  content: string;
  /** How many lines show; all when absent. */
  numberOfLines?: number;
}

/** The beginning of a text, and a word of it when there is more. */
export function FoldedText({ numberOfLines, ...text }: FoldedTextProps): ReactNode {
  const [measured, setMeasured] = useState<{ text: string; lines: number }>();
  const isShort = !numberOfLines || (text.content.length < SURELY_SHORT && !text.content.includes('\n'));
  const lines = measured?.text === text.content ? measured.lines : undefined;
  const body = { fontSize: SIZE, lineHeight: LINE, color: DUSK };
  return (
    <View>
      <PostRichText {...text} numberOfLines={numberOfLines} style={[body, text.style]} />
      {!isShort && lines === undefined && (
        // The whole text, unseen, until it has told its height.
        <View
          aria-hidden
          style={UNSEEN}
          onLayout={({ nativeEvent: { layout } }) =>
            setMeasured({ text: text.content, lines: Math.round(layout.height / LINE) })
          }
        >
          <PostRichText {...text} style={[body, text.style]} />
        </View>
      )}
      {!isShort && (lines ?? 0) > numberOfLines && (
        <View style={MORE}>
          <LinearGradient angle={90} colors={['rgba(255,255,255,0)', '#FFF']} style={{ width: du(80), height: LINE }} />
          <Text style={[body, LINK, { backgroundColor: '#FFF', paddingLeft: du(4) }]}>{G.LANG.all_text}</Text>
        </View>
      )}
    </View>
  );
}
const UNSEEN = { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' } as const;
const MORE = { position: 'absolute', right: 0, bottom: 0, flexDirection: 'row', pointerEvents: 'none' } as const;
