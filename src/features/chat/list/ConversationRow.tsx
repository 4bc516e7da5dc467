import type { ReactNode } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { type StyleInput, Text, useData, View } from '../../../framework/rx';
import { ChatRouteType } from '../../../model/social/chatKinds';
import { ButtonShell, du, FramedAvatar, LABELS, openUser, type ShownUser } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { BACKGROUND } from '../../../ui/colours';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { shortenText } from '../../../ui/texts/shorten';
import { pinChat } from '../conversations/pin';
import type { ConversationItem, Row } from '../conversations/records';
import type { ChatParams } from '../messaging/chatParams';
import { openChat } from '../messaging/openChat';
import { IntimacyBadge } from '../session/header/Header';
import type { OpenRow } from './OpenRow';
import { RowContent, UNREAD_NAME } from './parts';
import { needsUpdate } from './rules';
import { SwipeRow } from './SwipeRow';
import { Whereabouts } from './Whereabouts';

const { DELETE_SESSION_SECONDARY_PROMPT } = CFG_ID.c_msgCode;
const FACE = 80;
const LONGEST_NAME = 7;
const ONE_OPENING_MS = 500;
const ONE_PROFILE_MS = 1000;
const WIDE_ACTIONS = du(280);
const ONE_ACTION = du(140);

interface Props {
  id: string;
  row: Row;
  item: ConversationItem;
  openRow: OpenRow;
  isAnonymous: boolean;
  /** Called instead of opening the screen of a conversation. */
  onOpen?: (params: ChatParams) => void;
}

function confirmDeletion(id: string): void {
  ke.MSG.show(DELETE_SESSION_SECONDARY_PROMPT, () => {
    // If the server doesn't know of the deletion, the next connection would restore the conversation.
    if (!G.imMgr?.ws.connected) {
      const { chat_service_unavailable, net_weak_retry_1 } = G.LANG;
      return void ke.MSG.show(G.NetInfoUtil.state.isConnected ? chat_service_unavailable : net_weak_retry_1);
    }
    G.chatListMgr?.delListCtrl(id);
    // The list changes at once for this press; other events are debounced.
    ke.send('RESORT_MSG_LIST');
  });
}

const Action = ({ label, style, onPress }: { label: string; style: StyleInput; onPress: () => void }): ReactNode => (
  <ButtonShell style={style} onPress={onPress}>
    <Text numberOfLines={2} style={{ color: '#FFF', fontSize: du(28), textAlign: 'center' }}>
      {label}
    </Text>
  </ButtonShell>
);

interface FaceProps {
  user: ShownUser;
  isAnonymous: boolean;
  onPress: () => void;
}
function Face({ user, isAnonymous, onPress }: FaceProps): ReactNode {
  const face = (
    <FramedAvatar
      data={user}
      size={FACE}
      blur={isAnonymous}
      disShowVoiceRoomState={isAnonymous}
      disShowHeadFrame={isAnonymous}
      disableOnPress
    />
  );
  if (isAnonymous) return face;
  // The row itself is the button with the user's name.
  return (
    <ButtonShell aria-label={LABELS.person} duration={ONE_PROFILE_MS} activeOpacity={1} onPress={onPress}>
      {face}
    </ButtonShell>
  );
}

/** A conversation: a press opens it, and a swipe to the left shows its actions. */
export function ConversationRow({ id, row, item, openRow, isAnonymous, onOpen }: Props): ReactNode {
  useData(row, ['accountInfoCtrl']);
  const user = row.data.accountInfoCtrl;
  useData(user, ['remarkName', 'nickname', 'headImage', 'isTop', 'voiceRoomBehave', 'isOnline', 'intimacyType']);
  useData(item.roomCtrl, ['redCount', 'redCountListen']);
  const { remarkName, nickname, isTop, intimacyType } = user?.data ?? {};
  const name = isAnonymous ? G.LANG.star_mystery_man : remarkName || nickname;
  // Leaves room for the relation beside the name.
  const shownName = intimacyType && !isAnonymous ? shortenText(name ?? '', LONGEST_NAME) : name;
  const close = (then: () => void) => () => {
    openRow.close();
    then();
  };
  /** While the actions of a row are open, a press anywhere only closes them. */
  const press = (act: () => void) => (openRow.isOpen ? openRow.close() : act());
  const open = () => {
    if (!G.NetInfoUtil.state.isConnected) ke.MSG.show(G.LANG.net_weak_retry_1);
    if (onOpen && G.isMiniAppOpen) {
      reportNewChat('listOverGame', item.accountId, item.rid);
    }
    openChat(id, { routeType: isAnonymous ? ChatRouteType.STAR : ChatRouteType.PUBLIC, cb: onOpen });
  };
  /** A press on the face opens the profile, which can't stand above a running game: there it does what the row does. */
  const openPerson = () => (G.isMiniAppOpen && !G.isMiniAppFloating ? open() : user && openUser(user));
  const { redCount: unread = 0 } = item.roomCtrl.data;
  const isExpanded = item.chatSource > 0 && !item.isEachFllowed;
  const content = (
    <RowContent
      icon={user && <Face user={user} isAnonymous={isAnonymous} onPress={() => press(openPerson)} />}
      name={
        <>
          <Text
            numberOfLines={1}
            style={['CChat_Message_Contacts_Name', unread > 0 && UNREAD_NAME, isAnonymous && { color: '#FFF' }]}
          >
            {shownName}
          </Text>
          {!isAnonymous && <IntimacyBadge accountInfoCtrl={user} />}
          {isExpanded && (
            <View style="CChat_Message_Contacts_Label_wrapper_2">
              <Text style="CChat_Message_Contacts_Label_text_2">{G.LANG.expand}</Text>
            </View>
          )}
        </>
      }
      news={item.newsContent}
      look={{ darkTheme: isAnonymous, giftOpen: Number(item.giftOpen), isNeedUp: needsUpdate(item.newsContent) }}
      time={item.msgTime}
      unread={unread}
      isUnsent={item.isUnsent}
      beside={!isAnonymous && user && <Whereabouts user={user} />}
    />
  );
  return (
    <SwipeRow
      openRow={openRow}
      width={isAnonymous ? ONE_ACTION : WIDE_ACTIONS}
      actions={
        <>
          {!isAnonymous && (
            <Action
              label={isTop === 1 ? G.LANG.chat_cancel_sticky : G.LANG.sticky_chat}
              style="CChat_Message_Item_Button_top"
              onPress={close(() => user && void pinChat(user, isTop !== 1, '消息列表'))}
            />
          )}
          <Action
            label={G.LANG.common_btn_del}
            style="CChat_Message_Item_Button"
            onPress={close(() => confirmDeletion(id))}
          />
        </>
      }
    >
      <CardShell interval={ONE_OPENING_MS} activeOpacity={1} onPress={() => press(open)} aria-label={name}>
        {isAnonymous ? (
          <View style="CChat_CMessage_List_Item_Container">
            <View style="CChat_CMessage_List_Item__Dark">{content}</View>
          </View>
        ) : (
          <View style={['CChat_CMessage_List_Item', isTop === 1 && { backgroundColor: BACKGROUND }]}>{content}</View>
        )}
      </CardShell>
    </SwipeRow>
  );
}
