import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, type StyleInput, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { AnimationAdapter } from '../../../ui';
import { fill } from '../../../ui/layout';
import { Later } from '../../../ui/pages/Later';

const STILL = 2;
const FOR_SALE = 1;
/** Where the picture is, by the background's display type. */
const PLACES: readonly StyleInput[] = [
  'PartyHome-AniAdapter',
  ['PartyHome-AniAdapter-001', { bottom: 0 }],
  ['PartyHome-AniAdapter-002', { bottom: 0 }],
  'PartyHome-AniAdapter-003',
];

/** The party's background, which may be animated; games have their own. */
export function RoomBackground({ data: room }: { data: RoomDetailCtrl }): ReactNode {
  useData(room, ['bg', 'gameType']);
  useData(runningGame.curGameCtrl, ['webGameUiLocation']);
  const isGame = G.isPartyGameModule();
  const scenery = isGame && runningGame.curGameCtrl.data.webGameUiLocation;
  if (scenery) return <Image source={`dy/web_game/${scenery}/bg.jpg`} resizeMode="cover" style={fill} />;
  return <Scenery id={room.bg ?? 0} isStill={isGame} />;
}

/** A background picture; nothing for an unknown id. */
export function Scenery({ id, isStill = false }: { id: Id; isStill?: boolean }): ReactNode {
  const { roomBgInfoMgr, RES_PATH } = G;
  const look: Background = roomBgInfoMgr.getBgInfo(id) ?? {};
  const { itemId, type, formatType, partyBgDisplayType = 0 } = look;
  if (itemId === undefined) return null;
  const style = PLACES[partyBgDisplayType];
  const isFromShop = type === FOR_SALE;
  return (
    <View style={[fill, { overflow: 'hidden' }]}>
      <Image source={RES_PATH.getPartyBg(Number(itemId), false, isFromShop)} resizeMode="cover" style={style} />
      {formatType !== STILL && !isStill && (
        <Later>
          <AnimationAdapter
            source={RES_PATH.getPartyBg(Number(itemId), true, isFromShop)}
            repeatCount={-1}
            style={style}
          />
        </Later>
      )}
    </View>
  );
}
interface Background {
  itemId?: Id;
  type?: number;
  formatType?: number;
  partyBgDisplayType?: number;
}
