import type { ReactNode } from 'react';
import type { TextInputProps } from 'react-native';
import { G } from '../../../framework';
import { type StyleInput, TextInput } from '../../../framework/rx';

/** Represents non-text content, such as a pasted picture. */
const NO_TEXT = '\uFFFC';

interface ComposerProps extends Pick<TextInputProps, 'keyboardAppearance' | 'multiline' | 'placeholderTextColor'> {
  text?: string;
  placeholder?: string;
  disableComposer?: boolean;
  onTextChanged?: (text: string) => void;
  /** Called with the cursor position. */
  onSelectionChange?: (start: number) => void;
  onTextInputFocus?: () => void;
  textInputAutoFocus?: boolean;
  textInputStyle?: StyleInput;
  textInputProps?: Omit<TextInputProps, 'style'>;
}

/** The message field; it keeps only plain text. */
export const Composer = ({ text = '', disableComposer, ...props }: ComposerProps): ReactNode => {
  const { placeholder = G.LANG.textinput_chat_placeholder, onTextChanged, onSelectionChange } = props;
  const { keyboardAppearance, multiline = true, placeholderTextColor } = props;
  return (
    <TextInput
      keyboardAppearance={keyboardAppearance}
      multiline={multiline}
      placeholder={placeholder}
      placeholderTextColor={placeholderTextColor}
      value={text}
      editable={!disableComposer}
      autoFocus={props.textInputAutoFocus}
      enablesReturnKeyAutomatically
      underlineColorAndroid="transparent"
      aria-label={placeholder}
      onChangeText={(next) => {
        if (!next.includes(NO_TEXT)) onTextChanged?.(next);
      }}
      onSelectionChange={({ nativeEvent }) => onSelectionChange?.(nativeEvent.selection.start)}
      onFocus={props.onTextInputFocus}
      style={[FIELD, props.textInputStyle]}
      {...props.textInputProps}
    />
  );
};
/** In points. */
const FIELD = { width: '88%', minHeight: 33, maxHeight: 200, marginLeft: 10, marginVertical: 5, fontSize: 15 } as const;
