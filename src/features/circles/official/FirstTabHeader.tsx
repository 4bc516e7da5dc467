import type { ReactNode } from 'react';
import type { CircleInfo, GameActivity } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell, CacheImage, du, useAnswer } from '../../../ui';
import { GREY_850, RED } from '../../../ui/colours';
import { covering, pill, row } from '../../../ui/layout';
import { openActivity } from '../activity';
import type { RoleOfferState } from './roleOffer';
import { TopPosts } from './TopPosts';

/** Offers in-game gifts to users who show their game character. */
function BindRoleBanner({ offer }: { offer: RoleOfferState }): ReactNode {
  if (!offer.isOpen) return null;
  const { noJoinImg, introFontColor, buttonColor, buttonBorderColor, buttonFontColor } = offer.look ?? {};
  return (
    <ButtonShell aria-label={G.LANG.bind_now} style={OFFER} onPress={() => offer.bind('详情页banner')}>
      {noJoinImg ? (
        <CacheImage source={{ uri: noJoinImg }} resizeMode="cover" style={covering} />
      ) : (
        <Image source="redeem_code_not_join_bg" resizeMode="cover" style={covering} />
      )}
      <Image source="guard_gift" style={{ width: du(48), height: du(48) }} />
      <Text
        numberOfLines={2}
        style={{ flex: 1, fontSize: du(27), fontWeight: '700', color: introFontColor ?? '#3C3557' }}
      >
        {G.LANG.bind_role_get_gift}
      </Text>
      <View style={[BIND, { backgroundColor: buttonColor ?? '#FF8921', borderColor: buttonBorderColor ?? '#FFF' }]}>
        <Text style={{ color: buttonFontColor ?? '#FFF', fontSize: du(24) }}>{G.LANG.bind_now}</Text>
      </View>
    </ButtonShell>
  );
}

const PAIR = 2;
/** The game's current events: two side by side, or a single one. */
function Activities({ circle: { circleId, name: circle_name } }: { circle: CircleInfo }): ReactNode {
  const { data: activities = [] } = useAnswer(() => G.APIClient.activityList({ circleId }));
  const open = (one: GameActivity): void => {
    const ad = { ad_id: one.id, ad_type: '圈子活动位', ad_name: one.name, post_id: one.contentId };
    G.biCommunity.event('click_square_banner', { ...ad, circle_id: circleId, circle_name });
    openActivity(one);
  };
  if (!activities.length) return null;
  const isPair = activities.length === PAIR;
  return (
    <View style={{ flexDirection: 'row', gap: du(24), paddingHorizontal: du(32), paddingTop: du(16) }}>
      {activities.slice(0, isPair ? PAIR : 1).map((one) => (
        <ButtonShell
          key={String(one.id)}
          aria-label={one.name}
          style={{ flex: 1, gap: du(12) }}
          onPress={() => open(one)}
        >
          <CacheImage
            source={{ uri: (activities.length === 1 && one.longPhoto) || one.photo }}
            resizeMode="cover"
            style={{ height: du(190), borderRadius: du(20), overflow: 'hidden' }}
          />
          {isPair ? (
            <Text numberOfLines={2} style={{ fontSize: du(26), color: GREY_850 }}>
              {one.name}
            </Text>
          ) : (
            <Text style={EVENT}>{G.LANG.activity_title}</Text>
          )}
        </ButtonShell>
      ))}
    </View>
  );
}

/** Shown above the first posts of a game's circle. */
export const CirclePostListHeader = ({ circle, offer }: { circle: CircleInfo; offer: RoleOfferState }): ReactNode => (
  <View style={{ backgroundColor: '#FFF' }}>
    <BindRoleBanner offer={offer} />
    <Activities circle={circle} />
    <TopPosts circleId={circle.circleId} isFolding />
  </View>
);

const EVENT = {
  position: 'absolute',
  top: du(16),
  right: du(16),
  paddingHorizontal: du(14),
  borderRadius: du(10),
  overflow: 'hidden',
  color: '#FFF',
  fontSize: du(20),
  lineHeight: du(34),
  fontWeight: '700',
  backgroundColor: RED,
} as const;
const OFFER = {
  ...row,
  gap: du(20),
  minHeight: du(95),
  marginTop: du(4),
  marginHorizontal: du(32),
  paddingHorizontal: du(24),
  borderRadius: du(20),
  overflow: 'hidden',
} as const;
const BIND = { ...pill(56), borderWidth: 0.5, paddingHorizontal: du(26) } as const;
