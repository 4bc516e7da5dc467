import { type ReactNode, type RefObject, useRef, useState } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { Image } from '../../framework/rx';
import { BtnShell, transformSize as du, LABELS } from '../../ui';
import { StickerModal } from './StickerModal';
import { StickerEventManager } from './text';

interface Writing {
  field: RefObject<TextInput | null>;
  text: string;
  setText: (text: string) => void;
  maxLength: number;
}
interface Stickers {
  isPicking: boolean;
  /** The field needs these to say where the caret is. */
  fieldProps: Pick<TextInputProps, 'maxLength' | 'onChangeText' | 'onFocus' | 'onSelectionChange' | 'value'>;
  /** The key that changes between keyboard and stickers. */
  switchKey: ReactNode;
  /** Belongs below the row with the field. */
  panel: ReactNode;
}

const PANEL_HEIGHT = 300;
const EDIT = StickerEventManager.getInstance();

/** Lets a text field take small stickers. */
export function useStickers({ field, text, setText, maxLength }: Writing): Stickers {
  const [isPicking, setPicking] = useState(false);
  const caret = useRef(0);
  const write = (next: string): void => {
    if (next.length > maxLength) return;
    // Not every change is followed by word of the caret.
    caret.current += next.length - text.length;
    setText(next);
  };
  return {
    isPicking,
    fieldProps: {
      value: text,
      maxLength,
      onChangeText: write,
      onFocus: () => setPicking(false),
      onSelectionChange: ({ nativeEvent }) => {
        caret.current = nativeEvent.selection.start;
      },
    },
    switchKey: (
      <BtnShell
        aria-label={isPicking ? LABELS.keyboard : LABELS.stickers}
        hitSlop={du(10)}
        onPress={() => (isPicking ? field.current?.focus() : setPicking(true))}
      >
        <Image source={isPicking ? 'keyboard' : 'emoji'} style={{ width: du(52), height: du(52) }} />
      </BtnShell>
    ),
    panel: isPicking && (
      <StickerModal
        isOnlySmallSticker
        isNoSend
        height={PANEL_HEIGHT}
        onPickSticker={({ name }) => write(EDIT.insertSmallPicker(text, name, caret.current))}
        onPickDelete={() => write(EDIT.deleteSticker(text, caret.current))}
      />
    ),
  };
}
