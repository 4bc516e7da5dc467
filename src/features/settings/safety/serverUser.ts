import { useEffect, useState } from 'react';
import { G } from '../../../framework';

/** What the account server knows of the logged-in user. */
export interface ServerUser {
  /** 0 while the account name may still be changed. */
  accChance?: number;
  /** The bound phone: country code without "+", and the number without the code. */
  areaCode?: string;
  phoneNum?: string;
}

/** The record that the page was opened with, else a fresh one: users press before the first answer is there. */
export function useServerUser(given?: ServerUser): ServerUser | undefined {
  const [user, setUser] = useState(given);
  useEffect(() => {
    if (given) return;
    let isOpen = true;
    void G.gameApi_user.getUserInfo().then(({ data }) => isOpen && setUser(data));
    return () => {
      isOpen = false;
    };
  }, [given]);
  return user;
}
