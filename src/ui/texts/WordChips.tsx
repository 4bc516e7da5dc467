import { type ReactNode, useRef, useState } from 'react';
import { LABELS } from '../../data/lang/labels';
import { Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { Icon } from '../pictures/Icon';
import { fittingWords } from './fittingWords';
import { shortenText } from './shorten';

interface WordChipsProps {
  words: readonly string[];
  onPress: (word: string) => void;
}
const LONGEST = 7;
const GAP = 16;
const HEIGHT = 60;

/** Recent searches in up to three lines; an arrow shows the rest. */
export const WordChips = (props: WordChipsProps): ReactNode => <Chips key={props.words.join('\n')} {...props} />;

function Chips({ words, onPress }: WordChipsProps): ReactNode {
  const [fitting, setFitting] = useState<number>();
  const [isOpen, setOpen] = useState(false);
  const measured = useRef({ room: 0, widths: new Map<number, number>() }).current;
  const measure = (): void => {
    if (!measured.room || measured.widths.size < words.length) return;
    const widths = words.map((_, index) => (measured.widths.get(index) ?? 0) + du(GAP));
    setFitting(fittingWords(widths, measured.room + du(GAP), du(HEIGHT + GAP)));
  };
  const shown = fitting === undefined || isOpen ? words : words.slice(0, fitting);
  return (
    <View
      style={WORDS}
      onLayout={({ nativeEvent: { layout } }) => {
        measured.room = layout.width;
        measure();
      }}
    >
      {shown.map((word, index) => (
        <ButtonShell
          key={word}
          aria-label={word}
          style={WORD}
          onPress={() => onPress(word)}
          onLayout={({ nativeEvent: { layout } }) => {
            if (measured.widths.has(index)) return;
            measured.widths.set(index, layout.width);
            measure();
          }}
        >
          <Text style={{ color: '#5C5C70', fontSize: du(25) }}>{shortenText(word, LONGEST)}</Text>
        </ButtonShell>
      ))}
      {fitting !== undefined && (
        <ButtonShell
          aria-label={isOpen ? LABELS.hide : LABELS.show}
          style={[WORD, ARROW]}
          onPress={() => setOpen(!isOpen)}
        >
          <View style={{ transform: [{ rotate: isOpen ? '-90deg' : '90deg' }] }}>
            <Icon source="common_next" size={du(26)} color="#9A9AAD" />
          </View>
        </ButtonShell>
      )}
    </View>
  );
}
const WORDS = { flexDirection: 'row', flexWrap: 'wrap', gap: du(GAP) } as const;
const WORD = {
  height: du(HEIGHT),
  borderRadius: du(HEIGHT / 2),
  paddingHorizontal: du(26),
  justifyContent: 'center',
  // Visible on white and on coloured pages.
  backgroundColor: 'rgba(46,46,64,0.06)',
} as const;
const ARROW = { width: du(HEIGHT), paddingHorizontal: 0, alignItems: 'center' } as const;
