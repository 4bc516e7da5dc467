import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { ImageBackground, Text, View } from '../../../framework/rx';
import { BackButton, ButtonShell, du, getStatusBarHeight } from '../../../ui';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { TermsOfEntry } from '../../../ui/texts/Terms';
import { userApi } from '../accountService/users';
import { FormBody } from '../forms/FormPage';
import { FormInput, PasswordInput, Submit, useField } from '../forms/fields';
import { useNewPassword } from '../forms/NewPasswordFields';
import { logIn } from './logIn';

const LONGEST_NAME = 45;

/** Creates an account with a name and a password. */
export default function CreateAccount(): ReactNode {
  const name = useField();
  const { password, again, isFilled, take } = useNewPassword();
  const register = async () => {
    const form = take();
    if (!form) return;
    const { status } = await userApi.userSignIn({ username: name.text, password: form }, name.refuse);
    if (status === 0) await logIn(name.text, form, { password: form });
  };
  return (
    <ImageBackground source="login_bg" resizeMode="cover" style={{ flex: 1, width: '100%' }}>
      <BackButton icoColor={GREY_900} style={BACK} />
      <FormBody>
        <Text role="heading" style={{ fontSize: du(60), fontWeight: 'bold', color: GREY_900, marginTop: du(40) }}>
          {G.LANG.hello}
        </Text>
        <Text style={{ fontSize: du(36), color: GREY_550, marginTop: du(8), marginBottom: du(60) }}>
          {G.appInfo.isCN ? G.LANG.welcome_to_vosta : G.LANG.welcome_to_zirvol}
        </Text>
        <FormInput
          proxy={name.proxy}
          placeholder={G.LANG.register_account_hint_2}
          maxLength={LONGEST_NAME}
          autoComplete="username-new"
          style={PILL}
        />
        <PasswordInput proxy={password.proxy} placeholder={G.LANG.enter_password} style={PILL} />
        <PasswordInput proxy={again.proxy} placeholder={G.LANG.enter_the_password_again} style={PILL} />
        <Submit isBright title={G.LANG.register} isReady={!!name.text && isFilled} onPress={register} />
        <TermsOfEntry />
        <View style={{ flexGrow: 1, minHeight: du(60) }} />
        <ButtonShell style={{ alignSelf: 'center', padding: du(16) }} onPress={G.moduleMgr.goBack.bind(G.moduleMgr)}>
          <Text style={{ fontSize: du(28), color: GREY_550 }}>
            {G.LANG.have_account}
            <Text style={{ color: VIOLET_TEXT }}>{G.LANG.log_in}</Text>
          </Text>
        </ButtonShell>
      </FormBody>
    </ImageBackground>
  );
}
/** Matches the login pages, which have the same colourful background. */
const PILL = {
  height: du(108),
  marginBottom: du(44),
  paddingHorizontal: du(36),
  borderBottomWidth: 0,
  borderRadius: du(54),
  backgroundColor: '#FFF',
};
const BACK = { alignSelf: 'flex-start', marginTop: getStatusBarHeight() } as const;
