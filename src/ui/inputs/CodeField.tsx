import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_300 } from '../colours';
import { du } from '../design';
import { TextField, type TextFieldProxy } from './TextField';

const WAIT_S = 60;

interface CodeButtonProps {
  /** The proxy of the code field; its event "beginCountDown" starts the countdown. */
  proxy?: TextFieldProxy;
  onPress?: () => void;
  styleBtnCode?: StyleInput;
  styleBtnCodeText?: StyleInput;
}

/** Requests a verification code, then counts down until another may be requested. */
export function CodeButton({ proxy, onPress, styleBtnCode, styleBtnCodeText }: CodeButtonProps): ReactNode {
  const [left, setLeft] = useState(0);
  const [isFirst, setFirst] = useState(true);
  useEffect(() => {
    const begin = () => {
      setLeft(WAIT_S);
      setFirst(false);
    };
    proxy?.on('beginCountDown', begin);
    return () => proxy?.off('beginCountDown', begin);
  }, [proxy]);
  useEffect(() => {
    if (!left) return;
    const timer = ke.setTimeout(() => setLeft(left - 1), 1000);
    return () => ke.clearTimeout(timer);
  }, [left]);

  return (
    <ButtonShell
      aria-disabled={!!left}
      onPress={left ? undefined : onPress}
      style={['CVerifyCodeBtn-btn', styleBtnCode]}
    >
      <Text style={['CVerifyCodeBtn-btn-text', !!left && 'CVerifyCodeBtn-btn-text-uncolor', styleBtnCodeText]}>
        {left ? `${left} s` : isFirst ? G.LANG.get_confirmation_code : G.LANG.reacquire}
      </Text>
    </ButtonShell>
  );
}

export interface CodeFieldProps {
  Proxy: TextFieldProxy;
  style?: StyleInput;
  verifyCodeStyle?: Pick<CodeButtonProps, 'styleBtnCode' | 'styleBtnCodeText'>;
  onPress_verifyCode?: () => void;
}

/** The field for a verification code, with the button that requests it. */
export const CodeField = ({ Proxy: proxy, style, verifyCodeStyle, onPress_verifyCode }: CodeFieldProps): ReactNode => (
  <View style={['com_row', 'CLoginPhoneChangePsw-area-code-phone', 'CLoginPhoneChangePsw-margin-top', style]}>
    <TextField
      proxy={proxy}
      style="CVerifyCodeBtn-input"
      inputStyle="CLoginPhoneChangePsw-font-size-30"
      placeholder={G.LANG.verification_code}
      disClear
      keyboardType="numeric"
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      maxLength={6}
    />
    <View style={DIVIDER} />
    <CodeButton proxy={proxy} onPress={onPress_verifyCode} {...verifyCodeStyle} />
  </View>
);
const DIVIDER = { height: du(28), borderLeftWidth: du(2), borderLeftColor: GREY_300 } as const;
