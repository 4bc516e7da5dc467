import { type ReactNode, type Ref, type RefObject, useEffect, useState } from 'react';
import { type TextInput as Input, Pressable, type TextInputProps, type ViewStyle } from 'react-native';
import { type StyleInput, TextInput, useData } from '../../../framework/rx';
import { GREY_900 } from '../../../ui/colours';
import { FITS_ITS_TEXT, FITTING } from '../../../ui/inputs/fitting';
import type { Writing } from './Writing';

interface FieldProps
  extends Pick<TextInputProps, 'autoFocus' | 'editable' | 'onFocus' | 'placeholder'>,
    Pick<TextInputProps, 'onKeyPress' | 'onSubmitEditing' | 'returnKeyType' | 'submitBehavior'> {
  writing: Writing;
  inputRef?: Ref<Input>;
  style?: StyleInput;
  /** The maximum height, up to which the field grows with its text. */
  tallest?: number;
}

/** A text field with support for stickers and mentions. */
export function Field({ writing, inputRef, style, tallest, ...field }: FieldProps): ReactNode {
  useData(writing, ['text', 'cursor']);
  const [height, setHeight] = useState<number>();
  const grows = !!tallest && !FITS_ITS_TEXT;
  useEffect(() => {
    if (!writing.text) setHeight(undefined);
  }, [writing, writing.text]);
  return (
    <TextInput
      ref={inputRef}
      multiline
      {...field}
      value={writing.text}
      selection={writing.data.cursor}
      maxLength={Number.isFinite(writing.longest) ? writing.longest : undefined}
      aria-label={field.placeholder}
      onChangeText={writing.change}
      onSelectionChange={({ nativeEvent }) => writing.moveTo(nativeEvent.selection.start, nativeEvent.selection.end)}
      onContentSizeChange={({ nativeEvent }) => grows && setHeight(Math.min(tallest, nativeEvent.contentSize.height))}
      style={[BASE, style, grows ? !!height && { height } : !!tallest && { ...FITTING, maxHeight: tallest }]}
    />
  );
}
interface PaperProps {
  field: RefObject<Input | null>;
  style: ViewStyle;
  children: ReactNode;
}
/** The page around or below a field, on which a press also starts writing. */
export const Paper = ({ field, style, children }: PaperProps): ReactNode => (
  <Pressable
    accessible={false}
    tabIndex={-1}
    style={[{ flexGrow: 1, cursor: 'auto' }, style]}
    onPress={() => field.current?.focus()}
  >
    {children}
  </Pressable>
);

const BASE = { fontSize: 15, color: GREY_900, textAlignVertical: 'top' } as const;
