import { du } from '../../../ui';

/** Shared by the styles of conversations. */
export const WHITE = '#FFF';
export const ACCENT = '#6A5FD8';
export const card = { borderRadius: du(28), backgroundColor: WHITE, overflow: 'hidden' } as const;
export const wide = { width: '100%' } as const;
