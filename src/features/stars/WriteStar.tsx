import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { ScrollView, Text, TextInput, View } from '../../framework/rx';
import { CBtnShell, transformSize as du, KeComps } from '../../ui';
import { ACTION, FIELD, INPUT, Letter } from './Letter';
import type { StarrySky } from './StarrySky';

const LONGEST = 200;

/** Where one writes what goes up into the sky; ready-made words stand below. */
export function WriteStar({ sky }: { sky: StarrySky }): ReactNode {
  const [text, setText] = useState('');
  const { universalStar = [] } = G.starrySkyCtrl.data;
  const choose = (words: string): void => {
    setText(words);
    sky.sound('star_music_btn');
    G.biCommunity.event('almighty_starlight', { copywriting_star: words });
  };
  return (
    <Letter onClose={() => sky.show('rest')}>
      <View style={FIELD}>
        <TextInput
          multiline
          maxLength={LONGEST}
          value={text}
          placeholder={G.LANG.stars_write_you}
          aria-label={G.LANG.stars_write_you}
          placeholderTextColor="#C0C4CE"
          onChangeText={setText}
          style={INPUT}
        />
        <Text style={COUNT}>{`${text.length}/${LONGEST}`}</Text>
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={{ gap: du(16) }}
        style={CHIPS}
      >
        {universalStar.map((words) => (
          <CBtnShell key={words} aria-label={words} style={CHIP} onPress={() => choose(words)}>
            <Text numberOfLines={1} style={CHIP_TEXT}>
              {words}
            </Text>
          </CBtnShell>
        ))}
      </ScrollView>
      <KeComps.GradientBtn
        title={G.LANG.star_emit_starlight}
        disabled={!text}
        style={ACTION}
        onPress={() => sky.emitStar(text, universalStar.includes(text))}
      />
    </Letter>
  );
}
const COUNT = { color: '#C0C4CE', fontSize: du(22), textAlign: 'right' } as const;
const CHIPS = { marginTop: du(24), flexGrow: 0 };
const CHIP = {
  maxWidth: du(380),
  paddingHorizontal: du(24),
  paddingVertical: du(12),
  borderRadius: du(30),
  backgroundColor: '#fff',
};
const CHIP_TEXT = { color: '#7F76E2', fontSize: du(24) };
