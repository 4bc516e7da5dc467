import type { ReactNode } from 'react';
import { Animated } from 'react-native';
import { screen, View } from '../../../framework/rx';
import { BLUE } from '../../../ui/colours';

const COLOURS = ['#FF5A81', '#FFC53D', BLUE, '#49C98B', '#B78BFF', '#FF8A5C'];
const PIECES = 72;
/** How high the pieces fly and how far they fall, in points. */
const [RISE, FALL] = [380, 620];
const TURNS = 5;

/** Distributes numbers evenly between 0 and 1 without a visible pattern. */
const spread = (number: number, step: number): number => (number * step) % 1;

const pieces = Array.from({ length: PIECES }, (_, number) => ({
  colour: COLOURS[number % COLOURS.length],
  side: (spread(number, 0.618) - 0.5) * screen.width * 1.3,
  rise: -RISE * (0.25 + 0.75 * spread(number, 0.414)),
  fall: FALL * (0.5 + 0.5 * spread(number, 0.732)),
  turn: `${Math.round((spread(number, 0.236) - 0.5) * 2 * TURNS * 360)}deg`,
  size: 7 + 7 * spread(number, 0.303),
}));

/** Confetti that bursts from its position and falls over the screen while `progress` goes from 0 to 1. */
export const Confetti = ({ progress }: { progress: Animated.Value }): ReactNode => {
  const follow = (inputRange: number[], outputRange: number[] | string[]) =>
    progress.interpolate({ inputRange, outputRange });
  return (
    <View aria-hidden style={SOURCE}>
      {pieces.map(({ colour, side, rise, fall, turn, size }) => {
        const transform = [
          { translateX: follow([0, 0.2, 1], [0, side * 0.8, side]) },
          { translateY: follow([0, 0.12, 0.25, 1], [0, rise * 0.85, rise, fall]) },
          { rotate: follow([0, 1], ['0deg', turn]) },
        ];
        const opacity = follow([0, 0.01, 0.8, 1], [0, 1, 1, 0]);
        const shape = { width: size, height: size * 1.6, backgroundColor: colour };
        return <Animated.View key={turn + size} style={[PIECE, shape, { opacity, transform }]} />;
      })}
    </View>
  );
};

const SOURCE = {
  position: 'absolute',
  top: 0,
  left: '50%',
  width: 0,
  height: 0,
  zIndex: 1,
  pointerEvents: 'none',
} as const;
const PIECE = { position: 'absolute', borderRadius: 2 } as const;
