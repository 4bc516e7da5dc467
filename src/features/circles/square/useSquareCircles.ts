import { useRef, useState } from 'react';
import type { CircleInfo, HotCircle } from '../../../data/requests/circles';
import type { SignedPost } from '../../../data/requests/posts';
import { G, ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { getPiazzaHotCircle, obtainMineCircleList } from '../../../model/rest/services';
import { useAnswer } from '../../../ui';
import { usePostGone } from '../../../ui/community/usePostGone';
import { useReturn } from '../../../ui/pages/useReturn';
import { announceCircle, upToDate } from '../joining';

const PAGE = { currentPage: 1, pageSize: 15 };

/** Updates the user's circles after joining or leaving one; a new one comes first. */
export function withChangedCircle(mine: readonly CircleInfo[], circle: CircleInfo): readonly CircleInfo[] {
  const others = mine.filter(({ circleId }) => !isSame(circleId, circle.circleId));
  if (!circle.isLogin) return others;
  return others.length < mine.length ? mine : [circle, ...mine];
}

/** The user's circles and the popular ones, updated by events; each is shown even if the other fails. */
export function useSquareCircles() {
  const [mine, setMine] = useState<readonly CircleInfo[]>();
  // While covered by another page, this one renders late, so the latest events are kept in a ref.
  const known = useRef<readonly CircleInfo[]>(undefined);
  const put = (circles: readonly CircleInfo[] | undefined): void => {
    known.current = circles;
    setMine(circles);
  };
  const askMine = (): Promise<void> =>
    upToDate(obtainMineCircleList).then((circles) => {
      // The user was removed from these circles.
      const left = known.current?.filter((one) => !circles.some(({ circleId }) => isSame(circleId, one.circleId)));
      put(circles);
      for (const circle of left ?? []) announceCircle({ ...circle, isLogin: 0 });
    }, ke.quietly);
  const askHot = () => upToDate(() => getPiazzaHotCircle(PAGE));
  const { data, change, reload, pending } = useAnswer(async () => {
    const [hot] = await Promise.all([askHot(), askMine()]);
    return { hot };
  });
  const { hot = [] } = data ?? {};
  /** Members and posts have changed the heat of the circles; their order stays, as the user is looking at them. */
  const renewHeat = (): Promise<void> =>
    askHot().then((fresh = []) => {
      const renewed = (shown: HotCircle): HotCircle => {
        const same = fresh.find(({ circleInfo }) => isSame(circleInfo.circleId, shown.circleInfo.circleId));
        return { ...shown, circleInfo: same?.circleInfo ?? shown.circleInfo };
      };
      change(({ hot }) => ({ hot: hot.map(renewed) }));
    }, ke.quietly);
  useReturn(() => ke.whenIdle(() => void Promise.all([askMine(), renewHeat()])));
  useHear({
    REFRESH_CIRCLE_LIST: (circle) => {
      const joined = ({ circleInfo, ...posts }: HotCircle): HotCircle => {
        const isIt = isSame(circleInfo.circleId, circle.circleId);
        return { ...posts, circleInfo: isIt ? { ...circleInfo, isLogin: circle.isLogin } : circleInfo };
      };
      put(known.current && withChangedCircle(known.current, circle));
      change(({ hot }) => ({ hot: hot.map(joined) }));
    },
  });
  const drop = (postId?: Id): void => {
    const left = (posts: readonly SignedPost[] = []) => posts.filter(({ id }) => !isSame(id, postId));
    change(({ hot }) => ({
      hot: hot.map((each) => ({ ...each, circleHotPostVo: left(each.circleHotPostVo) })),
    }));
  };
  usePostGone(drop);
  useHear({
    CIRCLE_HOT_ITEM_REFRESH: ({ isDelete, postId }) => {
      if (isDelete) drop(postId);
    },
    WS_CIRCLE_CREATE: (notice) => {
      void askMine();
      if (notice) G.biCommunity.event('create_circle', { circle_name: notice.relName });
    },
  });
  return { mine, hot, reload, pending };
}
