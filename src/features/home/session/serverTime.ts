import { G, ke } from '../../../framework';

async function takeServerTime(): Promise<void> {
  const askedAt = performance.now();
  const told = Number(await G.APIClient.getSystemTime({}).catch(ke.quietly));
  if (!told) return ke.DATE.addSleep();
  // The server has answered about half way through; what the app knows already stays if it can be true.
  const wayMs = performance.now() - askedAt;
  ke.DATE.setServerTime(Math.min(Math.max(ke.DATE.now(), told + wayMs / 2), told + wayMs));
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
