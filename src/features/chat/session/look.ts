import { du } from '../../../ui';

/** Shared by the styles of conversations. */
export const WHITE = '#FFF';
export const ACCENT = '#6A5FD8';
/** The user's own messages, and the button that sends them. */
export const OWN_BUBBLE = '#95EFB9';
/** Behind the messages. */
export const GROUND = '#F7F8FA';
/** Gives white bubbles and cards an edge on the almost white ground. */
export const BUBBLE_SHADOW = { boxShadow: '0 1px 4px rgba(52,48,104,0.1)' } as const;
export const CARD_SHADOW = { boxShadow: '0 3px 14px rgba(70,64,130,0.1)' } as const;
export const card = { borderRadius: du(28), backgroundColor: WHITE, overflow: 'hidden', ...CARD_SHADOW } as const;
export const wide = { width: '100%' } as const;
/**
 * Design units in whole points, for what stands above and below the messages: their list is drawn upside down, so at a
 * height with a fraction it would lie between the pixels, and move by one when a panel opens.
 */
export const whole = (units: number): number => Math.round(du(units));
