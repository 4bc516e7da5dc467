import { memo, type ReactNode, useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import { MINUTE_MS } from '../../../data/durations';
import { worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { FlatList, Image, Text, useData, View } from '../../../framework/rx';
import { du, Empty, NoConnection, Page, SkeletonRows, SlotHeader, SyncingMessages } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { DarkPage } from '../../../ui/device/DarkPage';
import { covering } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import type { ConversationItem, Item, Row } from '../conversations/records';
import type { ChatParams } from '../messaging/chatParams';
import type { NoticeRow } from '../notices/rows';
import { AddMenu } from './AddMenu';
import { ConversationRow } from './ConversationRow';
import { ListState } from './ListState';
import { EntranceRow, NoticesRow } from './NoticesRow';
import type { OpenRow } from './OpenRow';
import { PushHint } from './PushHint';
import { EmptyList } from './parts';
import { isShown, kindOf, type ListUse } from './rules';
import { TrafficBar } from './TrafficBar';

interface Props extends Partial<ScreenProps> {
  isDrawer?: boolean;
  /** Called instead of opening the screen of a conversation. */
  onOpen?: (params: ChatParams) => void;
}

function useOf({ isDrawer, route }: Props): ListUse {
  if (isDrawer) return 'drawer';
  return (route?.params as { isStarMsgList?: boolean } | undefined)?.isStarMsgList ? 'anonymous' : 'tab';
}

const TabHeader = (): ReactNode => (
  <SlotHeader left={false} center={G.LANG.tab_message} titleStyle="CChat_header_text" right={<AddMenu />} />
);
const StarHeader = (): ReactNode => (
  <SlotHeader darkTheme bgColor="transparent" center={G.LANG.star_information} titleStyle={{ color: '#FFF' }} />
);
/** Runs when the screen gets the focus; a drawer has no focus of its own. */
function OnFocus({ run }: { run: () => void }): ReactNode {
  G.usePageFocus(run);
  return null;
}
const Line = (): ReactNode => <View style="CChat_Message_line" />;

interface RowProps extends Pick<Props, 'onOpen'> {
  id: string;
  item: Item;
  row?: Row;
  use: ListUse;
  openRow: OpenRow;
  /** Changes every minute, as rows show relative times. */
  minute: number;
}
function PlainRowOf({ id, item, row, use, openRow, onOpen }: RowProps): ReactNode {
  if (!row) return null;
  switch (kindOf(id)) {
    case 'notices':
      return <NoticesRow row={row} item={item as NoticeRow} openRow={openRow} />;
    case 'entrance':
      return <EntranceRow item={item as ConversationItem} openRow={openRow} />;
    case 'conversation':
      return (
        <ConversationRow
          id={id}
          row={row}
          item={item as ConversationItem}
          openRow={openRow}
          isAnonymous={use === 'anonymous'}
          onOpen={onOpen}
        />
      );
  }
}

const hasSame = <Fields extends object>(fields: Fields, others: Fields): boolean =>
  Object.entries(fields).every(([name, value]) => Object.is(value, others[name as keyof Fields]));

/** The list is rebuilt after every change; unchanged rows don't render again. */
const RowOf = memo(
  PlainRowOf,
  ({ item: last, ...others }, { item: next, ...given }) => hasSame(others, given) && hasSame(next, last),
);

/** The user's conversations, latest first, with the rows for notifications. */
export function ChatList(props: Props): ReactNode {
  const use = useOf(props);
  const [state] = useState(() => new ListState());
  const { openRow } = state;
  useData(state);
  const [closeRow] = useState(() => () => openRow.close());
  const isTab = use === 'tab';
  const hasLine = !isTab || !G.appInfo.isCN;
  useEffect(() => state.follow(hasLine), [state, hasLine]);
  useEffect(() => state.comeToFront(), [state]);
  useEffect(() => {
    // In a browser, preloads the conversation screen, so that old messages can be read offline.
    ke.whenIdle(() => void import('../session/ChatSession').catch(() => {}));
  }, []);

  const comeBack = () => {
    openRow.close();
    ke.whenPainted(() => state.comeToFront());
  };
  const { ids = [], isComplete, refreshing = false, isOnline, isConnected } = state.data;
  const rows = ids.flatMap((id) => {
    const item = G.chatListMgr?.getMsgByRoomId(id);
    return item && isShown(id, item, use) ? [{ id, item }] : [];
  });
  const minute = Math.floor(ke.DATE.now() / MINUTE_MS);
  const hasTalks = rows.some(({ id }) => kindOf(id) !== 'notices');
  return (
    <View style="CChat_CMessage_Container">
      {use !== 'drawer' && <OnFocus run={comeBack} />}
      {use === 'anonymous' && (
        <>
          <DarkPage />
          <Image
            source="message_star_messagebg"
            resizeMode="cover"
            style={[covering, { backgroundColor: '#5a62cc' }]}
          />
        </>
      )}
      {use === 'tab' && <TabHeader />}
      {use === 'anonymous' && <StarHeader />}
      {!isOnline && <NoConnection />}
      {isOnline && !isConnected && <SyncingMessages />}
      {isOnline && isConnected && <PushHint isOffering={isTab} hasLine={hasLine} />}
      <FlatList
        data={rows}
        {...ROWS}
        ListHeaderComponent={use === 'tab' && G.appInfo.isCN ? <TrafficBar onTouch={closeRow} /> : null}
        keyExtractor={({ id }) => id}
        renderItem={({ item: { id, item } }) => (
          <RowOf
            id={id}
            item={item}
            use={use}
            openRow={openRow}
            minute={minute}
            row={G.chatListMgr?.getCtrl(id)}
            onOpen={props.onOpen}
          />
        )}
        ItemSeparatorComponent={use === 'anonymous' ? undefined : Line}
        onScrollBeginDrag={closeRow}
        onTouchStart={() => state.touch(true)}
        onTouchEnd={() => state.touch(false)}
        onTouchCancel={() => state.touch(false)}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={() => state.refresh()} />}
        ListFooterComponent={
          hasTalks ? (
            <View style={{ height: du(200) }} />
          ) : isComplete ? (
            <View style={CLOSER}>
              <NobodyYet isAnonymous={use === 'anonymous'} />
            </View>
          ) : isOnline ? (
            <SkeletonRows />
          ) : (
            <Text style={[OFFLINE, use === 'anonymous' && { color: '#FFF' }]}>{G.LANG.messages_offline}</Text>
          )
        }
      />
    </View>
  );
}
/** Fills most of the screen; the other rows follow while the phone remains responsive. */
const ROWS = { initialNumToRender: 5, maxToRenderPerBatch: 2 } as const;

const OFFLINE = { margin: du(64), fontSize: du(28), lineHeight: du(40), color: GREY_550, textAlign: 'center' } as const;
/** On common phones the card then ends a little above the tab bar. */
const CLOSER = { marginTop: -du(16) };

/** Suggests users to chat with if there is no conversation yet. */
const NobodyYet = ({ isAnonymous }: { isAnonymous: boolean }): ReactNode =>
  isAnonymous ? (
    <EmptyList isDark source="common_message_empty" />
  ) : (
    <Empty
      isSmall
      picture="empty_messages"
      text={G.LANG.no_message}
      hint={worded('这里的人喜欢聊天')}
      action={{ title: worded('打个招呼'), onPress: () => G.moduleMgr.push('CExpandedCardWall') }}
    />
  );

/** The messages tab, and the same list as a page for anonymous conversations. */
export const MessagesPage = (props: ScreenProps): ReactNode => (
  <Page>
    <ChatList {...props} />
  </Page>
);
