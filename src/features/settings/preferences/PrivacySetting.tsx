import { type ReactNode, useRef } from 'react';
import { G } from '../../../framework';
import type { ScreenProps } from '../../../ui/screen';
import { Group, SettingsPage, SwitchRow } from '../rows';
import { oneChange, usePrivacy } from './usePrivacy';

/** Settings for what others can see of the user. */
export default function PrivacySetting({ navigation }: ScreenProps): ReactNode {
  const { privacy, change, pending } = usePrivacy();
  /** Changes are sent one after another, as two requests could arrive in the wrong order. */
  const last = useRef(Promise.resolve());
  const flipAge = () => {
    const showAge = privacy?.showAge ? 0 : 1;
    change({ showAge });
    const told = last.current.then(
      () =>
        new Promise<void>((done) => {
          const undo = () => {
            if (last.current === told) change({ showAge: 1 - showAge });
            done();
          };
          G.accCtrl.userUpdateConfig({ showAge }, () => done(), undo);
        }),
    );
    last.current = told;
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
        <Group>
          <SwitchRow label={G.LANG.show_age} isOn={!!privacy.showAge} onChange={flipAge} />
          <SwitchRow label={G.LANG.show_game_medal} isOn={!!privacy.showVipBadge} onChange={flipBadges} />
        </Group>
      )}
      {pending}
    </SettingsPage>
  );
}
