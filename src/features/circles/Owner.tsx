import type { ReactNode } from 'react';
import type { CircleInfo } from '../../data/requests/circles';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { follow } from '../../model/account/follows';
import { ButtonShell, CacheImage, du, FollowButton, openUser } from '../../ui';
import { GREY_550, GREY_850, GREY_900, VIOLET_BACKGROUND } from '../../ui/colours';
import { centred, disc } from '../../ui/layout';

const FREE_SEATS = ['second', 'third'];

/** A circle's owner, followed by empty places for helpers. */
export function Owner({ circle }: { circle: CircleInfo }): ReactNode {
  const { adminAccountId, headImage, nickname, followStatus, isMine } = circle;
  const isFollowed = followStatus === 1;
  return (
    <View style={BOX}>
      <Text style={HEADING}>{G.LANG.circle_owner}</Text>
      <View style={{ flexDirection: 'row', marginTop: du(28) }}>
        <View style={SEAT}>
          <ButtonShell aria-label={nickname} style={SEAT} onPress={() => openUser({ accountId: adminAccountId })}>
            <CacheImage source={{ uri: headImage }} resizeMode="cover" style={disc(110)} />
            <Text numberOfLines={1} style={{ fontSize: du(26), lineHeight: du(34), color: GREY_850 }}>
              {nickname}
            </Text>
          </ButtonShell>
          {!isMine && (
            <FollowButton
              isFollowing={isFollowed}
              disabled={isFollowed}
              onPress={() => follow(adminAccountId, { follow_type: 5 })}
            />
          )}
        </View>
        {FREE_SEATS.map((seat) => (
          <View key={seat} style={SEAT}>
            <View style={[disc(110), centred, { backgroundColor: VIOLET_BACKGROUND }]}>
              <Image source="circle_info_sofa" style={{ width: du(56), height: du(56) }} />
            </View>
            <Text style={SMALL}>{G.LANG.open_soon}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

export const BOX = { padding: du(32), borderRadius: du(28), backgroundColor: '#FFF' } as const;
export const HEADING = { fontSize: du(30), fontWeight: '700', color: GREY_900 } as const;
export const SMALL = { fontSize: du(24), lineHeight: du(34), color: GREY_550 };
const SEAT = { flex: 1, alignItems: 'center', gap: du(14) } as const;
