import { type ReactNode, useState } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import {
  CBtn_LG_GrayOnDisable,
  CBtnShell,
  CPageHaeder_001,
  transformSize as du,
  getStatusBarHeight,
} from '../../../ui';
import { DIGITS, DigitBoxes } from './DigitBoxes';

interface PasswordPageProps {
  title: string;
  content?: string;
  /** There is no way out but the password. */
  isLocked?: boolean;
  /** Offers help to those who have forgotten the password. */
  canForget?: boolean;
  /** What is wrong with these digits, as far as the phone can tell. */
  check?: (digits: string) => string | undefined;
  onEntered: (digits: string) => void;
}

/** Asks for the four digits that a guardian has chosen. */
export function PasswordPage(props: PasswordPageProps): ReactNode {
  const { title, content, isLocked, canForget, check, onEntered } = props;
  const [digits, setDigits] = useState('');
  const [fault, setFault] = useState<string>();
  const take = (entered: string) => {
    setDigits(entered);
    setFault(undefined);
  };
  const goOn = () => {
    const found = check?.(digits);
    if (found) setFault(found);
    else onEntered(digits);
  };
  return (
    <Pressable accessible={false} tabIndex={-1} style={PAGE} onPress={Keyboard.dismiss}>
      {isLocked ? <View style={{ height: getStatusBarHeight() + du(120) }} /> : <CPageHaeder_001 />}
      <View style={{ paddingHorizontal: du(72) }}>
        <Text role="heading" style={TITLE}>
          {title}
        </Text>
        {!!content && <Text style={CONTENT}>{content}</Text>}
        <DigitBoxes label={title} onChange={take} />
        <Text role="alert" style={FAULT}>
          {fault}
        </Text>
        <CBtn_LG_GrayOnDisable
          title={G.LANG.next_step}
          disabled={digits.length !== DIGITS}
          outerMarginTop={false}
          style={{ marginTop: du(44) }}
          onPress={goOn}
        />
        {canForget && (
          <CBtnShell style={FORGOT} onPress={() => G.moduleMgr.push('RetrievePassword')}>
            <Text style={{ fontSize: du(28), color: '#8A8A9E' }}>{G.LANG.forgotten_password}</Text>
            <Text style={{ fontSize: du(28), color: '#7087ff' }}>{G.LANG.retrieve_password}</Text>
          </CBtnShell>
        )}
      </View>
    </Pressable>
  );
}

const PAGE = { flex: 1, backgroundColor: '#fff', cursor: 'auto' } as const;
const TITLE = { marginTop: du(60), fontSize: du(40), fontWeight: 'bold', color: '#222', textAlign: 'center' } as const;
const CONTENT = {
  marginTop: du(24),
  fontSize: du(28),
  lineHeight: du(42),
  color: '#6e6e86',
  textAlign: 'center',
} as const;
const FAULT = {
  marginTop: du(20),
  fontSize: du(24),
  lineHeight: du(36),
  color: '#F54646',
  textAlign: 'center',
} as const;
const FORGOT = { flexDirection: 'row', alignSelf: 'center', marginTop: du(28), padding: du(16) } as const;
