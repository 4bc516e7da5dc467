import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { AREA, nationalDigits } from '../../data/locale/phoneNumbers';
import { G, ke } from '../../framework';
import { type StyleInput, Text, useData, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { Icon } from '../pictures/Icon';
import { CodeField, type CodeFieldProps } from './CodeField';
import { TextField, type TextFieldProxy } from './TextField';

export type AreaCodeProxy = ke.EmitterProxy<{ value: string }>;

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
      <ButtonShell style="CLoginPhoneChangePsw-area-code" onPress={choose}>
        <Text>{`+${value}`}</Text>
        <Icon source="common_triangle" size={du(16)} />
      </ButtonShell>
      <Text style="CLoginPhoneChangePsw-line"> |</Text>
      <TextField
        proxy={proxy}
        keyboardType="numeric"
        autoComplete="tel-national"
        autoFocus={autoFocus}
        placeholder={G.LANG.cellphone_number}
        clean={(text) => nationalDigits(value, text)}
        inputStyle="CLoginPhoneChangePsw-font-size-30-1"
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
