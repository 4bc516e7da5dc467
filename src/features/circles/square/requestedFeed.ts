import type { Events } from '../../../app/events';
import { ke } from '../../../framework';

type FeedRequest = Events['SQUARE_TAB'];
let request: FeedRequest;

/** Remembers which feed tasks, notices and web pages want to open, as the square may not be mounted yet. */
export function rememberFeedRequests(): void {
  ke.hear({
    SQUARE_TAB(wanted) {
      request = wanted;
    },
  });
}

/** Returns the last request that was not handled, and clears it. */
export function takeFeedRequest(): FeedRequest {
  const taken = request;
  request = undefined;
  return taken;
}
