import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { FlatList, Image, KeyboardAvoidingView, Text, useData, View } from '../../../framework/rx';
import { BtnShell, CPageHaeder_003, transformSize as du, type ShownUser } from '../../../ui';
import { Chat_List_Empty } from '../list/parts';
import type { ChatParams } from '../messaging/chatParams';
import { ChatRouteType, IMChatType } from '../vocabulary/enums';
import { Bubble } from './Bubble';
import { ChatInput } from './ChatInput';
import { Conversation } from './Conversation';

const READ_ONLY_TITLE = '匿名消息';

interface Props extends ScreenProps {
  /** Lies over a running game; its back button ends it. */
  isDrawer?: boolean;
  close?: () => void;
}
/** A conversation with one other person. */
export default function ChatSession({ route, isDrawer = false, close }: Props): ReactNode {
  const [chat] = useState(() => new Conversation(route.params as ChatParams, isDrawer));
  useEffect(() => chat.follow(), [chat]);
  useData(chat);
  const { user } = chat;
  const { messages = [], isOpening, isLoadingOlder } = chat.data;
  const isAnonymous = Number(user.chatType) === IMChatType.Hide;
  const isReadOnly = user.routeType === ChatRouteType.HISTORY;
  useData(chat.account, ['remarkName', 'nickname']);
  const { remarkName, nickname } = chat.account.data;
  const name = isAnonymous ? G.LANG.star_mystery_man : remarkName || nickname;
  // The list begins at its lower end, where the newest message is.
  const newestFirst = [...messages].reverse();
  return (
    <KeyboardAvoidingView behavior="padding" style="CChat_Page">
      <CPageHaeder_003
        isDrawer={isDrawer}
        close={close}
        center={
          <Text numberOfLines={1} style={{ fontSize: du(34), fontWeight: 'bold', color: '#222222' }}>
            {isReadOnly ? READ_ONLY_TITLE : name}
          </Text>
        }
        right={
          !isReadOnly &&
          !isDrawer && (
            <BtnShell aria-label={G.LANG.more} style={{ padding: du(10) }} onPress={() => chat.openSettings()}>
              <Image source="icon_more" resizeMode="contain" style={{ width: du(44), height: du(44) }} />
            </BtnShell>
          )
        }
      />
      {messages.length ? (
        <FlatList
          inverted
          role="list"
          data={newestFirst}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <Bubble
              message={item}
              sender={(item.isOwn ? G.accCtrl.accountInfoCtrl : user) as ShownUser}
              isAnonymous={isAnonymous}
              onResend={(id) => chat.resend(id)}
            />
          )}
          onEndReached={() => chat.loadOlder()}
          onEndReachedThreshold={0.4}
          ListFooterComponent={isLoadingOlder ? <ActivityIndicator style={{ margin: du(30) }} /> : null}
          contentContainerStyle={FROM_TOP}
          keyboardShouldPersistTaps="handled"
        />
      ) : (
        <View style={{ flex: 1 }}>{!isOpening && <Chat_List_Empty source="common_message_empty" />}</View>
      )}
      {!isReadOnly && (
        <ChatInput
          onSend={(text) => chat.send(text)}
          onSticker={(name) => chat.sendSticker(name)}
          onPicture={() => chat.sendPicture()}
        />
      )}
    </KeyboardAvoidingView>
  );
}
/** A short conversation stands at the top of the page. */
const FROM_TOP = { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: du(20) } as const;
