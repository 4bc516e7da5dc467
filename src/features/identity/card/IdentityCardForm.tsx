import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { Card } from '../../../model/account/identity';
import { UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import { du, type TextFieldProxy } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';
import { BoxedField, BoxedForm, FIELD_BOX, FormButton, FormHints } from '../../../ui/kit/BoxedForm';
import type { ScreenProps } from '../../../ui/screen';
import { countAnswer } from '../events';
import { showResult, verifyFace } from '../face/faceCheck';
import { SwitchValue } from '../gates/rules';
import { faultOf } from './cardFaults';

const CIPHER = '1';
const RESIDENT_CARD = 1;

/** Games need only the name, which is sent encrypted. */
function proveName({ realName, credentialsNumber }: Card): void {
  const text = JSON.stringify({ realName, credentialsNumber, credentialsType: RESIDENT_CARD });
  ke.IM.getEncoder(CIPHER)?.(text, (error, info) => {
    if (ke.isError(error) || !info) return G.log.error('the identity card could not be sealed');
    ke.waitFor(
      (ok, fail) => G.accCtrl.userRealNameAuthentication({ info }, ok, fail),
      () => {
        const { flowDetail } = UserAcquisitionUtil;
        if (flowDetail?.inFlow) flowDetail.status = 'DONE';
        showResult('replace', { realName, credentialsNumber });
      },
    );
  });
}

/** Users who came here from the game may continue without verification, if the game's rule allows it. */
function skipFlow(): void {
  const { flowDetail } = UserAcquisitionUtil;
  const rule = G.magameCommonSwitch[PARTNER_GAME]?.realNameType;
  if (flowDetail?.inFlow && rule === SwitchValue.NOT_FORCE_ON) {
    Object.assign(flowDetail, { status: 'DONE', skipped: true });
  }
}

/** The form for the user's identity card. */
export default function IdentityCardForm({
  route,
  navigation,
}: ScreenProps<{ isOpenParty?: boolean; isGame?: boolean }>): ReactNode {
  const { isOpenParty = false, isGame = false } = route.params;
  const [AccName] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  const [AccId] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  useEffect(() => {
    // Only the arrow tells the game that the user has chosen to do this later.
    if (UserAcquisitionUtil.flowDetail?.inFlow) navigation.setOptions?.({ gestureEnabled: false });
  }, [navigation]);
  G.useHardWareBackPress(() => {
    G.moduleMgr.goBack();
    skipFlow();
  });

  const next = () => {
    countAnswer('下一步');
    Keyboard.dismiss();
    const [name, number] = [AccName.data.value, AccId.data.value];
    const fault = faultOf(name, number);
    if (fault) return void ke.MSG.show(G.LANG[fault]);
    const card = { realName: name ?? '', credentialsNumber: number ?? '' };
    ke.waitFor(
      (ok, fail) => G.accCtrl.checkUserRealName(card, ok, fail),
      () => (isGame ? proveName(card) : verifyFace({ card, isOpenParty, move: 'replace' })),
    );
  };
  const { LANG } = G;
  return (
    <BoxedForm title={LANG.verified} notice={[LANG.after_finishing_prohibit]} onGoback={skipFlow}>
      <IdentityFields AccName={AccName} AccId={AccId} />
      <FormButton title={LANG.next_step} style={{ marginTop: 40 }} onPress={next} />
      <FormHints texts={[LANG.verified_hint_1, LANG.verified_hint_2, LANG.verified_hint_3]} />
    </BoxedForm>
  );
}

const IdentityFields = ({ AccName, AccId }: Record<'AccName' | 'AccId', TextFieldProxy>): ReactNode => (
  <View style={FORM}>
    <Text style={LABEL}>{G.LANG.verification_method}</Text>
    <View style={FIELD_BOX}>
      <Text style={FIXED}>{G.LANG.id_card}</Text>
    </View>
    <Text style={LABEL}>{G.LANG.actual_name}</Text>
    <BoxedField proxy={AccName} placeholder={G.LANG.enter_real_name} keyboardType="default" />
    <Text style={LABEL}>{G.LANG.identity_number}</Text>
    <BoxedField proxy={AccId} placeholder={G.LANG.please_enter_your_id} />
  </View>
);

const FORM = { width: FIELD_BOX.width, alignSelf: 'center', paddingTop: du(16) } as const;
const LABEL = { color: GREY_900, fontSize: du(28), marginTop: du(32), marginBottom: du(16) };
const FIXED = { fontSize: du(32), color: GREY_900, marginLeft: du(20) };
