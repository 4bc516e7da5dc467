import { useState } from 'react';
import { ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { circleCancelRemind, circleUpdateRemind } from '../../../model/rest/services';
import { useOnce } from '../../../ui/useOnce';

/** Whether friends have new posts since the user's last visit. */
export function useFriendDot() {
  const [isOn, setOn] = useState(false);
  const off = ke.regardless(() => setOn(false));
  const ask = () => void circleUpdateRemind().then((hasNews) => setOn(!!hasNews), off);
  /** At once, as impatient presses would otherwise start the feed anew each time until the answer comes. */
  const clear = (): void => {
    if (!isOn) return;
    setOn(false);
    circleCancelRemind().catch(ke.quietly);
  };
  useOnce(ask);
  useHear({ FRIEND_NEW_POST: (hasNews) => (hasNews ? ask() : clear()) });
  return { isOn, clear };
}
