import { G, ke } from '../../../framework';

const LOOK_MS = 300;

const isFree = (): boolean =>
  G.moduleMgr.activeScreenName === 'MyHome' && !G.CMiniApp_isOnline && !ke.loading.state.data.shown?.length;

/** If the user has already opened a party or game, or is just opening it, waits until they return to the tabs. */
export function atTheTabs(run: () => void): void {
  const { accCtrl } = G;
  const look = (): void => {
    if (G.accCtrl !== accCtrl) return;
    if (isFree()) run();
    else ke.setTimeout(look, LOOK_MS);
  };
  look();
}
