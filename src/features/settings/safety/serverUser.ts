import { useState } from 'react';
import { G } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { useOnce } from '../../../ui/useOnce';

/** What the account server knows of the logged-in user. */
export interface ServerUser {
  /** 0 while the account name may still be changed. */
  accChance?: number;
  /** The bound phone: country code without "+", and the number without the code. */
  areaCode?: string;
  phoneNum?: string;
}

interface Asked {
  user?: ServerUser;
  /** Asks again; nothing when there is no answer. */
  ask: () => Promise<ServerUser | undefined>;
}

/** Asked anew by every page: what the page before knew may be changed by now. */
export function useServerUser(known?: ServerUser): Asked {
  const [user, setUser] = useState(known);
  const ask = async () => {
    const { data } = await G.gameApi_user.getUserInfo<ServerUser>();
    if (data) setUser(data);
    return data;
  };
  useOnce(() => void ask());
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (isConnected && !user) void ask();
    },
  });
  return { user, ask };
}
