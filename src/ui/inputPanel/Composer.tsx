import { type ComponentRef, type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { Animated, type TextInput as Field, Keyboard, Pressable, StyleSheet } from 'react-native';
import { LIMITS } from '../../data/config/limits';
import { GAME } from '../../data/config/parties';
import { SCENE } from '../../data/config/scenes';
import { LABELS } from '../../data/lang/labels';
import { G, ke } from '../../framework';
import {
  Image,
  styleMgr,
  TextInput,
  TouchableOpacity,
  useBackPress,
  useData,
  useFocusTrap,
  useHear,
  useListener,
  View,
} from '../../framework/rx';
import { runningGame } from '../../model/rooms/RunningGame';
import { Button } from '../buttons/Button';
import { ButtonShell } from '../buttons/press';
import { usePartyPause } from '../community/usePartyPause';
import { du } from '../design';
import { lightenNavigationBar } from '../device/systemBars';
import { FITS_ITS_TEXT, FITTING } from '../inputs/fitting';
import { heightIn } from '../pages/heightIn';
import { Icon } from '../pictures/Icon';
import { sendOnEnter } from './enterKey';
import { useKeyboardSpace } from './keyboardSpace';
import { type AttachedSticker, Message } from './Message';
import type { Mentioned } from './mention';
import { type DraftPlace, draftAt, type Written } from './partyDrafts';
import { hasSendKey, isIPhone } from './sendKey';
import { useKeyboardHeight } from './useKeyboardHeight';

export const FROM_PAGE = { VOICEROOM: 'voice_room' } as const;

interface Unsent {
  inputValue: string;
  photoSource: AttachedSticker | null;
  mentionUser: Mentioned | null;
}

export interface ComposerProps {
  /** Where the text goes; a room adds its id. */
  param?: { source?: string; [field: string]: unknown };
  mentionUser?: Mentioned;
  initValue?: string;
  /** Where the unsent text of a room is stored. */
  storageInfo?: DraftPlace;
  onSend?: (text: string, photo: AttachedSticker | null) => void;
  onClose?: (unsent: Unsent) => void;
  /** Called with the upper edge of the field, so that the page can keep its newest lines visible above it. */
  onEdge?: (top: number) => void;
}

const SAME_SUBMIT_MS = 1500;
/** The keyboard of an iPhone slides in; others appear at once. */
export const DEFAULT_ANI_DURA = isIPhone ? 270 : 0;
const NOTHING: Unsent = { inputValue: '', photoSource: null, mentionUser: null };

const unsentOf = ({ text, data: { photo = null, user } }: Message): Unsent => ({
  inputValue: text,
  photoSource: photo,
  mentionUser: user ?? null,
});
const asWritten = ({ inputValue, photoSource: photo, mentionUser }: Unsent): Written => ({
  inputValue,
  photo,
  mentionUserId: mentionUser?.accountId,
});
/** What the user has gone on writing after a message was submitted. */
function writtenSince({ inputValue: sent, photo: sentPhoto }: Written, { text, data }: Message): Unsent {
  const { photo = null } = data;
  return {
    inputValue: text.startsWith(sent) ? text.slice(sent.length).trimStart() : text,
    photoSource: photo === sentPhoto ? null : photo,
    mentionUser: null,
  };
}

/**
 * The last message, shared by all panels, as a quick second press may hit the next panel. Different text sent just as
 * quickly is intended.
 */
let last = { content: '', ms: Number.NEGATIVE_INFINITY };

/** An input over the screen for one short message, with stickers and a mention. */
export function Composer(props: ComposerProps): ReactNode {
  const { param, storageInfo, onSend, onClose } = props;
  const isRoom = param?.source === FROM_PAGE.VOICEROOM;
  const [message] = useState(() => Message.from(props.initValue, props.mentionUser));
  const input = useRef<Field>(null);
  const panel = useRef<ComponentRef<typeof Pressable>>(null);
  useFocusTrap(panel);
  const [isKeyboard, setKeyboard] = useState(true);
  /** The message that the server is checking. */
  const [checked, setChecked] = useState<Written>();
  const isChecking = !!checked;
  const usual = useKeyboardHeight(() => isKeyboard && !isChecking && close());
  const space = useKeyboardSpace(usual);
  const height = isKeyboard ? space : usual;
  const [room, setRoom] = useState(0);

  const [draft] = useState(() => (isRoom && storageInfo ? draftAt(storageInfo) : undefined));
  const isClosed = useRef(false);
  const keep = (unsent: Unsent) => draft?.keep(asWritten(unsent));
  function close(unsent = unsentOf(message)): void {
    // The answer to a check may come when the user is already writing in the next panel.
    if (isClosed.current) return;
    isClosed.current = true;
    Keyboard.dismiss();
    keep(unsent);
    onClose?.(unsent);
  }
  /** A message that is being checked will be sent without the panel. */
  const leave = () => close(checked && writtenSince(checked, message));
  useBackPress(leave);
  useHear({ MODAL_CLOSE: leave });
  usePartyPause();
  useEffect(() => G.NativeUtil.inputResize(1), []);
  useEffect(lightenNavigationBar, []);

  useEffect(() => {
    void draft?.read().then(() => {
      const { inputValue = '', mentionUserId, photo = null } = draft.data;
      if (message.data.user) return void message.setData({ photo });
      message.begin(message.text || inputValue, undefined, photo);
      message.setData({ user: G.roomDetailMgr.getCurRoomCtrl()?.getAccountInfoCtrl(mentionUserId) });
    });
  }, [draft, message]);
  useListener(draft, ['GIVEN_BACK'], (written: Written) => message.takeBack(written));
  // The phone may close the app in the background.
  useHear({ APP_STATE_CHANGED: ({ status }) => status === 'background' && keep(unsentOf(message)) });

  function send(text: string, submitted: Written): void {
    onSend?.(text, submitted.photo);
    // While offline, a room sends nothing.
    const isSent = !isRoom || G.NetInfoUtil.state.isConnected;
    if (isClosed.current) return isSent ? undefined : draft?.giveBack(submitted);
    if (!isSent) return close();
    const left = writtenSince(submitted, message);
    if (!left.inputValue && !left.photoSource) return close(NOTHING);
    keep(left);
    message.begin(left.inputValue, undefined, left.photoSource);
    setChecked(undefined);
  }
  function submit(): void {
    if (isChecking) return;
    const trigger = isRoom ? '公屏评论' : '评论';
    if (!G.CheckRealNameAuthentication(SCENE.speak, trigger, () => close())) return;
    const { outgoing } = message;
    const content = outgoing.trim();
    const isSame = !content || content === last.content;
    if (isSame && performance.now() - last.ms <= SAME_SUBMIT_MS) return;
    last = { content, ms: performance.now() };
    // Only what the server has checked is sent, even if the user goes on typing.
    const submitted = asWritten(unsentOf(message));
    const goOn = () => send(outgoing, submitted);
    if (!content) return goOn();
    // The text stays until the server has accepted it.
    setChecked(submitted);
    G.commonCtrl.checkPartySensitiveWord({ ...(isRoom && param), content }, goOn, () => {
      if (isClosed.current) return draft?.giveBack(submitted);
      setChecked(undefined);
      // Pressing "Send" may have closed the keyboard, which would close the panel as well.
      if (isKeyboard) input.current?.focus();
    });
  }

  const { StickerModal } = G;
  return (
    <View ref={panel} style="CInputPanel" onLayout={(event) => setRoom(heightIn(event))}>
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={leave} />
      <OverKeyboard height={height} room={room} onEdge={props.onEdge}>
        <Words input={input} message={message} onFocus={() => setKeyboard(true)} onSubmit={submit} />
        <View style="_CInputPanel_tool">
          <TouchableOpacity
            role="button"
            aria-label={isKeyboard ? LABELS.stickers : LABELS.keyboard}
            style="CInputPanel_tool_otherTool_btn"
            onPress={() => {
              setKeyboard(!isKeyboard);
              if (isKeyboard) Keyboard.dismiss();
              else input.current?.focus();
            }}
          >
            <Image source={isKeyboard ? 'emoji' : 'keyboard'} style="CInputPanel_tool_otherTool_image" />
          </TouchableOpacity>
          {!hasSendKey(!isKeyboard) && <SendButton message={message} isChecking={isChecking} onPress={submit} />}
        </View>
      </OverKeyboard>
      <View style={['_CInputPanel_inner_foot', { height }]}>
        {!isKeyboard && StickerModal && (
          <StickerModal
            height={height}
            isNoSend
            isGetSMGif={G.appInfo.isCN}
            onPickSticker={(sticker) => message.pick(sticker)}
            onPickDelete={() => message.erase()}
          />
        )}
      </View>
    </View>
  );
}

interface SendButtonProps {
  message: Message;
  isChecking: boolean;
  onPress: () => void;
}
/** Pale while there is nothing to send; a press then closes the panel. */
function SendButton({ message, isChecking, onPress }: SendButtonProps): ReactNode {
  useData(message, ['text', 'photo']);
  const isEmpty = !message.text.trim() && !message.data.photo;
  return (
    <View style="CInputPanel_tool_sendBtn_root">
      <Button
        title={G.LANG.send}
        look={isEmpty ? 'quiet' : 'main'}
        disabled={isChecking}
        style={{ width: du(120), height: du(58) }}
        onPress={onPress}
      />
    </View>
  );
}

interface OverKeyboardProps extends Pick<ComposerProps, 'onEdge'> {
  height: number;
  /** The height of the whole panel. */
  room: number;
  children: ReactNode;
}
/** Stays above the keyboard, or above the stickers that replace it. */
function OverKeyboard({ height, room, onEdge, children }: OverKeyboardProps): ReactNode {
  const [own, setOwn] = useState(0);
  useEffect(() => {
    if (own && room) onEdge?.(room - height - own);
  }, [own, height, room, onEdge]);
  const [bottom] = useState(() => new Animated.Value(DEFAULT_ANI_DURA ? 0 : height));
  useEffect(() => {
    if (!DEFAULT_ANI_DURA) return bottom.setValue(height);
    Animated.timing(bottom, { toValue: height, duration: DEFAULT_ANI_DURA, useNativeDriver: false }).start();
  }, [bottom, height]);
  return (
    <Animated.View
      style={[styleMgr.read('_CInputPanel_inner_header'), { bottom }]}
      onLayout={({ nativeEvent }) => setOwn(nativeEvent.layout.height)}
    >
      {children}
    </Animated.View>
  );
}

export const minInputHeight = du(90);
export const maxInputHeight = du(138);

interface WordsProps {
  input: RefObject<Field | null>;
  message: Message;
  onFocus: () => void;
  onSubmit: () => void;
}
/** The field, which grows with its text, and the attached sticker. */
function Words({ input, message, onFocus, onSubmit }: WordsProps): ReactNode {
  useData(message);
  const [height, setHeight] = useState(minInputHeight);
  const { photo } = message.data;
  const isGuessing = runningGame.isGame() && runningGame.isGameOf(GAME.drawing);
  return (
    <View style="_CInputPanel_input">
      <View style={['CInputPanel_input_inner', { borderRadius: height > minInputHeight || photo ? du(40) : 100 }]}>
        <TextInput
          ref={input}
          autoFocus
          multiline
          maxLength={LIMITS.texts.partyLine}
          aria-label={G.LANG.comment_v2}
          placeholder={isGuessing ? G.LANG.party_type_game_input_hint : G.LANG.comment_v2}
          value={message.text}
          selection={message.data.cursor}
          onChangeText={(text) => message.change(message.text ? text : text.trimStart())}
          onSelectionChange={({ nativeEvent }) => message.moveTo(nativeEvent.selection)}
          onContentSizeChange={({ nativeEvent }) =>
            setHeight(ke.NUM.clamp(nativeEvent.contentSize.height, minInputHeight, maxInputHeight))
          }
          onFocus={onFocus}
          onKeyPress={sendOnEnter(onSubmit)}
          {...(hasSendKey() && { returnKeyType: 'send', submitBehavior: 'submit', onSubmitEditing: onSubmit })}
          style={['CInputPanel_input_textInput', FITS_ITS_TEXT ? GROWING : { height }, BARE]}
        />
        {photo && (
          <View style={{ width: du(140), marginLeft: du(40), marginBottom: du(15) }}>
            <Image source={photo.resource} resizeMode="contain" style={{ width: du(140), height: du(140) }} />
            <ButtonShell aria-label={LABELS.clear} style={CORNER} onPress={() => message.setData({ photo: null })}>
              <Icon source="common_close_mask" />
            </ButtonShell>
          </View>
        )}
      </View>
    </View>
  );
}
const GROWING = { ...FITTING, minHeight: minInputHeight, maxHeight: maxInputHeight };
const BARE = { outlineStyle: 'none' } as object;
/** With a ground of its own, as stickers are as colourful as the sign. */
const CORNER = { position: 'absolute', top: 0, right: 0, borderRadius: du(20), backgroundColor: '#FFF' } as const;
