import { type ReactNode, type Ref, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { PostListType } from '../../../data/config/posts';
import { G, ke } from '../../../framework';
import { Text, useHear, useNativeDriver, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { du } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { BELOW_POSTS } from '../PublishButton';
import { GuideRoom, useGuideRoom } from './CircleGuideTip';
import { type FeedHandle, SquareCircleTab } from './CircleTab';
import { HotSearchHeader } from './HotSearch';
import { NobodyFollowed } from './NobodyFollowed';
import { RECOMMENDED } from './preload';

export interface SquareTab {
  key: 'Friend' | 'Recommend' | 'Circle' | 'Newest';
  title: string;
  /** The name for the main tabs and the statistics. */
  name: string;
  channel: string;
  draw: (list: Ref<FeedHandle>) => ReactNode;
}
const NEWEST = 1;
const SHOWN_MS = 1000;
const FADE_MS = 350;
/** While the user is told that their own post was sent, nothing else is confirmed. */
const OWN_POST_MS = 5000;
const ON_A_PAGE = 20;

/** Overseas, the button for a new post is one of the main tabs. */
const roomBelow = () => (G.isZirvol ? undefined : BELOW_POSTS);

const reportMore =
  (channel_type: string) =>
  (page_num: number): void =>
    G.biCommunity.event('loadmore_square', { channel_type, page_num });

/** The server's recommendations; briefly says that a reload has brought something new. */
function Recommended({ ref }: { ref: Ref<FeedHandle> }): ReactNode {
  const [opacity] = useState(() => new Animated.Value(0));
  const loads = useRef(0);
  const postedAt = useRef(Number.NEGATIVE_INFINITY);
  const firstPage = useRef<readonly Id[]>([]);
  useHear({
    PUBLISH_SUCCESS: () => {
      postedAt.current = performance.now();
    },
  });
  const hasNews = (): boolean => {
    const before = firstPage.current;
    const list = G.postListMgr.getListName(PostListType.Square);
    firstPage.current = G.postListMgr.getMb(list)?.getPostIdList() ?? [];
    return firstPage.current.some((id) => !before.some((known) => isSame(known, id)));
  };
  const tell = (hasFailed: boolean): void => {
    ke.send('REFRESH_HOTSEARCH');
    const isFirst = !loads.current++;
    if (isFirst) G.biCommunity.event('browsed_square_page');
    else G.biCommunity.event('refresh', { refresh_module: '广场页', channel_type: '推荐tab' });
    if (hasFailed || !hasNews() || performance.now() - postedAt.current < OWN_POST_MS) return;
    Animated.sequence([
      // Soon opaque, as a topic lies below it.
      Animated.timing(opacity, { toValue: 1, duration: SHOWN_MS, easing: Easing.out(Easing.exp), useNativeDriver }),
      Animated.timing(opacity, { toValue: 0, delay: SHOWN_MS, duration: FADE_MS, useNativeDriver }),
    ]).start();
  };
  return (
    <View style={{ flex: 1 }}>
      <G.PostListView
        ref={ref}
        isKnown
        pageName="Square"
        subName="Recommend"
        channelType="推荐"
        postParams={RECOMMENDED}
        header={
          <>
            <GuideRoom />
            <HotSearchHeader />
          </>
        }
        footer={roomBelow()}
        refreshEnd={tell}
        onMore={reportMore('推荐')}
      />
      <Animated.View style={[NEWS, { opacity, top: useGuideRoom() + du(16) }]}>
        <Text style={NEWS_TEXT}>{ke.STR.placeholder(G.LANG.square_recommend_tips, { num: ON_A_PAGE })}</Text>
      </Animated.View>
    </View>
  );
}

/** Posts of friends; reloading marks them as seen. */
function Friends({ ref }: { ref: Ref<FeedHandle> }): ReactNode {
  const loads = useRef(0);
  const seen = (hasFailed: boolean): void => {
    G.biCommunity.event('refresh', { refresh_module: '广场页', channel_type: '关注tab' });
    if (!hasFailed && ++loads.current > 1) ke.send('FRIEND_NEW_POST', false);
  };
  return (
    <G.PostListView
      ref={ref}
      pageName="Friend"
      subName="Friend"
      channelType="关注"
      header={<GuideRoom />}
      emptyView={NobodyFollowed}
      footer={roomBelow()}
      refreshEnd={seen}
      onMore={reportMore('关注')}
    />
  );
}

export const squareTabs = (): SquareTab[] => {
  const { personal_homepage_following, discover, circle, newest } = G.LANG;
  return [
    {
      key: 'Friend',
      title: personal_homepage_following,
      name: 'Friend',
      channel: '关注',
      draw: (list) => <Friends ref={list} />,
    },
    {
      key: 'Recommend',
      title: discover,
      name: 'Recommend',
      channel: '推荐',
      draw: (list) => <Recommended ref={list} />,
    },
    {
      key: 'Circle',
      title: circle,
      name: 'Circle',
      channel: '圈子 ',
      draw: (list) => <SquareCircleTab ref={list} />,
    },
    {
      key: 'Newest',
      title: newest,
      name: 'New',
      channel: '最新 ',
      draw: (list) => (
        <G.PostListView
          ref={list}
          pageName="Square"
          subName="New"
          listType={NEWEST}
          channelType="最新"
          header={<GuideRoom />}
          footer={roomBelow()}
          postParams={{ orderType: '1', topPostId: '' }}
          refreshEnd={() => G.biCommunity.event('refresh', { refresh_module: '最新', channel_type: '推荐tab' })}
          onMore={reportMore('最新')}
        />
      ),
    },
  ];
};

/** As wide as the topics, so that it covers a whole line of them. */
const NEWS = { position: 'absolute', left: du(32), right: du(32), pointerEvents: 'none' } as const;
const NEWS_TEXT = {
  paddingVertical: du(12),
  paddingHorizontal: du(20),
  borderRadius: du(40),
  overflow: 'hidden',
  backgroundColor: VIOLET_TEXT,
  color: '#FFF',
  fontSize: du(26),
  textAlign: 'center',
} as const;
