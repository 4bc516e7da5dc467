import { NIGHT } from '../../../ui/colours';
import { wordsIn } from '../../../ui/words';

/** The panel's background, from top to bottom. */
export const GROUND = ['#3A2A6B', NIGHT] as const;
export const CHOSEN = 'rgba(190,140,255,0.2)';
/** Buttons and labels that stand back. */
export const DIM = '#4A3D70';
export const ACCENT = '#CF63FF';
export const words = wordsIn('#FFF');
