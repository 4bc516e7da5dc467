import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, screen, useData, useHear, View } from '../../../framework/rx';
import { du, Empty, getBottomSpace, LABELS } from '../../../ui';
import { GREY_700 } from '../../../ui/colours';
import { useKeyboardSpace } from '../../../ui/inputPanel/keyboardSpace';
import { AboveKeyboard } from '../../../ui/kit/AboveKeyboard';
import { SoftEdge } from '../../../ui/kit/SoftEdge';
import { FROM_FIRST, keepPlace, useDrawn, useIsAway } from '../../../ui/lists/keepPlace';
import type { ScreenProps } from '../../../ui/screen';
import { Aloud } from '../../../ui/texts/Aloud';
import { type ChatParams, roomIn } from '../messaging/chatParams';
import { kindOf } from '../vocabulary/kinds';
import { RevealPanels } from './anonymous/panels';
import { HideState } from './anonymous/Reveal';
import { useOpenedAnswer } from './answers/useOpenedAnswer';
import { MessageRow, rowId } from './bubbles/MessageRow';
import { Conversation } from './Conversation';
import { isOpen } from './current';
import { Header } from './header/Header';
import { UserCard } from './header/UserCard';
import { ChatInput } from './input/ChatInput';
import { GROUND } from './look';
import { MessageMenu } from './MessageMenu';
import type { Shown } from './shown';
import { useBackToMessages } from './useBackToMessages';

interface Props extends Pick<ScreenProps<ChatParams>, 'route'> {
  /** Shown over a running game; the back button closes it. */
  isDrawer?: boolean;
  close?: () => void;
}
/** A conversation with one other user. */
export default function ChatSession(props: Props): ReactNode {
  const room = roomIn(props.route.params);
  return room ? <Talk key={room} {...props} /> : <Nobody />;
}
/** Shown if the caller has passed no user. */
function Nobody(): ReactNode {
  useEffect(() => {
    ke.MSG.show(G.LANG.user_exception);
    G.moduleMgr.goBack();
  }, []);
  return null;
}

