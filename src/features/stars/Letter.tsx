import type { ReactNode } from 'react';
import { KeyboardAvoidingView, View } from '../../framework/rx';
import { CBtnShell, CSvg, transformSize as du, LABELS } from '../../ui';
import { fill } from '../../ui/layout';

/** A sheet of paper over the sky. */
export const Letter = ({ onClose, children }: { onClose: () => void; children: ReactNode }): ReactNode => (
  <KeyboardAvoidingView behavior="padding" style={OVER}>
    <View role="dialog" style={PAPER}>
      <CBtnShell aria-label={LABELS.close} hitSlop={du(20)} style={CLOSE} onPress={onClose}>
        <CSvg source="common_close" size={du(36)} color="#9A8FD0" />
      </CBtnShell>
      {children}
    </View>
  </KeyboardAvoidingView>
);

const OVER = {
  ...fill,
  justifyContent: 'center',
  paddingHorizontal: du(60),
  backgroundColor: 'rgba(0,0,0,0.46)',
} as const;
const PAPER = { padding: du(36), paddingTop: du(72), borderRadius: du(36), backgroundColor: '#EFECFF' } as const;
const CLOSE = { position: 'absolute', top: du(22), right: du(24), zIndex: 1 } as const;
export const FIELD = { padding: du(24), borderRadius: du(24), backgroundColor: '#FFF' } as const;
export const INPUT = {
  height: du(190),
  padding: 0,
  fontSize: du(28),
  lineHeight: du(40),
  color: '#473E78',
  backgroundColor: 'transparent',
  textAlignVertical: 'top',
} as const;
export const ACTION = { height: du(88), marginTop: du(32) };
