import { useEffect, useState } from 'react';
import { G } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { Tools } from '../../../ui/dialogs/tools';

const ALWAYS = 0;
const ON_WIFI = 1;
const NEVER = 2;

/** Whether videos may play automatically now; undefined while the user is asked, which happens once on mobile data. */
export function useDataSaving(): boolean | undefined {
  const [isAsking, ask] = useState(() => G.NetInfoUtil.state.type === 'cellular' && !G.bizInfoCtrl.data.playNoWifiShow);
  useHear({ NETWORK_CHANGE: () => true });
  useEffect(() => {
    if (!isAsking) return;
    const answer = (isWanted: boolean) => () => {
      G.bizInfoCtrl.setData({ playNoWifiShow: 1 });
      const isOff = G.settingInfoCtrl.data.autoPlayFlag === NEVER;
      // A pause must not turn on what is off in the settings.
      if (isWanted || !isOff) G.settingInfoCtrl.setData({ autoPlayFlag: isWanted ? ALWAYS : ON_WIFI });
      ask(false);
    };
    const { no_wifi_alert_tips: content, continue_play_video: yesText, pause_video: noText } = G.LANG;
    Tools.KeAlert({ content, yesText, noText, confirm: answer(true), cancel: answer(false) });
  }, [isAsking]);
  return isAsking ? undefined : G.NetInfoUtil.autoPlay;
}
