import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Group, SettingsPage, SwitchRow } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';
import { usePrivacy } from './usePrivacy';

export default function GeneralSetting({ navigation }: ScreenProps): ReactNode {
  const { privacy, flip, pending } = usePrivacy();
  return (
    <SettingsPage title={G.LANG.general_type} navigation={navigation}>
      {privacy && (
        <Group>
          <SwitchRow
            label={G.LANG.main_tab_vibration}
            isOn={!!privacy.mainMenuVibration}
            onChange={() => flip('mainMenuVibration')}
          />
        </Group>
      )}
      {pending}
    </SettingsPage>
  );
}
