import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { oneAtATime } from '../oneAtATime';
import { followTopic } from '../rest/services';

interface Topic {
  gambitId?: Id;
  isFollow?: number;
}

/** The number of posts about a topic, in words. */
export const postsAbout = ({ discussCount = 0 }: { discussCount?: number }): string =>
  `${G.convertNum(discussCount)} ${discussCount === 1 ? G.LANG.discuss_single : G.LANG.discuss}`;

/** Ignores a second press: it was made before the result of the first was visible. */
const once = oneAtATime();

/** Follows or unfollows a topic, and notifies the components that show it. */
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
