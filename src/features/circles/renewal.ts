import { useRef, useState } from 'react';
import { G, ke } from '../../framework';
import { type Id, isSame } from '../../model/ids';
import { obtainCircleInfo } from '../../model/rest/services';
import { useBus } from '../../ui/useBus';
import { upToDate } from './joining';
import type { CircleInfo } from './records';

/** What a page has only just loaded is not asked for again. */
const FRESH_MS = 1500;

/** Runs whenever the page is in front again. On a busy phone its first time there may be told only after it was left. */
export function useReturn(renew: () => void): void {
  const [openedAt] = useState(Date.now);
  const wasLeft = useRef(false);
  G.usePageBlur(() => {
    wasLeft.current = true;
  });
  const latest = useRef(renew);
  latest.current = renew;
  G.usePageFocus(() => {
    if (wasLeft.current || Date.now() - openedAt > FRESH_MS) latest.current();
  });
}

/** Others join, leave and change a circle meanwhile: its page asks anew once it is back, or when there is news of it. */
export function useRenewal(circleId: Id, change: (fields: CircleInfo) => void): void {
  const renew = (): void => void upToDate(() => obtainCircleInfo<CircleInfo>(circleId)).then(change, ke.quietly);
  useReturn(renew);
  useBus<{ data?: { relId?: Id } }>(['WS_SYSTEM_MSG'], ({ data }) => {
    if (isSame(data?.relId, circleId)) renew();
  });
}
