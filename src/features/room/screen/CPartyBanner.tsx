import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { screen, useData, useListener, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CacheImage, CSwiper, transformSize as du } from '../../../ui';

const IN_ROOMS = 4;
const BY_ROOM = 1;

/** What goes on elsewhere, in a corner of the room. */
export function CPartyBanner({ roomDetailCtrl: room }: { roomDetailCtrl: RoomDetailCtrl }): ReactNode {
  useData(room, ['gameType']);
  const [banners, setBanners] = useState(() => G.adInfoMgr.getSortMbs(IN_ROOMS));
  const load = useCallback(
    () => G.adInfoMgr.getList({ type: IN_ROOMS }, () => setBanners(G.adInfoMgr.getSortMbs(IN_ROOMS))),
    [],
  );
  useEffect(load, [load]);
  useListener(ke.emitter, ['ON_REFRESH_BANNER'], load);
  // Games need the whole room.
  if (!banners.length || G.isPartyGameModule()) return null;
  return (
    <View style={PLACE}>
      <CSwiper
        dataList={banners}
        height={SIDE}
        biType={BY_ROOM}
        currentRoomId={room.id}
        showsPagination={banners.length > 1}
        dotStyle={DOT}
        activeDotStyle={{ ...DOT, width: du(10) }}
        activeDotColor="#FFF"
        paginationStyle={{ bottom: du(8) }}
        renderItem={({ img }) => <CacheImage source={{ uri: img }} resizeMode="cover" style={PICTURE} />}
      />
    </View>
  );
}

const SIDE = du(128);
const PLACE = {
  position: 'absolute',
  right: du(14),
  top: screen.height - du(460),
  width: SIDE,
  height: SIDE,
  borderRadius: du(24),
  overflow: 'hidden',
} as const;
const PICTURE = { width: SIDE, height: SIDE };
const DOT = { width: du(5), height: du(4), borderRadius: du(2) } as const;
