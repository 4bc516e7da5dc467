import { type ReactNode, useReducer, useState } from 'react';
import { Animated } from 'react-native';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { CFG_ID } from '../../../data/messages';
import { G } from '../../../framework';
import { Ground, screen, useData, useHear, View } from '../../../framework/rx';
import { gameName } from '../../../model/rooms/miniGames';
import { du, EdgeButton, FLOATING_LAYER, Icon, useDrag } from '../../../ui';
import { GameIcon } from '../../../ui/community/GameIcon';
import { enter139Game } from './enter139Game';
import { gameOverlay } from './gameOverlay';

const { GAME_CHAT_PROHIBIT } = CFG_ID.c_msgCode;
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
  const [x, rest] = useState(0);
  const [moves, countMove] = useReducer((count: number) => count + 1, 0);
  const { style, ...drag } = useDrag(
    (to) => {
      rest(restAt(to));
      countMove();
      return restAt(to);
    },
    HEIGHTS,
    countMove,
  );
  // The ball shows which game is in the way.
  useHear({ MESSAGE_SHOWN: ({ code }) => Number(code) === GAME_CHAT_PROHIBIT && countMove() });
  const open = (): void => {
    G.biCommunity.event('visit_game', { visit_source: '游戏内圈子悬浮窗' });
    enter139Game({ appId: PARTNER_GAME, from: '游戏悬浮球' }, {});
  };
  return (
    <Ground style={FLOATING_LAYER}>
      <Animated.View {...drag} style={[PLACE, style]}>
        <EdgeButton
          label={gameName(PARTNER_GAME)}
          left={x - LEFT + EDGE}
          width={du(SIZE)}
          place={moves}
          onPress={open}
          sign={<Icon source="home_talvine_white" size={du(24)} />}
        >
          <View style={RING}>
            <GameIcon appId={PARTNER_GAME} size={SIZE - 6} />
          </View>
        </EdgeButton>
      </Animated.View>
    </Ground>
  );
}

const FROM_BELOW = du(540);
const BORDER = 100;
const HEIGHTS = [screen.height - FROM_BELOW - du(SIZE) - BORDER, FROM_BELOW - BORDER] as const;
/** What lies below the place that the ball has left for the edge stays usable. */
const PLACE = { position: 'absolute', right: EDGE, bottom: FROM_BELOW, pointerEvents: 'box-none' } as const;
const RING = { padding: du(3), borderRadius: du(SIZE / 2), backgroundColor: '#D9D9D9' };
