import type { ComponentProps, ReactNode } from 'react';
import { worded } from '../../../data/lang/wording';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { redDotMgr } from '../../../model/shared/RedDotMgr';
import { ButtonShell, du, Icon } from '../../../ui';
import type { ConversationItem, Row } from '../conversations/records';
import { CATEGORIES } from '../notices/categories';
import type { NoticeRow } from '../notices/rows';
import type { OpenRow } from './OpenRow';
import { RowContent, UNREAD_NAME } from './parts';
import { needsUpdate } from './rules';

const MARKED = 1;

interface PlainRowProps extends Omit<ComponentProps<typeof RowContent>, 'name'> {
  name?: string;
  /** The background of the icon. */
  ground?: string;
  openRow: OpenRow;
  onPress: () => void;
}
/** A row without a user; it can only be pressed. */
const PlainRow = ({ icon, ground, name, openRow, onPress, ...content }: PlainRowProps): ReactNode => (
  <ButtonShell
    activeOpacity={1}
    style="CChat_CMessage_List_Item"
    onPress={() => (openRow.isOpen ? openRow.close() : onPress())}
  >
    <RowContent
      {...content}
      icon={<View style={['CChat_CMessage_OfficialIcon', !!ground && { backgroundColor: ground }]}>{icon}</View>}
      name={
        <Text numberOfLines={1} style={['CChat_Message_Contacts_Name', content.unread > 0 && UNREAD_NAME]}>
          {name}
        </Text>
      }
    />
  </ButtonShell>
);

interface NoticesProps extends Pick<PlainRowProps, 'openRow'> {
  row: Row;
  item: NoticeRow;
}
/** The latest notice of one category; a press opens the list. */
export function NoticesRow({ row, item, openRow }: NoticesProps): ReactNode {
  useData(row, ['itemData']);
  const open = () => {
    G.moduleMgr.open('navigate', item.routeName, { param: { ...item } });
    row.setData({ itemData: { ...item, redCount: 0 } });
    G.chatListMgr?.notifyNewMessage();
  };
  const { hint, colours } = Object.values(CATEGORIES).find(({ routeName }) => routeName === item.routeName) ?? {};
  return (
    <PlainRow
      openRow={openRow}
      icon={<Icon source={item.icon} size={du(48)} color={colours?.[0]} />}
      ground={colours?.[1]}
      name={item.name}
      news={hint && item.newsContent === G.LANG.no_message ? worded(hint) : item.newsContent}
      time={item.hideTime ? undefined : item.msgTime}
      unread={item.redCount}
      isMarked={item.showStatus === MARKED}
      onPress={open}
    />
  );
}

interface EntranceProps extends Pick<PlainRowProps, 'openRow'> {
  item: ConversationItem;
}
/** Opens the anonymous conversations. */
export function EntranceRow({ item, openRow }: EntranceProps): ReactNode {
  const counter = redDotMgr.getCtrl('anonymousChat');
  useData(counter, ['count']);
  const open = () => {
    G.moduleMgr.push('StarMsgList', { param: { isStarMsgList: true } });
    G.biCommunity.event('star_news', { star_news_position: 2 });
  };
  return (
    <PlainRow
      openRow={openRow}
      icon={<Image source={item.icon} style={{ width: du(80), height: du(80) }} />}
      name={item.name}
      news={item.newsContent}
      look={{ isNeedUp: needsUpdate(item.newsContent) }}
      time={item.msgTime}
      unread={counter?.data.count ?? 0}
      isUnsent={item.isUnsent}
      onPress={open}
    />
  );
}
