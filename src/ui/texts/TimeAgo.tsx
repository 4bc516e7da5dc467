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
  const [, setLooks] = useState(0);
  useEffect(() => {
    const look = () => setLooks((looks) => looks + 1);
    const clock = ke.setInterval(look, MINUTE_MS);
    // Hours may have passed since the last minute: the phone has slept.
    const stop = ke.hear({ TIME_CHECKED: look });
    return () => {
      stop();
      ke.clearInterval(clock);
    };
  }, []);
  return <Text style={style}>{time ? format(time) : ''}</Text>;
}
