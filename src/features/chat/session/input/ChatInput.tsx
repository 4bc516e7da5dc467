import { type ReactNode, useRef, useState } from 'react';
import { type TextInput as Field, Keyboard, Platform } from 'react-native';
import { G, ke } from '../../../../framework';
import { Image, Text, TextInput, useListener, View } from '../../../../framework/rx';
import { ButtonShell, transformSize as du, getBottomSpace, Icon, LABELS } from '../../../../ui';
import { VIOLET } from '../../../../ui/colours';
import { sendOnEnter } from '../../../../ui/inputPanel/enterKey';
import { useKeyboardHeight } from '../../../../ui/inputPanel/useKeyboardHeight';
import type { Conversation } from '../Conversation';
import { giveGift } from '../giveGift';
import { sendPicture, sendVideo } from '../media';
import { isShielded } from '../shield';
import { GamePanel, MorePanel } from './panels';
import { QuickBar } from './QuickBar';

const MOST_CHARACTERS = 2000;
const SMALL = 'small';
const STICKER = 'localGif:';
/** What real names are asked for. */
const WRITING = 1;

/** What lies in the place of the keyboard. */
type PanelName = 'stickers' | 'games' | 'more';

interface ToolProps {
  icon: ReactNode;
  label: string;
  isOn?: boolean;
  onPress: () => void;
}
const Tool = ({ icon, label, isOn, onPress }: ToolProps): ReactNode => (
  <ButtonShell aria-label={label} aria-expanded={isOn} style="CChat_InputTool_Btn" onPress={onPress}>
    {icon}
  </ButtonShell>
);

/** The button of a party that goes on lies where keyboards come. */
function movePartyButton(): void {
  if (G.CPartyFloatBtn_Ctrl.data.show) ke.emitter.emit('UPDATE_FLOATBTN_POSITION');
}

