import { useState } from 'react';
import { useBackOnline } from '../../../ui/device/useBackOnline';
import { useOnce } from '../../../ui/useOnce';
import { userApi } from '../accountService/users';

/** The account server's data about the logged-in user. */
export interface ServerUser {
  /** 0 if the account name can still be changed. */
  accChance?: number;
  /** The bound phone: the country code without "+", and the number without it. */
  areaCode?: string;
  phoneNum?: string;
}

interface Asked {
  user?: ServerUser;
  /** Reloads the data; undefined if there is no answer. */
  ask: () => Promise<ServerUser | undefined>;
}

/** Loaded again by every page, as the previous page may have changed it. */
export function useServerUser(known?: ServerUser): Asked {
  const [user, setUser] = useState(known);
  const ask = async () => {
    const { data } = await userApi.getUserInfo<ServerUser>();
    if (data) setUser(data);
    return data;
  };
  useOnce(() => void ask());
  useBackOnline(() => {
    if (!user) void ask();
  });
  return { user, ask };
}
