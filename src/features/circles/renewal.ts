import { useRef } from 'react';
import { G, ke } from '../../framework';
import { type Id, isSame } from '../../model/ids';
import { obtainCircleInfo } from '../../model/rest/services';
import { useBus } from '../../ui/useBus';
import type { CircleInfo } from './records';

/** Runs whenever the page is in front again. */
export function useReturn(renew: () => void): void {
  const wasAway = useRef(false);
  const latest = useRef(renew);
  latest.current = renew;
  G.usePageBlur(() => {
    wasAway.current = true;
  });
  G.usePageFocus(() => {
    if (wasAway.current) latest.current();
  });
}

/** Others join, leave and change a circle meanwhile: its page asks anew once it is back, or when there is news of it. */
export function useRenewal(circleId: Id, change: (fields: CircleInfo) => void): void {
  const renew = (): void => void obtainCircleInfo<CircleInfo>(circleId).then(change, ke.quietly);
  useReturn(renew);
  useBus<{ data?: { relId?: Id } }>(['WS_SYSTEM_MSG'], ({ data }) => {
    if (isSame(data?.relId, circleId)) renew();
  });
}
