import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { CBtnShell, CTab, transformSize as du, FloatingButton, getStatusBarHeight, KePage } from '../../../ui';
import { PostListType } from '../feed/feeds';
import { type PostListHandle, PostListView } from '../feed/PostListView';
import { publisher } from '../publish/Publisher';
import { PublishTipsBar } from '../publish/PublishTipsBar';

interface Tab {
  key: string;
  title: string;
  /** How the main tabs and analytics call it. */
  name: string;
  channel: string;
  draw: (list: Ref<PostListHandle>) => ReactNode;
}

const tabs = (): Tab[] => [
  {
    key: 'Friend',
    title: G.LANG.personal_homepage_following,
    name: 'Friend',
    channel: '关注',
    draw: (list) => <PostListView ref={list} pageName="Friend" channelType="关注" />,
  },
  {
    key: 'Recommend',
    title: G.LANG.discover,
    name: 'Recommend',
    channel: '推荐',
    draw: (list) => <PostListView ref={list} pageName="Square" subName="Recommend" channelType="推荐" />,
  },
  {
    key: 'Newest',
    title: G.LANG.newest,
    name: 'New',
    channel: '最新 ',
    draw: (list) => (
      <PostListView ref={list} pageName="Square" subName="New" listType={PostListType.Newest} channelType="最新" />
    ),
  },
];
const FIRST = 1;

/** Whoever must not notice that they are on the grey list sees a passing network problem. */
function reportTab(channel_type: string): void {
  if (G.accCtrl.data.greyUser) ke.MSG.show(G.CFG_ID.c_msgCode.GRAY_LIST);
  else G.biCommunity.event('click_square_tab', { channel_type });
}

function search(): void {
  G.biCommunity.event('click_square_search', { search_position: 1 });
  G.moduleMgr.navigate('Search');
}

/** The community's posts, in feeds side by side. */
export function Square(): ReactNode {
  const [routes] = useState(tabs);
  const lists = useRef<Record<string, PostListHandle | null>>({});
  useEffect(() => {
    G.NativeUtil.closePage();
    // A second press on the open main tab reloads the feed in front.
    const stops = routes.map(({ key, name }) =>
      ke.listener(`${name.toUpperCase()}_REFRESH`, () => {
        lists.current[key]?.scrollToTop();
        lists.current[key]?.onRefresh();
      }),
    );
    return () => {
      for (const stop of stops) stop.remove();
    };
  }, [routes]);
  return (
    <KePage style={{ backgroundColor: '#F6F5FD' }}>
      <Image source="home_top_bg" resizeMode="cover" style={GROUND} />
      <View style={{ flex: 1, paddingTop: getStatusBarHeight() }}>
        <CTab
          lazy
          routes={routes}
          customizeIndex={FIRST}
          tabBarStyle={{ width: du(600), backgroundColor: 'transparent' }}
          renderOnpress={(all, index) => {
            const tab = all[index];
            if (!tab) return;
            reportTab(tab.channel);
            ke.emitter.emit('TABINDEX_CHANGE_TAB', tab.name);
          }}
          renderScene={({ route }) =>
            route.draw((handle) => {
              lists.current[route.key] = handle;
            })
          }
        />
        {!G.isZirvol && <PublishButton />}
      </View>
      <CBtnShell aria-label={G.LANG.search} style={SEARCH} onPress={search}>
        <Image source="search" style={{ width: du(40), height: du(40) }} />
      </CBtnShell>
      <PublishTipsBar />
    </KePage>
  );
}

const TO_POST = 1;
/** The ways to a new post; one has to be out before the next can begin. */
function choosePost(): void {
  if (!G.CheckRealNameAuthentication(TO_POST, '广场发布动态')) return;
  if (publisher.job) return void ke.MSG.show(G.LANG.publish_not_done_tips);
  const write = (type: string) => () => G.moduleMgr.navigate('Publish', { param: { type, from: 'Recommend' } });
  const { trend, post } = G.LANG;
  G.CPopup.show({
    actions: [
      { title: trend, onPress: write('image') },
      { title: post, onPress: write('post') },
    ],
  });
}

const PublishButton = (): ReactNode => (
  <FloatingButton label={G.LANG.publish_title} onPress={choosePost}>
    <Text style={{ color: '#fff', fontSize: du(60), lineHeight: du(66) }}>+</Text>
  </FloatingButton>
);

const GROUND = { position: 'absolute', top: 0, width: '100%', height: du(170) } as const;
const SEARCH = { position: 'absolute', right: du(24), top: getStatusBarHeight() + du(14), padding: du(16) } as const;
