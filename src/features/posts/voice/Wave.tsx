import { memo, type ReactNode } from 'react';
import { View } from '../../../framework/rx';
import { du, Loop } from '../../../ui';

export const BARS = 22;
const TALLEST = 40;
const LEAST = 8;
const SWING = [{ scaleY: 1 }, { scaleY: 0.4 }, { scaleY: 1 }];
/** Neighbouring bars move at a different pace. */
const [SWING_MS, STEP_MS, PACES] = [560, 130, 5];

/** The shape is not measured, but the same for the same voice. */
const heightOf = (seed: number, at: number): number => {
  const swing = Math.sin((seed % 97) * 1.7 + at * 1.9) + Math.sin(at * 0.7 + (seed % 31));
  return LEAST + Math.round(((swing + 2) / 4) * (TALLEST - LEAST));
};

interface WaveProps {
  seed: number;
  /** How many bars were played. */
  played: number;
  isMoving: boolean;
}
/** A voice as a row of animated bars that show the progress. */
export const Wave = memo(
  ({ seed, played, isMoving }: WaveProps): ReactNode => (
    <View aria-hidden style={ROW}>
      {Array.from({ length: BARS }, (_, at) => {
        const bar = [BAR, { height: du(heightOf(seed, at)), opacity: at < played ? 1 : 0.45 }];
        const key = `${at}`;
        if (!isMoving) return <View key={key} style={bar} />;
        return <Loop key={key} poses={SWING} isEased ms={SWING_MS + STEP_MS * ((at * 2) % PACES)} style={bar} />;
      })}
    </View>
  ),
);
const ROW = { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const;
const BAR = { width: du(5), borderRadius: du(3), backgroundColor: '#FFF' };
