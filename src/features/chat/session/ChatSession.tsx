import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, type FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, KeyboardAvoidingView, useData, View } from '../../../framework/rx';
import { du } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';
import { EmptyList } from '../list/parts';
import { type ChatParams, roomIn } from '../messaging/chatParams';
import { RevealPanels } from './anonymous/panels';
import { HideState } from './anonymous/Reveal';
import { MessageRow } from './bubbles/MessageRow';
import { Conversation } from './Conversation';
import { Header } from './header/Header';
import { UserCard } from './header/UserCard';
import { ChatInput } from './input/ChatInput';
import { MessageMenu } from './MessageMenu';
import type { Shown } from './shown';
import { useWayBack } from './useWayBack';

interface Props extends Pick<ScreenProps<ChatParams>, 'route'> {
  /** Lies over a running game; its back button ends it. */
  isDrawer?: boolean;
  close?: () => void;
}
/** A conversation with one other person. */
export default function ChatSession(props: Props): ReactNode {
  const room = roomIn(props.route.params);
  return room ? <Talk key={room} {...props} /> : <Nobody />;
}
/** Whoever led here did not say to whom. */
function Nobody(): ReactNode {
  useEffect(() => {
    ke.MSG.show(G.LANG.user_exception);
    G.moduleMgr.goBack();
  }, []);
  return null;
}

function Talk({ route, isDrawer = false, close }: Props): ReactNode {
  const [chat] = useState(() => new Conversation(route.params, isDrawer));
  useEffect(() => chat.follow(), [chat]);
  useData(chat, ['messages', 'isOpening', 'isLoadingOlder']);
  const { messages = [], isOpening, isLoadingOlder } = chat.data;
  const { isAnonymous, isReadOnly, reveal } = chat;
  useData(reveal, ['state']);
  const isAsked = reveal.data.state === HideState.APPLIED;
  const { CFloatIntimacyContainer: Closeness } = G;
  const list = useRef<List<Shown>>(null);
  const newest = messages.at(-1);
  const written = newest?.isOwn && newest.id;
  useEffect(() => {
    // What the user writes is seen, wherever they were reading; a long way down would end at the next row that is drawn.
    if (written) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [written]);
  const heights = useRef({ page: 0, messages: 0 });
  const [isFull, setFull] = useState(false);
  const [top, setTop] = useState(0);
  const measure = (height: Partial<typeof heights.current>) => {
    const { page, messages: all } = Object.assign(heights.current, height);
    setFull(all > page + 1);
  };
  // The list begins at its lower end, where the newest message is.
  const newestFirst = [...messages].reverse();
  return (
    <KeyboardAvoidingView behavior="padding" style="CChat_Page" onStartShouldSetResponderCapture={touched}>
      {isDrawer ? <OverPages chat={chat} /> : <AsPage chat={chat} />}
      <Header chat={chat} isDrawer={isDrawer} close={close} />
      <View style={{ flex: 1 }} onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)} onTouchEnd={hideKeyboards}>
        {messages.length || !isAnonymous ? (
          <FlatList
            ref={list}
            inverted
            maxToRenderPerBatch={30}
            role="list"
            data={newestFirst}
            keyExtractor={({ id }) => id}
            renderItem={({ item }) => <MessageRow message={item} chat={chat} />}
            onEndReached={() => chat.loadOlder()}
            onEndReachedThreshold={0.4}
            ListFooterComponent={
              <>
                {!isAnonymous && !chat.canLoadOlder && !isLoadingOlder && <UserCard chat={chat} />}
                {isLoadingOlder && <ActivityIndicator style={{ margin: du(30) }} />}
              </>
            }
            onLayout={({ nativeEvent }) => measure({ page: nativeEvent.layout.height })}
            onContentSizeChange={(_width, height) => measure({ messages: height })}
            contentContainerStyle={[FROM_TOP, isAsked && BELOW_REQUEST]}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          !isOpening && <EmptyList source="common_message_empty" />
        )}
        {isAnonymous && !isReadOnly && <RevealPanels chat={chat} />}
      </View>
      {Closeness && (
        <Closeness otherAccountInfoCtrl={chat.account} isAnonymous={isAnonymous} top={top} isAside={isFull} />
      )}
      {!isReadOnly && <ChatInput chat={chat} />}
      <MessageMenu chat={chat} />
    </KeyboardAvoidingView>
  );
}
/** Other pages come in front of it, and go again. */
function AsPage({ chat }: { chat: Conversation }): ReactNode {
  useWayBack(chat.user.payload);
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
/** Whoever speaks on the card of the other one is not heard on the next page. */
const silence = (): void => ke.send('VOICE_SIGN_PLAY', false);
/** Who touches the messages wants to see them; what they touch has been pressed by then. */
const hideKeyboards = (): void => void ke.setTimeout(() => ke.send('CHATHIDEKEYBOARD'), PRESSED_MS);
const PRESSED_MS = 50;
/** Whatever explained itself over the page goes with the next touch, which still reaches its goal. */
function touched(): boolean {
  ke.send('CLOSE_INTIMACY_FIRST_GUIDE');
  return false;
}
/** A short conversation stands at the top of the page. */
const FROM_TOP = { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: du(20) } as const;
/** The list is upside down: its end is above. */
const BELOW_REQUEST = { paddingBottom: du(160) } as const;
