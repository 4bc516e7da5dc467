import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { G, ke } from '../../../framework';

const HIDDEN_ON = 'push_auth_date';
const ALLOWED = '1';

const today = (): string => new Date().toDateString();

interface HostEvent {
  event: string;
  data?: unknown;
}
interface PushAuth {
  /** Whether notifications are enabled. */
  pushAuth: boolean;
  /** Whether the hint to enable them may be shown today. */
  isShowOpen: boolean;
  setPushAuth: (isAllowed: boolean) => void;
  /** Closes the hint until tomorrow. */
  hideHint: () => void;
}

/** The user's answer, if the event contains it. */
function answerIn({ event, data }: HostEvent): boolean | undefined {
  if (event !== 'requestPushAuth') return undefined;
  const { pushState } = (data ?? {}) as { pushState?: string };
  const isAllowed = pushState === ALLOWED;
  G.biCommunity.event('num_authorized_users', { is_open: isAllowed });
  if (isAllowed) G.givePushId();
  return isAllowed;
}
const ask = (): void => G.NativeUtil.callNative('requestPushAuth');

/** Checks once whether notifications are enabled, for the statistics. */
export function countPushAuth(): () => void {
  const host = G.NativeUtil.addListener('callRn', (event) => {
    if (answerIn(event) !== undefined) host.remove();
  });
  const first = ke.setTimeout(ask, 0);
  return () => {
    ke.clearTimeout(first);
    host.remove();
  };
}

/** Whether notifications are enabled; checked again when the app returns to the foreground. */
export function usePushAuth(): PushAuth {
  const [pushAuth, setPushAuth] = useState(true);
  const [isShowOpen, setShowOpen] = useState(false);

  useEffect(() => {
    const answered = async (event: HostEvent): Promise<void> => {
      const isAllowed = answerIn(event);
      if (isAllowed === undefined) return;
      setPushAuth(isAllowed);
      setShowOpen((await G.LocalStorage.getItem(HIDDEN_ON)) !== today());
    };
    const host = G.NativeUtil.addListener('callRn', (event) => void answered(event));
    const states = AppState.addEventListener('change', (state) => state === 'active' && ask());
    const first = ke.setTimeout(ask, 0);
    return () => {
      ke.clearTimeout(first);
      host.remove();
      states.remove();
    };
  }, []);

  const hideHint = useCallback(() => {
    void G.LocalStorage.setItem(HIDDEN_ON, today());
    setPushAuth(true);
  }, []);
  return { pushAuth, isShowOpen, setPushAuth, hideHint };
}
