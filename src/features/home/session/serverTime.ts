import { SECOND_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';

/** A smaller correction removes nothing that was thought to have expired. */
const MUCH_MS = 5 * SECOND_MS;

async function takeServerTime(): Promise<void> {
  // Until the answer is here, what is drawn needs a time that counts the phone's sleep.
  const awake = ke.DATE.now();
  ke.DATE.addSleep();
  const sleptMs = ke.DATE.now() - awake;
  const askedAt = performance.now();
  const told = Number(ke.DS.readTime(await G.APIClient.getSystemTime({}).catch(ke.quietly)));
  if (told) {
    const wayMs = performance.now() - askedAt;
    const known = ke.DATE.now();
    // The answer was written at any moment on the way, so what the app knew already stays if it can be true. If the phone
    // hasn't slept, but its clock was set, that is the time without the sleep.
    const isPossible = (time: number) => time >= told && time <= told + wayMs;
    const now = [known, known - sleptMs].find(isPossible) ?? told + wayMs / 2;
    if (now !== known) ke.DATE.setServerTime(now);
    // What was taken away too early, such as an avatar frame, comes back.
    if (known > now + MUCH_MS) G.accCtrl.syscUserInfo(undefined, ke.quietly);
  }
  ke.send('TIME_CHECKED');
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
