import { useEffect, useState } from 'react';
import { ke } from '../../../framework';
import { useListener } from '../../../framework/rx';
import { circleCancelRemind, circleUpdateRemind } from '../../../model/rest/services';

/** Whether friends have posted since the user looked last. */
export function useFriendDot() {
  const [isOn, setOn] = useState(false);
  const off = () => setOn(false);
  const ask = () => void circleUpdateRemind<boolean>().then((hasNews) => setOn(!!hasNews), off);
  const clear = (): void => {
    if (isOn) circleCancelRemind().then(off, off);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the square opens.
  useEffect(ask, []);
  useListener(ke.emitter, ['FRIEND_NEW_POST'], (hasNews: unknown) => (hasNews ? ask() : clear()));
  return { isOn, clear };
}
