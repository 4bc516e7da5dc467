import { INK } from '../colours';
import { spread } from '../layout';

/** The line below the status bar in which every page has its way back, its title and what else there is to press. */
export const BAR = { ...spread, width: '100%', height: 48 } as const;
export const BAR_TITLE = { fontSize: 17, fontWeight: '600', color: INK, textAlign: 'center' } as const;
