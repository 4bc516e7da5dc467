import { G, ke } from '../../../framework';

const LOOK_MS = 500;

const isFree = (): boolean =>
  G.moduleMgr.activeScreenName === 'MyHome' && !G.isMiniAppOpen && !ke.loading.state.data.shown?.length;

/**
 * If the user has already opened a party or game, or is just opening it, waits until they return to the tabs. Between
 * the server's answer and the page that it opens, the tabs seem free for a moment, so they have to stay so.
 */
export function atTheTabs(run: () => void): void {
  const { accCtrl } = G;
  const look = (wasFree: boolean): void => {
    if (G.accCtrl !== accCtrl) return;
    const isStillFree = isFree();
    if (wasFree && isStillFree) {
      // Whatever has asked for it, it belongs to the tabs.
      ke.followUser();
      run();
    } else ke.setTimeout(() => look(isStillFree), LOOK_MS);
  };
  look(false);
}

/** For what comes too late for the start: it waits until the user comes back to the tabs, instead of interrupting them. */
export function backAtTheTabs(run: () => void): void {
  const { accCtrl } = G;
  const wait = (): void => {
    const isSameLogin = G.accCtrl === accCtrl;
    if (isSameLogin && G.moduleMgr.activeScreenName === 'MyHome') return;
    G.moduleMgr.off('FRONT_CHANGED', wait);
    if (isSameLogin) atTheTabs(run);
  };
  G.moduleMgr.on('FRONT_CHANGED', wait);
  wait();
}
