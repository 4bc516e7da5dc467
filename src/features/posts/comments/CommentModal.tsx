import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type TextInput as Input, Keyboard } from 'react-native';
import { LIMITS } from '../../../data/config/limits';
import { labelled } from '../../../data/lang/wording';
import { G } from '../../../framework';
import { useData, useHear, View } from '../../../framework/rx';
import { Button, du, getBottomSpace, LABELS, SlidingPanel } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { usePartyPause } from '../../../ui/community/usePartyPause';
import { sendOnEnter } from '../../../ui/inputPanel/enterKey';
import { type Mentioned, mentionText } from '../../../ui/inputPanel/mention';
import { hasSendKey } from '../../../ui/inputPanel/sendKey';
import { AddSingleImageItem } from '../writing/AddSingleImageItem';
import type { Attached } from '../writing/attached';
import { Field } from '../writing/Field';
import { MentionFriendPicker } from '../writing/MentionFriendPicker';
import { MentionTool, TOOLBAR, Tool } from '../writing/Tool';
import { unsentTo } from '../writing/unsent';
import { type Submission, submitComment } from './submitComment';

export interface CommentModalHandle {
  show(): void;
  close(): void;
  clear(): void;
  getInputValue(): string;
  exposedSetInputValue(text: string): void;
  /** Opens the sheet with a mention of somebody in the room. */
  partyMentionUser(user: Mentioned): void;
  getMentionUser(): Mentioned | undefined;
  exposedSetMentionUser(user?: Mentioned): void;
  getPhoto(): Attached | undefined;
  exposedSetPhoto(photo?: Attached): void;
}
interface CommentModalProps extends Omit<Submission, 'writing' | 'close'> {
  ref?: Ref<CommentModalHandle>;
  /** Whether this answers the named user. */
  isReply?: boolean;
  replayName?: string;
  isEnableAite?: boolean;
  isEnablePhoto?: boolean;
  onFocus?: () => void;
}

const PANEL_HEIGHT = 280;
const SEND_WINDOW_MS = 1500;
/** A sheet below needs this long to release the focus. */
const FOCUS_AFTER_MS = 50;

/** A sheet over the keyboard for writing a comment with stickers, mentions and one picture. */
export function CommentModal({ ref, ...props }: CommentModalProps): ReactNode {
  const { type, id } = props.commentParam;
  // Posts and comments are numbered separately. Opening the sheet again can't send the same comment twice.
  const writing = unsentTo(`${type} ${id}`, LIMITS.texts.comment);
  const [isOpen, setOpen] = useState(false);
  const close = (): void => setOpen(false);
  const shown = useRef(writing);
  shown.current = writing;
  /** The user may have begun another comment while this one was sent. */
  const closeThis = (): void => {
    if (shown.current === writing) close();
  };
  useImperativeHandle(ref, () => ({
    show: () => setOpen(true),
    close,
    clear: () => writing.clear(),
    getInputValue: () => writing.text,
    exposedSetInputValue: (text) => writing.begin(text),
    partyMentionUser(user) {
      writing.begin(mentionText(user));
      writing.guest = user;
      setOpen(true);
    },
    getMentionUser: () => writing.guest,
    exposedSetMentionUser(user) {
      writing.guest = user;
    },
    getPhoto: () => writing.data.photo,
    exposedSetPhoto: writing.attach,
  }));
  useHear({ MODAL_CLOSE: close });
  usePartyPause(isOpen);
  return (
    <SlidingPanel open={isOpen} close={close} type="vertical" footMargin={getBottomSpace()} boxStyle={SHEET}>
      <Sheet {...props} writing={writing} close={closeThis} />
    </SlidingPanel>
  );
}

type SheetProps = Omit<CommentModalProps, 'ref'> & Submission;

function Sheet(props: SheetProps): ReactNode {
  const { isReply, replayName, isEnableAite = true, isEnablePhoto = true, writing } = props;
  useData(writing, ['text', 'photo', 'isSending']);
  const { photo, isSending } = writing.data;
  const field = useRef<Input>(null);
  const [isPicking, setPicking] = useState(false);
  useEffect(() => {
    G.NativeUtil.inputResize(1);
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);
  // The keyboard's own key has closed the keyboard, and after a failure nothing else would send.
  const wasSending = useRef(false);
  useEffect(() => {
    if (wasSending.current && !isSending && !writing.isEmpty && hasSendKey(isPicking)) field.current?.focus();
    wasSending.current = !!isSending;
  }, [isSending, isPicking, writing]);
  const send = (): void => void submitComment(props);
  return (
    <>
      {isEnableAite && <MentionFriendPicker horizontal writing={writing} field={field} />}
      <View style={BOX}>
        <Field
          inputRef={field}
          writing={writing}
          editable={!isSending}
          placeholder={isReply ? labelled(G.LANG.reply, replayName) : G.LANG.comment_v2}
          tallest={du(220)}
          onKeyPress={sendOnEnter(send)}
          {...(hasSendKey() && {
            returnKeyType: 'send',
            submitBehavior: 'blurAndSubmit',
            onSubmitEditing: send,
          })}
          style={{ minHeight: du(84), fontSize: du(29), lineHeight: du(42) }}
          onFocus={() => {
            setPicking(false);
            props.onFocus?.();
          }}
        />
        {photo && <AddSingleImageItem photo={photo} onDelete={() => writing.attach(undefined)} />}
      </View>
      <View role="toolbar" style={TOOLBAR}>
        <Tool
          name={isPicking ? LABELS.keyboard : LABELS.stickers}
          icon={isPicking ? 'keyboard' : 'emoji'}
          onPress={() => {
            if (isPicking) return field.current?.focus();
            Keyboard.dismiss();
            setPicking(true);
          }}
        />
        {isEnableAite && <MentionTool writing={writing} field={field} />}
        {isEnablePhoto && <Tool name={G.LANG.add_image} icon="publish_image" onPress={writing.pickPhoto} />}
        <View style={{ flex: 1 }} />
        {!hasSendKey(isPicking) && (
          <Button
            title={G.LANG.send}
            disabled={writing.isEmpty || isSending}
            duration={SEND_WINDOW_MS}
            style={{ width: du(140), height: du(64) }}
            onPress={send}
          />
        )}
      </View>
      {isPicking && (
        <G.StickerModal
          isLeftSpace
          isNoSend
          height={PANEL_HEIGHT}
          style={IN_FOOT}
          onPickSticker={(sticker) => {
            if (sticker.category === 'big') writing.attach(sticker);
            else writing.insert(sticker.name);
          }}
          onPickDelete={() => writing.erase()}
        />
      )}
    </>
  );
}

const SHEET = {
  alignItems: 'stretch',
  paddingBottom: getBottomSpace(),
  borderTopLeftRadius: du(28),
  borderTopRightRadius: du(28),
  overflow: 'hidden',
} as const;
/** Stickers make room for the system's buttons by themselves. */
const IN_FOOT = { marginBottom: -getBottomSpace() };
const BOX = {
  margin: du(24),
  marginBottom: du(12),
  padding: du(24),
  gap: du(16),
  borderRadius: du(24),
  backgroundColor: LILAC_BACKGROUND,
} as const;
