import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Keyboard, Pressable, type TextInput } from 'react-native';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { Button, du, getStatusBarHeight, PageHeader } from '../../../ui';
import { RED } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { DIGITS, DigitBoxes } from './DigitBoxes';
import { ForgotLink, Heading } from './pieces';

interface PasswordPageProps {
  title: string;
  content?: string;
  /** The page can only be left with the password. */
  isLocked?: boolean;
  /** Shows a link for forgotten passwords. */
  canForget?: boolean;
  /** Returns an error message for invalid digits. */
  check?: (digits: string) => string | undefined;
  onEntered: (digits: string) => void;
}

/** Asks for the four digits that a guardian has chosen. */
export function PasswordPage(props: PasswordPageProps): ReactNode {
  const { title, content, isLocked, canForget, check, onEntered } = props;
  const [digits, setDigits] = useState('');
  const [fault, setFault] = useState<string>();
  const field = useRef<TextInput>(null);
  const isFront = G.useNavState();
  useEffect(() => {
    // After a look at how to reset the password.
    if (isFront) field.current?.focus();
  }, [isFront]);
  const take = (entered: string) => {
    setDigits(entered);
    setFault(undefined);
  };
  const goOn = () => {
    // In a browser the button has taken the focus; whoever was wrong types again.
    field.current?.focus();
    setDigits('');
    const found = check?.(digits);
    if (found) setFault(found);
    else onEntered(digits);
  };
  return (
    <Pressable accessible={false} tabIndex={-1} style={PAGE} onPress={Keyboard.dismiss}>
      <PaleGround />
      {isLocked ? <View style={{ height: getStatusBarHeight() + du(120) }} /> : <PageHeader />}
      <View style={{ paddingHorizontal: du(72) }}>
        <Heading title={title} content={content} />
        <DigitBoxes entered={digits} field={field} label={title} listenTextInputPswd={take} />
        <Text role="alert" style={FAULT}>
          {fault}
        </Text>
        <Button
          look="answer"
          title={G.LANG.next_step}
          disabled={digits.length !== DIGITS}
          style={{ height: du(92), marginTop: du(24) }}
          onPress={goOn}
        />
        {canForget && <ForgotLink />}
      </View>
    </Pressable>
  );
}

const PAGE = { flex: 1, cursor: 'auto' } as const;
const FAULT = {
  marginTop: du(20),
  fontSize: du(24),
  lineHeight: du(36),
  // The button stays in place.
  minHeight: du(36),
  color: RED,
  textAlign: 'center',
} as const;
