import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { SettingsPage } from '../rows';
import { AgreementText } from './agreements';

export default function PrivacyPolicy({ navigation }: ScreenProps): ReactNode {
  return (
    <SettingsPage title={G.LANG.about_privacyPolicy} navigation={navigation}>
      <AgreementText part="privacy" />
    </SettingsPage>
  );
}
