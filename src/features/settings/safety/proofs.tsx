import type { ReactNode } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { CVerifyCode_input } from '../../../ui';
import { CUserFormPage } from '../forms/CUserFormPage';
import { type Field, Submit, useField } from '../forms/fields';
import { CHANNELS, type Channel } from './channels';
import { type ServerUser, useServerUser } from './serverUser';

const UNBOUND = 4161;
const SHOW_RESULT_MS = 1000;

interface ProofPageProps extends ScreenProps {
  by: Channel;
  title: string;
  /** With a place for the masked number or address. */
  desc: string;
  submit: string;
  /** Of the e-mail that carries the code. */
  template?: string;
  onCode: (address: string, code: Field) => Promise<void>;
}

/** Asks for a code that went to the bound phone or e-mail address. */
function ProofPage({ by, route, title, desc, submit, template = '', onCode }: ProofPageProps): ReactNode {
  const { user = {}, ask } = useServerUser(route.params.userInfo as ServerUser | undefined);
  const code = useField();
  const masked = by.masked();
  const text = ke.STR.placeholder(desc, { phonenumber: masked, phonenum: masked, emailadress: masked });
  const sendCode = async () => {
    const receiver = by.addressOf(user) ? user : await ask();
    if (receiver) by.sendCode(receiver, code.proxy, template);
    else ke.MSG.show(G.LANG.network_error_please_try_again);
  };
  return (
    <CUserFormPage title={title} desc={text} highlightTextInDesc={masked}>
      <CVerifyCode_input Proxy={code.proxy} onPress_verifyCode={() => void sendCode()} />
      <Submit title={submit} isReady={!!code.text} onPress={() => onCode(by.addressOf(user), code)} />
    </CUserFormPage>
  );
}

const unbind =
  ({ type }: Channel, field: 'phone' | 'email') =>
  async (address: string, { text: code, refuse }: Field): Promise<void> => {
    const { status } = await G.gameApi_bind.cancleBindPhone({ phone: address, code }, type, refuse);
    if (status !== 0) return;
    G.accCtrl.syscUserInfo(() => void ke.MSG.show(UNBOUND));
    ke.setTimeout(() => {
      G.accCtrl.setData({ [field]: '' });
      G.moduleMgr.goBack();
    }, SHOW_RESULT_MS);
  };

export const UnbindPhone = (screen: ScreenProps): ReactNode => (
  <ProofPage
    {...screen}
    by={CHANNELS.phone}
    title={G.LANG.unbind}
    desc={G.LANG.unbind_prompt_phone}
    submit={G.LANG.unbind}
    onCode={unbind(CHANNELS.phone, 'phone')}
  />
);
export const UnbindEmail = (screen: ScreenProps): ReactNode => (
  <ProofPage
    {...screen}
    by={CHANNELS.email}
    title={G.LANG.unbind}
    desc={G.LANG.bind_email_verify_reminder}
    submit={G.LANG.unbind}
    template="EMAIL_UNBIND"
    onCode={unbind(CHANNELS.email, 'email')}
  />
);

/** Runs only once the server has accepted the code. */
const verify =
  ({ type }: Channel, next: () => void | Promise<void>) =>
  async (address: string, { text: code, refuse }: Field): Promise<void> => {
    const { status } = await G.gameApi_user.verifyCode(address, code, type, refuse);
    if (status === 0) await next();
  };
const toNewPassword = (by: Channel) => verify(by, () => G.moduleMgr.push(by.newPasswordPage));

export const ProvePhoneForPassword = (screen: ScreenProps): ReactNode => (
  <ProofPage
    {...screen}
    by={CHANNELS.phone}
    title={G.LANG.get_back_reset_password}
    desc={G.LANG.send_the_verification_code}
    submit={G.LANG.continue_1}
    onCode={toNewPassword(CHANNELS.phone)}
  />
);
export const ProveEmailForPassword = (screen: ScreenProps): ReactNode => (
  <ProofPage
    {...screen}
    by={CHANNELS.email}
    title={G.LANG.get_back_reset_password}
    desc={G.LANG.bind_email_verify_reminder}
    submit={G.LANG.continue_1}
    template="PASSWORD_SET"
    onCode={toNewPassword(CHANNELS.email)}
  />
);

/** For others who need the user's proof; they decide what follows and when this page closes. */
export const VerifyPhone = (screen: ScreenProps): ReactNode => {
  const onVerified = () => (screen.route.params.verifySuccess as (() => void | Promise<void>) | undefined)?.();
  return (
    <ProofPage
      {...screen}
      by={CHANNELS.phone}
      title={G.LANG.verify_phone_number}
      desc={G.LANG.send_the_verification_code}
      submit={G.LANG.continue_1}
      onCode={verify(CHANNELS.phone, onVerified)}
    />
  );
};
