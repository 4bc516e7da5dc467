import type { ReactNode } from 'react';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { Ground, useCover, useData, View } from '../../../framework/rx';
import { DarkBars } from '../../../ui/device/DarkPage';
import { gameOverlay } from './gameOverlay';
import { PartnerGame } from './PartnerGame';

/** Keeps the partner game mounted above all screens. */
export function GameLayer(): ReactNode {
  useData(gameOverlay);
  const { place, appId = PARTNER_GAME, from } = gameOverlay.data;
  if (place === 'closed') return null;
  return (
    <Ground isPanel style={[LAYER, place !== 'shown' && HIDDEN]}>
      {place === 'shown' && <InFront />}
      <View style={UP_TO_EDGE}>
        <PartnerGame route={{ params: { appId, from } }} />
      </View>
    </Ground>
  );
}
function InFront(): ReactNode {
  useCover(true);
  return <DarkBars />;
}

/** On phones, the game's own controls would rise above all panels and questions without `zIndex`. */
const LAYER = { position: 'absolute', bottom: 0, width: '100%', height: '99.9%', zIndex: 0 } as const;
/** Covers the line above the layer, where the page below would show. */
const UP_TO_EDGE = { flex: 1, marginTop: -1 } as const;
/** In a browser, the buttons above the game would still react to touches if they were only transparent. */
const HIDDEN = {
  opacity: 0,
  transform: [{ scale: 0.01 }],
  pointerEvents: 'none',
  visibility: 'hidden',
} as object;
