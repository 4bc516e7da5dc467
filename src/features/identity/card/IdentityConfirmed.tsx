import type { ReactNode } from 'react';
import { labelled } from '../../../data/lang/wording';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { Card } from '../../../model/account/identity';
import { du, getBottomSpace, Icon, WhitePageHeader } from '../../../ui';
import { GREY_550, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { FormButton } from '../../../ui/kit/BoxedForm';
import { PANEL } from '../../../ui/kit/PaleGround';
import type { ScreenProps } from '../../../ui/screen';
import { CheckIsAdult } from '../gates/mayAct';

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
    <View style={PAGE}>
      <WhitePageHeader />
      <View style={CONTENT}>
        <View style={CARD}>
          <Icon source="withdraw_verified_success" size={du(200)} />
          <Text role="heading" style={TITLE}>
            {LANG.authentication_succeeded_finish}
          </Text>
          <Text style={LINE}>{labelled(LANG.actual_name, maskName(realName))}</Text>
          <Text style={LINE}>{labelled(LANG.identity_number, maskNumber(credentialsNumber))}</Text>
        </View>
        <Text style={NOTE}>{LANG.realname_autoentication_unchangeable}</Text>
        <FormButton title={LANG.complete} style={BUTTON} onPress={complete} />
      </View>
    </View>
  );
}

const PAGE = { flex: 1, backgroundColor: '#FFF' };
const CONTENT = { flex: 1, backgroundColor: LILAC_BACKGROUND };
const CARD = { ...PANEL, alignItems: 'center', paddingVertical: du(64) } as const;
const TITLE = {
  color: GREY_900,
  fontSize: du(40),
  fontWeight: 'bold',
  marginTop: du(32),
  marginBottom: du(28),
} as const;
const LINE = { color: GREY_550, fontSize: du(28), lineHeight: du(48) };
const NOTE = {
  color: GREY_550,
  fontSize: du(24),
  position: 'absolute',
  alignSelf: 'center',
  bottom: getBottomSpace() + du(205),
  paddingBottom: du(20),
} as const;
const BUTTON = { position: 'absolute', bottom: getBottomSpace() + du(105) } as const;
