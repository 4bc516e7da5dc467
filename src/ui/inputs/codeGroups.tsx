import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { AREA, areaIn, nationalDigits } from '../../data/locale/phoneNumbers';
import { G, ke } from '../../framework';
import { Image, type StyleInput, Text, useData, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_900 } from '../colours';
import { du } from '../design';
import { CodeField, type CodeFieldProps } from './CodeField';
import { TextField, type TextFieldProxy } from './TextField';

export type AreaCodeProxy = ke.EmitterProxy<{ value: string }>;

interface AreaCodeProps {
  /** Without "+". */
  code?: string;
  onPress: () => void;
}
/** The country code before a phone number; opens the list of countries. */
export const AreaCode = ({ code, onPress }: AreaCodeProps): ReactNode => (
  <>
    <ButtonShell style="CLoginPhoneChangePsw-area-code" onPress={onPress}>
      <Text style={{ fontSize: du(30), color: GREY_900 }}>{`+${code}`}</Text>
      <Image source="small_triangle_down" style={{ width: du(20), height: du(20) }} />
    </ButtonShell>
    <View style="CLoginPhoneChangePsw-line" />
  </>
);

interface PhoneFieldProps {
  areaCodeProxy?: AreaCodeProxy;
  Proxy?: TextFieldProxy;
  autoFocus?: boolean;
  style?: StyleInput;
}

/** A field for a phone number with its country code. */
export function PhoneField({ areaCodeProxy, Proxy: proxy, autoFocus, style }: PhoneFieldProps): ReactNode {
  const [areaCode] = useState(() => {
    const made = new ke.Emitter<{ value: string }>();
    made.setData({ value: G.appInfo.countryCode === 'CN' ? AREA.china : AREA.america });
    return made;
  });
  areaCodeProxy?.setTarget(areaCode);
  useData(areaCode, ['value']);
  const { value } = areaCode.data;

  function clean(text: string): string {
    const pasted = areaIn(text, G.countryCode.getCL());
    if (pasted) areaCode.setData({ value: pasted });
    return nationalDigits(pasted ?? value, text);
  }
  function choose(): void {
    Keyboard.dismiss();
    const onPress_choosed = (chosen: string) => {
      areaCode.setData({ value: chosen });
      // The number may be right in that country.
      proxy?.setData({ note: '' });
    };
    G.AreaCodePicker?.show({ onPress_choosed });
  }
  return (
    <View style={['com_row', 'CLoginPhoneChangePsw-area-code-phone', style]}>
      <AreaCode code={value} onPress={choose} />
      <TextField
        proxy={proxy}
        keyboardType="numeric"
        autoComplete="tel-national"
        autoFocus={autoFocus}
        placeholder={G.LANG.cellphone_number}
        clean={clean}
        inputStyle="CLoginPhoneChangePsw-font-size-30"
        style={['com_flex_1', 'com_border_0']}
      />
    </View>
  );
}

interface GroupProps extends Pick<CodeFieldProps, 'onPress_verifyCode' | 'verifyCodeStyle'> {
  Proxy_code: TextFieldProxy;
  autoFocus?: boolean;
  style?: StyleInput;
  CVerifyCodestyle?: StyleInput;
}
interface CodeRowProps extends GroupProps {
  /** The field with the receiver's phone number or address. */
  to: TextFieldProxy;
}
function CodeRow({ to, Proxy_code, CVerifyCodestyle, verifyCodeStyle, onPress_verifyCode }: CodeRowProps): ReactNode {
  useData(to, ['value']);
  return (
    <CodeField
      Proxy={Proxy_code}
      receiver={to.data.value ?? ''}
      style={CVerifyCodestyle}
      verifyCodeStyle={verifyCodeStyle}
      onPress_verifyCode={onPress_verifyCode}
    />
  );
}

interface PhoneAndCodeProps extends GroupProps {
  Proxy_areaCode: AreaCodeProxy;
  Proxy_phone: TextFieldProxy;
}
export const PhoneAndCode = (props: PhoneAndCodeProps): ReactNode => (
  <>
    <PhoneField
      areaCodeProxy={props.Proxy_areaCode}
      Proxy={props.Proxy_phone}
      autoFocus={props.autoFocus}
      style={props.style}
    />
    <CodeRow {...props} to={props.Proxy_phone} />
  </>
);

export const EmailAndCode = (props: GroupProps & { Proxy_email: TextFieldProxy }): ReactNode => (
  <>
    <View style={['com_row', props.style]}>
      <TextField
        proxy={props.Proxy_email}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoFocus={props.autoFocus}
        placeholder={G.LANG.email}
        inputStyle="CLoginPhoneChangePsw-font-size-30"
        style="CLoginPhoneChangePsw-phone-input-box"
      />
    </View>
    <CodeRow {...props} to={props.Proxy_email} />
  </>
);
