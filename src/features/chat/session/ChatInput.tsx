import { type ReactNode, useRef, useState } from 'react';
import { type TextInput as Field, Keyboard, type NativeSyntheticEvent, Platform } from 'react-native';
import { G } from '../../../framework';
import { Text, TextInput, View } from '../../../framework/rx';
import { BtnShell, CSvg, transformSize as du, getBottomSpace, type IconName } from '../../../ui';
import { LABELS } from '../../../ui/labels';

const MOST_CHARACTERS = 2000;
const SMALL = 'small';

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
  onSticker: (name: string) => void;
  onPicture: () => void;
}

const Tool = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }): ReactNode => (
  <BtnShell aria-label={label} style="CChat_Input_Tool" onPress={onPress}>
    <CSvg source={icon} size={du(48)} color="#666b7a" />
  </BtnShell>
);

/** Where the user writes. With a real keyboard Enter sends, and with Shift it begins a line. */
export function ChatInput({ onSend, onSticker, onPicture }: ChatInputProps): ReactNode {
  const [text, setText] = useState('');
  const [hasStickers, setStickers] = useState(false);
  const field = useRef<Field>(null);
  /** Stickers go in where the user last wrote. */
  const cursor = useRef(0);
  const send = () => {
    if (onSend(text)) setText('');
    if (!hasStickers) field.current?.focus();
  };
  const sendOnEnter = (event: NativeSyntheticEvent<Key>) => {
    const { key, shiftKey, isComposing } = event.nativeEvent;
    if (key !== 'Enter' || shiftKey || isComposing) return;
    event.preventDefault();
    send();
  };
  const toggleStickers = () => {
    if (hasStickers) field.current?.focus();
    else Keyboard.dismiss();
    setStickers(!hasStickers);
  };
  const editor = G.StickerEventManager.getInstance();
  const change = (next: string) => {
    cursor.current += next.length - text.length;
    setText(next);
  };
  return (
    <View style={{ backgroundColor: '#ffffff', paddingBottom: getBottomSpace() }}>
      <View style="CChat_Input">
        <Tool icon="message_picture" label={G.LANG.image} onPress={onPicture} />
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
            onChangeText={change}
            onFocus={() => setStickers(false)}
            onSelectionChange={({ nativeEvent }) => {
              cursor.current = nativeEvent.selection.start;
            }}
            placeholder={G.LANG.textinput_chat_placeholder}
            placeholderTextColor="#8d92a1"
            aria-label={G.LANG.textinput_chat_placeholder}
            onKeyPress={Platform.OS === 'web' ? sendOnEnter : undefined}
            style={['CChat_Input_Text, CChat_Input_Field', NO_RING]}
          />
        </View>
        <Tool icon="message_expression" label={LABELS.stickers} onPress={toggleStickers} />
        {!!text && (
          <BtnShell aria-label={G.LANG.send} style="CChat_Input_Send" onPress={send}>
            <CSvg source="message_send" size={du(40)} color="#ffffff" />
          </BtnShell>
        )}
      </View>
      {hasStickers && (
        <G.StickerModal
          height={0}
          isNoSend
          onPickSticker={({ name, category }) =>
            category === SMALL ? change(editor.insertSmallPicker(text, name, cursor.current)) : onSticker(name)
          }
          onPickDelete={() => change(editor.deleteSticker(text, cursor.current))}
        />
      )}
    </View>
  );
}
/** The box around it shows where the caret is. */
const NO_RING = { outlineStyle: 'none' } as object;
