import { AppState } from 'react-native';
import { G, ke } from '../../framework';
import { useData } from '../../framework/rx';
import { givePushId } from './pushId';

const HIDDEN_ON = 'push_auth_date';
const ALLOWED = '1';
/** Some phones answer by asking the user, who needs time, and for whom the app pauses and comes back. */
const ANSWER_MS = 60_000;
const RETURN_MS = 2000;

const today = (): string => ke.DATE.today().toDateString();

interface PushAuth {
  /** Whether notifications are enabled; true until the phone says otherwise. */
  pushAuth: boolean;
  /** Whether the hint to enable them may be shown today. */
  isShowOpen: boolean;
}
const state = new ke.Emitter<PushAuth>();

async function take(pushAuth: boolean): Promise<void> {
  G.biCommunity.event('num_authorized_users', { is_open: pushAuth });
  if (pushAuth) givePushId();
  const hiddenOn = await G.LocalStorage.getItem(HIDDEN_ON);
  state.setData({ pushAuth, isShowOpen: hiddenOn !== today() });
}

/**
 * Asks the phone whether notifications are enabled, now and whenever the app returns to the foreground. Returns a
 * function that ends this.
 */
export function followPushAuth(): () => void {
  let quietUntil = 0;
  const ask = (): void => {
    if (performance.now() < quietUntil) return;
    quietUntil = performance.now() + ANSWER_MS;
    G.NativeUtil.callNative('requestPushAuth');
  };
  const host = G.NativeUtil.addListener('callRn', ({ event, data }) => {
    if (event !== 'requestPushAuth') return;
    quietUntil = performance.now() + RETURN_MS;
    void take((data as { pushState?: string } | undefined)?.pushState === ALLOWED);
  });
  const states = AppState.addEventListener('change', (now) => now === 'active' && ask());
  const first = ke.setTimeout(ask, 0);
  return () => {
    ke.clearTimeout(first);
    host.remove();
    states.remove();
  };
}

const setPushAuth = (pushAuth: boolean): void => void state.setData({ pushAuth });
/** Closes the hint until tomorrow. */
function hideHint(): void {
  void G.LocalStorage.setItem(HIDDEN_ON, today());
  state.setData({ isShowOpen: false });
}

/** Whether notifications are enabled, as last reported by the phone. */
export function usePushAuth(): PushAuth & { setPushAuth: typeof setPushAuth; hideHint: typeof hideHint } {
  useData(state);
  const { pushAuth = true, isShowOpen = false } = state.data;
  return { pushAuth, isShowOpen, setPushAuth, hideHint };
}
