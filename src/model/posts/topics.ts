import { ke } from '../../framework';
import type { Id } from '../ids';
import { oneAtATime } from '../oneAtATime';
import { followTopic } from '../rest/services';

interface Topic {
  gambitId?: Id;
  isFollow?: number;
}

/** Two presses are one: the second has seen the state before the first. */
const once = oneAtATime();

/** Follows a topic or ends it; whoever shows the topic hears of it. */
export async function toggleTopic({ gambitId = '', isFollow }: Topic): Promise<boolean> {
  const wanted = isFollow ? 0 : 1;
  const hasWorked = await once(gambitId, () =>
    followTopic(gambitId, wanted).then(
      () => true,
      () => false,
    ),
  );
  if (hasWorked) ke.send('TOPIC_FOLLOW_CHANGED', { gambitId, isFollow: wanted });
  return !!hasWorked;
}
