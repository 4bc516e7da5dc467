import { type ReactNode, useRef } from 'react';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { Gap, SettingsPage, SwitchRow } from '../rows';
import { oneChange, usePrivacy } from './usePrivacy';

/** What others see of the user. */
export default function PrivacySetting({ navigation }: ScreenProps): ReactNode {
  const { privacy, change, pending } = usePrivacy();
  /** Where the switch stands while the server is being told: two requests could change places on their way. */
  const wanted = useRef<number>(undefined);
  const tellAge = (showAge: number) => {
    wanted.current = showAge;
    const settle = (kept: number) => {
      const last = wanted.current ?? kept;
      wanted.current = undefined;
      if (last === kept) return;
      if (kept === showAge) tellAge(last);
      else change({ showAge: kept });
    };
    G.accCtrl.userUpdateConfig(
      { showAge },
      () => settle(showAge),
      () => settle(1 - showAge),
    );
  };
  const flipAge = () => {
    const showAge = privacy?.showAge ? 0 : 1;
    change({ showAge });
    if (wanted.current === undefined) tellAge(showAge);
    else wanted.current = showAge;
  };
  const flipBadges = () => {
    const showVipBadge = privacy?.showVipBadge ? 0 : 1;
    G.biCommunity.event('show_gamevip', { type: showVipBadge ? '点击开启' : '点击隐藏' });
    const save = () => G.APIClient.updateConfigPrivacy({ showVipBadge }).then(() => change({ showVipBadge }));
    oneChange('showVipBadge', save).catch(() => {});
  };
  return (
    <SettingsPage title={G.LANG.privacy_setting} navigation={navigation}>
      {privacy && (
        <>
          <Gap />
          <SwitchRow label={G.LANG.show_age} isOn={!!privacy.showAge} onChange={flipAge} />
          <SwitchRow label={G.LANG.show_game_medal} isOn={!!privacy.showVipBadge} onChange={flipBadges} />
        </>
      )}
      {pending}
    </SettingsPage>
  );
}
