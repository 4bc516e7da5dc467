import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { userApi } from '../accountService/users';
import { Fields, FormPage } from '../forms/FormPage';
import { FormInput, Submit, useField } from '../forms/fields';
import { NewPasswordFields, useNewPassword } from '../forms/NewPasswordFields';
import { leaveChanged } from './leaveChanged';

/** The type of the request, by the page from which this one was opened. */
const KINDS = { changeAccPW: 1, changeAcc: 2, changeDev: 4 };
const OTHER = 3;

/** Changes the account name and, unless only the name changes, the password. */
export default function AccountEdit({ route }: ScreenProps<{ from?: keyof typeof KINDS }>): ReactNode {
  const { from } = route.params;
  const name = useField();
  const { password, again, isFilled, take } = useNewPassword();
  const hasPassword = from !== 'changeAcc';
  const isReady = !!name.text && (!hasPassword || isFilled);

  const submit = async () => {
    const form = hasPassword ? take() : '';
    if (form === undefined) return;
    const request = { username: name.text, password: form, userId: G.accCtrl.data.accountId };
    const { status } = await userApi.setAccount(request, from ? KINDS[from] : OTHER, name.refuse);
    if (status === 0) leaveChanged({ newUsername: name.text, ...(form && { newPassword: form }) });
  };
  return (
    <FormPage
      title={hasPassword ? G.LANG.modify_account : G.LANG.set_account_name}
      desc={G.LANG.modify_account_reminder}
    >
      <Fields>
        <FormInput proxy={name.proxy} placeholder={G.LANG.input_box_prompt} autoComplete="username" />
        <Text style={{ marginBottom: du(16), fontSize: du(24), color: GREY_550 }}>
          {name.note ? ' ' : G.LANG.account_requirements}
        </Text>
        {hasPassword && <NewPasswordFields inputCtrlProxy_pwd={password.proxy} inputCtrlProxy_pwd_once={again.proxy} />}
      </Fields>
      <Submit title={G.LANG.btn_revise_account} isReady={isReady} onPress={submit} />
    </FormPage>
  );
}
