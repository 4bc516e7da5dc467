import { useEffect } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';

const READING_MS = 1000;

/** Closes the profile of a banned user. */
export function useCloseIfBanned({ isBlockedUser }: { isBlockedUser?: number }): void {
  useEffect(() => {
    if (isBlockedUser !== 1) return;
    const timer = ke.setTimeout(() => {
      G.moduleMgr.goBack();
      ke.MSG.show(CFG_ID.c_msgCode.THIS_UESR_BANNED);
    }, READING_MS);
    return () => ke.clearTimeout(timer);
  }, [isBlockedUser]);
}
