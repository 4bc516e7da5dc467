import { ke } from '../../framework';
import { useHear } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { obtainCircleInfo } from '../../model/rest/services';
import { useReturn } from '../../ui/pages/useReturn';
import { upToDate } from './joining';
import type { CircleInfo } from './records';

/** Others join, leave and change a circle meanwhile: its page asks anew once it is back, or when there is news of it. */
export function useRenewal(circleId: Id, change: (fields: CircleInfo) => void): void {
  const renew = (): void => void upToDate(() => obtainCircleInfo<CircleInfo>(circleId)).then(change, ke.quietly);
  useReturn(renew);
  useHear({
    WS_SYSTEM_MSG: ({ data }) => {
      if (isSame(data?.relId, circleId)) renew();
    },
  });
}
