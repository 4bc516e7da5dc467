import { G } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { getPiazzaHotCircle, obtainMineCircleList } from '../../../model/rest/services';
import { useAnswer } from '../../../ui';
import { useBus } from '../../../ui/useBus';
import type { CircleInfo } from '../records';
import type { HotPost } from './HotCircle';

/** A circle that everybody reads, and what they read there. */
export interface HotCircle {
  circleInfo: CircleInfo;
  circleHotPostVo?: readonly HotPost[];
}
interface SquareCircles {
  mine: readonly CircleInfo[];
  hot: readonly HotCircle[];
}
const PAGE = { currentPage: 1, pageSize: 15 };

async function ask(): Promise<SquareCircles> {
  const [mine, hot] = await Promise.all([
    obtainMineCircleList<CircleInfo[] | undefined>(),
    getPiazzaHotCircle<HotCircle[] | undefined>(PAGE),
  ]);
  return { mine: mine ?? [], hot: hot ?? [] };
}

/** The user's circles after they have joined or left one: a new one comes first. */
export function inStep(mine: readonly CircleInfo[], circle: CircleInfo): readonly CircleInfo[] {
  const others = mine.filter(({ circleId }) => !isSame(circleId, circle.circleId));
  if (!circle.isLogin) return others;
  return others.length < mine.length ? mine : [circle, ...mine];
}

/** The user's circles and the popular ones, in step with what happens to them elsewhere. */
export function useSquareCircles() {
  const { data, change, reload, pending } = useAnswer(ask);
  const { mine = [], hot = [] } = data ?? {};
  useBus<CircleInfo>(['REFRESH_CIRCLE_LIST'], (circle) => {
    const joined = ({ circleInfo, ...posts }: HotCircle): HotCircle => {
      const isIt = isSame(circleInfo.circleId, circle.circleId);
      return { ...posts, circleInfo: isIt ? { ...circleInfo, isLogin: circle.isLogin } : circleInfo };
    };
    change({ mine: inStep(mine, circle), hot: hot.map(joined) });
  });
  useBus<{ isDelete?: boolean; postId?: Id }>(['CIRCLE_HOT_ITEM_REFRESH'], ({ isDelete, postId }) => {
    if (!isDelete) return;
    const left = (posts: readonly HotPost[] = []) => posts.filter(({ id }) => !isSame(id, postId));
    change({ hot: hot.map((each) => ({ ...each, circleHotPostVo: left(each.circleHotPostVo) })) });
  });
  useBus<{ relName?: string } | undefined>(['WS_CIRCLE_CREATE'], (notice) => {
    void reload();
    if (notice) G.biCommunity.event('create_circle', { circle_name: notice.relName });
  });
  return { mine, hot, reload, pending };
}