function Talk({ route, isDrawer = false, close }: Props): ReactNode {
  const [chat] = useState(() => new Conversation(route.params, isDrawer));
  const [openedAt] = useState(() => ke.DATE.now());
  useEffect(() => chat.follow(), [chat]);
  useData(chat, ['messages', 'held', 'isOpening', 'isLoadingOlder']);
  const { held, isOpening, isLoadingOlder } = chat.data;
  /** Older messages, further up. */
  const [isReading, setReading] = useState(false);
  const isAway = useIsAway(isReading);
  const shown = useRef<readonly Shown[]>([]);
  // New messages wait until the menu of a message is closed: they would move that message away from it.
  if (!held && !isAway) shown.current = chat.data.messages ?? [];
  const messages = shown.current;
  const { isAnonymous, isReadOnly, reveal } = chat;
  useData(reveal, ['state']);
  const isAsked = reveal.data.state === HideState.APPLIED;
  /** Browsers don't know of the first touch below; phones report no keyboard here. */
  const isTyping = useKeyboardSpace(0) > 0;
  const list = useRef<List<Shown>>(null);
  const newest = messages.at(-1);
  const written = newest?.isOwn && newest.id;
  useEffect(() => {
    const last = shown.current.at(-1);
    // Scrolls to the user's new message, from any position. Not animated, as the animation would stop at the next
    // rendered row.
    if (written && last && !isFromElsewhere(last)) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [written]);
  const openedAnswer = useOpenedAnswer(chat, (id) => {
    const item = shown.current.find((message) => message.id === id);
    if (item) list.current?.scrollToItem({ item, viewPosition: 1, animated: true });
  });
  const arrived = messages.findLast(({ isOwn, time }) => !isOwn && time > openedAt);
  // The list is inverted: it starts at the bottom with the latest message.
  const newestFirst = [...messages].reverse();
  const drawn = useDrawn(newestFirst, isReading);
  return (
    <AboveKeyboard style="CChat_Page" onStartShouldSetResponderCapture={touched}>
      {isDrawer ? <OverPages chat={chat} /> : <AsPage chat={chat} />}
      <Header chat={chat} isDrawer={isDrawer} close={close} />
      <View style={{ flex: 1 }} onTouchEnd={() => hideKeyboards(chat)}>
        <FlatList
          ref={list}
          inverted
          {...KEEPS_PLACE}
          {...openedAnswer}
          // The rows that are drawn are counted from the newest, so the oldest would disappear for a moment.
          maintainVisibleContentPosition={isReading ? FROM_FIRST : undefined}
          onScroll={({ nativeEvent }) => setReading(nativeEvent.contentOffset.y > du(MARGIN))}
          maxToRenderPerBatch={30}
          initialNumToRender={drawn}
          role="group"
          {...readFromOldest(messages)}
          data={newestFirst}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <MessageRow message={item} chat={chat} />}
          // Then it is too far away to have been drawn.
          onScrollToIndexFailed={() => {}}
          onEndReached={() => void chat.loadOlder()}
          onEndReachedThreshold={0.4}
          ListFooterComponent={
            <>
              {!isAnonymous && !chat.canLoadOlder && !isLoadingOlder && <UserCard chat={chat} />}
              {isLoadingOlder && <ActivityIndicator style={{ margin: du(30) }} />}
            </>
          }
          // The list turns the box upright.
          ListEmptyComponent={<View style={{ flex: 1 }}>{!isOpening && <Nothing />}</View>}
          contentContainerStyle={[
            FROM_TOP,
            isAsked && BELOW_REQUEST,
            isTyping && UNTOUCHED,
            // The list is inverted, so this is below the latest message.
            isReadOnly && { paddingTop: getBottomSpace() },
          ]}
          // The first touch only closes the keyboard.
          keyboardShouldPersistTaps="never"
        />
        <SoftEdge ground={GROUND} />
        <SoftEdge at="bottom" ground={GROUND} />
        {isAnonymous && !isReadOnly && <RevealPanels chat={chat} />}
      </View>
      <Aloud id={arrived?.id}>{arrived?.text}</Aloud>
      {!isReadOnly && <ChatInput chat={chat} />}
      <MessageMenu chat={chat} />
    </AboveKeyboard>
  );
}
/** As a page, it can be covered by other pages, and by a game, which counts the messages that arrive meanwhile. */
function AsPage({ chat }: { chat: Conversation }): ReactNode {
  const comeBack = () => {
    if (!isOpen(chat)) chat.comeToFront();
  };
  useHear({
    show_mini_container: ({ show }) => (show ? chat.leave() : comeBack()),
    mini_mini_container: comeBack,
  });
  useBackToMessages(chat.user.payload);
  useFocusEffect(
    useCallback(() => {
      chat.comeToFront();
      return silence;
    }, [chat]),
  );
  return null;
}
function OverPages({ chat }: { chat: Conversation }): ReactNode {
  useEffect(() => chat.comeToFront(), [chat]);
  return null;
}
/** Stops the voice introduction on the user's card when the page changes. */
const silence = (): void => ke.send('VOICE_SIGN_PLAY', false);
/**
 * Closes the keyboard or the panel in its place when the messages are touched, after the press has been handled. The
 * message whose menu has been opened stays where it is.
 */
const hideKeyboards = (chat: Conversation): void =>
  void ke.setTimeout(() => chat.data.held || ke.send('CHATHIDEKEYBOARD'), PRESSED_MS);
const PRESSED_MS = 50;
/** Written on another phone: what this one sends is shown on its way first, and the server writes about gifts. */
const isFromElsewhere = ({ state, kind }: Shown): boolean =>
  state === 'arrived' && kind !== 'GIFT' && kindOf(kind)?.push !== undefined;
/** Closes hints over the page on the next touch, which still has its usual effect. */
function touched(): boolean {
  ke.send('CLOSE_INTIMACY_FIRST_GUIDE');
  return false;
}
/** The order for screen readers; the toolkit's types lack the property. */
const readFromOldest = (messages: readonly Shown[]): object => ({ 'aria-owns': messages.map(({ id }) => rowId(id)) });
/** On short phones the large picture would push the card above it off the page. */
const IS_SHORT = screen.height / screen.width < 1.8;
const Nothing = (): ReactNode => (
  <Empty picture="empty_talk" text={LABELS.firstWords} color={GREY_700} isSmall={IS_SHORT} />
);
const MARGIN = 20;
const KEEPS_PLACE = keepPlace(MARGIN);
/** A short conversation starts at the top of the page. The list is inverted, so its end is there. */
const FROM_TOP = { flexGrow: 1, justifyContent: 'flex-end', paddingBottom: du(MARGIN) } as const;
const BELOW_REQUEST = { paddingBottom: du(160) } as const;
const UNTOUCHED = { pointerEvents: 'none' } as const;
