import { G, ke } from '../../../framework';

async function takeServerTime(): Promise<void> {
  const askedAt = performance.now();
  const told = Number(await G.APIClient.getSystemTime({}).catch(ke.quietly));
  if (!told) return ke.DATE.addSleep();
  // The answer was on its way for a while: it is the server's time at some moment since the question.
  const latest = told + performance.now() - askedAt;
  ke.DATE.setServerTime(Math.min(Math.max(ke.DATE.now(), told), latest));
}

/**
 * Asks the server for its time: the login may not have told it, and the app can't measure how long the phone has slept.
 * Returns a function that stops it.
 */
export function followServerTime(): () => void {
  void takeServerTime();
  return ke.hear({
    WS_RECOONTED: () => void takeServerTime(),
    APP_STATE_CHANGED: ({ status }) => void (status === 'alive' && takeServerTime()),
  });
}
