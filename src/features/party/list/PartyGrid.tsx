import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, Image, Text, useEvents, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { transformSize as du } from '../../../ui';
import { CPartyListItem } from './PartyCard';

const PAGE_SIZE = 12;
const REFRESH_MS = 120_000;
/** Whoever stayed longer than this finds the list old: seconds, for the owner and for guests. */
const LONG_STAY_S = { owner: 300, guest: 180 };

interface GridProps {
  /** Which list of the data model: 1000 all parties, 2000 followed ones with their state. */
  type: '1000' | '2000';
  status?: string;
  tapIndex: number;
  emptyText: string;
}

/** Rooms two by two; kept up to date for as long as they are looked at. */
export function PartyGrid({ type, status = '', tapIndex, emptyText }: GridProps): ReactNode {
  const { roomDetailMgr } = G;
  const key = type + status;
  const [isRefreshing, setRefreshing] = useState(false);
  const [hasLoaded, setLoaded] = useState(false);
  useEvents(roomDetailMgr, ['ON_ADD_OR_DEL_MB']);
  const loading = useRef(false);

  const load = (isFirst: boolean, isShown = false): void => {
    if (loading.current) return;
    loading.current = true;
    setRefreshing(isShown);
    const end = (): void => {
      loading.current = false;
      setRefreshing(false);
      setLoaded(true);
    };
    const page = { type, status, classificationId: '', pageSize: PAGE_SIZE };
    if (isFirst) roomDetailMgr.refreshListNew(page, end, end);
    else roomDetailMgr.receiveAppendList(page, end, end);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list follows events for as long as it stands.
  useEffect(() => {
    const renew = () => roomDetailMgr.getRefreshRoomListInfo(key);
    const afterRoom = ({ isOwner = false, liveTime = 0 }: { isOwner?: boolean; liveTime?: number } = {}) =>
      liveTime > LONG_STAY_S[isOwner ? 'owner' : 'guest'] ? load(true) : renew();
    const again = () => load(true, true);
    load(true);
    const timer = ke.setInterval(renew, REFRESH_MS);
    ke.emitter.on('PARTY_UPDATE_PARTIAL_DATA', renew);
    ke.emitter.on('USER_LEAVE_PARTY_ROOM', afterRoom);
    ke.emitter.on('bottomTapSelect_Party', again);
    return () => {
      ke.clearInterval(timer);
      ke.emitter.off('PARTY_UPDATE_PARTIAL_DATA', renew);
      ke.emitter.off('USER_LEAVE_PARTY_ROOM', afterRoom);
      ke.emitter.off('bottomTapSelect_Party', again);
    };
  }, []);

  const rooms = roomDetailMgr.getSortList(key) as RoomDetailCtrl[];
  return (
    <FlatList<RoomDetailCtrl>
      data={rooms}
      numColumns={2}
      keyExtractor={(room, index) => String(room.id ?? index)}
      renderItem={({ item }) => <CPartyListItem room={item} tapIndex={tapIndex} />}
      contentContainerStyle={{ padding: du(15), paddingBottom: du(160) }}
      showsVerticalScrollIndicator={false}
      refreshing={isRefreshing}
      onRefresh={() => load(true, true)}
      onEndReachedThreshold={0.3}
      onEndReached={() => rooms.length >= PAGE_SIZE && load(false)}
      ListEmptyComponent={hasLoaded ? <Nobody text={emptyText} /> : null}
    />
  );
}

const Nobody = ({ text }: { text: string }): ReactElement => (
  <View style={{ alignItems: 'center', paddingTop: du(160), gap: du(28) }}>
    <Image source="list_no_data" resizeMode="contain" style={{ width: du(300), height: du(260) }} />
    <Text style={{ fontSize: du(28), color: '#B4B4C4' }}>{text}</Text>
  </View>
);
