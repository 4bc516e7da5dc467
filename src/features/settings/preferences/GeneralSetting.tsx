import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { Group, SettingsPage, SwitchRow } from '../rows';
import { oneChange, usePrivacy } from './usePrivacy';

export default function GeneralSetting({ navigation }: ScreenProps): ReactNode {
  const { privacy, change, pending } = usePrivacy();
  const flip = () => {
    const mainMenuVibration = privacy?.mainMenuVibration ? 0 : 1;
    const save = async () => {
      await G.APIClient.updateConfigPrivacy({ mainMenuVibration });
      G.dataInfoCtrl.updateMainMenuVibration(mainMenuVibration);
      change({ mainMenuVibration });
    };
    oneChange('mainMenuVibration', save).catch(() => {});
  };
  return (
    <SettingsPage title={G.LANG.general_type} navigation={navigation}>
      {privacy && (
        <Group>
          <SwitchRow label={G.LANG.main_tab_vibration} isOn={!!privacy.mainMenuVibration} onChange={flip} />
        </Group>
      )}
      {pending}
    </SettingsPage>
  );
}
