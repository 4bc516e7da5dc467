import { type ReactNode, useEffect, useState } from 'react';
import { SECOND_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { type StyleInput, Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { useCountdown } from '../../../ui/useCountdown';

interface CountDownProps {
  countdownSec: number;
  fontStyle?: StyleInput;
}
/** The remaining time of a highlight. */
export function CountDown({ countdownSec, fontStyle }: CountDownProps): ReactNode {
  const left = useCountdown(Math.max(0, Math.trunc(countdownSec)));
  return <Text style={fontStyle}>{`${G.LANG.expand_exposure_lave} ${G.formatSecond(left)}`}</Text>;
}

interface BarProps {
  startTime: number;
  endTime: number;
  bgStyle?: StyleInput;
  onEnd?: () => void;
}
/**
 * The remaining time as a white bar that shrinks to the right, so that the coloured part before it grows like any progress.
 * It does so once a second: it takes minutes to get a point shorter.
 */
export function SimpleProgressBar({ startTime, endTime, bgStyle, onEnd }: BarProps): ReactNode {
  const [now, setNow] = useState(() => ke.DATE.now());
  useEffect(() => {
    const clock = ke.setInterval(() => setNow(ke.DATE.now()), SECOND_MS);
    return () => ke.clearInterval(clock);
  }, []);
  const isOver = now >= endTime;
  useEffect(() => {
    if (isOver) onEnd?.();
  }, [isOver, onEnd]);
  const left = ke.NUM.clamp((endTime - now) / Math.max(1, endTime - startTime), 0, 1);
  return (
    <View style={[TRACK, bgStyle]}>
      <View style={[LEFT, { width: `${left * 100}%` }]} />
    </View>
  );
}
const LEFT = { alignSelf: 'flex-end', height: '100%', borderRadius: du(6), backgroundColor: '#FFF' } as const;
const TRACK = { width: du(120), height: du(12), padding: 1, borderRadius: du(6), overflow: 'hidden' } as const;
