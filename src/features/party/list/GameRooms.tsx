import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { ROOMS_PER_PAGE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Image, Text, useHear, View } from '../../../framework/rx';
import type { MaGameDetailCtrl } from '../../../model/rooms/games';
import {
  Button,
  CacheImage,
  du,
  Empty,
  type FetchPage,
  PagedList,
  type PagedListHandle,
  SexBadge,
  UNTIL_EMPTY,
} from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { MoreLink } from '../../../ui/buttons/MoreLink';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { softShadow } from '../../../ui/layout';
import { shortenText } from '../../../ui/texts/shorten';
import { GameLevel, GameRoomKind, InGame, inkOf, WAITING } from '../gameRoom';
import { PartyListBanner } from './Banner';
import { floatingEvents } from './buttonEvents';
import { LangFilter, ownLanguage } from './LangFilter';
import { useRenewal } from './useRenewal';

const OPEN_ROOMS = '1';
const REFRESH_MS = 300_000;
const LONG_STAY_S = { owner: 1800, guest: 300 };
const LONGEST_NAME = 7;

const enter = (source: string, options: Record<string, unknown>): void => {
  G.biCommunity.event('visit_game', { visit_source: source });
  G.enter139Game({ appId: PARTNER_GAME }, options);
};
export const createGameRoom = (): void => enter('创建房间', { jumpType: '2' });
export const playAtOnce = (): void => enter('快速游戏', { jumpType: '1' });

/** A room of the partner game with its owner and players; a press joins it. */
export function GameRoomCard({ room }: { room: MaGameDetailCtrl }): ReactNode {
  const {
    id,
    name = '',
    type,
    status,
    ownerHeadImg,
    ownerSex,
    ownerLvl = 0,
    curUserCount = 0,
    maxUserCount = 0,
  } = room;
  const { LANG } = G;
  const grey = { color: inkOf(status), fontSize: du(24) };
  const join = () => enter('派对Tab-月影王座', { joinType: '2', joinValue: String(id) });
  const title = ke.STR.placeholder(LANG.whose_party, { nickname: shortenText(name, LONGEST_NAME) });
  return (
    <CardShell aria-label={title} style={CARD} onPress={join}>
      <View>
        <CacheImage source={{ uri: ownerHeadImg }} resizeMode="cover" style={HEAD} />
        <SexBadge sex={ownerSex} size={32} />
      </View>
      <View style={{ flex: 1, gap: du(8), alignItems: 'flex-start' }}>
        <Text numberOfLines={1} style={{ fontSize: du(29), fontWeight: '600', color: GREY_900 }}>
          {title}
        </Text>
        <GameLevel level={ownerLvl} />
        <GameRoomKind type={type} status={status} now={curUserCount} most={maxUserCount} />
      </View>
      <View style={{ alignItems: 'flex-end', gap: du(14) }}>
        {status === WAITING ? <Button title={LANG.join_the_game} style={JOIN_BOX} onPress={join} /> : <InGame />}
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(6) }}>
          <Image source="ic_sex_male" style={SEX_SIGN} />
          <Text style={grey}>{room.manCount ?? 0}</Text>
          <Image source="ic_sex_female" style={SEX_SIGN} />
          <Text style={grey}>{room.womanCount ?? 0}</Text>
        </View>
      </View>
    </CardShell>
  );
}

const Nobody = (): ReactElement => (
  <Empty text={`${G.LANG.no_game_room_1}\n${G.LANG.no_game_room_2}`}>
    <MoreLink title={G.LANG.create_room} color={VIOLET_TEXT} size={28} onPress={createGameRoom} />
  </Empty>
);

/** The open rooms of the partner game. */
export function GameRooms({ isShown }: { isShown: boolean }): ReactNode {
  const list = useRef<PagedListHandle<MaGameDetailCtrl>>(null);
  const lang = useRef(ownLanguage());
  const [count, setCount] = useState(0);
  const [floating] = useState(floatingEvents);
  const isSilent = useRef(true);
  const renew = () => {
    isSilent.current = true;
    list.current?.refreshWithOutAnimate();
  };
  // The list loads by itself at first, and must reload when the user returns to it.
  const hasOpened = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads each time the tab is selected.
  useEffect(() => {
    if (isShown && hasOpened.current) renew();
    hasOpened.current = true;
  }, [isShown]);
  useRenewal(renew, REFRESH_MS, isShown);
  G.usePageFocus(() => isShown && renew());
  useHear({
    PARTY_UPDATE_PARTIAL_DATA: renew,
    USER_LEAVE_PARTY_ROOM: ({ isOwner = false, liveTime = 0 } = {}) => {
      if (liveTime > LONG_STAY_S[isOwner ? 'owner' : 'guest']) return renew();
      const show = () => list.current?.updateData(G.gameYYWZMgr.getRoomList(OPEN_ROOMS));
      G.gameYYWZMgr.refreshRoomListInfo(show, ke.quietly);
    },
  });
  const fetch: FetchPage<MaGameDetailCtrl> = (currentPage, ok, fail) => {
    const known = currentPage === 1 ? 0 : G.gameYYWZMgr.getRoomList(OPEN_ROOMS).length;
    if (currentPage === 1) {
      if (!isSilent.current) ke.send('ON_REFRESH_BANNER_2');
      isSilent.current = false;
    }
    const take = (): void => {
      const rooms = G.gameYYWZMgr.getRoomList(OPEN_ROOMS);
      setCount(rooms.length);
      ke.send('SET_VARDO_LIST_LENGTH', rooms.length);
      // Rooms change places all the time, so a full page may repeat some.
      ok(rooms.slice(known), currentPage === 1 ? ROOMS_PER_PAGE : UNTIL_EMPTY);
    };
    G.gameYYWZMgr.getListInfo({ currentPage, lang: lang.current, appId: PARTNER_GAME }, take, fail);
  };
  const choose = (next: string): void => {
    lang.current = next;
    renew();
  };
  return (
    <PagedList<MaGameDetailCtrl>
      {...floating}
      ref={list}
      onFetch={fetch}
      firstShowSpinner={false}
      header={
        <>
          <PartyListBanner renewOn="ON_REFRESH_BANNER_2" />
          {!G.appInfo.isCN && (count > 0 || lang.current !== ownLanguage()) && (
            <LangFilter lang={lang.current} onChoose={choose} />
          )}
        </>
      }
      emptyView={Nobody}
      bottomFooterComponent={count > ROOMS_PER_PAGE ? <Text style={END}>{G.LANG.no_more}</Text> : <View />}
      contentContainerStyle={{ paddingTop: du(12), paddingBottom: du(180) }}
      renderItem={({ item }) => <GameRoomCard room={item} />}
    />
  );
}

const END = { margin: du(30), color: GREY_550, fontSize: du(24), textAlign: 'center' } as const;
const CARD = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  marginHorizontal: du(32),
  marginVertical: du(10),
  padding: du(16),
  borderRadius: du(24),
  backgroundColor: '#F9FAFF',
  ...softShadow,
} as const;
const HEAD = { width: du(132), height: du(132), borderRadius: du(16), overflow: 'hidden' } as const;
const JOIN_BOX = { height: du(56), paddingHorizontal: du(20) };
const SEX_SIGN = { width: du(24), height: du(24) };
