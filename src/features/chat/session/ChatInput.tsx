import { type ReactNode, useRef, useState } from 'react';
import { type TextInput as Field, type NativeSyntheticEvent, Platform } from 'react-native';
import { G } from '../../../framework';
import { Text, TextInput, View } from '../../../framework/rx';
import { BtnShell, CSvg, transformSize as du, getBottomSpace } from '../../../ui';

const MOST_CHARACTERS = 2000;

/** A browser says more of a key than a phone. */
interface Key {
  key: string;
  shiftKey?: boolean;
  /** The key belongs to a word that is still being put together. */
  isComposing?: boolean;
}

interface ChatInputProps {
  /** Answers whether the text has gone; otherwise it stays. */
  onSend: (text: string) => boolean;
}
/** Where the user writes. With a real keyboard Enter sends, and with Shift it begins a line. */
export function ChatInput({ onSend }: ChatInputProps): ReactNode {
  const [text, setText] = useState('');
  const field = useRef<Field>(null);
  const send = () => {
    if (onSend(text)) setText('');
    field.current?.focus();
  };
  const sendOnEnter = (event: NativeSyntheticEvent<Key>) => {
    const { key, shiftKey, isComposing } = event.nativeEvent;
    if (key !== 'Enter' || shiftKey || isComposing) return;
    event.preventDefault();
    send();
  };
  return (
    <View style={['CChat_Input', { paddingBottom: du(16) + getBottomSpace() }]}>
      <View style="CChat_Input_Box">
        {/* The field is as high as its text. */}
        <Text aria-hidden style="CChat_Input_Text, CChat_Input_Measure">
          {`${text}\u200b`}
        </Text>
        <TextInput
          ref={field}
          multiline
          maxLength={MOST_CHARACTERS}
          value={text}
          onChangeText={setText}
          placeholder={G.LANG.textinput_chat_placeholder}
          placeholderTextColor="#8d92a1"
          aria-label={G.LANG.textinput_chat_placeholder}
          onKeyPress={Platform.OS === 'web' ? sendOnEnter : undefined}
          style={['CChat_Input_Text, CChat_Input_Field', NO_RING]}
        />
      </View>
      {!!text && (
        <BtnShell aria-label={G.LANG.send} style="CChat_Input_Send" onPress={send}>
          <CSvg source="message_send" size={du(40)} color="#ffffff" />
        </BtnShell>
      )}
    </View>
  );
}
/** The box around it shows where the caret is. */
const NO_RING = { outlineStyle: 'none' } as object;
