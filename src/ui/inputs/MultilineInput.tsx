/*
 * Wraps the text input as an uncontrolled field with several lines: the input itself holds the
 * text, and the owner follows it through callbacks, for which the native events are reduced to the
 * text, the cursor's start or the pressed key.
 */
import type { ReactNode, Ref } from 'react';
import type { TextInput as Field, TextInputProps } from 'react-native';
import { ke } from '../../framework';
import { type StyleInput, TextInput } from '../../framework/rx';

/** The character that iOS inserts while it is still processing dictated text. */
const DICTATION = '\uFFFC';

type FieldProps = 'editable' | 'maxLength' | 'multiline' | 'onFocus' | 'onLayout' | 'placeholder' | 'scrollEnabled';

export interface MultilineInputProps extends Pick<TextInputProps, FieldProps> {
  textInputRef?: Ref<Field>;
  /** The initial text; later changes are ignored. */
  value?: string;
  onChangeText?: (text: string) => void;
  /** Called with the cursor position. */
  onSelectionChange?: (start: number) => void;
  /** Called with each key press. */
  onTextInput?: (event: { nativeEvent: { text: string } }) => void;
  style?: StyleInput;
}

/**
 * The order of the props matters: `multiline`, `maxLength` and the label come before the spread,
 * so a caller can replace them, while the initial text and the handlers come after it.
 */
export const MultilineInput = ({
  textInputRef,
  value,
  onChangeText,
  onSelectionChange,
  onTextInput,
  style,
  ...field
}: MultilineInputProps): ReactNode => (
  <TextInput
    ref={textInputRef}
    multiline
    maxLength={100_000}
    underlineColorAndroid="transparent"
    aria-label={field.placeholder}
    {...field}
    defaultValue={value}
    onChangeText={(text) => {
      // Only a text that consists of nothing but this character is held back.
      if (!ke.SYS.isIOS || text !== DICTATION) onChangeText?.(text);
    }}
    onSelectionChange={({ nativeEvent }) => onSelectionChange?.(nativeEvent.selection.start)}
    onKeyPress={({ nativeEvent: { key } }) => onTextInput?.({ nativeEvent: { text: key } })}
    style={[BASE, style]}
  />
);
const BASE = { textAlignVertical: 'top', padding: 10, fontSize: 16, backgroundColor: 'white' } as const;
