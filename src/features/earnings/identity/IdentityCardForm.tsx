import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import type { TextFieldProxy } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';
import type { Card } from '../account';
import { countAnswer } from '../events';
import { SwitchValue } from '../gates/rules';
import { FormInput, FormPage, MainButton } from '../parts';
import { formStyles as S } from '../sheets';
import { faultOf } from './cardFaults';
import { showResult, verifyFace } from './faceCheck';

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
    <FormPage title={LANG.verified} notice={[LANG.after_finishing_prohibit]} onGoback={skipFlow}>
      <IdentityFields AccName={AccName} AccId={AccId} />
      <MainButton title={LANG.next_step} style={{ marginTop: 40 }} onPress={next} />
      <View style={S.hints}>
        {[LANG.verified_hint_1, LANG.verified_hint_2, LANG.verified_hint_3].map((hint) => (
          <Text key={hint} style={S.hint}>
            {hint}
          </Text>
        ))}
      </View>
    </FormPage>
  );
}

const IdentityFields = ({ AccName, AccId }: Record<'AccName' | 'AccId', TextFieldProxy>): ReactNode => (
  <View style={S.form}>
    <Text style={S.label}>{G.LANG.verification_method}</Text>
    <View style={S.box}>
      <Text style={S.boxFixed}>{G.LANG.id_card}</Text>
    </View>
    <Text style={S.label}>{G.LANG.actual_name}</Text>
    <FormInput proxy={AccName} placeholder={G.LANG.enter_real_name} keyboardType="default" />
    <Text style={S.label}>{G.LANG.identity_number}</Text>
    <FormInput proxy={AccId} placeholder={G.LANG.please_enter_your_id} />
  </View>
);
