import type { ReactNode } from 'react';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { useData, View } from '../../../framework/rx';
import { gameOverlay } from './gameOverlay';
import { PartnerGame } from './PartnerGame';

/** Keeps the partner game mounted above all screens. */
export function GameLayer(): ReactNode {
  useData(gameOverlay);
  const { place, appId = PARTNER_GAME, from } = gameOverlay.data;
  if (place === 'closed') return null;
  return (
    <View style={[LAYER, place !== 'shown' && HIDDEN]}>
      <PartnerGame route={{ params: { appId, from } }} />
    </View>
  );
}

const LAYER = {
  position: 'absolute',
  bottom: 0,
  width: '100%',
  height: '99.9%',
  // Covers the line above, where the page below would show.
  boxShadow: '0 -2px 0 #000',
} as const;
/** In a browser, the buttons above the game would still react to touches if they were only transparent. */
const HIDDEN = {
  opacity: 0,
  transform: [{ scale: 0.01 }],
  pointerEvents: 'none',
  visibility: 'hidden',
} as object;
