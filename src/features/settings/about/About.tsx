import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { copyText, du, getBottomSpace, Icon } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { hasRatings } from '../../../ui/community/storePages';
import { Group, Row, SettingsPage } from '../../../ui/kit/rows';
import { opens } from '../../../ui/pages/opens';
import type { ScreenProps } from '../../../ui/screen';
import { rateInStore } from './stores';

const copyAddress = (): void => void copyText(ke.PROJ.businessEmail);

/** Information about the app, and its agreements. */
export default function About({ navigation }: ScreenProps): ReactNode {
  const [canRate, setCanRate] = useState(false);
  useEffect(() => {
    void G.LocalStorage.getItem(STORAGE_KEY.IS_SHOW_EVALUATE_ENTRANCE).then((flag) => setCanRate(flag === '1'));
  }, []);
  const { LANG, appInfo } = G;
  return (
    <SettingsPage title={appInfo.isCN ? LANG.setting_about : LANG.setting_about_1} navigation={navigation}>
      <ScrollView contentContainerStyle={{ flexGrow: 1, paddingBottom: du(60) + getBottomSpace() }}>
        <View style={{ alignItems: 'center', paddingVertical: du(80), gap: du(28) }}>
          <Image source="logo" style={{ width: 70, height: 70, borderRadius: 16 }} />
          <Text style={{ fontSize: du(26), color: GREY_550 }}>
            {appInfo.packVersion?.toUpperCase()} - R {ke.PROJ.rnVersion}
          </Text>
        </View>
        <Group>
          {canRate && hasRatings() && <Row label={LANG.Praise_popup_2} onPress={rateInStore} />}
          <Row label={LANG.about_userAgreement} onPress={opens('UserAgreement')} />
          <Row label={LANG.about_privacyPolicy} onPress={opens('PrivacyPolicy')} />
          {appInfo.isCN && <Row label={LANG.license_information} onPress={opens('LicenseInfo')} />}
        </Group>
        {appInfo.isCN && (
          <>
            <Group>
              <Row
                label={LANG.about_businessCooperation}
                value={ke.PROJ.businessEmail}
                right={<Icon source="mine_copy" size={du(28)} />}
                onPress={copyAddress}
              />
            </Group>
            <View style={{ flex: 1 }} />
            {[LANG.copyright_information, LANG.copyright_information_1].map((line) => (
              <Text key={line} style={FOOTER}>
                {line}
              </Text>
            ))}
          </>
        )}
      </ScrollView>
    </SettingsPage>
  );
}
const FOOTER = { fontSize: du(22), color: GREY_550, textAlign: 'center', marginTop: du(12) } as const;
