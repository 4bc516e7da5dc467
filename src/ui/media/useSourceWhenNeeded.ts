import { useRef } from 'react';
import { G } from '../../framework';

/** Players load even while they are paused. On mobile data a film gets its address only once somebody has started it. */
export function useSourceWhenNeeded(
  source: string | undefined,
  { paused, style }: { paused: boolean; style?: unknown },
) {
  const loaded = useRef<string>(undefined);
  const isFree = !style || !source?.startsWith('http') || G.NetInfoUtil.state.type !== 'cellular';
  if (isFree || !paused) loaded.current = source;
  return loaded.current === source ? source : undefined;
}
