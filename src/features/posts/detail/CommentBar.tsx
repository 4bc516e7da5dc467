import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput as Field } from 'react-native';
import { G } from '../../../framework';
import { TextInput, View } from '../../../framework/rx';
import { CBtn, transformSize as du, getBottomSpace } from '../../../ui';

const LONGEST = 500;

export interface CommentBarHandle {
  focus(): void;
}
interface CommentBarProps {
  ref?: Ref<CommentBarHandle>;
  placeholder: string;
  /** Fails when the comment did not arrive; the text then stays. */
  onSend: (text: string) => Promise<unknown>;
}

/** Where comments are written. */
export function CommentBar({ ref, placeholder, onSend }: CommentBarProps): ReactNode {
  const [text, setText] = useState('');
  const [isSending, setSending] = useState(false);
  const field = useRef<Field>(null);
  const { fieldProps, switchKey, panel } = G.useStickers({ field, text, setText, maxLength: LONGEST });
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }));
  const send = async (): Promise<void> => {
    setSending(true);
    await onSend(text.trim()).then(
      () => setText(''),
      () => {},
    );
    setSending(false);
  };
  const row = (
    <View style={BAR}>
      <View style={SWITCH}>{switchKey}</View>
      <TextInput
        ref={field}
        multiline
        {...fieldProps}
        placeholder={placeholder}
        placeholderTextColor="#B4B4C4"
        aria-label={placeholder}
        style={FIELD}
      />
      <CBtn
        title={G.LANG.send}
        disabled={isSending || !text.trim()}
        titleStyle={{ fontSize: du(28) }}
        style={{ width: du(140), height: du(68) }}
        onPress={() => void send()}
      />
    </View>
  );
  return (
    <>
      {row}
      {panel}
    </>
  );
}
const SWITCH = { height: du(68), justifyContent: 'center' } as const;
const BAR = {
  flexDirection: 'row',
  alignItems: 'flex-end',
  gap: du(20),
  padding: du(20),
  paddingBottom: getBottomSpace() + du(20),
  backgroundColor: '#fff',
  borderTopWidth: 0.5,
  borderTopColor: '#EBEBF2',
} as const;
const FIELD = {
  flex: 1,
  minHeight: du(68),
  maxHeight: du(220),
  paddingHorizontal: du(28),
  paddingVertical: du(16),
  borderRadius: du(34),
  fontSize: du(28),
  color: '#222',
  backgroundColor: '#F4F4F8',
  ...({ outlineStyle: 'none' } as object),
};
