import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { SettingsPage } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';
import { AgreementText } from './agreements';

export default function UserAgreement({ navigation }: ScreenProps): ReactNode {
  return (
    <SettingsPage title={G.LANG.about_userAgreement} navigation={navigation}>
      <AgreementText part="protocol" />
    </SettingsPage>
  );
}