/** Where the user writes. With a real keyboard Enter sends, and with Shift it begins a line. */
export function ChatInput({ chat }: { chat: Conversation }): ReactNode {
  const [text, setText] = useState('');
  const [panel, setPanel] = useState<PanelName>();
  const [isWriting, setWriting] = useState(false);
  const height = useKeyboardHeight(() => {});
  const field = useRef<Field>(null);
  /** Stickers go in where the user last wrote. */
  const cursor = useRef(0);
  const { outbox } = chat;
  useListener(ke.emitter, ['CHATHIDEKEYBOARD'], () => {
    setPanel(undefined);
    Keyboard.dismiss();
  });
  const send = () => {
    if (!text.trim()) ke.MSG.show(G.LANG.cant_send_empty_msg_tips);
    else if (outbox.write({ kind: 'TEXT', value: text })) setText('');
    if (!panel) field.current?.focus();
  };
  /** Who has to wait for an answer needs nothing to write with. */
  const mayReply = () => {
    if (!chat.mayWrite) ke.MSG.show(G.LANG.star_waiting_reply);
    return chat.mayWrite;
  };
  const openMore = () => {
    if (!mayReply()) return;
    if (G.CheckRealNameAuthentication(WRITING, '私聊发送')) return toggle('more');
    Keyboard.dismiss();
    G.biCommunity.event('trigger_authentication', { trigger_path: '私信加按钮' });
  };
  const toggle = (name: PanelName) => {
    if (panel === name) return field.current?.focus();
    Keyboard.dismiss();
    setPanel(name);
    movePartyButton();
  };
  const openGames = () => {
    if (G.CMiniApp_isOnline) ke.MSG.show(G.CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
    else if (chat.isAnonymous) ke.MSG.show(G.LANG.star_need_public_identity);
    else if (isShielded(chat.data.shieldStatus)) ke.MSG.show(G.LANG.shield_cant_send_msg_tips);
    else toggle('games');
  };
  const editor = G.StickerEventManager.getInstance();
  const change = (next: string) => {
    cursor.current += next.length - text.length;
    setText(next);
  };
  const { LANG } = G;
  const { isCN } = G.appInfo;
  // Chinese iPhones send with the keyboard's own key.
  const hasSendKey = Platform.OS === 'ios' && isCN;
  const svg = (source: string, name?: PanelName) => (
    <Icon source={source} size={du(48)} color={name && panel === name ? VIOLET : '#4A4F5E'} />
  );
  return (
    <View style={{ backgroundColor: '#FFF', paddingBottom: panel ? 0 : getBottomSpace() }}>
      {!panel && <QuickBar chat={chat} isAsleep={isWriting} />}
      <View style="CInputBar_Inner_Input_Content">
        <View style="CInputBar_TextInput_Root">
          {/* The field is as high as its text. */}
          <Text aria-hidden style="CInputBar_TextInput_Text, CInputBar_TextInput_Measure">
            {`${text}\u200b`}
          </Text>
          <TextInput
            ref={field}
            multiline
            maxLength={MOST_CHARACTERS}
            value={text}
            onChangeText={change}
            onFocus={() => {
              setPanel(undefined);
              setWriting(true);
              movePartyButton();
            }}
            onBlur={() => setWriting(false)}
            onSelectionChange={({ nativeEvent }) => {
              cursor.current = nativeEvent.selection.start;
            }}
            placeholder={LANG.textinput_chat_placeholder}
            placeholderTextColor="#8d92a1"
            aria-label={LANG.textinput_chat_placeholder}
            {...(hasSendKey && { returnKeyType: 'send', submitBehavior: 'submit', onSubmitEditing: send })}
            onKeyPress={sendOnEnter(send)}
            style={['CInputBar_TextInput_Text, CInputBar_TextInput_Field', NO_RING]}
          />
        </View>
        {!!text && !hasSendKey && (
          <ButtonShell aria-label={LANG.send} style="CChat_InputTool_SendBtn" onPress={send}>
            <Icon source="message_send" size={du(48)} color="#81E1A7" />
          </ButtonShell>
        )}
      </View>
      <View style="CChat_InputTool_Wrappper">
        <Tool icon={svg('message_picture')} label={LANG.image} onPress={() => sendPicture(chat)} />
        {isCN ? (
          <Tool
            icon={svg('message_party_game', 'games')}
            label={LANG.party_friend_title}
            isOn={panel === 'games'}
            onPress={openGames}
          />
        ) : (
          <Tool icon={svg('message_picture_video_option')} label={LANG.video} onPress={() => sendVideo(chat)} />
        )}
        <Tool
          icon={<Image source="yyxx_lw" resizeMode="contain" style={{ width: du(48), height: du(48) }} />}
          label={LANG.give_gift}
          onPress={() => void giveGift(chat)}
        />
        <Tool
          icon={svg(panel === 'stickers' ? 'message_expression_switch' : 'message_expression', 'stickers')}
          label={LABELS.stickers}
          isOn={panel === 'stickers'}
          onPress={() => mayReply() && toggle('stickers')}
        />
        <Tool
          icon={svg(panel === 'more' ? 'message_more_shut' : 'message_more', 'more')}
          label={LANG.party_more}
          isOn={panel === 'more'}
          onPress={openMore}
        />
      </View>
      {panel && (
        <View style={{ height: height + getBottomSpace() }}>
          {panel === 'games' && <GamePanel chat={chat} />}
          {panel === 'more' && <MorePanel chat={chat} />}
          {panel === 'stickers' && (
            <G.StickerModal
              height={height}
              isNoSend
              isGetSMGif={isCN}
              onPickSticker={({ name, category, uri = STICKER + name }) => {
                if (category === SMALL) change(editor.insertSmallPicker(text, name, cursor.current));
                else outbox.write({ kind: 'SM_GIF', value: uri });
              }}
              onPickDelete={() => change(editor.deleteSticker(text, cursor.current))}
            />
          )}
        </View>
      )}
    </View>
  );
}
/** The box around it shows where the caret is. */
const NO_RING = { outlineStyle: 'none' } as object;
