import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, Text, useData, useEvents, useListener, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { transformSize as du, Empty, Failed } from '../../../ui';
import { ASH } from '../../../ui/colours';
import { floatingEvents } from './buttonEvents';
import { LangFilter } from './LangFilter';
import { PartyCard } from './PartyCard';
import { type Stay, useRenewal } from './useRenewal';

const PAGE_SIZE = 12;
const REFRESH_MS = 120_000;
/** Whoever stayed longer than this finds the list old: seconds, for the owner and for guests. */
const LONG_STAY_S = { owner: 300, guest: 180 };

interface GridProps {
  /** Which list of the data model: 1000 all parties, 2000 followed ones with their state. */
  type: '1000' | '2000';
  status?: string;
  tapIndex: number;
  /** Its tab is in front. */
  isShown: boolean;
  /** Without it the picture says enough. */
  emptyText?: string;
  /** Stands above the rooms. */
  header?: ReactElement;
  /** When each list was loaded last; one that was a moment ago shows as it is. */
  loadedAt?: Record<string, number>;
}
const FRESH_MS = 20_000;
const ALL = '1000';
const NOT_YET = '0';

/** Rooms two by two; kept up to date for as long as they are looked at. */
export function PartyGrid({ type, status = '', isShown, header, loadedAt = {}, ...props }: GridProps): ReactNode {
  const { roomDetailMgr } = G;
  const key = type + status;
  const [isRefreshing, setRefreshing] = useState(false);
  const [hasLoaded, setLoaded] = useState(false);
  const [failure, setFailure] = useState<ke.NetError>();
  useEvents(roomDetailMgr, ['ON_ADD_OR_DEL_MB']);
  useData(G.dataInfoCtrl, ['isDisableRoom']);
  const loading = useRef(false);
  const [floating] = useState(floatingEvents);
  const isAll = type === ALL;
  const lang = useRef(G.appInfo.language ?? '');
  useNetworkWarning(isShown);

  const load = (isFirst: boolean, isAsked = false): void => {
    if (loading.current) return;
    loading.current = true;
    setRefreshing(isAsked);
    const searchLang = lang.current;
    const end = (error?: ke.NetError): void => {
      loading.current = false;
      setRefreshing(false);
      setLoaded(true);
      setFailure(error);
      // Another language was chosen meanwhile.
      if (lang.current !== searchLang) load(true);
    };
    const begin = (): void => {
      end();
      loadedAt[key] = Date.now();
    };
    const fail = (error: ke.NetError): void => {
      end(error);
      // The rooms stay; only whoever asked for others hears why none come.
      if (!roomDetailMgr.getSortList(key).length || (isFirst && !isAsked)) ke.quietly(error);
    };
    const page = {
      type,
      status,
      classificationId: '',
      pageSize: PAGE_SIZE,
      ...(isAll && { searchLang }),
    };
    // The first lists of all come together.
    if (isAll && !loadedAt[key]) return roomDetailMgr.receiveInitListNew(begin, fail);
    if (isFirst) return roomDetailMgr.refreshListNew(page, begin, fail);
    const known = roomDetailMgr.getSortList(key).length;
    const tellEnd = (): void => {
      end();
      if (roomDetailMgr.getSortList(key).length === known) ke.MSG.show(G.LANG.list_all_loaded);
    };
    roomDetailMgr.receiveAppendList(page, tellEnd, fail);
  };
  const renew = () => roomDetailMgr.getRefreshRoomListInfo(key, undefined, ke.quietly);
  useRenewal(renew, REFRESH_MS, isShown);
  useListener(ke.emitter, ['PARTY_UPDATE_PARTIAL_DATA'], renew);
  useListener(ke.emitter, ['USER_LEAVE_PARTY_ROOM'], ({ isOwner = false, liveTime = 0 }: Stay = {}) =>
    liveTime > LONG_STAY_S[isOwner ? 'owner' : 'guest'] ? load(true) : renew(),
  );
  useListener(ke.emitter, ['bottomTapSelect_Party'], () => isShown && load(true, true));
  // biome-ignore lint/correctness/useExhaustiveDependencies: as the list opens.
  useEffect(() => {
    if (Date.now() - (loadedAt[key] ?? 0) > FRESH_MS) load(true);
    else setLoaded(true);
  }, []);

  const isClosed = G.checkPartyIsDisabled(true);
  const rooms = isClosed && !isAll ? [] : (roomDetailMgr.getSortList(key) as RoomDetailCtrl[]);
  const refresh = (): void => {
    load(true, true);
    if (isAll) ke.emitter.emit('ON_REFRESH_BANNER_1');
  };
  const choose = (next: string): void => {
    lang.current = next;
    load(true);
  };
  // Whoever finds nothing in one language needs the way back to the others.
  const isAbroad = isAll && !G.appInfo.isCN && (rooms.length > 0 || lang.current !== G.appInfo.language);
  return (
    <FlatList<RoomDetailCtrl>
      {...floating}
      ListHeaderComponent={
        <>
          <View style={WIDE}>{header}</View>
          {isAbroad && <LangFilter lang={lang.current} onChoose={choose} />}
        </>
      }
      ListFooterComponent={
        isClosed ? <Closed /> : isAll && hasLoaded && !failure && rooms.length < PAGE_SIZE ? <Few /> : undefined
      }
      data={rooms}
      numColumns={2}
      {...ROWS}
      keyExtractor={(room, index) => String(room.id ?? index)}
      renderItem={({ item }) => (
        <PartyCard room={item} tapIndex={props.tapIndex} isWaiting={type !== ALL && status === NOT_YET} />
      )}
      contentContainerStyle={{ paddingHorizontal: du(22), paddingBottom: du(160) }}
      showsVerticalScrollIndicator={false}
      refreshing={isRefreshing}
      onRefresh={refresh}
      onEndReachedThreshold={0.3}
      onEndReached={() => rooms.length >= PAGE_SIZE && load(false)}
      ListEmptyComponent={
        failure ? (
          <View style={{ paddingTop: du(80) }}>
            <Failed code={failure.code} retry={() => load(true)} />
          </View>
        ) : hasLoaded ? (
          <Empty text={props.emptyText ?? ''} />
        ) : null
      }
    />
  );
}

/** Says once that the connection is gone, and again only after it was back. */
function useNetworkWarning(isShown: boolean): void {
  const isTold = useRef(false);
  useListener(ke.emitter, ['NETWORK_CHANGE'], (isConnected: boolean) => {
    if (!isConnected && isShown && !isTold.current) ke.MSG.show(G.LANG.net_weak_retry_1);
    isTold.current = !isConnected;
  });
}

/** Says that there could be more, and how. */
const Few = (): ReactElement => <Text style={NOTE}>{`${G.LANG.party_default_tiele}${G.LANG.party_default}`}</Text>;
/** Parties are switched off for everybody. */
const Closed = (): ReactElement => <Text style={NOTE}>{`${G.LANG.suspension_time}\n${G.LANG.not_in_service}`}</Text>;
/** The first is there at once; the others follow one by one. */
const ROWS = { initialNumToRender: 1, maxToRenderPerBatch: 1 } as const;
/** What stands above the rooms reaches as far as on the other tabs. */
const WIDE = { marginHorizontal: du(-22) };
const NOTE = { fontSize: du(26), lineHeight: du(40), color: ASH, textAlign: 'center', margin: du(40) } as const;
