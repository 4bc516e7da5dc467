import { type ReactNode, useRef, useState } from 'react';
import { type TextInput as Field, type NativeSyntheticEvent, Platform } from 'react-native';
import { G } from '../../../framework';
import { Image, Text, TextInput, View } from '../../../framework/rx';
import { BtnShell, CSvg, transformSize as du, getBottomSpace, LABELS } from '../../../ui';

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
  const [isPicking, setPicking] = useState(false);
  const field = useRef<Field>(null);
  const caret = useRef(0);
  const stickers = G.StickerEventManager.getInstance();
  const send = () => {
    if (onSend(text)) setText('');
    if (!isPicking) field.current?.focus();
  };
  const pick = (name: string) => {
    const next = stickers.insertSmallPicker(text, name, caret.current);
    if (next.length > MOST_CHARACTERS) return;
    setText(next);
    caret.current += name.length;
  };
  const erase = () => {
    const next = stickers.deleteSticker(text, caret.current);
    setText(next);
    caret.current -= text.length - next.length;
  };
  const sendOnEnter = (event: NativeSyntheticEvent<Key>) => {
    const { key, shiftKey, isComposing } = event.nativeEvent;
    if (key !== 'Enter' || shiftKey || isComposing) return;
    event.preventDefault();
    send();
  };
  const row = (
    <View style={['CChat_Input', { paddingBottom: du(16) + (isPicking ? 0 : getBottomSpace()) }]}>
      <BtnShell
        aria-label={isPicking ? LABELS.keyboard : LABELS.stickers}
        style={SWITCH}
        onPress={() => (isPicking ? field.current?.focus() : setPicking(true))}
      >
        <Image source={isPicking ? 'keyboard' : 'emoji'} style={{ width: du(52), height: du(52) }} />
      </BtnShell>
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
          onChangeText={(next) => {
            // Not every change is followed by word of the caret.
            caret.current += next.length - text.length;
            setText(next);
          }}
          onSelectionChange={({ nativeEvent }) => {
            caret.current = nativeEvent.selection.start;
          }}
          onFocus={() => setPicking(false)}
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
  return (
    <>
      {row}
      {isPicking && (
        <G.StickerModal
          isOnlySmallSticker
          isNoSend
          height={STICKERS_HEIGHT}
          onPickSticker={({ name }) => pick(name)}
          onPickDelete={erase}
        />
      )}
    </>
  );
}
const STICKERS_HEIGHT = 300;
const SWITCH = { height: du(76), justifyContent: 'center' } as const;
/** The box around it shows where the caret is. */
const NO_RING = { outlineStyle: 'none' } as object;
