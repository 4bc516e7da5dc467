import { wordsIn } from '../../../ui/words';

export const GROUND = '#1B1B1E';
export const CHOSEN = '#2E2E30';
export const ACCENT = '#CF63FF';
export const words = wordsIn('#FFF');
