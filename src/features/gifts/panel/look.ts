import { transformSize as du } from '../../../ui';

export const GROUND = '#1B1B1E';
export const CHOSEN = '#2E2E30';
export const QUIET = '#999999';
export const ACCENT = '#CF63FF';
export const words = (size: number, color = '#FFFFFF', fontWeight: '400' | '500' | '600' = '400') =>
  ({ fontSize: du(size), color, fontWeight }) as const;
