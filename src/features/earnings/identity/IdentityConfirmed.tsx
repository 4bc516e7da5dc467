import type { ReactNode } from 'react';
import { labelled } from '../../../data/lang/wording';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { du, Icon, WhitePageHeader } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';
import type { Card } from '../account';
import { CheckIsAdult } from '../gates/realName';
import { MainButton } from '../parts';
import { resultStyles as S } from '../sheets';

const { NO_ADULT } = CFG_ID.c_msgCode;
const maskName = (name = ''): string => `**${name.slice(-1)}`;
const maskNumber = (number = ''): string => `${number.slice(0, 6)}******${number.slice(-4)}`;

/** Confirms a verified name, which is shown masked. */
export default function IdentityConfirmed({ route }: ScreenProps<Card & { isOpenParty?: boolean }>): ReactNode {
  const { isOpenParty, realName, credentialsNumber } = route.params;
  const { LANG } = G;
  const complete = () => {
    if (isOpenParty && !CheckIsAdult()) ke.MSG.show(NO_ADULT);
    G.moduleMgr.goBack();
  };
  return (
    <View style={S.page}>
      <WhitePageHeader />
      <View style={S.content}>
        <View style={S.card}>
          <Icon source="withdraw_verified_success" size={du(200)} />
          <Text role="heading" style={S.title}>
            {LANG.authentication_succeeded_finish}
          </Text>
          <Text style={S.line}>{labelled(LANG.actual_name, maskName(realName))}</Text>
          <Text style={S.line}>{labelled(LANG.identity_number, maskNumber(credentialsNumber))}</Text>
        </View>
        <Text style={S.note}>{LANG.realname_autoentication_unchangeable}</Text>
        <MainButton title={LANG.complete} style={S.button} onPress={complete} />
      </View>
    </View>
  );
}
