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

/** Asked anew by every page: what the page before knew may be changed by now. */
export function useServerUser(known?: ServerUser): ServerUser | undefined {
  const [user, setUser] = useState(known);
  useEffect(() => {
    let isOpen = true;
    void G.gameApi_user.getUserInfo().then(({ data }) => isOpen && data && setUser(data));
    return () => {
      isOpen = false;
    };
  }, []);
  return user;
}
