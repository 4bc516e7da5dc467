import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { screen, useData, useHear, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { CacheImage, Carousel, du, getFootSpace } from '../../../ui';
import { useAds } from '../../../ui/banners/useAds';
import { useReturn } from '../../../ui/pages/useReturn';

const BY_ROOM = 1;

/** Advertisements for events, in a corner of the room. */
export function CornerBanner({ roomDetailCtrl: room }: { roomDetailCtrl: RoomDetailCtrl }): ReactNode {
  useData(room, ['gameType']);
  const [banners, load] = useAds(AD_PLACE.room);
  useHear({ ON_REFRESH_BANNER: load });
  useEffect(load, [load]);
  const [visits, setVisits] = useState(0);
  useReturn(() => setVisits(visits + 1));
  if (!banners.length) return null;
  return (
    <View style={[PLACE, { bottom: (G.isPartyGameModule() ? BESIDE_CHAT : ABOVE_FOOT) - DEPTH }]}>
      <Carousel
        // On iOS the first one returns with the room and with its next game.
        key={ke.SYS.isIOS ? `${room.gameType} ${visits}` : undefined}
        dataList={banners}
        height={SIDE}
        biType={BY_ROOM}
        currentRoomId={room.id}
        showsPagination={banners.length > 1}
        dotStyle={DOT}
        activeDotStyle={{ ...DOT, width: du(10) }}
        activeDotColor="#FFF"
        paginationStyle={{ bottom: -du(36) }}
        renderItem={({ img }) => <CacheImage source={{ uri: img }} resizeMode="cover" style={PICTURE} />}
      />
    </View>
  );
}

const SIDE = du(128);
/** From the top of the banner's place to the lower edge of its picture. */
const DEPTH = du(169);
const ABOVE_FOOT = du(460);
/**
 * During a game the chat is low, so its lines must leave the right edge free. The bar below it stands higher on phones with
 * buttons of their own.
 */
const BESIDE_CHAT = ke.SYS.isIOS ? du(370) : du(245) + getFootSpace(du(45));
/** Near the edge, where it doesn't cover the lines about gifts. It is as small as the picture, as what surrounds that can be pressed too. */
const PLACE = { position: 'absolute', right: du(18), width: SIDE, height: SIDE } as const;
const PICTURE = {
  width: SIDE,
  height: SIDE,
  borderRadius: du(28),
  borderWidth: du(3),
  borderColor: 'rgba(255,255,255,0.5)',
};
/** The banner's position in rooms without a game. */
export const CORNER = { top: screen.height - ABOVE_FOOT + du(35), bottom: screen.height - ABOVE_FOOT + du(175) };
const DOT = { width: du(5), height: du(4), borderRadius: du(2) } as const;
