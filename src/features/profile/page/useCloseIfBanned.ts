import { useEffect } from 'react';
import { CFG_ID } from '../../../data/messages';
import { ke } from '../../../framework';
import { useThisPage } from '../../../ui';

const READING_MS = 1000;

/** Closes the profile of a banned user. */
export function useCloseIfBanned({ isBlockedUser }: { isBlockedUser?: number }): void {
  const here = useThisPage();
  useEffect(() => {
    if (isBlockedUser !== 1) return;
    const timer = ke.setTimeout(() => {
      here.leave();
      ke.MSG.show(CFG_ID.c_msgCode.THIS_UESR_BANNED);
    }, READING_MS);
    return () => ke.clearTimeout(timer);
  }, [isBlockedUser, here]);
}
