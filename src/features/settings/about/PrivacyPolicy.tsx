import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { SettingsPage } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';
import { AgreementText } from './agreements';

export default function PrivacyPolicy({ navigation }: ScreenProps): ReactNode {
  return (
    <SettingsPage title={G.LANG.about_privacyPolicy} navigation={navigation}>
      <AgreementText part="privacy" />
    </SettingsPage>
  );
}
