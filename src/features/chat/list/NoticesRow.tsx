import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { BtnShell, CSvg, transformSize as du } from '../../../ui';
import type { ConversationItem, Row } from '../conversations/records';
import type { NoticeRow } from '../notices/rows';
import { RowContent } from './parts';
import type { OpenRow } from './SwipeRow';

const MARKED = 1;

interface Props {
  row: Row;
  item: NoticeRow;
  openRow: OpenRow;
}
/** The newest of one kind of notices; its page is a press away. */
export function NoticesRow({ row, item, openRow }: Props): ReactNode {
  useData(row, ['itemData']);
  const open = () => {
    if (openRow.isOpen) return openRow.close();
    G.moduleMgr.navigate(item.routeName, { param: { ...item } });
    row.setData({ itemData: { ...item, redCount: 0 } });
    G.CChatListMgr?.notifyNewMessage();
  };
  return (
    <BtnShell activeOpacity={1} style="CChat_CMessage_List_Item" onPress={open}>
      <RowContent
        icon={
          <View style="CChat_CMessage_OfficialIcon">
            <CSvg source={item.icon} size={du(48)} />
          </View>
        }
        name={
          <Text numberOfLines={1} style="CChat_Message_Contacts_Name">
            {item.name}
          </Text>
        }
        news={item.newsContent}
        time={item.hideTime ? undefined : item.msgTime}
        unread={item.redCount}
        isMarked={item.showStatus === MARKED}
      />
    </BtnShell>
  );
}

/** The way to the anonymous conversations. */
export function EntranceRow({ item, openRow }: { item: ConversationItem; openRow: OpenRow }): ReactNode {
  const counter = G.CRedDotMgr.getCtrl('anonymousChat');
  useData(counter, ['count']);
  const open = () => {
    if (openRow.isOpen) return openRow.close();
    G.moduleMgr.push('StarMsgList', { param: { isStarMsgList: true } });
    G.biCommunity.event('star_news', { star_news_position: 2 });
  };
  return (
    <BtnShell activeOpacity={1} style="CChat_CMessage_List_Item" onPress={open}>
      <RowContent
        icon={
          <View style="CChat_CMessage_OfficialIcon">
            <Image source={item.icon} style={{ width: du(80), height: du(80) }} />
          </View>
        }
        name={
          <Text numberOfLines={1} style="CChat_Message_Contacts_Name">
            {item.name}
          </Text>
        }
        news={item.newsContent}
        time={item.msgTime}
        unread={counter?.data.count ?? 0}
      />
    </BtnShell>
  );
}
