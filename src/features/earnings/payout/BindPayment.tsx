import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { ownCard } from '../../../model/account/identity';
import { du, type TextFieldProxy, useThisPage } from '../../../ui';
import { BoxedField, BoxedForm, FormButton, FormHints } from '../../../ui/kit/BoxedForm';
import type { ScreenProps } from '../../../ui/screen';

const SAY = {
  bound: CFG_ID.c_msgCode.ALIPAY_BINDING_SUCCESSFULLY,
  notBound: CFG_ID.c_msgCode.ALIPAY_BINDING_FAIL,
  unbound: CFG_ID.c_msgCode.ALIPAY_UNBIND_SUCCESSFULLY,
  notYourCard: CFG_ID.c_msgCode.ENTER_THE_CORRECT_ID,
} as const;
const FAILURE_DELAY_MS = 500;
const LONGEST_ACCOUNT = 100;
const ID_NUMBER = /^(\d{15}|\d{17}[\dXx])$/;

type Event = 'bind_wallet' | 'unbind_wallet';
const count = (event: Event, isGood: boolean): void => G.biCommunity.event(event, { result: isGood ? '成功' : '失败' });

function unbind(leave: () => void): void {
  ke.waitFor(
    (ok, fail) => G.accCtrl.setThirdPartyPlatforms({ account: '', isBind: 0 }, ok, fail),
    () => {
      count('unbind_wallet', true);
      ke.MSG.show(SAY.unbound);
      leave();
    },
    () => count('unbind_wallet', false),
  );
}

function bind(account: string, leave: () => void): void {
  ke.waitFor(
    (ok, fail) => G.accCtrl.setThirdPartyPlatforms({ account, isBind: 1 }, ok, fail),
    () => {
      ke.MSG.show(SAY.bound);
      leave();
      count('bind_wallet', true);
    },
  );
}

/** The payment platform confirms that the account belongs to the user; this isn't possible on iPhones. */
function proveOwner(logonId: string, goOn: () => void): void {
  if (ke.SYS.isIOS) return goOn();
  const { realName: certName, credentialsNumber: certNo } = ownCard();
  const hideLoading = ke.showLoadingOutside();
  ke.deduzaz.run('thirdPartyAccVerify', { certName, certNo, logonId }, (error: unknown, result?: unknown) => {
    hideLoading();
    const { status, accVerifyStatus } = (result ?? {}) as { status?: number; accVerifyStatus?: number };
    if (!ke.isError(error) && Number(status) === 1 && Number(accVerifyStatus) === 1) return goOn();
    count('bind_wallet', false);
    ke.setTimeout(() => ke.MSG.show(SAY.notBound), FAILURE_DELAY_MS);
  });
}

/** Binds the payout account, or unbinds it for users who know the number of their identity card. */
export default function BindPayment({ route }: ScreenProps<{ isBind: 0 | 1 }>): ReactNode {
  const isBound = !!route.params.isBind;
  const [proxy] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  const { leave } = useThisPage();
  useData(proxy, ['value']);
  const entry = proxy.data.value ?? '';
  const { realName = '', credentialsNumber } = ownCard();
  const { LANG } = G;

  const submit = () => {
    count('bind_wallet', true);
    Keyboard.dismiss();
    if (!isBound && !entry.includes(' ')) return proveOwner(entry, () => bind(entry, leave));
    if (isBound && ID_NUMBER.test(entry) && entry === credentialsNumber) unbind(leave);
    else ke.MSG.show(SAY.notYourCard);
  };
  const whose = isBound ? LANG.personal_id_information : LANG.my_alipay_information;
  return (
    <BoxedForm
      title={isBound ? LANG.unbind_alipay : LANG.bind_alipay}
      notice={[LANG.ensure_account_security, ` **${realName.slice(-1)} `, whose]}
    >
      <View style={FIELD}>
        <BoxedField
          proxy={proxy}
          placeholder={isBound ? LANG.enter_identity_number : LANG.alipay_binding_information}
          maxLength={LONGEST_ACCOUNT}
        />
      </View>
      <FormButton title={isBound ? LANG.withdrawal_unbind : LANG.bind_alipay} disabled={!entry} onPress={submit} />
      {!isBound && <FormHints isSmall texts={[LANG.bind_alipay_description_1, LANG.bind_alipay_description_2]} />}
    </BoxedForm>
  );
}

const FIELD = { marginTop: du(48), marginBottom: du(566), alignSelf: 'center' } as const;
