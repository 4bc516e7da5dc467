import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { SettingsPage } from '../rows';
import { AgreementText } from './agreements';

export default function UserAgreement({ navigation }: ScreenProps): ReactNode {
  return (
    <SettingsPage title={G.LANG.about_userAgreement} navigation={navigation}>
      <AgreementText part="protocol" />
    </SettingsPage>
  );
}
