import { type ReactNode, useEffect, useState } from 'react';
import { MINUTE_MS } from '../../data/durations';
import { timeFormat } from '../../data/locale/times';
import { ke } from '../../framework';
import { type StyleInput, Text } from '../../framework/rx';

interface TimeAgoProps {
  /** In milliseconds; without it the text is empty. */
  time?: number;
  format?: (instant: number) => string;
  style?: StyleInput;
}
/** How long ago something happened; the text stays right while it is shown. */
export function TimeAgo({ time, format = timeFormat, style }: TimeAgoProps): ReactNode {
  const [, setMinutes] = useState(0);
  useEffect(() => {
    const clock = ke.setInterval(() => setMinutes((passed) => passed + 1), MINUTE_MS);
    return () => ke.clearInterval(clock);
  }, []);
  return <Text style={style}>{time ? format(time) : ''}</Text>;
}
