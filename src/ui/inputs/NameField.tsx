import { type ReactNode, useRef } from 'react';
import type { TextInput as Field, TextInputProps } from 'react-native';
import { G } from '../../framework';
import { type StyleInput, TextInput, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_900 } from '../colours';
import { du } from '../design';
import { noRing, row } from '../layout';
import { Icon } from '../pictures/Icon';

interface Props extends Pick<TextInputProps, 'aria-label' | 'maxLength' | 'placeholder' | 'onSubmitEditing'> {
  value: string;
  onChangeText: (text: string) => void;
  /** Of the box around the text and the button. */
  style?: StyleInput;
}

/** The only field of a page that changes a name, with a button that empties it and keeps the keyboard open. */
export function NameField({ value, onChangeText, style, ...field }: Props): ReactNode {
  const input = useRef<Field>(null);
  const clear = (): void => {
    onChangeText('');
    input.current?.focus();
  };
  return (
    <View style={[BOX, style]}>
      <TextInput
        {...field}
        ref={input}
        autoFocus
        value={value}
        returnKeyType="done"
        onChangeText={onChangeText}
        style={TEXT}
      />
      {!!value && (
        <ButtonShell aria-label={G.LANG.common_btn_del} hitSlop={du(20)} onPress={clear}>
          <Icon source="common_search_delete" size={du(32)} />
        </ButtonShell>
      )}
    </View>
  );
}
const BOX = { ...row, height: du(88) } as const;
const TEXT = { flex: 1, height: '100%', fontSize: du(32), color: GREY_900, ...noRing } as const;
