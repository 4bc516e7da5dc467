import { type ReactElement, type ReactNode, useEffect, useRef } from 'react';
import { PARTNER_GAME } from '../../data/config/partnerGame';
import { BY_REPLY, MOST_TOP_POSTS, PostListType } from '../../data/config/posts';
import { worded } from '../../data/lang/wording';
import { CFG_ID } from '../../data/messages';
import { type CircleInfo, OFFICIAL } from '../../data/requests/circles';
import { G, ke } from '../../framework';
import { screen, View } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { obtainCircleInfo } from '../../model/rest/services';
import { du, Empty, useAnswer } from '../../ui';
import { useRepeats } from '../../ui/pages/useRepeats';
import type { ScreenProps } from '../../ui/screen';
import { CircleHeader } from './CircleHeader';
import { CoverPage, SkeletonFeed } from './CoverPage';
import { announceCircle, join, upToDate } from './joining';
import { CircleColumnGrid } from './official/ColumnGrid';
import { CirclePostListHeader } from './official/FirstTabHeader';
import { useRoleOffer } from './official/roleOffer';
import { TopPosts } from './official/TopPosts';
import { BELOW_POSTS, PublishButton } from './PublishButton';
import { useCircleUpdates } from './useCircleUpdates';

const { CIRCLE_NOT_EXIST } = CFG_ID.c_msgCode;
const FROM_HERE = 2;

interface Feed {
  key: string;
  title: string;
  subName?: string;
  listType: PostListType;
  params: object;
  /** The post that the reader came for is at the top. */
  isLed?: boolean;
}
const RECOMMENDATIONS = {
  subName: 'Recommend',
  listType: PostListType.Circle_Recommed,
  params: { isRecommend: true },
  isLed: true,
} as const;
/** The feeds of a user-run circle, by the server's names. */
const ofUsers = (): Feed[] => {
  const { recommend, newest, most_hot, essence } = G.LANG;
  const user = { listType: PostListType.Circle_User } as const;
  return [
    { ...RECOMMENDATIONS, key: 'recommend', title: recommend },
    { ...user, key: 'newest', title: newest, subName: 'New', params: { orderType: BY_REPLY, type: 1 }, isLed: true },
    { ...user, key: 'hot', title: most_hot, subName: 'Hot', params: { orderType: BY_REPLY, type: 0 } },
    { ...user, key: 'essence', title: essence, subName: 'Essence', params: { orderType: BY_REPLY, type: 2 } },
  ];
};

interface Category {
  id: Id;
  name: string;
  /** 1 shows the server's recommendations. */
  recommendType?: number;
}
function ofCategory({ id, name: title, recommendType }: Category, at: number): Feed {
  const key = String(id);
  if (recommendType === 1) return { ...RECOMMENDATIONS, key, title };
  const params = { orderType: BY_REPLY, categoryId: id };
  return { key, title, listType: PostListType.Circle, params, ...(!at && { subName: 'New', isLed: true }) };
}

/** Returns to the game that has opened its circle. */
function backToGame(): void {
  G.biCommunity.event('visit_game', { visit_source: '游戏内圈子返回按钮' });
  G.enter139Game({ appId: PARTNER_GAME });
}

interface Shown {
  circle: CircleInfo;
  feeds: Feed[];
}
async function loadCircle(circleId: Id): Promise<Shown> {
  const circle = await upToDate(() => obtainCircleInfo(circleId));
  if (circle.type !== OFFICIAL) return { circle, feeds: ofUsers() };
  const categories = await G.APIClient.categoryList({ circleId });
  if (!categories.length) throw { status: 400 };
  return { circle, feeds: categories.map(ofCategory) };
}

/** Between the tabs and the first post. */
const APART = <View style={{ height: du(16) }} />;

/** Only the main feeds are empty because nobody has written yet; the button for a first post is at the foot of the page. */
const NothingHere = ({ isNew }: { isNew: boolean }): ReactElement => (
  <Empty isSmall={IS_LOW} picture="empty_circle" text={worded(isNew ? '第一条动态由你来写' : '还没有动态')} />
);

