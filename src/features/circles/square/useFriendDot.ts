import { useRef, useState } from 'react';
import { ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { circleCancelRemind, circleUpdateRemind } from '../../../model/rest/services';
import { useOnce } from '../../../ui/useOnce';

/** Whether friends have new posts since the user's last visit. */
export function useFriendDot() {
  const [isOn, setOn] = useState(false);
  const visits = useRef(0);
  const ask = (): void => {
    const { current } = visits;
    const take = (hasNews: unknown) => current === visits.current && setOn(!!hasNews);
    void circleUpdateRemind().then(take, ke.quietly);
  };
  /** At once, as impatient presses would otherwise start the feed anew each time until the answer comes. */
  const clear = (): void => {
    if (!isOn) return;
    setOn(false);
    // What is still on its way is from before this visit.
    visits.current++;
    circleCancelRemind().catch(ke.quietly);
  };
  useOnce(ask);
  // Without a connection, as in the background, no notice arrives.
  useHear({ FRIEND_NEW_POST: (hasNews) => (hasNews ? ask() : clear()), WS_RECOONTED: ask });
  return { isOn, clear };
}
