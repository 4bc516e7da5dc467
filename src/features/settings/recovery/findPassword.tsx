import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { LoginRequest } from '../../../model/account/login';
import { refusalOf } from '../../../model/account/refusals';
import type { AccountReply, Answer } from '../../../model/account/server';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, VIOLET_TEXT } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { EmailInputs } from '../forms/EmailInputs';
import { Fields, FormPage } from '../forms/FormPage';
import { type Field, Submit, useField } from '../forms/fields';
import { NewPasswordFields, useNewPassword } from '../forms/NewPasswordFields';
import { usePhoneEntry } from '../forms/usePhoneEntry';
import { logIn } from './logIn';

interface FindPasswordProps {
  title: string;
  /** The field for the phone number or address, and the user's further input. */
  who: Field;
  code: Field;
  children: ReactNode;
  /** Sets the new password. */
  send: (code: string, form: string, done: Answer) => void;
  /** The name for the following login, from the server's answer. */
  nameOf: (data: unknown) => string;
}

/** Sets a new password without a login, by a code that only the user can receive. */
function FindPassword({ title, who, code, children, send, nameOf }: FindPasswordProps): ReactNode {
  const { password, again, isFilled, take } = useNewPassword();
  const submit = async () => {
    const form = take();
    if (!form) return;
    const reply = await new Promise<AccountReply | undefined>((done) =>
      send(code.text, form, (_error, given) => done(given)),
    );
    // Without a reply, the user has already been told.
    if (reply?.status === 0) await logIn(nameOf(reply.data) || who.text, form);
    else if (reply) code.refuse(refusalOf(reply));
  };
  return (
    <FormPage title={title}>
      <Fields>
        {children}
        <NewPasswordFields inputCtrlProxy_pwd={password.proxy} inputCtrlProxy_pwd_once={again.proxy} />
      </Fields>
      <Submit
        title={G.LANG.party_solicitation_revise}
        isReady={!!who.text && !!code.text && isFilled}
        onPress={submit}
      />
      <View style={{ flexGrow: 1, minHeight: du(60) }} />
      {(ke.SYS.isIOS || G.appInfo.env !== 'aud-aos') && <ServiceHint />}
    </FormPage>
  );
}

/** For users without a bound phone number or address. */
const ServiceHint = (): ReactNode => {
  const link = G.LANG.contact_customer_service;
  const [before, ...after] = G.LANG.unbound_get_back.split(link);
  return (
    <ButtonShell style={{ alignSelf: 'center', padding: du(16) }} onPress={() => G.moduleMgr.push('Service')}>
      <Text style={{ fontSize: du(26), lineHeight: du(38), color: GREY_550, textAlign: 'center' }}>
        {before}
        {after.length > 0 && <Text style={{ color: VIOLET_TEXT }}>{link}</Text>}
        {after.join(link)}
      </Text>
    </ButtonShell>
  );
};

export function FindPasswordByPhone(): ReactNode {
  const { area, phone, number, code, inputs } = usePhoneEntry({ isToBind: false });
  return (
    <FindPassword
      title={G.LANG.new_password}
      who={phone}
      code={code}
      send={(typed, form, done) => LoginRequest.findPwdByPhone(`${area}${number}`, typed, form, done)}
      nameOf={(data) => (data as { username?: string } | undefined)?.username ?? ''}
    >
      {inputs}
    </FindPassword>
  );
}

/** If a code was already sent, the address is passed as a parameter. */
export function FindPasswordByEmail({ route }: ScreenProps<{ userInfo?: { username?: string } }>): ReactNode {
  const { userInfo } = route.params;
  const email = useField();
  const code = useField();
  return (
    <FindPassword
      title={G.LANG.email_verification}
      who={email}
      code={code}
      send={(typed, form, done) => LoginRequest.findPwdByEmail(email.text, typed, form, done)}
      nameOf={(data) => (typeof data === 'string' ? data : '')}
    >
      <EmailInputs
        email={email}
        code={code}
        value={userInfo?.username}
        placeholder={G.LANG.enter_the_bound_email}
        template="PASSWORD_SET"
      />
    </FindPassword>
  );
}
