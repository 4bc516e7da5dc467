import { type ReactNode, useRef, useState } from 'react';
import { type TextInput as Field, Platform } from 'react-native';
import { G } from '../../../framework';
import { TextInput, View } from '../../../framework/rx';
import { BtnShell, CSvg, transformSize as du, getBottomSpace } from '../../../ui';

const MOST_CHARACTERS = 2000;

interface ChatInputProps {
  /** Answers whether the text has gone; otherwise it stays. */
  onSend: (text: string) => boolean;
}
/** Where the user writes. With a keyboard of keys Enter sends, and with Shift it begins a line. */
export function ChatInput({ onSend }: ChatInputProps): ReactNode {
  const [text, setText] = useState('');
  const field = useRef<Field>(null);
  const send = () => {
    if (onSend(text)) setText('');
    field.current?.focus();
  };
  return (
    <View style={['CChat_Input', { paddingBottom: du(16) + getBottomSpace() }]}>
      <TextInput
        ref={field}
        multiline
        numberOfLines={linesOf(text)}
        maxLength={MOST_CHARACTERS}
        value={text}
        onChangeText={setText}
        placeholder={G.LANG.textinput_chat_placeholder}
        placeholderTextColor="#8d92a1"
        aria-label={G.LANG.textinput_chat_placeholder}
        submitBehavior={Platform.OS === 'web' ? 'submit' : 'newline'}
        onSubmitEditing={Platform.OS === 'web' ? send : undefined}
        style="CChat_Input_Field"
      />
      {!!text && (
        <BtnShell aria-label={G.LANG.send} style="CChat_Input_Send" onPress={send}>
          <CSvg source="message_send" size={du(40)} color="#ffffff" />
        </BtnShell>
      )}
    </View>
  );
}

const CHARACTERS_A_LINE = 24;
const MOST_LINES = 5;
/** A browser's field doesn't grow by itself. */
function linesOf(text: string): number {
  const lines = text
    .split('\n')
    .reduce((sum, line) => sum + Math.max(1, Math.ceil(line.length / CHARACTERS_A_LINE)), 0);
  return Math.min(MOST_LINES, lines);
}
