import { ke } from '../../framework';
import type { Id } from '../ids';
import { oneAtATime } from '../oneAtATime';
import { followTopic } from '../rest/services';

interface Topic {
  gambitId?: Id;
  isFollow?: number;
}
const CHANGED = 'TOPIC_FOLLOW_CHANGED';
export const TOPIC_EVENTS = [CHANGED] as const;

/** The server turns the state round with every request: a second press would undo the first. */
const once = oneAtATime();

/** Follows a topic or ends it; whoever shows the topic hears of it. */
export async function toggleTopic({ gambitId = '', isFollow }: Topic): Promise<boolean> {
  const hasWorked = await once(gambitId, () =>
    followTopic(gambitId).then(
      () => true,
      () => false,
    ),
  );
  if (hasWorked) ke.emitter.emit(CHANGED, { gambitId, isFollow: isFollow ? 0 : 1 } satisfies Topic);
  return !!hasWorked;
}
