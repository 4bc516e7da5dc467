import type { ComponentProps, ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, type Source, Text, View } from '../../../framework/rx';
import { du, Icon, TimeAgo } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { badgeOf } from './rules';

export const UnreadBadge = ({ count }: { count: number }): ReactNode =>
  count > 0 && (
    <View style="CChat_UnreadBadge">
      <Text style="CChat_UnreadBadge_text">{badgeOf(count)}</Text>
    </View>
  );

/** The name of a row with unread messages. */
export const UNREAD_NAME = { fontWeight: '700' } as const;

interface RowProps {
  icon: ReactNode;
  name: ReactNode;
  news: string;
  /** The style of the latest message. */
  look?: Pick<ComponentProps<typeof G.CommentRichText>, 'darkTheme' | 'giftOpen' | 'isNeedUp'>;
  /** In ms; undefined hides the time. */
  time?: number;
  unread: number;
  beside?: ReactNode;
  isMarked?: boolean;
  /** The latest message has not been sent yet. */
  isUnsent?: boolean;
}
/** The content of a row: picture, name, latest message, time and unread count. */
export function RowContent({ icon, name, news, look, time, unread, beside, isMarked, isUnsent }: RowProps): ReactNode {
  const pale = !!look?.darkTheme && PALE;
  return (
    <>
      {icon}
      <View style="CChat_CMeesage_itemWrapper">
        <View style="CChat_Message_Contacts_Container">{name}</View>
        <View style={{ ...row, gap: du(8) }}>
          {isUnsent && <Icon source="error_red" size={du(28)} />}
          <View style={{ flex: 1 }}>
            <G.CommentRichText
              isMessageMain
              isChatList
              numberOfLines={1}
              content={news.replace(/\r?\n/g, ' ')}
              style={['CChat_Message_news', pale, !!isMarked && { color: VIOLET_TEXT }]}
              {...look}
            />
          </View>
        </View>
      </View>
      <View style="CChat_Message_Item_Time_RedDot_Container">
        <TimeAgo time={time} style={['CChat_Message_time', pale]} />
        {unread > 0 ? <UnreadBadge count={unread} /> : beside}
      </View>
    </>
  );
}
/** For the night sky theme. */
const PALE = { color: '#E2E7FF' };

export interface EmptyProps {
  source: Source;
  text?: string;
  /** For the night sky theme. */
  isDark?: boolean;
  /** For use below rows that fill most of the screen. */
  isSmall?: boolean;
}
export const EmptyList = ({ source, text = G.LANG.no_message, isDark, isSmall }: EmptyProps): ReactNode => (
  <View style={['CChatList_Empty_Root', isSmall && { paddingVertical: du(36) }]}>
    <Image source={source} resizeMode="contain" style={['CChatList_Empty_Image', isSmall && { height: du(160) }]} />
    <Text style={['CChatList_Empty_Text', isSmall && { marginTop: du(16) }, isDark && PALE]}>{text}</Text>
  </View>
);
