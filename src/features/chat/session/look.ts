import { du } from '../../../ui';

/** Shared by the styles of conversations. */
export const WHITE = '#FFF';
export const ACCENT = '#6A5FD8';
/** On the scene behind the messages: words, links, and what lies below them. */
export const ON_SCENE = '#F1EEFF';
export const LINK_ON_SCENE = '#C9CCFF';
export const GLASS = 'rgba(255,255,255,0.14)';
/** Hides the stars behind the words on it. */
export const CARD_ON_SCENE = 'rgba(78,62,148,0.86)';
export const SHADE = 'rgba(30,20,82,0.5)';
export const card = { borderRadius: du(28), backgroundColor: WHITE, overflow: 'hidden' } as const;
export const wide = { width: '100%' } as const;
