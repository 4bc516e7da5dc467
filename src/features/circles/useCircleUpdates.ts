import type { CircleInfo } from '../../data/requests/circles';
import { useHear } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { isEnd } from '../../model/posts/deletedPosts';
import { obtainCircleInfo } from '../../model/rest/services';
import { useReturn } from '../../ui/pages/useReturn';
import { upToDate } from './joining';

/**
 * Reloads a circle when its page becomes visible again or when it has changed, as others may join, leave or edit it.
 * Returns a function that reloads it as well.
 */
export function useCircleUpdates(circleId: Id, update: (circle: Promise<CircleInfo>) => void): () => void {
  const renew = (): void => update(upToDate(() => obtainCircleInfo(circleId)));
  useReturn(renew);
  useHear({
    PUBLISH_SUCCESS: renew,
    UPDATE_POST_LIST_ITEM: ({ operation }) => {
      if (isEnd(operation)) renew();
    },
    // Members count for the circle's heat.
    CircleJoinedStatusChanged: (told) => {
      if (isSame(told.circleId, circleId)) renew();
    },
    WS_SYSTEM_MSG: ({ data }) => {
      if (isSame(data?.relId, circleId)) renew();
    },
  });
  return renew;
}
