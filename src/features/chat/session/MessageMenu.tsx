import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { G } from '../../../framework';
import { Modal, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, copyText, du, PopoverBubble } from '../../../ui';
import { row } from '../../../ui/layout';
import type { Conversation } from './Conversation';

const WIDTH = du(280);

/** The actions for the message under a long press. */
export function MessageMenu({ chat }: { chat: Conversation }): ReactNode {
  useData(chat, ['held']);
  const { held } = chat.data;
  if (!held) return null;
  const { message, place } = held;
  const close = () => chat.release();
  const copy = () => {
    close();
    void copyText(message.text);
  };
  const remove = () => {
    close();
    chat.delete(message);
  };
  const isText = !message.picture && !message.record;
  return (
    <Modal transparent visible onRequestClose={close}>
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={close} />
      <PopoverBubble
        visible
        close={close}
        nativeEvent={place}
        width={isText ? WIDTH : WIDTH / 2}
        height={du(80)}
        popoverStyle={BUBBLE}
        content={
          <>
            {isText && <Action title={G.LANG.copy} onPress={copy} />}
            {isText && <View style={{ width: 1, height: du(30), backgroundColor: 'rgba(255,255,255,0.4)' }} />}
            <Action title={G.LANG.common_btn_del} onPress={remove} />
          </>
        }
      />
    </Modal>
  );
}
/** The usual shade on a light page, but opaque: it lies on text. */
const BUBBLE = { ...row, backgroundColor: '#363636' } as const;
const Action = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <ButtonShell style={{ flex: 1, height: '100%', justifyContent: 'center' }} onPress={onPress}>
    <Text style={{ color: '#FFF', fontSize: du(28), textAlign: 'center' }}>{title}</Text>
  </ButtonShell>
);
