import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, View } from '../../../framework/rx';
import { CBtnShell, CSvg, CTab, transformSize as du, FloatingButton, getStatusBarHeight, KePage } from '../../../ui';
import { PartyGrid } from './PartyGrid';

const OPEN = '1';
const GIFT_STARS = { type: 200, listType: 1, listDateType: 2 };

const tabs = () => [
  {
    key: 'Follow',
    title: G.LANG.follow,
    click: '关注点击',
    draw: () => <PartyGrid type="2000" status={OPEN} tapIndex={0} emptyText={G.LANG.party_list_default} />,
  },
  {
    key: 'Party',
    title: G.LANG.party,
    click: '派对点击',
    draw: () => <PartyGrid type="1000" tapIndex={1} emptyText={G.LANG.party_list_default_lazy} />,
  },
];
const FIRST = 1;

/** What statistics say of every click here: what the user is in the room that they are in. */
function ownPart(): object {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  return { is_creator: !!room && String(room.ownerId) === String(G.accCtrl.id) };
}

function openRankings(): void {
  G.biCommunity.event('mypage_click', { click_type: '排行榜点击' });
  G.rankingMgr.sync({ type: GIFT_STARS.type }, () =>
    G.moduleMgr.push('GiftStarList', { param: { ...GIFT_STARS, page_from: 5 } }),
  );
}
function search(): void {
  G.biCommunity.event('chatroom_click', { click_type: '搜索点击', ...ownPart() });
  G.moduleMgr.push('PartySearch', { param: {} });
}

/** The voice rooms that are open now. */
export function CPartyList(): ReactNode {
  const [routes] = useState(tabs);
  useEffect(() => {
    G.NativeUtil.closePage();
  }, []);
  return (
    <KePage style={{ backgroundColor: '#F6F5FD' }}>
      <Image source="party_new_bg" resizeMode="cover" style={GROUND} />
      <View style={{ flex: 1, paddingTop: getStatusBarHeight() }}>
        <CTab
          lazy
          routes={routes}
          customizeIndex={FIRST}
          tabBarStyle={{ width: du(480), backgroundColor: 'transparent' }}
          activeTitle={{ color: '#fff' }}
          inactiveTitle={{ color: 'rgba(255,255,255,0.65)' }}
          renderOnpress={(all, tapIndex) => {
            ke.emitter.emit('CHANGE_OPENPARTY_TAB', { tapIndex, isHandMove: false });
            G.biCommunity.event('chatroom_click', { click_type: all[tapIndex]?.click, ...ownPart() });
          }}
          renderScene={({ route }) => route.draw()}
        />
      </View>
      <View style={CORNER}>
        <CBtnShell aria-label={G.LANG.mine_Leaderboard} style={{ padding: du(14) }} onPress={openRankings}>
          <CSvg source="party_leaderboard" size={du(40)} color="#fff" />
        </CBtnShell>
        <CBtnShell aria-label={G.LANG.search} style={{ padding: du(14) }} onPress={search}>
          <CSvg source="common_search" size={du(40)} color="#fff" />
        </CBtnShell>
      </View>
      <FloatingButton label={G.LANG.create_room} onPress={() => G.createPartyRoom()}>
        <Image source="party_mike_on" style={{ width: du(56), height: du(56) }} />
      </FloatingButton>
    </KePage>
  );
}
const GROUND = { position: 'absolute', top: 0, width: '100%', height: du(320) } as const;
const CORNER = {
  position: 'absolute',
  right: du(18),
  top: getStatusBarHeight() + du(10),
  flexDirection: 'row',
} as const;
