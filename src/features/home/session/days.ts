import { MINUTE_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { UserInfoService } from '../../../model/account/userInfoService';
import { leftOfDay } from '../../../model/growth/day';

/** Loads again what users can do, or earn, only so many times a day. */
function renewDay(): void {
  G.taskMgr.receiveList({}, undefined, ke.quietly);
  G.actBoxDlyMgr.receiveList({}, undefined, ke.quietly);
  G.userMatchPlayCtrl.getMatchCount(G.accCtrl.data.sex);
  G.starrySkyCtrl.starList({ starType: 0 }, undefined, ke.quietly);
  UserInfoService.updateUserInfo();
  // Messages in a conversation that stays open count for today's task, however many were written yesterday.
  G.resetIntimacyTaskDetailCache();
  ke.send('DAY_BEGAN');
}

/** Begins a new day in an app that stays open over the end of the server's. Returns a function that stops it. */
export function followDays(): () => void {
  let timer: ke.Timer | undefined;
  const wait = (): void => {
    const left = leftOfDay();
    // Without an answer the day stays over, and is renewed later.
    timer = ke.setTimeout(look, left > 0 ? Math.min(left, MINUTE_MS) : MINUTE_MS);
  };
  const look = (): void => {
    // Some servers don't say when their day ends: it would seem over for ever.
    if (G.dataInfoCtrl.data.dlyUpateTime && leftOfDay() <= 0) renewDay();
    wait();
  };
  wait();
  const stop = ke.hear({
    TIME_CHECKED: () => {
      ke.clearTimeout(timer);
      look();
    },
  });
  return () => {
    stop();
    ke.clearTimeout(timer);
  };
}
