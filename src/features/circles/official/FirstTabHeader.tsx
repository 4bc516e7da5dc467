import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { _onItemPress, type Banner, CacheImage, CBtnShell, CSvg, transformSize as du, LABELS } from '../../../ui';
import { DUSK, GREY, VIOLET } from '../../../ui/colours';
import type { CircleInfo } from '../records';
import type { RoleOfferState } from './roleOffer';

interface TopPost {
  id: Id;
  title?: string;
  content?: string;
}
const FOLDED = 2;

/** Posts that stay on top of a circle. */
export function useTopPosts(circleId: Id): readonly TopPost[] {
  const [posts, setPosts] = useState<readonly TopPost[]>([]);
  useEffect(() => {
    const load = () => {
      G.APIClient.topList<TopPost[] | undefined>({ circleId }).then(
        (found) => setPosts(found ?? []),
        () => {},
      );
    };
    load();
    const hearing = ke.listener('UPDATE_CIRCLE_Top', load);
    return () => hearing.remove();
  }, [circleId]);
  return posts;
}

export const TopPostRow = ({ data, onPress }: { data: TopPost; onPress: () => void }): ReactNode => (
  <CBtnShell style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }} onPress={onPress}>
    <Text style={TOP}>{G.LANG.top}</Text>
    <View style={{ flex: 1 }}>
      <Text numberOfLines={1} style={{ fontSize: du(26), color: DUSK }}>
        {data.title || data.content}
      </Text>
    </View>
  </CBtnShell>
);

interface TopPostsProps {
  circleId: Id;
  /** Shows two, and the others when asked. */
  isFolding?: boolean;
  most?: number;
}
export function TopPosts({ circleId, isFolding, most }: TopPostsProps): ReactNode {
  const posts = useTopPosts(circleId).slice(0, most);
  const [isOpen, setOpen] = useState(false);
  if (!posts.length) return null;
  const open = (data: TopPost): void => {
    G.biCommunity.event('click_top_post', { circle_id: circleId });
    G.moduleMgr.push('PostDetail', { param: { data, needReload: true } });
  };
  const shown = isFolding && !isOpen ? posts.slice(0, FOLDED) : posts;
  return (
    <View style={{ gap: du(18), padding: du(28), backgroundColor: '#FFF' }}>
      {shown.map((post) => (
        <TopPostRow key={post.id} data={post} onPress={() => open(post)} />
      ))}
      {isFolding && posts.length > FOLDED && (
        <CBtnShell
          aria-label={isOpen ? LABELS.hide : LABELS.show}
          hitSlop={du(16)}
          style={{ alignSelf: 'center', transform: [{ rotate: isOpen ? '-90deg' : '90deg' }] }}
          onPress={() => setOpen(!isOpen)}
        >
          <CSvg source="common_next" size={du(28)} color={GREY} />
        </CBtnShell>
      )}
    </View>
  );
}

/** Offers gifts in the game to whoever shows a role here. */
export function BindRoleBanner({ offer }: { offer: RoleOfferState }): ReactNode {
  if (!offer.isOpen) return null;
  const { noJoinImg, introFontColor, buttonColor, buttonBorderColor, buttonFontColor } = offer.look ?? {};
  return (
    <CBtnShell aria-label={G.LANG.bind_now} style={OFFER} onPress={() => offer.bind('详情页banner')}>
      {noJoinImg ? (
        <CacheImage source={{ uri: noJoinImg }} resizeMode="cover" style={FILL} />
      ) : (
        <Image source="redeem_code_not_join_bg" resizeMode="cover" style={FILL} />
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
    </CBtnShell>
  );
}

interface Activity extends Banner {
  photo?: string;
  longPhoto?: string;
}
function Activities({ circle }: { circle: CircleInfo }): ReactNode {
  const { circleId, name: circle_name } = circle;
  const [activities, setActivities] = useState<readonly Activity[]>([]);
  useEffect(() => {
    G.APIClient.activityList<Activity[] | undefined>({ circleId }).then(
      (found) => setActivities(found ?? []),
      () => {},
    );
  }, [circleId]);
  const open = (one: Activity): void => {
    const ad = { ad_id: one.id, ad_type: '圈子活动位', ad_name: one.name, post_id: one.contentId };
    G.biCommunity.event('click_square_banner', { ...ad, circle_id: circleId, circle_name });
    // The same numbers as those of banners, except for the app's own screens.
    if (one.type && one.type > 1) _onItemPress({ ...one, showType: one.type });
  };
  const [first, second] = activities;
  if (!first) return null;
  const isPair = activities.length === FOLDED && second;
  return (
    <View style={{ flexDirection: 'row', gap: du(24), padding: du(28), backgroundColor: '#FFF' }}>
      {(isPair ? [first, second] : [first]).map((one) => (
        <CBtnShell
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
          {isPair && (
            <Text numberOfLines={2} style={{ fontSize: du(26), color: DUSK }}>
              {one.name}
            </Text>
          )}
        </CBtnShell>
      ))}
    </View>
  );
}

/** What stands above the first posts of a game's circle. */
export const CirclePostListHeader = ({ circle, offer }: { circle: CircleInfo; offer: RoleOfferState }): ReactNode => (
  <View>
    <BindRoleBanner offer={offer} />
    <Activities circle={circle} />
    <TopPosts circleId={circle.circleId} isFolding />
  </View>
);

const TOP = {
  fontSize: du(20),
  lineHeight: du(32),
  color: VIOLET,
  paddingHorizontal: du(10),
  borderWidth: 0.5,
  borderColor: VIOLET,
  borderRadius: du(6),
} as const;
const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const OFFER = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  minHeight: du(104),
  margin: du(28),
  marginBottom: du(12),
  paddingHorizontal: du(24),
  borderRadius: du(20),
  overflow: 'hidden',
} as const;
const BIND = {
  height: du(56),
  borderRadius: du(28),
  borderWidth: 0.5,
  paddingHorizontal: du(26),
  justifyContent: 'center',
} as const;
