import { useState } from 'react';
import type { ServerUser } from '../../../framework/requests/account';
import { useBackOnline } from '../../../ui/device/useBackOnline';
import { useOnce } from '../../../ui/useOnce';
import { userApi } from '../accountService/users';

interface Asked {
  user?: ServerUser;
  /** Reloads the data; undefined if there is no answer. */
  ask: () => Promise<ServerUser | undefined>;
}

/** Loaded again by every page, as the previous page may have changed it. */
export function useServerUser(known?: ServerUser): Asked {
  const [user, setUser] = useState(known);
  const ask = async () => {
    const { data } = await userApi.getUserInfo();
    if (data) setUser(data);
    return data;
  };
  useOnce(() => void ask());
  useBackOnline(() => {
    if (!user) void ask();
  });
  return { user, ask };
}
