import { type ReactElement, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { ROOM_LIST, ROOMS_PER_PAGE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { FlatList, Text, useData, useHear, View } from '../../../framework/rx';
import { partiesAreClosed } from '../../../model/rooms/partiesClosed';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { du, Empty, Failed } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { DrawnAhead } from '../../../ui/pages/Later';
import { useOnce } from '../../../ui/useOnce';
import { floatingEvents } from './buttonEvents';
import { LangFilter, ownLanguage } from './LangFilter';
import { PartyCard } from './PartyCard';
import { useRenewal } from './useRenewal';
import { type ListName, useRooms } from './useRooms';

const REFRESH_MS = 120_000;
/** After a longer stay in a room, in seconds, the list is reloaded; for the owner and for guests. */
const LONG_STAY_S = { owner: 300, guest: 180 };

interface GridProps extends ListName {
  tapIndex: number;
  /** Whether its tab is visible. */
  isShown: boolean;
  /** Optional, as the picture may say enough. */
  emptyText?: string;
  /** A button that leads on from an empty list. */
  emptyAction?: { title: string; onPress: () => void };
  /** Shown above the rooms. */
  header?: ReactElement;
}
const FRESH_MS = 20_000;
const NOT_YET = '0';

/** Rooms in two columns, which reload regularly while visible. */
export function PartyGrid({ isShown, header, ...props }: GridProps): ReactNode {
  const { type, status = '', loadedAt = {} } = props;
  const key = type + status;
  const isAll = type === ROOM_LIST.parties;
  const { rooms, hasLoaded, failure, lang, load, ...list } = useRooms(props);
  const [floating] = useState(floatingEvents);
  const grid = useRef<List<RoomDetailCtrl>>(null);
  useData(G.dataInfoCtrl, ['isDisableRoom']);
  useNetworkWarning(isShown);

  const renew = () => G.roomDetailMgr.getRefreshRoomListInfo(key, undefined, ke.quietly);
  useRenewal(renew, REFRESH_MS, isShown);
  useHear({
    PARTY_UPDATE_PARTIAL_DATA: renew,
    USER_LEAVE_PARTY_ROOM: ({ isOwner = false, liveTime = 0 } = {}) =>
      liveTime > LONG_STAY_S[isOwner ? 'owner' : 'guest'] ? load(true) : renew(),
    bottomTapSelect_Party() {
      if (!isShown) return;
      grid.current?.scrollToOffset({ offset: 0 });
      load(true, true);
    },
  });
  const isOld = (): boolean => ke.DATE.now() - (loadedAt[key] ?? 0) > FRESH_MS;
  useOnce(() => (isOld() ? load(true) : list.keep()));
  // Returning to the page or the tab reloads the list; if it is new or the user has scrolled down, only the rooms in it.
  const freshen = (): void => {
    if (!isShown || !hasLoaded) return;
    if (isOld() && rooms.length <= ROOMS_PER_PAGE) load(true);
    else renew();
  };
  G.usePageFocus(freshen);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs each time the tab is selected.
  useEffect(freshen, [isShown]);

  const isClosed = partiesAreClosed(true);
  const shown = isClosed && !isAll ? [] : rooms;
  const refresh = (): void => {
    load(true, true);
    if (isAll) ke.send('ON_REFRESH_BANNER_1');
  };
  // If a language has no rooms, the filter must stay visible.
  const isAbroad = isAll && !G.appInfo.isCN && (shown.length > 0 || lang !== ownLanguage());
  const hasPages = G.roomDetailMgr.fillsPage(key);
  const mayBeMore = isAll && hasLoaded && !failure && !hasPages;
  return (
    <FlatList<RoomDetailCtrl>
      {...floating}
      ref={grid}
      ListHeaderComponent={
        <>
          <View style={WIDE}>{header}</View>
          {isAbroad && <LangFilter lang={lang} onChoose={list.choose} />}
        </>
      }
      ListFooterComponent={isClosed ? <Closed /> : mayBeMore && shown.length ? <Few /> : undefined}
      data={shown}
      // The header appears at once, and the rooms follow row by row.
      numColumns={2}
      initialNumToRender={useContext(DrawnAhead) ? 1 : 0}
      maxToRenderPerBatch={1}
      keyExtractor={(room, index) => String(room.id ?? index)}
      renderItem={({ item }) => (
        <PartyCard room={item} tapIndex={props.tapIndex} isWaiting={!isAll && status === NOT_YET} />
      )}
      contentContainerStyle={CONTENT}
      showsVerticalScrollIndicator={false}
      refreshing={list.isRefreshing}
      onRefresh={refresh}
      onEndReachedThreshold={0.01}
      onEndReached={() => shown.length > 0 && hasPages && load(false)}
      ListEmptyComponent={
        failure !== undefined ? (
          <View style={{ paddingTop: du(80) }}>
            <Failed code={failure} retry={() => load(true)} />
          </View>
        ) : hasLoaded ? (
          <Empty
            text={props.emptyText ?? (isClosed ? '' : textOfFew())}
            action={isClosed ? undefined : props.emptyAction}
          />
        ) : null
      }
    />
  );
}

/** Warns once when the connection is lost, and again only after it was restored. */
function useNetworkWarning(isShown: boolean): void {
  const isTold = useRef(false);
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (!isConnected && isShown && !isTold.current) ke.MSG.show(G.LANG.net_weak_retry_1);
      isTold.current = !isConnected;
    },
  });
}

/** Explains that there could be more rooms. */
const textOfFew = (): string => G.LANG.party_default_tiele + G.LANG.party_default;
const Few = (): ReactElement => <Text style={NOTE}>{textOfFew()}</Text>;
/** Parties are disabled for everybody. */
const Closed = (): ReactElement => <Text style={NOTE}>{`${G.LANG.suspension_time}\n${G.LANG.not_in_service}`}</Text>;
const SIDE = du(22);
const CONTENT = { paddingHorizontal: SIDE, paddingTop: du(12), paddingBottom: du(160) };
/** Makes the header as wide as on the other tabs. */
const WIDE = { marginHorizontal: -SIDE };
const NOTE = { fontSize: du(26), lineHeight: du(40), color: GREY_550, textAlign: 'center', margin: du(40) } as const;
