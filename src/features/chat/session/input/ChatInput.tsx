import { type ReactNode, useRef, useState } from 'react';
import { type TextInput as Field, Keyboard } from 'react-native';
import { G, ke } from '../../../../framework';
import { Text, TextInput, useBackPress, useHear, View } from '../../../../framework/rx';
import { ButtonShell, du, getBottomSpace, Icon } from '../../../../ui';
import { sendOnEnter } from '../../../../ui/inputPanel/enterKey';
import { hasSendKey } from '../../../../ui/inputPanel/sendKey';
import { useKeyboardHeight } from '../../../../ui/inputPanel/useKeyboardHeight';
import { noRing, topCorners } from '../../../../ui/layout';
import { stickerAddress } from '../../../../ui/media/stickerNames';
import type { Conversation } from '../Conversation';
import { GamePanel, MorePanel } from './panels';
import { QuickBar } from './QuickBar';
import { type PanelName, Tools } from './Tools';

const MOST_CHARACTERS = 2000;
const SMALL = 'small';

/** Moves the floating button of a party out of the keyboard's area. */
function movePartyButton(): void {
  if (G.CPartyFloatBtn_Ctrl.data.show) ke.send('UPDATE_FLOATBTN_POSITION');
}

/** The message field. On a hardware keyboard Enter sends, and Shift+Enter starts a new line. */
export function ChatInput({ chat }: { chat: Conversation }): ReactNode {
  const [text, setText] = useState('');
  const [panel, setPanel] = useState<PanelName>();
  const [isWriting, setWriting] = useState(false);
  const height = useKeyboardHeight(() => {});
  const field = useRef<Field>(null);
  /** Stickers are inserted at the last cursor position. */
  const cursor = useRef(0);
  /** Where the field has to put its cursor, after a sticker. */
  const [place, setPlace] = useState<{ start: number; end: number }>();
  const { outbox } = chat;
  useHear({
    CHATHIDEKEYBOARD: () => {
      setPanel(undefined);
      Keyboard.dismiss();
    },
  });
  useBackPress(() => setPanel(undefined), !!panel);
  const send = () => {
    if (!text.trim()) ke.MSG.show(G.LANG.cant_send_empty_msg_tips);
    else if (outbox.write({ kind: 'TEXT', value: text })) setText('');
    if (!panel) field.current?.focus();
  };
  const toggle = (name: PanelName) => {
    if (panel === name) return field.current?.focus();
    Keyboard.dismiss();
    setPanel(name);
    movePartyButton();
  };
  const editor = G.StickerEventManager.getInstance();
  const change = (next: string) => {
    cursor.current += next.length - text.length;
    setText(next);
    setPlace(undefined);
  };
  const edit = (next: string) => {
    change(next);
    setPlace({ start: cursor.current, end: cursor.current });
  };
  const { LANG } = G;
  const { isCN } = G.appInfo;
  return (
    <>
      {!panel && <QuickBar chat={chat} isAsleep={isWriting} />}
      <View style={[SHEET, { paddingBottom: panel ? 0 : getBottomSpace() }]}>
        <View style="CInputBar_Inner_Input_Content">
          <View style="CInputBar_TextInput_Root">
            {/* An invisible copy of the text sets the height of the field. */}
            <Text aria-hidden style={['CInputBar_TextInput_Text', 'CInputBar_TextInput_Measure']}>
              {`${text}\u200b`}
            </Text>
            <TextInput
              ref={field}
              multiline
              maxLength={MOST_CHARACTERS}
              value={text}
              selection={place}
              onChangeText={change}
              onFocus={() => {
                setPanel(undefined);
                setWriting(true);
                movePartyButton();
              }}
              onBlur={() => setWriting(false)}
              onSelectionChange={({ nativeEvent: { selection } }) => {
                if (selection.start !== cursor.current) setPlace(undefined);
                cursor.current = selection.start;
              }}
              placeholder={LANG.textinput_chat_placeholder}
              placeholderTextColor="#8d92a1"
              aria-label={LANG.textinput_chat_placeholder}
              {...(hasSendKey() && { returnKeyType: 'send', submitBehavior: 'submit', onSubmitEditing: send })}
              onKeyPress={sendOnEnter(send)}
              style={['CInputBar_TextInput_Text', 'CInputBar_TextInput_Field', noRing]}
            />
          </View>
          {!!text && !hasSendKey() && (
            <ButtonShell aria-label={LANG.send} style="CChat_InputTool_SendBtn" onPress={send}>
              <Icon source="message_send" size={du(48)} color="#81E1A7" />
            </ButtonShell>
          )}
        </View>
        <Tools chat={chat} open={panel} toggle={toggle} />
        {panel && (
          <View style={{ height: height + getBottomSpace() }}>
            {panel === 'games' && <GamePanel chat={chat} />}
            {panel === 'more' && <MorePanel chat={chat} />}
            {panel === 'stickers' && (
              <G.StickerModal
                height={height}
                isNoSend
                isGetSMGif={isCN}
                onPickSticker={({ name, category, uri = stickerAddress(name) }) => {
                  if (category === SMALL) edit(editor.insertSmallPicker(text, name, cursor.current));
                  else outbox.write({ kind: 'SM_GIF', value: uri });
                }}
                onPickDelete={() => edit(editor.deleteSticker(text, cursor.current))}
              />
            )}
          </View>
        )}
      </View>
    </>
  );
}
const SHEET = { backgroundColor: '#FFF', ...topCorners(du(36)) } as const;
