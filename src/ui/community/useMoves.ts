import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { useHear } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { debounce } from '../../model/debounce';
import { isSame } from '../../model/ids';

/** Many leave at once when a party ends, and in a large community somebody moves at every moment. */
const PAUSE_MS = 1000;
const LONGEST_MS = 10_000;

/**
 * Calls the function soon after some of these users have entered or left a party or game, while the page is in front:
 * whoever shows them updates them at each return anyway.
 */
export function useMoves(users: () => readonly AccountInfoCtrl[] | undefined, run: () => void): void {
  const page = useContext(NavigationContext);
  const latest = useRef(run);
  latest.current = run;
  const [soon] = useState(() =>
    debounce(() => page?.isFocused() !== false && latest.current(), PAUSE_MS, false, LONGEST_MS),
  );
  useEffect(() => soon.cancel, [soon]);
  useHear({
    PERSON_CHANGED({ accountId, ...changed }) {
      const hasMoved = 'voiceRoomBehave' in changed || 'gameUserBehaviorVo' in changed;
      if (hasMoved && users()?.some((user) => isSame(user.accountId, accountId))) soon();
    },
  });
}
