import { useHear } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { isSame } from '../../model/ids';

/** Calls the function when one of these users has entered or left a party or game. */
export function useMoves(users: () => readonly AccountInfoCtrl[] | undefined, run: () => void): void {
  useHear({
    PERSON_CHANGED({ accountId, ...changed }) {
      const hasMoved = 'voiceRoomBehave' in changed || 'gameUserBehaviorVo' in changed;
      if (hasMoved && users()?.some((user) => isSame(user.accountId, accountId))) run();
    },
  });
}
