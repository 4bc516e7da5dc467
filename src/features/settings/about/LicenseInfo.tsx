import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, ScrollView, Text } from '../../../framework/rx';
import { du, getBottomSpace } from '../../../ui';
import { SettingsPage } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';

/** The operator's official licence data. */
export default function LicenseInfo({ navigation }: ScreenProps): ReactNode {
  const { license_information, business_license_1, business_license_2, business_license_3 } = G.LANG;
  return (
    <SettingsPage title={license_information} navigation={navigation}>
      <ScrollView contentContainerStyle={{ gap: du(28), padding: du(36), paddingBottom: du(36) + getBottomSpace() }}>
        <Text style={LINE}>{business_license_1}</Text>
        <Image
          source="hp_business"
          resizeMode="contain"
          style={{ width: '100%', height: du(440), borderRadius: du(20) }}
        />
        <Text style={LINE}>{business_license_2}</Text>
        <Text style={LINE}>{business_license_3}</Text>
      </ScrollView>
    </SettingsPage>
  );
}
const LINE = { fontSize: du(26), lineHeight: du(40), color: '#444' };
