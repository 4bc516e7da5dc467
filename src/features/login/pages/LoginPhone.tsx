import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Pressable, Vibration } from 'react-native';
import { G } from '../../../framework';
import { Image, ImageBackground, ScrollView, Text, useData, useListener, View } from '../../../framework/rx';
import {
  CBtnShell,
  CInput,
  CLGBtn_001,
  CVerifyCodeBtn,
  transformSize as du,
  getBottomSpace,
  getStatusBarHeight,
} from '../../../ui';
import { CLoginPhoneAgreement } from './Agreement';
import { CModalCLoginPhoneForgotPwd } from './forgotPassword';
import { PhoneLogin } from './PhoneLogin';
import { CLoginPhoneTypeList } from './TypeList';

const SHORT_BUZZ_MS = 100;

/** Where a signed-out user logs in: a phone number and a code, or another way that the server offers. */
export default function LoginPhone(): ReactNode {
  const [page] = useState(() => new PhoneLogin());
  useEffect(() => {
    void page.open();
    return () => page.close();
  }, [page]);
  useListener(page.state, ['isShowAgreementTips'], (isShown: boolean) => {
    if (isShown) Vibration.vibrate(SHORT_BUZZ_MS);
  });
  useData(page.state, ['isChecking']);
  return (
    <ImageBackground source="login_bg" resizeMode="cover" style={FILL}>
      {page.state.data.isChecking ? <Welcome /> : <Form page={page} />}
    </ImageBackground>
  );
}

/** The login of last time is on its way. */
const Welcome = (): ReactNode => (
  <View style={[FILL, { alignItems: 'center', justifyContent: 'center' }]}>
    <Image source="login_icon" style={{ width: du(160), height: du(160) }} />
  </View>
);

function Form({ page }: { page: PhoneLogin }): ReactNode {
  const rest = () => {
    Keyboard.dismiss();
    page.state.setData({ isShowAgreementTips: false });
  };
  return (
    <ScrollView
      style={FILL}
      contentContainerStyle={{ flexGrow: 1 }}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    >
      <Pressable accessible={false} tabIndex={-1} style={BODY} onPress={rest}>
        <View style={{ flexGrow: 1, flexShrink: 1, maxHeight: du(300), minHeight: du(90) }} />
        <Text role="heading" style={TITLE}>
          {G.LANG.hello}
        </Text>
        <Text style={SUBTITLE}>{G.LANG.welcome_to_vosta}</Text>
        <PhoneRow page={page} />
        <CodeRow page={page} />
        <Submit page={page} />
        <Text style={NOTE}>{G.LANG.automatic_registration}</Text>
        <View style={{ flexGrow: 1, minHeight: du(48) }} />
        <CLoginPhoneTypeList operCtrl={page.state} onPress_CLoginType_Item={page.chooseType} />
        <CLoginPhoneAgreement operCtrl={page.state} />
        <CBtnShell style={HELP} onPress={() => CModalCLoginPhoneForgotPwd.show()}>
          <Text style={HELP_TEXT}>{G.LANG.trouble_logging}</Text>
        </CBtnShell>
      </Pressable>
    </ScrollView>
  );
}

function PhoneRow({ page }: { page: PhoneLogin }): ReactNode {
  useData(page.state, ['areaCode', 'phoneNumber']);
  const { areaCode, phoneNumber } = page.state.data;
  const choose = () => {
    Keyboard.dismiss();
    G.CDraChooseAreaCode?.show({ onPress_choosed: (chosen) => page.state.setData({ areaCode: chosen }) });
  };
  return (
    <View style={ROW}>
      <CBtnShell style={AREA} onPress={choose}>
        <Text style={AREA_TEXT}>{`+${areaCode}`}</Text>
        <Image source="small_triangle_down" style={{ width: du(20), height: du(20) }} />
      </CBtnShell>
      <View style={LINE} />
      <CInput
        proxy={page.phone}
        value={phoneNumber}
        placeholder={G.LANG.enter_phone_number}
        keyboardType="numeric"
        autoComplete="tel-national"
        textContentType="telephoneNumber"
        maxLength={page.maxLength}
        inputStyle={INPUT_TEXT}
        style={INPUT}
      />
    </View>
  );
}

function CodeRow({ page }: { page: PhoneLogin }): ReactNode {
  const send = () => {
    Keyboard.dismiss();
    page.sendCode();
  };
  return (
    <View style={ROW}>
      <CInput
        proxy={page.code}
        placeholder={G.LANG.enter_verification_code}
        keyboardType="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        returnKeyType="done"
        maxLength={6}
        disClear
        inputStyle={INPUT_TEXT}
        style={INPUT}
        onSubmitEditing={page.logIn}
      />
      <View style={[LINE, { marginHorizontal: du(12) }]} />
      <CVerifyCodeBtn proxy={page.code} styleBtnCode={CODE_BUTTON} styleBtnCodeText={CODE_TEXT} onPress={send} />
    </View>
  );
}

function Submit({ page }: { page: PhoneLogin }): ReactNode {
  useData(page.phone, ['value']);
  useData(page.code, ['value']);
  useData(page.state, ['areaCode']);
  const logIn = () => {
    Keyboard.dismiss();
    page.logIn();
  };
  return (
    <CLGBtn_001
      title={G.LANG.log_in}
      titleStyle={{ fontSize: du(36), fontWeight: '600' }}
      disabled={!page.isReady}
      style={SUBMIT}
      onPress={logIn}
    />
  );
}

const FILL = { flex: 1, width: '100%' } as const;
const SIDE = du(60);
const BODY = {
  flexGrow: 1,
  paddingTop: getStatusBarHeight(),
  paddingHorizontal: SIDE,
  paddingBottom: du(24) + getBottomSpace(),
  cursor: 'auto',
} as const;
const TITLE = { fontSize: du(60), fontWeight: 'bold', color: '#222' } as const;
const SUBTITLE = { fontSize: du(36), color: '#6E6E86', marginTop: du(8), marginBottom: du(60) } as const;
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(108),
  marginBottom: du(28),
  paddingHorizontal: du(36),
  borderRadius: du(54),
  backgroundColor: '#fff',
} as const;
const AREA = { flexDirection: 'row', alignItems: 'center', height: '100%', gap: du(8) } as const;
const AREA_TEXT = { fontSize: du(32), color: '#222' };
const LINE = { width: 1, height: du(32), marginHorizontal: du(24), backgroundColor: '#DFE1EA' };
const INPUT_TEXT = 'CLoginPhoneChangePsw-font-size-30-1';
const INPUT = { flex: 1, borderBottomWidth: 0 };
const CODE_BUTTON = { width: undefined, minWidth: du(130) };
const CODE_TEXT = { fontSize: du(26) };
const SUBMIT = { width: '100%', height: du(108), marginTop: du(14) } as const;
const NOTE = { fontSize: du(24), color: '#9A9AAE', textAlign: 'center', marginTop: du(24) } as const;
const HELP = { alignSelf: 'center', padding: du(16) } as const;
const HELP_TEXT = { fontSize: du(26), color: '#7F76E2' };
