import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { Gap, SettingsPage, SwitchRow } from '../rows';
import { usePrivacy } from './usePrivacy';

/** What others see of the user. */
export default function PrivacySetting({ navigation }: ScreenProps): ReactNode {
  const { privacy, change, pending } = usePrivacy();
  const flipAge = () => {
    const showAge = privacy?.showAge ? 0 : 1;
    const back = () => change({ showAge: 1 - showAge });
    change({ showAge });
    G.accCtrl.userUpdateConfig({ showAge }, undefined, back);
  };
  const flipBadges = () => {
    const showVipBadge = privacy?.showVipBadge ? 0 : 1;
    G.biCommunity.event('show_gamevip', { type: showVipBadge ? '点击开启' : '点击隐藏' });
    G.APIClient.updateConfigPrivacy({ showVipBadge }).then(
      () => change({ showVipBadge }),
      () => {},
    );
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
