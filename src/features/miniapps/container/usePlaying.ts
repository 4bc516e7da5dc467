import { useEffect, useRef } from 'react';
import { G, ke } from '../../../framework';
import { onBackPress } from '../../../framework/rx';
import { gameName } from '../../../model/rooms/miniGames';
import { showNavigationBar } from '../../../ui/device/systemBars';

const REPORT_MS = 60_000;

/** While the game runs: tells the server what the user is doing, and passes the back key to the game. */
export function usePlaying(miniApp: ke.MA.MiniApp, appId: string, isInFront: () => boolean): void {
  const status = useRef<object>({});
  useEffect(() => {
    const since = performance.now();
    const tell = async (): Promise<void> => {
      const now = { accountId: G.accCtrl.id, appId: miniApp.appId, gameStatus: G.isMiniAppOpen };
      await G.APIClient.updateUserGameBehavior({ ...now, ...status.current }).catch(ke.quietly);
    };
    const log = ({ logLvl = 'log', text }: Partial<ke.MA.LogLine>): void =>
      G.washLogs(['EgretJS: ', text], logLvl.toLowerCase());

    miniApp.on(ke.MA.MiniApp.ON_LOG, log);
    const timer = ke.setInterval(() => void tell(), REPORT_MS);
    const stop = ke.hear({
      CMiniApp_updateGameStatus(told) {
        status.current = told;
        void tell();
      },
    });
    miniApp.open(() => {
      G.isMiniAppOpen = 1;
      // The floating button that leads there would cover the game.
      G.roomDetailMgr.noteOwnParty();
    });
    showNavigationBar(false);
    // The page handles the back key.
    const releaseBack = onBackPress(() => {
      if (!isInFront()) return false;
      miniApp.notify('btnBack', { msg: '触发了返回按钮' });
      return true;
    });
    return () => {
      ke.clearInterval(timer);
      stop();
      const game_name = gameName(appId);
      G.biCommunity.event('play_game', { game_name, duration: Math.floor((performance.now() - since) / 60_000) });
      G.biCommunity.event('quit_game', { game_name });
      miniApp.close();
      G.isMiniAppOpen = 0;
      G.miniAppOptions = {};
      // The lists of rooms count its players.
      void tell().then(() => ke.send('PARTY_UPDATE_PARTIAL_DATA'));
      showNavigationBar(true);
      releaseBack();
    };
  }, [miniApp, appId, isInFront]);
}
