import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Vibration } from 'react-native';
import { G } from '../../../framework';
import { Image, Text, useData, useListener, View } from '../../../framework/rx';
import { AreaCode, Button, ButtonShell, CodeButton, du, TextField } from '../../../ui';
import { AreaCodePicker } from '../../../ui/binding/AreaCodePicker';
import { GREY_550 } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { AccountForm } from './AccountForm';
import { AgreementTick } from './Agreement';
import { passwordHelp } from './forgotPassword';
import { FILL, HELP, INPUT, INPUT_TEXT, LoginForm, LoginGround, QUIET_LINK, ROW, SUBMIT } from './look';
import { PhoneLogin } from './PhoneLogin';
import { TypeList } from './TypeList';

const SHORT_BUZZ_MS = 100;

interface Params {
  /** The user has just accepted the agreement. The page asks for it again: a tick counts only if the user has set it. */
  isAgreeAgreement?: boolean;
  /** There is no stored token of a last login, or it was refused. */
  isRefused?: boolean;
}

/** The login page: by phone number and code, or by another method that the server offers. */
export default function LoginPhone({ route }: ScreenProps<Params | undefined>): ReactNode {
  const [page] = useState(() => new PhoneLogin(route.params?.isRefused));
  useEffect(() => {
    void page.open();
    return () => page.close();
  }, [page]);
  useListener(page.state, ['isShowAgreementTips'], (isShown: boolean) => {
    if (isShown) Vibration.vibrate(SHORT_BUZZ_MS);
  });
  useData(page.state, ['isChecking']);
  const Form = G.appInfo.isCN ? PhoneForm : OverseasForm;
  return <LoginGround>{page.state.data.isChecking ? <Welcome /> : <Form page={page} />}</LoginGround>;
}

interface Part {
  page: PhoneLogin;
}

/** Shown while the stored login is being checked. */
const Welcome = (): ReactNode => (
  <View style={[FILL, { alignItems: 'center', justifyContent: 'center' }]}>
    <Image source="login_icon" style={{ width: du(160), height: du(160) }} />
  </View>
);

/** Overseas, users log in by name. */
const OverseasForm = ({ page }: Part): ReactNode => (
  <AccountForm>
    <TypeList operCtrl={page.state} onPress_CLoginType_Item={page.chooseType} />
    <Help />
  </AccountForm>
);

const PhoneForm = ({ page }: Part): ReactNode => (
  <LoginForm subtitle={G.LANG.welcome_to_vosta} onRest={() => page.state.setData({ isShowAgreementTips: false })}>
    <PhoneRow page={page} />
    <CodeRow page={page} />
    <Submit page={page} />
    <Text style={NOTE}>{G.LANG.automatic_registration}</Text>
    <View style={{ flexGrow: 1, minHeight: du(48) }} />
    <TypeList operCtrl={page.state} onPress_CLoginType_Item={page.chooseType} />
    <AgreementTick operCtrl={page.state} />
    <Help />
  </LoginForm>
);

const Help = (): ReactNode => (
  <ButtonShell style={HELP} onPress={() => passwordHelp.show()}>
    <Text style={QUIET_LINK}>{G.LANG.trouble_logging}</Text>
  </ButtonShell>
);

function PhoneRow({ page }: Part): ReactNode {
  useData(page.state, ['areaCode', 'phoneNumber']);
  const { areaCode, phoneNumber } = page.state.data;
  const choose = () => {
    Keyboard.dismiss();
    AreaCodePicker.show({ onPress_choosed: page.chooseArea });
  };
  return (
    <View style={ROW}>
      <AreaCode code={areaCode} onPress={choose} />
      <TextField
        proxy={page.phone}
        value={phoneNumber}
        placeholder={G.LANG.enter_phone_number}
        keyboardType="numeric"
        autoComplete="tel-national"
        textContentType="telephoneNumber"
        clean={page.clean}
        inputStyle={INPUT_TEXT}
        style={INPUT}
      />
    </View>
  );
}

function CodeRow({ page }: Part): ReactNode {
  useData(page.phone, ['value']);
  const send = () => {
    Keyboard.dismiss();
    page.sendCode();
  };
  return (
    <View style={ROW}>
      <TextField
        proxy={page.code}
        placeholder={G.LANG.enter_verification_code}
        keyboardType="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        returnKeyType="done"
        // The key above an iPhone's number pad would be in English.
        inputAccessoryViewButtonLabel={G.LANG.log_in}
        maxLength={6}
        disClear
        inputStyle={INPUT_TEXT}
        style={INPUT}
        onSubmitEditing={page.logIn}
      />
      <CodeButton
        proxy={page.code}
        receiver={page.phone.data.value ?? ''}
        styleBtnCode={CODE_BUTTON}
        styleBtnCodeText={CODE_TEXT}
        onPress={send}
      />
    </View>
  );
}

function Submit({ page }: Part): ReactNode {
  useData(page.phone, ['value']);
  useData(page.code, ['value']);
  useData(page.state, ['areaCode']);
  const logIn = () => {
    Keyboard.dismiss();
    page.logIn();
  };
  return <Button title={G.LANG.log_in} disabled={!page.isReady} style={SUBMIT} onPress={logIn} />;
}

const CODE_BUTTON = { width: undefined, minWidth: du(130), alignItems: 'flex-end' } as const;
const CODE_TEXT = { fontSize: du(25) };
const NOTE = { fontSize: du(24), color: GREY_550, textAlign: 'center', marginTop: du(24) } as const;
