import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ScrollView, Text, View } from '../../framework/rx';
import { isFollowing } from '../../model/account/follows';
import { ButtonShell, du, FramedAvatar, Icon, LABELS, RowButton } from '../../ui';
import { GREY_550, GREY_850, GREY_900 } from '../../ui/colours';
import { followSuggested, type Person } from './people';

interface MaybeLikeProps {
  data: readonly Person[];
  /** Closes the block, if that is possible. */
  close?: () => void;
}
/** Suggests users to follow. */
export function MaybeLikeBlock({ data, close }: MaybeLikeProps): ReactNode {
  if (!data.length) return null;
  return (
    <View style={{ marginTop: du(40), gap: du(24) }}>
      <View style={BAR}>
        <Text style={{ fontSize: du(34), fontWeight: '700', color: GREY_900 }}>{G.LANG.maybe_you_like}</Text>
        {close && (
          <ButtonShell aria-label={LABELS.close} hitSlop={du(16)} onPress={close}>
            <Icon source="common_close" size={du(26)} color={GREY_550} />
          </ButtonShell>
        )}
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={SHADOWS} contentContainerStyle={ROW}>
        {data.map((person) => {
          const { accountId, nickname, followStatus = 0 } = person;
          const isDone = isFollowing(followStatus);
          return (
            <View key={accountId} style={CARD}>
              <FramedAvatar data={person} size={120} />
              <Text numberOfLines={1} style={{ fontSize: du(25), lineHeight: du(36), color: GREY_850 }}>
                {nickname}
              </Text>
              <RowButton
                title={isDone ? G.LANG.followed : G.LANG.follow}
                isDone={isDone}
                onPress={isDone ? undefined : () => followSuggested(accountId)}
              />
            </View>
          );
        })}
      </ScrollView>
    </View>
  );
}
const BAR = {
  flexDirection: 'row',
  justifyContent: 'space-between',
  alignItems: 'center',
  paddingHorizontal: du(32),
} as const;
/** The row is higher than it seems, as it cuts off what stands out. */
const SHADOWS = { marginVertical: du(-20) };
const ROW = { gap: du(20), paddingHorizontal: du(32), paddingVertical: du(40) };
const CARD = {
  width: du(248),
  height: du(320),
  borderRadius: du(24),
  alignItems: 'center',
  justifyContent: 'space-evenly',
  paddingHorizontal: du(16),
  backgroundColor: '#FFF',
  boxShadow: '0 3px 16px rgba(90,79,192,0.12)',
} as const;
