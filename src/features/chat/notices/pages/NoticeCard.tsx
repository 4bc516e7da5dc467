import type { ReactNode } from 'react';
import { G } from '../../../../framework';
import { Text, View } from '../../../../framework/rx';
import { ButtonShell, du, Icon } from '../../../../ui';
import { DIVIDER, GREY_550, GREY_900 } from '../../../../ui/colours';
import { row } from '../../../../ui/layout';

interface NoticeCardProps {
  /** A picture, or a `NoticeHead`. */
  head: ReactNode;
  children: ReactNode;
  time: string;
  onPress?: () => void;
}

/** A message from an official account; a press opens its link, if it has one. */
export function NoticeCard({ head, children, time, onPress }: NoticeCardProps): ReactNode {
  const card = (
    <>
      {head}
      <View style={BODY}>{children}</View>
      <View style={FOOTER}>
        <Text style={{ flex: 1, fontSize: du(24), color: GREY_550 }}>{time}</Text>
        {onPress && <Text style={{ fontSize: du(24), color: GREY_550 }}>{G.LANG.view_details}</Text>}
        {onPress && <Icon source="common_next" size={du(22)} color={GREY_550} />}
      </View>
    </>
  );
  if (!onPress) return <View style={CARD}>{card}</View>;
  return (
    <ButtonShell activeOpacity={0.9} style={CARD} onPress={onPress}>
      {card}
    </ButtonShell>
  );
}
const CARD = {
  marginTop: du(24),
  marginHorizontal: du(32),
  borderRadius: du(24),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
const BODY = { gap: du(12), marginHorizontal: du(28), paddingVertical: du(24) } as const;
const FOOTER = {
  ...row,
  gap: du(6),
  marginHorizontal: du(28),
  paddingVertical: du(20),
  borderTopWidth: 1,
  borderTopColor: DIVIDER,
} as const;

/** The title of a card, with an icon. */
export const NoticeHead = ({ icon, title }: { icon: ReactNode; title: string }): ReactNode => (
  <View style={HEAD}>
    {icon}
    <Text style={{ fontSize: du(28), color: GREY_900 }}>{title}</Text>
  </View>
);
const HEAD = {
  ...row,
  gap: du(12),
  marginHorizontal: du(28),
  paddingVertical: du(22),
  borderBottomWidth: 1,
  borderBottomColor: DIVIDER,
} as const;

export const HEADLINE = { fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: GREY_900 } as const;
export const WORDS = { fontSize: du(26), lineHeight: du(40), color: '#555a6b' } as const;
