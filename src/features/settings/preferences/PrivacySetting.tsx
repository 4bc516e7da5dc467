import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Group, SettingsPage, SwitchRow } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';
import { usePrivacy } from './usePrivacy';

/** Settings for what others can see of the user. */
export default function PrivacySetting({ navigation }: ScreenProps): ReactNode {
  const { privacy, flip, pending } = usePrivacy();
  const flipBadges = () => {
    const isOn = flip('showVipBadge');
    G.biCommunity.event('show_gamevip', { type: isOn ? '点击开启' : '点击隐藏' });
  };
  return (
    <SettingsPage title={G.LANG.privacy_setting} navigation={navigation}>
      {privacy && (
        <Group>
          <SwitchRow label={G.LANG.show_age} isOn={!!privacy.showAge} onChange={() => flip('showAge')} />
          <SwitchRow label={G.LANG.show_game_medal} isOn={!!privacy.showVipBadge} onChange={flipBadges} />
        </Group>
      )}
      {pending}
    </SettingsPage>
  );
}
