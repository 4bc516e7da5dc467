import { useState } from 'react';
import { ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { circleCancelRemind, circleUpdateRemind } from '../../../model/rest/services';
import { useOnce } from '../../../ui/useOnce';

/** Whether friends have new posts since the user's last visit. */
export function useFriendDot() {
  const [isOn, setOn] = useState(false);
  const off = ke.regardless(() => setOn(false));
  const ask = () => void circleUpdateRemind<boolean>().then((hasNews) => setOn(!!hasNews), off);
  const clear = (): void => {
    if (isOn) circleCancelRemind().then(off, off);
  };
  useOnce(ask);
  useHear({ FRIEND_NEW_POST: (hasNews) => (hasNews ? ask() : clear()) });
  return { isOn, clear };
}
