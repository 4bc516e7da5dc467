import type { ReactNode } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { Image, KeyboardAvoidingView, View } from '../../framework/rx';
import { ButtonShell, du, getBottomSpace, getStatusBarHeight, Icon, LABELS } from '../../ui';
import { fill, row } from '../../ui/layout';
import type { SkyProps } from './StarrySky';

interface Props extends SkyProps {
  onClose: () => void;
  children: ReactNode;
}
/** A speech bubble over the sky, with a box of stars at its tip. A press beside it hides the keyboard. */
export const Letter = ({ starCtrl: sky, onClose, children }: Props): ReactNode => (
  <KeyboardAvoidingView behavior="padding" style={OVER}>
    <Pressable accessible={false} tabIndex={-1} style={BESIDE} onPress={Keyboard.dismiss} />
    <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} style={CLOSE} onPressIn={sky.ring} onPress={onClose}>
      <Icon source="common_close_round" size={du(52)} color="#FFF" />
    </ButtonShell>
    <View role="dialog" style={PAPER}>
      <Image source="home_star_meteor" style={METEOR} />
      <Image source="home_star_meteor" style={SMALL_METEOR} />
      {children}
    </View>
    <View style={FOOT}>
      <View style={TAIL} />
      <Image source="home_star_box" resizeMode="contain" style={{ width: du(120), height: du(120) }} />
    </View>
  </KeyboardAvoidingView>
);

const GROUND = '#EFECFF';
const OVER = {
  ...fill,
  justifyContent: 'center',
  paddingTop: getStatusBarHeight(),
  paddingHorizontal: du(60),
  backgroundColor: 'rgba(0,0,0,0.46)',
} as const;
const BESIDE = { ...fill, cursor: 'auto' } as const;
const PAPER = {
  zIndex: 1,
  flexShrink: 1,
  padding: du(36),
  paddingTop: du(72),
  borderRadius: du(32),
  backgroundColor: GROUND,
} as const;
const CLOSE = { alignSelf: 'flex-end', marginBottom: du(44) } as const;
const METEOR = { position: 'absolute', top: du(20), left: du(24), width: du(44), height: du(44) } as const;
const SMALL_METEOR = { position: 'absolute', top: du(14), left: du(78), width: du(32), height: du(32) } as const;
const FOOT = {
  ...row,
  height: du(120) + getBottomSpace(),
  // Above the keyboard of a small phone the stars make room first, then the texts.
  flexShrink: 100,
  alignItems: 'flex-start',
  justifyContent: 'flex-end',
  gap: du(10),
  marginRight: -du(20),
} as const;
/** A rounded tip: the upper half of the turned square is behind the paper. */
const TAIL = {
  width: du(76),
  height: du(76),
  marginTop: -du(50),
  borderRadius: du(12),
  backgroundColor: GROUND,
  transform: [{ skewX: '24deg' }, { rotate: '45deg' }],
} as const;
export const FIELD = { flexShrink: 1, padding: du(24), borderRadius: du(24), backgroundColor: '#FFF' } as const;
export const INPUT = {
  flexShrink: 1,
  height: du(190),
  minHeight: du(80),
  padding: 0,
  fontSize: du(28),
  lineHeight: du(40),
  color: '#473E78',
  backgroundColor: 'transparent',
  textAlignVertical: 'top',
} as const;
export const ACTION = { height: du(88), marginTop: du(32) };
