import { useEffect, useState } from 'react';
import { G } from '../../../framework';

const ALWAYS = 0;
const ON_WIFI = 1;

/** Whether videos may play automatically; on mobile data the user is asked once. */
export function useDataSaving(): boolean {
  const [mayPlay, allow] = useState(
    () => G.NetInfoUtil.autoPlay && (G.NetInfoUtil.state.type !== 'cellular' || !!G.bizInfoCtrl.data.playNoWifiShow),
  );
  useEffect(() => {
    if (G.NetInfoUtil.state.type !== 'cellular' || G.bizInfoCtrl.data.playNoWifiShow) return;
    const answer = (isWanted: boolean) => () => {
      G.bizInfoCtrl.setData({ playNoWifiShow: 1 });
      G.settingInfoCtrl.setData({ autoPlayFlag: isWanted ? ALWAYS : ON_WIFI });
      allow(isWanted);
    };
    const { no_wifi_alert_tips: content, continue_play_video: yesText, pause_video: noText } = G.LANG;
    G.Tools.KeAlert({ content, yesText, noText, confirm: answer(true), cancel: answer(false) });
  }, []);
  return mayPlay;
}
