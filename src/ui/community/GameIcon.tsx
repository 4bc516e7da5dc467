import type { ReactNode } from 'react';
import { PARTNER_GAME } from '../../data/config/partnerGame';
import { du, Image, LinearGradient } from '../../framework/rx';
import { gameMap } from '../../model/rooms/miniGames';
import { centred } from '../layout';

/** The round icon of a game, with its size in design units. */
export function GameIcon({ appId, size }: { appId: string; size: number }): ReactNode {
  const { icon } = gameMap[appId] ?? gameMap[PARTNER_GAME] ?? {};
  const round = { width: du(size), height: du(size), borderRadius: du(size / 2) };
  return (
    <LinearGradient colors={['#6B5CE7', '#A594FF']} angle={135} style={[round, CENTRE]}>
      <Image source={icon} resizeMode="contain" style={{ width: '72%', height: '72%' }} />
    </LinearGradient>
  );
}
const CENTRE = { ...centred, overflow: 'hidden' } as const;
