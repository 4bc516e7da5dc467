import { type ReactNode, useEffect, useState } from 'react';
import { View } from '../../../framework/rx';
import { du } from '../../../ui';

const BARS = 22;
const TALLEST = 40;
const LEAST = 8;
const STEP_MS = 140;

/** The shape is not measured, but the same for the same voice. */
const heightOf = (seed: number, at: number): number => {
  const swing = Math.sin((seed % 97) * 1.7 + at * 1.9) + Math.sin(at * 0.7 + (seed % 31));
  return LEAST + Math.round(((swing + 2) / 4) * (TALLEST - LEAST));
};

/** Counts up during playback. */
function useSteps(isMoving: boolean): number {
  const [step, setStep] = useState(0);
  useEffect(() => {
    if (!isMoving) return setStep(0);
    const clock = setInterval(() => setStep((last) => last + 1), STEP_MS);
    return () => clearInterval(clock);
  }, [isMoving]);
  return step;
}

interface WaveProps {
  seed: number;
  /** The played part, from 0 to 1. */
  share: number;
  isMoving: boolean;
}
/** A voice as a row of animated bars that show the progress. */
export function Wave({ seed, share, isMoving }: WaveProps): ReactNode {
  const step = useSteps(isMoving);
  return (
    <View aria-hidden style={ROW}>
      {Array.from({ length: BARS }, (_, at) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the bars never change their order.
          key={at}
          style={[BAR, { height: du(heightOf(seed + step, at)), opacity: at / BARS < share ? 1 : 0.45 }]}
        />
      ))}
    </View>
  );
}
const ROW = { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const;
const BAR = { width: du(5), borderRadius: du(3), backgroundColor: '#FFF' };
