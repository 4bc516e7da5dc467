import { type ReactNode, useEffect, useRef, useState } from 'react';
import { LIMITS } from '../../data/config/limits';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_300 } from '../colours';
import { du } from '../design';
import { TextField, type TextFieldProxy } from './TextField';

interface CodeButtonProps {
  /** The proxy of the code field; its event "beginCountDown" starts the countdown. */
  proxy?: TextFieldProxy;
  /** The phone number or address that gets the code. After correcting it, the user doesn't have to wait. */
  receiver?: string;
  onPress?: () => void;
  styleBtnCode?: StyleInput;
  styleBtnCodeText?: StyleInput;
}

/** Requests a verification code, then counts down until another may be requested. */
export function CodeButton({ proxy, receiver, onPress, styleBtnCode, styleBtnCodeText }: CodeButtonProps): ReactNode {
  const [sent, setSent] = useState<{ to?: string; at: number; left: number }>();
  useEffect(() => {
    const begin = () => {
      setSent({ to: receiver, at: performance.now(), left: LIMITS.codePause });
      // Only the new code is valid.
      proxy?.setData({ value: '', note: '' });
    };
    proxy?.on('beginCountDown', begin);
    return () => proxy?.off('beginCountDown', begin);
  }, [proxy, receiver]);
  useEffect(() => {
    if (!sent?.left) return;
    // Timers stand still while the user looks for the code in another app.
    const count = () => {
      const seconds = Math.round((performance.now() - sent.at) / SECOND_MS);
      setSent({ ...sent, left: Math.max(0, LIMITS.codePause - seconds) });
    };
    const timer = ke.setTimeout(count, SECOND_MS);
    return () => ke.clearTimeout(timer);
  }, [sent]);
  const last = useRef(receiver);
  useEffect(() => {
    // The entered code was sent to another number or address.
    if (last.current !== receiver) proxy?.setData({ value: '' });
    last.current = receiver;
  }, [proxy, receiver]);
  const isAgain = !!sent && sent.to === receiver;
  const left = isAgain ? sent.left : 0;
  // Seconds need less space than words; the line beside the button should stay where it is.
  const [widest, setWidest] = useState(0);

  return (
    <ButtonShell
      aria-disabled={!!left}
      onPress={left ? undefined : onPress}
      onLayout={({ nativeEvent }) => setWidest((was) => Math.max(was, nativeEvent.layout.width))}
      style={['CVerifyCodeBtn-btn', styleBtnCode, !!widest && { minWidth: widest }]}
    >
      <Text style={['CVerifyCodeBtn-btn-text', !!left && 'CVerifyCodeBtn-btn-text-uncolor', styleBtnCodeText]}>
        {left ? `${left} s` : isAgain ? G.LANG.reacquire : G.LANG.get_confirmation_code}
      </Text>
    </ButtonShell>
  );
}

export interface CodeFieldProps extends Pick<CodeButtonProps, 'receiver'> {
  Proxy: TextFieldProxy;
  style?: StyleInput;
  verifyCodeStyle?: Pick<CodeButtonProps, 'styleBtnCode' | 'styleBtnCodeText'>;
  onPress_verifyCode?: () => void;
}

/** The field for a verification code, with the button that requests it. */
export const CodeField = ({
  Proxy: proxy,
  receiver,
  style,
  verifyCodeStyle,
  onPress_verifyCode,
}: CodeFieldProps): ReactNode => (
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
    <CodeButton proxy={proxy} receiver={receiver} onPress={onPress_verifyCode} {...verifyCodeStyle} />
  </View>
);
const DIVIDER = { height: du(28), borderLeftWidth: du(2), borderLeftColor: GREY_300 } as const;
