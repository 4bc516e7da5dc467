import type { ReactNode } from 'react';
import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { G, ke } from '../../../framework';
import { bindByEmail, bindByPhone } from '../../../ui/binding/bind';
import type { ScreenProps } from '../../../ui/screen';
import { EmailInputs } from '../forms/EmailInputs';
import { Fields, FormPage } from '../forms/FormPage';
import { type Field, Submit, useField } from '../forms/fields';
import { goBackSoon } from '../forms/goBackSoon';
import { usePhoneEntry } from '../forms/usePhoneEntry';
import { CHANNELS, type Channel } from './channels';

interface Params {
  /** Replaces the current binding. */
  isChange?: boolean;
  /** The user is setting a new password. */
  isResetPsw?: boolean;
}

const after =
  (by: Channel, { isResetPsw }: Params, code: Field) =>
  (failure?: unknown): void => {
    // If the user doesn't move the number, the next attempt needs a new code.
    if (ke.OBJ.getValue(failure, 'status') === ACCOUNT_REFUSAL.movable) code.proxy.setData({ value: '' });
    if (failure) return;
    if (isResetPsw) G.moduleMgr.push(by.newPasswordPage);
    else goBackSoon(code);
  };

export function BindPhone({ route: { params } }: ScreenProps<Params>): ReactNode {
  const { area, number, code, isWhole, inputs } = usePhoneEntry({ isToBind: true });
  const bind = () => {
    G.biCommunity.event('authentication_click', { tigger_type: '手机号绑定', click_type: '立即绑定' });
    const done = after(CHANNELS.phone, params, code);
    bindByPhone(null, number, code.text, area, !!params.isChange, done, code.refuse);
  };
  return (
    <FormPage title={G.LANG.bind_phone} desc={params.isResetPsw && G.LANG.bind_phone_reminder}>
      <Fields>{inputs}</Fields>
      <Submit title={G.LANG.bind_now} isReady={isWhole && !!code.text} onPress={bind} />
    </FormPage>
  );
}

export function BindEmail({ route: { params } }: ScreenProps<Params>): ReactNode {
  const email = useField();
  const code = useField();
  const bind = () => {
    const done = after(CHANNELS.email, params, code);
    bindByEmail(null, email.text, code.text, !!params.isChange, done, code.refuse);
  };
  return (
    <FormPage title={G.LANG.party_bind_email} desc={params.isResetPsw && G.LANG.bind_email_first}>
      <Fields>
        <EmailInputs email={email} code={code} placeholder={G.LANG.email} template="USER_BIND" />
      </Fields>
      <Submit title={G.LANG.party_bind} isReady={!!email.text && !!code.text} onPress={bind} />
    </FormPage>
  );
}