/** Below the cover, such screens would only show the picture. */
const IS_LOW = screen.height < 700;

/** A circle's page with its posts. */
export default function CircleDetail({ route, navigation }: ScreenProps<{ circleId: Id; postId?: Id }>): ReactNode {
  const { circleId, postId = '' } = route.params;
  const ask = () => loadCircle(circleId);
  const whileAsking = { gone: CIRCLE_NOT_EXIST, skeleton: <SkeletonFeed /> };
  const { data, change, update, reload, pending } = useAnswer(ask, whileAsking);
  const { circle, feeds = [] } = data ?? {};
  const renew = useCircleUpdates(circleId, (changed) => update(changed.then((circle) => ({ circle }))));
  const refreshed = useRepeats(() => {
    renew();
    ke.send('UPDATE_CIRCLE_Top');
  });
  const lists = useRef<Record<string, { scrollToTop(): void; onRefresh(): void } | null>>({});
  const showJoined = () => change(({ circle }) => ({ circle: { ...circle, isLogin: 1 } }));
  const hasJoined = (): void => {
    showJoined();
    if (circle) announceCircle({ ...circle, isLogin: 1 });
  };
  const offer = useRoleOffer(circle, hasJoined);
  useEffect(() => {
    // Going back must lead to the game that opened this page, not to the screen below both.
    if (G.isMiniAppOpen && !G.isMiniAppFloating) navigation.setOptions?.({ gestureEnabled: false });
  }, [navigation]);
  const name = circle?.name;
  useEffect(() => {
    if (!name) return;
    G.biCommunity.event('visit_topicorcircle', { circle_name: name, visit_type: '圈子', circle_id: circleId });
  }, [name, circleId]);

  const openInfo = () => G.moduleMgr.push('CircleInfo', { param: { circleId, refreshCallback: reload } });
  const enter = async (of: CircleInfo): Promise<void> => {
    if (await join(of, FROM_HERE)) showJoined();
  };
  const search = (): void => {
    G.biCommunity.event('click_square_search', { search_position: 2 });
    G.moduleMgr.push('Search', { param: { type: 'circle', circleId } });
  };
  const isOfficial = circle?.type === OFFICIAL;
  return (
    <CoverPage
      title={name}
      cover={circle?.background}
      coverHeight={du(400)}
      header={circle && <CircleHeader circle={circle} offer={offer} onJoin={() => enter(circle)} onInfo={openInfo} />}
      below={
        <View>
          {isOfficial ? (
            <CircleColumnGrid circleId={circleId} />
          ) : (
            <TopPosts circleId={circleId} most={MOST_TOP_POSTS} />
          )}
        </View>
      }
      pending={pending}
      onSearch={search}
      onBack={G.isMiniAppOpen ? backToGame : undefined}
      tabs={feeds}
      isNewsFirst
      onTab={({ title }) => G.biCommunity.event('click_circle_tab', { details_circle_tab_name: title })}
      onTop={({ key }) => {
        G.biCommunity.event('click_circle_top');
        lists.current[key]?.scrollToTop();
        lists.current[key]?.onRefresh();
      }}
      renderTab={({ key, title, subName, listType, params, isLed }) => (
        <G.PostListView
          ref={(list) => {
            lists.current[key] = list;
          }}
          pageName="Circle"
          subName={subName}
          listType={listType}
          circle={circle && { isMine: circle.isMine, type: circle.type }}
          header={isOfficial && key === feeds[0]?.key ? <CirclePostListHeader circle={circle} offer={offer} /> : APART}
          footer={BELOW_POSTS}
          emptyView={() => <NothingHere isNew={key === 'newest' || subName === 'Recommend'} />}
          refreshEnd={refreshed}
          postParams={{ circleId, topPostId: isLed ? postId : '', ...params }}
          onMore={(page_num) => G.biCommunity.event('loadmore_circle', { channel_type: title, page_num })}
        />
      )}
    >
      {circle && <PublishButton circle={circle} from="CircleDetail" />}
    </CoverPage>
  );
}
