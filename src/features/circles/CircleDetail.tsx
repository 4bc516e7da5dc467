import { type ReactNode, useEffect } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { Text, View } from '../../framework/rx';
import { obtainCircleInfo } from '../../model/rest/services';
import { CacheImage, CBtnShell, CSvg, transformSize as du } from '../../ui';
import { CoverButton, CoverPage, PublishButton } from './CoverPage';
import { join, openPerson } from './joining';
import type { CircleInfo } from './records';
import { useRecord } from './useRecord';

const CLOSED = 301;
const FROM_HERE = 2;
const RECOMMENDED = 11;
const OF_USERS = 8;

/** The feeds of a circle, as the server knows them. */
const FEEDS = [
  { key: 'recommend', title: 'recommend', subName: 'Recommend', listType: RECOMMENDED, params: { isRecommend: true } },
  { key: 'newest', title: 'newest', subName: 'New', listType: OF_USERS, params: { orderType: 2, type: 1 } },
  { key: 'hot', title: 'most_hot', subName: 'Hot', listType: OF_USERS, params: { orderType: 2, type: 0 } },
  { key: 'essence', title: 'essence', subName: 'Essence', listType: OF_USERS, params: { orderType: 2, type: 2 } },
] as const;

interface HeaderProps {
  circle: CircleInfo;
  onJoin: () => void;
  onInfo: () => void;
}
function Header({ circle, onJoin, onInfo }: HeaderProps): ReactNode {
  const { name, icon, hotCount = 0, nickname, headImage, adminAccountId, isLogin, isMine } = circle;
  const { LANG } = G;
  return (
    <View style={HEADER}>
      <CBtnShell aria-label={name} onPress={onInfo}>
        <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
      </CBtnShell>
      <View style={{ flex: 1, gap: du(8) }}>
        <CBtnShell aria-label={LANG.circle_short_desc} onPress={onInfo} style={LINE}>
          <Text role="heading" numberOfLines={2} style={NAME}>
            {name}
          </Text>
          <CSvg source="common_next" size={du(26)} color="#fff" />
        </CBtnShell>
        <Text style={SMALL}>{`${LANG.hot_degree} ${G.convertNum(hotCount)}`}</Text>
        <CBtnShell aria-label={nickname} onPress={() => openPerson(adminAccountId)} style={LINE}>
          <Text style={SMALL}>{LANG.circle_owner}</Text>
          <CacheImage source={{ uri: headImage }} resizeMode="cover" style={OWNER} />
          <Text numberOfLines={1} style={SMALL}>
            {nickname}
          </Text>
        </CBtnShell>
      </View>
      {!isLogin && <CoverButton title={`+ ${LANG.join}`} onPress={onJoin} />}
      {!!isLogin && !!isMine && <CoverButton title={LANG.manage} onPress={onInfo} />}
    </View>
  );
}

/** One circle: who keeps it, and what is posted there. */
export default function CircleDetail({ route }: ScreenProps): ReactNode {
  const { circleId, postId = '' } = route.params as { circleId: number | string; postId?: number | string };
  const { record: circle, change, ...page } = useRecord(() => obtainCircleInfo<CircleInfo>(circleId), CLOSED);
  const name = circle?.name;
  useEffect(() => {
    if (!name) return;
    G.biCommunity.event('visit_topicorcircle', { circle_name: name, visit_type: '圈子', circle_id: circleId });
  }, [name, circleId]);

  const openInfo = () => G.moduleMgr.push('CircleInfo', { param: { circleId, refreshCallback: page.reload } });
  const enter = async (): Promise<void> => {
    if (circle && (await join(circle, FROM_HERE))) change({ isLogin: 1 });
  };
  const search = (): void => {
    G.biCommunity.event('click_square_search', { search_position: 2 });
    G.moduleMgr.push('Search', { param: { type: 'circle', circleId } });
  };
  const publish = () => G.moduleMgr.navigate('Publish', { param: { type: 'image', circle, from: 'CircleDetail' } });
  return (
    <CoverPage
      title={name}
      cover={circle?.background}
      header={circle && <Header circle={circle} onJoin={() => void enter()} onInfo={openInfo} />}
      hasFailed={page.hasFailed}
      onRetry={page.reload}
      onSearch={search}
      tabs={FEEDS.map((feed) => ({ ...feed, title: G.LANG[feed.title] }))}
      onTab={({ title }) => G.biCommunity.event('click_circle_tab', { details_circle_tab_name: title })}
      renderTab={({ subName, listType, params }) => (
        <G.PostListView
          pageName="Circle"
          subName={subName}
          listType={listType}
          postParams={{ circleId, topPostId: postId, ...params }}
        />
      )}
    >
      {circle && <PublishButton title={G.LANG.post} onPress={publish} />}
    </CoverPage>
  );
}

const HEADER = { flexDirection: 'row', alignItems: 'center', gap: du(24) } as const;
const LOGO = {
  width: du(136),
  height: du(136),
  borderRadius: du(24),
  overflow: 'hidden',
  borderWidth: 2,
  borderColor: '#fff',
} as const;
const LINE = { flexDirection: 'row', alignItems: 'center', gap: du(8) } as const;
const NAME = { color: '#fff', fontSize: du(38), lineHeight: du(50), fontWeight: '700', flexShrink: 1 } as const;
const SMALL = { color: 'rgba(255,255,255,0.9)', fontSize: du(24), lineHeight: du(34) };
const OWNER = { width: du(36), height: du(36), borderRadius: du(18), overflow: 'hidden' } as const;
