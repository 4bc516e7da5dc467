import { memo, type ReactNode, useCallback, useRef, useState } from 'react';
import { type TextInput as Field, Keyboard, Platform } from 'react-native';
import { LIMITS } from '../../../../data/config/limits';
import { G, ke } from '../../../../framework';
import { Text, TextInput, useBackPress, useData, useHear, View } from '../../../../framework/rx';
import { hasShielded } from '../../../../model/social/shields';
import { halfWritten } from '../../../../model/storage/halfWritten';
import { ButtonShell, du, getBottomSpace, Icon, useIsTyping } from '../../../../ui';
import { floatingRoom } from '../../../../ui/community/floatingRoom';
import { sendOnEnter } from '../../../../ui/inputPanel/enterKey';
import { Message } from '../../../../ui/inputPanel/Message';
import { hasSendKey } from '../../../../ui/inputPanel/sendKey';
import { useKeyboardHeight } from '../../../../ui/inputPanel/useKeyboardHeight';
import { noRing, topCorners } from '../../../../ui/layout';
import { stickerAddress } from '../../../../ui/media/stickerNames';
import type { Conversation } from '../Conversation';
import { BlockedBar } from './BlockedBar';
import { GamePanel, MorePanel } from './panels';
import { QuickBar } from './QuickBar';
import { type PanelName, Tools } from './Tools';
import { useSent } from './useSent';

const LONGEST = LIMITS.texts.message;
const SMALL = 'small';
/** Up to Android 10 lists take the keyboard for open while a field has the focus: the first touch would only close it. */
const TAKES_FOCUS_FOR_KEYBOARD = Platform.OS === 'android' && Number(Platform.Version) < 30;

/** Moves the floating button of a party out of the keyboard's area. */
function movePartyButton(): void {
  if (floatingRoom.data.show) ke.send('UPDATE_FLOATBTN_POSITION');
}

/** Each letter renders the field again, but not what stands around it. */
const [StillTools, StillQuickBar] = [memo(Tools), memo(QuickBar)];

/** The message field. On a hardware keyboard Enter sends, and Shift+Enter starts a new line. */
export function ChatInput({ chat }: { chat: Conversation }): ReactNode {
  const [message] = useState(() => halfWritten.in(chat.room.roomId, Message.from));
  useData(message);
  useData(chat, ['shieldStatus']);
  const { text } = message;
  const last = useSent(text);
  const [panel, setPanel] = useState<PanelName>();
  /** Known before the keyboard has opened. */
  const [isWriting, setWriting] = useState(false);
  const isTyping = useIsTyping();
  const field = useRef<Field>(null);
  const height = useKeyboardHeight(() => {
    // After Android's back key the field keeps the focus.
    setWriting(false);
    if (TAKES_FOCUS_FOR_KEYBOARD) field.current?.blur();
  });
  const { outbox } = chat;
  useHear({
    CHATHIDEKEYBOARD: () => {
      setPanel(undefined);
      // The same touch may have opened a form with a field of its own.
      field.current?.blur();
    },
  });
  useBackPress(() => setPanel(undefined), !!panel);
  const send = () => {
    // A correction may have arrived together with the key.
    const { text } = message;
    if (!text.trim()) ke.MSG.show(G.LANG.cant_send_empty_msg_tips);
    else if (outbox.write({ kind: 'TEXT', value: text.trimEnd() })) {
      last.note(text);
      message.begin('');
    }
    // Whoever has closed the keyboard reads on. In a browser, the button has the focus now.
    if (!panel && (Platform.OS === 'web' || field.current?.isFocused())) field.current?.focus();
  };
  const toggle = (name: PanelName) => {
    if (panel === name) return field.current?.focus();
    Keyboard.dismiss();
    setPanel(name);
    movePartyButton();
  };
  const latest = useRef(toggle);
  latest.current = toggle;
  const press = useCallback((name: PanelName) => latest.current(name), []);
  const { LANG } = G;
  const { isCN } = G.appInfo;
  return (
    <>
      {hasShielded(chat.data.shieldStatus) ? (
        <BlockedBar chat={chat} />
      ) : (
        !panel && <StillQuickBar chat={chat} isAsleep={isWriting || isTyping} />
      )}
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
              maxLength={LONGEST}
              value={text}
              selection={message.data.cursor}
              onChangeText={(typed) => message.change(last.cutFrom(typed))}
              onFocus={() => {
                setPanel(undefined);
                setWriting(true);
                movePartyButton();
              }}
              onBlur={() => setWriting(false)}
              onSelectionChange={({ nativeEvent }) => message.moveTo(nativeEvent.selection)}
              placeholder={LANG.textinput_chat_placeholder}
              aria-label={LANG.textinput_chat_placeholder}
              {...(hasSendKey() && { returnKeyType: 'send', submitBehavior: 'submit', onSubmitEditing: send })}
              onKeyPress={sendOnEnter(send)}
              style={['CInputBar_TextInput_Text', 'CInputBar_TextInput_Field', noRing]}
            />
          </View>
          {!!text && !hasSendKey(!!panel) && (
            <ButtonShell aria-label={LANG.send} style="CChat_InputTool_SendBtn" onPress={send}>
              <Icon source="message_send" size={du(40)} color="#17603A" />
            </ButtonShell>
          )}
        </View>
        <StillTools chat={chat} open={panel} toggle={press} />
        {panel && (
          // Stickers make room for the system's buttons by themselves.
          <View style={{ height, paddingBottom: panel === 'stickers' ? 0 : getBottomSpace() }}>
            {panel === 'games' && <GamePanel chat={chat} />}
            {panel === 'more' && <MorePanel chat={chat} />}
            {panel === 'stickers' && (
              <G.StickerModal
                height={height}
                isNoSend
                isGetSMGif={isCN}
                onPickSticker={({ name, category, uri = stickerAddress(name) }) => {
                  if (category !== SMALL) outbox.write({ kind: 'SM_GIF', value: uri });
                  else if (message.text.length + name.length <= LONGEST) message.insert(name);
                }}
                onPickDelete={() => message.erase()}
              />
            )}
          </View>
        )}
      </View>
    </>
  );
}
const SHEET = {
  backgroundColor: '#FFF',
  boxShadow: '0 -2px 12px rgba(70,64,130,0.06)',
  ...topCorners(du(36)),
} as const;
