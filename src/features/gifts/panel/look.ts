import { transformSize as du } from '../../../ui';

export const GROUND = '#1B1B1E';
export const CHOSEN = '#2E2E30';
export const QUIET = '#999999';
export const ACCENT = '#CF63FF';
export const words = (size: number, color = '#FFFFFF', fontWeight: '400' | '500' | '600' = '400') =>
  ({ fontSize: du(size), color, fontWeight }) as const;
export const COVER = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const;
export const ROW = { flexDirection: 'row', alignItems: 'center' } as const;
