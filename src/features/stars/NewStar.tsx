import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { LIMITS } from '../../data/config/limits';
import { inParentheses } from '../../data/lang/wording';
import { G } from '../../framework';
import { Text, TextInput, useData, View } from '../../framework/rx';
import { ButtonShell, du } from '../../ui';
import { GREY_550, VIOLET_TEXT } from '../../ui/colours';
import { centred } from '../../ui/layout';
import { ACTION, FIELD, INPUT, Letter } from './Letter';
import { StarButton } from './StarButton';
import type { SkyProps } from './StarrySky';

const LONGEST = LIMITS.star.longest;

/** The form for a new star, with suggested texts on request. */
export function NewStar({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['text', 'isDrifting']);
  const { text = '', isDrifting } = sky.data;
  const { LANG } = G;
  const hints = G.appInfo.isCN ? [LANG.stars_share_strangers, LANG.stars_quietly_tell] : [];
  const callWords = (): void => {
    Keyboard.dismiss();
    sky.setData({ isDrifting: !isDrifting });
  };
  return (
    <Letter starCtrl={sky} onClose={() => sky.leaveWriting()}>
      <View style={FIELD}>
        <TextInput
          multiline
          maxLength={LONGEST}
          value={text}
          placeholder={[LANG.stars_write_you, ...hints].join('\n')}
          aria-label={LANG.stars_write_you}
          onChangeText={(words) => sky.write(words)}
          style={INPUT}
        />
        <Text style={COUNT}>{`${text.length}/${LONGEST}`}</Text>
      </View>
      <View style={{ flexDirection: 'row', gap: du(24) }}>
        <ButtonShell
          aria-label={LANG.almighty_starlight}
          style={[WORDS, isDrifting && CHOSEN]}
          onPressIn={sky.ring}
          onPress={callWords}
        >
          <Text style={{ fontSize: du(30), fontWeight: '700', color: VIOLET_TEXT }}>{LANG.almighty_starlight}</Text>
          <Text style={{ fontSize: du(22), color: VIOLET_TEXT }}>{inParentheses(LANG.shortcut_input)}</Text>
        </ButtonShell>
        <StarButton action="emit" starCtrl={sky} disabled={!text} style={ACTION} onPress={() => sky.emitStar()} />
      </View>
    </Letter>
  );
}
const COUNT = { color: GREY_550, fontSize: du(22), textAlign: 'right' } as const;
const WORDS = {
  flex: 1,
  gap: du(4),
  marginTop: du(32),
  borderRadius: du(44),
  ...centred,
  backgroundColor: '#FFF',
} as const;
const CHOSEN = { backgroundColor: '#DCD6FF' };
