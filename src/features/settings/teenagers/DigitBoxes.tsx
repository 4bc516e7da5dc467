import { type ReactNode, type RefObject, useRef, useState } from 'react';
import { type TextInput as Input, Pressable } from 'react-native';
import { digitsIn } from '../../../data/locale/digits';
import { G } from '../../../framework';
import { TextInput, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_900, SUBMIT_GRADIENT } from '../../../ui/colours';

interface DigitBoxesProps {
  inputSize?: number;
  label?: string;
  /** What has been entered, if the page can also clear it. */
  entered?: string;
  /** Gets the text field. */
  field?: RefObject<Input | null>;
  listenTextInputPswd: (digits: string) => void;
}

export const DIGITS = 4;
const CLEAR = { outlineStyle: 'none', caretColor: 'transparent' } as object;

/** A short numeric password with a dot for each digit; an invisible text field covers the boxes. */
export function DigitBoxes({
  inputSize = DIGITS,
  label = G.LANG.password,
  entered,
  field,
  listenTextInputPswd,
}: DigitBoxesProps): ReactNode {
  const [own, setOwn] = useState('');
  const digits = entered ?? own;
  const ownField = useRef<Input>(null);
  const input = field ?? ownField;
  const take = (text: string) => {
    const next = digitsIn(text).slice(0, inputSize);
    setOwn(next);
    listenTextInputPswd(next);
  };
  return (
    <Pressable accessible={false} tabIndex={-1} style={ROW} onPress={() => input.current?.focus()}>
      {Array.from({ length: inputSize }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: boxes are identified by position.
        <View key={place} style={[BOX, place === digits.length && { borderBottomColor: SUBMIT_GRADIENT[0] }]}>
          {place < digits.length && <View style={DOT} />}
          {place === digits.length && <View style={CARET} />}
        </View>
      ))}
      <TextInput
        ref={input}
        aria-label={label}
        value={digits}
        onChangeText={take}
        maxLength={inputSize}
        keyboardType="number-pad"
        secureTextEntry
        autoFocus
        caretHidden
        autoComplete="off"
        style={[FIELD, CLEAR]}
      />
    </Pressable>
  );
}

const ROW = { flexDirection: 'row', justifyContent: 'center', gap: du(40), marginTop: du(80) } as const;
const BOX = {
  width: du(100),
  height: du(90),
  alignItems: 'center',
  justifyContent: 'center',
  borderBottomWidth: du(3),
  borderBottomColor: '#D8DAE6',
  borderTopLeftRadius: du(16),
  borderTopRightRadius: du(16),
  backgroundColor: '#FFF',
} as const;
/** The text field's own is hidden: it would stand beside the boxes. */
const CARET = { width: du(3), height: du(40), backgroundColor: SUBMIT_GRADIENT[0] };
const DOT = { width: du(20), height: du(20), borderRadius: du(10), backgroundColor: GREY_900 };
const FIELD = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  color: 'transparent',
  backgroundColor: 'transparent',
} as const;
