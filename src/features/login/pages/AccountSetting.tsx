import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { LoginRequest } from '../../../model/account/login';
import { showFailure } from '../../../model/account/login/send';
import { AccountInfoCheck } from '../../../model/account/passwords';
import { BackButton, Button, TextField, type TextFieldProxy, useThisPage } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';
import { INPUT, INPUT_TEXT, LoginForm, LoginGround, ROW, SUBMIT } from './look';

interface FieldProps {
  proxy: TextFieldProxy;
  placeholder: string;
  pwdMode?: boolean;
}
const Field = (props: FieldProps): ReactNode => (
  <View style={ROW}>
    <TextField {...props} disClear autoCapitalize="none" inputStyle={INPUT_TEXT} style={INPUT} />
  </View>
);

function useField(): [proxy: TextFieldProxy, text: string] {
  const [proxy] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  useData(proxy, ['value']);
  return [proxy, proxy.data.value ?? ''];
}

/** Sets a name and a password for an account that was created by another login method. */
export function AccountSetting(): ReactNode {
  const [nameField, name] = useField();
  const [passwordField, password] = useField();
  const [againField, again] = useField();
  const { leave } = useThisPage();
  const submit = () => {
    const fields = { password: passwordField, again: againField };
    if (!AccountInfoCheck(password, again, (note, which) => void fields[which].setData({ note }))) return;
    LoginRequest.accountSet(G.accCtrl.data.id ?? '', name, G.B64.encode(password), (error, reply) => {
      if (reply?.status === 0) {
        leave();
        ke.MSG.show(G.LANG.set_successfully);
      } else showFailure(error, reply);
    });
  };
  return (
    <LoginGround>
      <LoginForm
        title={G.LANG.set_up_account}
        subtitle={G.LANG.no_password_has_been_set}
        header={<BackButton icoColor={GREY_900} />}
      >
        <Field proxy={nameField} placeholder={G.LANG.set_account_name} />
        <Field proxy={passwordField} placeholder={G.LANG.please_set_password} pwdMode />
        <Field proxy={againField} placeholder={G.LANG.enter_the_password_again} pwdMode />
        <Button
          title={G.LANG.party_solicitation_revise}
          disabled={!name || !password || !again}
          style={SUBMIT}
          onPress={submit}
        />
      </LoginForm>
    </LoginGround>
  );
}
