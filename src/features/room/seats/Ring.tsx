import type { ReactNode } from 'react';
import { Loop } from '../../../ui';
import { WHITE } from '../screen/look';

const PULSE_MS = 3000;
const PULSE = [
  { opacity: 1, scale: 0 },
  { at: 0.2, opacity: 1, scale: 0.22 },
  { opacity: 0.2, scale: 1.1 },
] as const;

/** A ring that repeatedly grows and fades. */
export const Ring = ({ delay = 0, width }: { delay?: number; width: number }): ReactNode => (
  <Loop
    poses={PULSE}
    ms={PULSE_MS}
    delayMs={delay}
    style={{ width, height: width, borderWidth: 3, borderRadius: 40, borderColor: WHITE }}
  />
);
