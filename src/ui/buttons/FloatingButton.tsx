import type { ReactNode } from 'react';
import { LILAC } from '../colours';
import { transformSize as du } from '../design';
import { centred } from '../layout';
import { ButtonShell } from './press';

interface FloatingButtonProps {
  label: string;
  children: ReactNode;
  onPress: () => void;
}

/** What a page is there for, in its corner above the rows. */
export const FloatingButton = ({ label, children, onPress }: FloatingButtonProps): ReactNode => (
  <ButtonShell aria-label={label} style={CORNER} onPress={onPress}>
    {children}
  </ButtonShell>
);
const CORNER = {
  position: 'absolute',
  right: du(32),
  bottom: du(48),
  width: du(104),
  height: du(104),
  borderRadius: du(52),
  ...centred,
  backgroundColor: LILAC,
  boxShadow: '0 6px 18px rgba(127,118,226,0.45)',
} as const;
