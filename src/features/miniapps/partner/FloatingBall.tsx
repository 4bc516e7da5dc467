import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G } from '../../../framework';
import { screen, useData } from '../../../framework/rx';
import { ButtonShell, du, useDrag } from '../../../ui';
import { GameIcon } from '../container/GameIcon';
import { gameName } from '../games';
import { enter139Game } from './enter139Game';
import { gameOverlay } from './gameOverlay';

const SIZE = 100;
const EDGE = du(2);
/** The resting position on the left, relative to the initial one on the right. */
const LEFT = -(screen.width - du(SIZE) - 2 * EDGE);
const restAt = (x: number): number => (x <= LEFT / 2 ? LEFT : 0);

/** The partner game, minimised to a floating ball. */
export function FloatingBall(): ReactNode {
  useData(gameOverlay, ['place']);
  return gameOverlay.data.place === 'floating' && <Ball />;
}

function Ball(): ReactNode {
  const { style, ...drag } = useDrag(restAt, HEIGHTS);
  const open = (): void => {
    G.biCommunity.event('visit_game', { visit_source: '游戏内圈子悬浮窗' });
    enter139Game({ appId: PARTNER_GAME, from: '游戏悬浮球' }, {});
  };
  return (
    <Animated.View {...drag} style={[PLACE, style]}>
      <ButtonShell aria-label={gameName(PARTNER_GAME)} onPress={open} style={RING}>
        <GameIcon appId={PARTNER_GAME} size={SIZE - 6} />
      </ButtonShell>
    </Animated.View>
  );
}

const FROM_BELOW = du(540);
const BORDER = 100;
const HEIGHTS = [screen.height - FROM_BELOW - du(SIZE) - BORDER, FROM_BELOW - BORDER] as const;
const PLACE = { position: 'absolute', right: EDGE, bottom: FROM_BELOW } as const;
const RING = { padding: du(3), borderRadius: du(SIZE / 2), backgroundColor: '#D9D9D9' };
