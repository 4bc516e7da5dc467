import { Platform } from 'react-native';
import { transformSize as du } from '../../../ui';

export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { ...row, justifyContent: 'space-between' } as const;
export const box = (width: number, height = width) => ({ width: du(width), height: du(height) });

export const MEDIUM = { fontWeight: '500' } as const;
export const BOLD = { fontWeight: '600' } as const;
/** Sums of money have figures of their own; on iPhones they stand a little higher than other texts. */
const DROP = Platform.OS === 'ios' ? du(3) : 0;
export const figures = (size: number, fontFamily = 'D-DIN-Bold') =>
  ({ fontFamily, fontSize: du(size), fontWeight: 'bold', color: '#222222', marginTop: DROP }) as const;

export const CARD = {
  width: du(590),
  borderRadius: du(32),
  backgroundColor: '#fff',
  alignItems: 'center',
} as const;
/** A white card over the page; the design places it by its distance from the top. */
export const cardAt = (height: number, top: number) =>
  ({ ...CARD, height: du(height), position: 'absolute', top: du(top), left: du(80) }) as const;
