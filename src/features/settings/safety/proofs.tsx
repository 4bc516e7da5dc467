import { type ReactNode, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { ServerUser } from '../../../framework/requests/account';
import { tellChanged } from '../../../model/account/own';
import { CodeField } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';
import { bindingApi, userApi } from '../accountService/users';
import { Fields, FormPage } from '../forms/FormPage';
import { type Field, IN_CARD, Submit, useField } from '../forms/fields';
import { goBackSoon } from '../forms/goBackSoon';
import { CHANNELS, type Channel } from './channels';
import { useServerUser } from './serverUser';

const { SUCCESSFULLY_LIFTED_BIND } = CFG_ID.c_msgCode;

interface Params {
  userInfo?: ServerUser;
  /** For other features that need to identify the user; they decide what follows and when the page closes. */
  verifySuccess?: () => void | Promise<void>;
}
/** A code that was sent to the user. */
interface Proof {
  by: Channel;
  address: string;
  code: Field;
  params: Params;
}

type Text = Extract<keyof typeof G.LANG, string>;
interface Purpose {
  title: Text;
  /** Names the phone that gets the code; e-mails all have the same text. */
  toPhone: Text;
  submit: Text;
  /** The template of the e-mail with the code. */
  template?: string;
  take: (proof: Proof) => Promise<void>;
}

/** Continues only if the server has accepted the code. */
const verified =
  (next: (proof: Proof) => void | Promise<void>): Purpose['take'] =>
  async (proof) => {
    const { by, address, code } = proof;
    const { status } = await userApi.verifyCode(address, code.text, by.type, code.refuse);
    if (status === 0) await next(proof);
  };

async function unbind({ by, address, code }: Proof): Promise<void> {
  const { status } = await bindingApi.cancleBindPhone({ phone: address, code: code.text }, by.type, code.refuse);
  if (status !== 0) return;
  tellChanged(SUCCESSFULLY_LIFTED_BIND);
  goBackSoon(code, by.forget);
}

const UNBIND: Purpose = {
  title: 'unbind',
  toPhone: 'unbind_prompt_phone',
  submit: 'unbind',
  template: 'EMAIL_UNBIND',
  take: unbind,
};
const NEW_PASSWORD: Purpose = {
  title: 'get_back_reset_password',
  toPhone: 'send_the_verification_code',
  submit: 'continue_1',
  template: 'PASSWORD_SET',
  take: verified(({ by }) => G.moduleMgr.push(by.newPasswordPage)),
};
const FOR_OTHERS: Purpose = {
  title: 'verify_phone_number',
  toPhone: 'send_the_verification_code',
  submit: 'next_step',
  take: verified(({ params }) => params.verifySuccess?.()),
};

interface ProofPageProps extends ScreenProps<Params> {
  by: Channel;
  purpose: Purpose;
}
/** Asks for a code that was sent to the bound phone number or e-mail address. */
function ProofPage({ by, purpose, route: { params } }: ProofPageProps): ReactNode {
  const { user = {}, ask } = useServerUser(params.userInfo);
  const code = useField();
  // Once unbound, it would be missing in the text while the result is shown.
  const [masked] = useState(by.masked);
  const text = G.LANG[by.type === 'PHONE' ? purpose.toPhone : 'bind_email_verify_reminder'];
  const sendCode = async () => {
    const receiver = by.addressOf(user) ? user : await ask();
    if (receiver) await by.sendCode(receiver, code.proxy, purpose.template ?? '');
  };
  const submit = () => purpose.take({ by, address: by.addressOf(user), code, params });
  return (
    <FormPage
      title={G.LANG[purpose.title]}
      desc={ke.STR.placeholder(text, { phonenumber: masked, phonenum: masked, emailadress: masked })}
      highlightTextInDesc={masked}
    >
      <Fields>
        <CodeField Proxy={code.proxy} style={IN_CARD} onPress_verifyCode={sendCode} />
      </Fields>
      <Submit title={G.LANG[purpose.submit]} isReady={!!code.text} onPress={submit} />
    </FormPage>
  );
}

type Page = (screen: ScreenProps<Params>) => ReactNode;
export const UnbindPhone: Page = (screen) => <ProofPage {...screen} by={CHANNELS.phone} purpose={UNBIND} />;
export const UnbindEmail: Page = (screen) => <ProofPage {...screen} by={CHANNELS.email} purpose={UNBIND} />;
export const ProvePhoneForPassword: Page = (screen) => (
  <ProofPage {...screen} by={CHANNELS.phone} purpose={NEW_PASSWORD} />
);
export const ProveEmailForPassword: Page = (screen) => (
  <ProofPage {...screen} by={CHANNELS.email} purpose={NEW_PASSWORD} />
);
export const VerifyPhone: Page = (screen) => <ProofPage {...screen} by={CHANNELS.phone} purpose={FOR_OTHERS} />;
