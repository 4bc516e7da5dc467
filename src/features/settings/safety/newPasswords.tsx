import type { ReactNode } from 'react';
import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { G, ke } from '../../../framework';
import type { ServerUser } from '../../../framework/requests/account';
import { Text } from '../../../framework/rx';
import { LoginRequest } from '../../../model/account/login';
import { refusalOf } from '../../../model/account/refusals';
import type { Answer } from '../../../model/account/server';
import { ButtonShell, du, TallActionSheet } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { Fields, FormPage } from '../forms/FormPage';
import { type Field, NamedPassword, Submit, useField } from '../forms/fields';
import { NewPasswordFields, useNewPassword } from '../forms/NewPasswordFields';
import { CHANNELS, type Channel } from './channels';
import { leaveChanged } from './leaveChanged';

type Send = (done: Answer) => void;

/** A lost connection has already been reported. */
const change = (newPassword: string, send: Send, old?: Field): Promise<void> =>
  new Promise((resolve) => {
    send((_error, reply) => {
      resolve();
      if (!reply) return;
      if (reply.status === 0) leaveChanged({ newPassword });
      else if (old && reply.status === ACCOUNT_REFUSAL.wrongOldPassword) old.refuse(G.LANG.oldcode_error);
      else ke.MSG.show(refusalOf(reply));
    });
  });

/** Opened after a code has identified the user. The server remembers that; the code itself is used up. */
function ProvedPasswordPage({ by }: { by: Channel }): ReactNode {
  const { password, again, isFilled, take } = useNewPassword();
  const desc = ke.STR.placeholder(G.LANG.resetting_password, { account: ` ${G.accCtrl.data.name}` });
  const submit = () => {
    const form = take();
    const { provedCode = '' } = ke.host().deployment.keys;
    return form ? change(form, (done) => by.setPassword(by.own(), provedCode, form, done)) : undefined;
  };
  return (
    <FormPage title={G.LANG.get_back_reset_password} desc={desc}>
      <Fields>
        <NewPasswordFields inputCtrlProxy_pwd={password.proxy} inputCtrlProxy_pwd_once={again.proxy} />
      </Fields>
      <Submit title={G.LANG.confirm_reset} isReady={isFilled} onPress={submit} />
    </FormPage>
  );
}
export const NewPasswordByPhone = (): ReactNode => <ProvedPasswordPage by={CHANNELS.phone} />;
export const NewPasswordByEmail = (): ReactNode => <ProvedPasswordPage by={CHANNELS.email} />;

/** Offers other ways to identify the user than the old password. Users without any binding have to add one first. */
function offerProofs(userInfo?: ServerUser): void {
  const { phone, email } = G.accCtrl.data;
  const prove = (page: 'CPageUserPhoneCgePsw' | 'CPageUserEmailCgePsw') =>
    G.moduleMgr.push(page, { param: { userInfo } });
  const bind = (page: 'CPageUserBindPhone' | 'CPageUserBindEmail') =>
    G.moduleMgr.push(page, { param: { isResetPsw: true } });
  const byPhone = {
    title: G.LANG.sms_verification_reset,
    onPress: () => (phone ? prove('CPageUserPhoneCgePsw') : bind('CPageUserBindPhone')),
  };
  const byEmail = {
    title: G.LANG.email_verification_reset,
    onPress: () => (email ? prove('CPageUserEmailCgePsw') : bind('CPageUserBindEmail')),
  };
  TallActionSheet.show({ actions: G.isZirvol ? [byPhone, byEmail] : [byPhone] });
}

export function ChangePassword({ route }: ScreenProps<{ userInfo?: ServerUser }>): ReactNode {
  const old = useField();
  const { password, again, isFilled, take } = useNewPassword();
  const submit = () => {
    const form = take();
    const { name = '' } = G.accCtrl.data;
    if (!form) return undefined;
    return change(form, (done) => LoginRequest.updatePassword(name, G.B64.encode(old.text), form, done), old);
  };
  return (
    <FormPage title={G.LANG.get_back_reset_password}>
      <Fields>
        <NamedPassword proxy={old.proxy} placeholder={G.LANG.enter_old_password} isCurrent />
        <NamedPassword proxy={password.proxy} placeholder={G.LANG.please_set_password} />
        <NamedPassword proxy={again.proxy} placeholder={G.LANG.enter_the_password_again} />
      </Fields>
      <Submit title={G.LANG.confirm_reset} isReady={!!old.text && isFilled} onPress={submit} />
      <ButtonShell style={FORGOT} onPress={() => offerProofs(route.params.userInfo)}>
        <Text style={{ fontSize: du(28), color: VIOLET_TEXT }}>{G.LANG.forgot_password}</Text>
      </ButtonShell>
    </FormPage>
  );
}
const FORGOT = { alignSelf: 'center', marginTop: du(24), padding: du(16) } as const;
