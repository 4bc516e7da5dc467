import { gradient } from '../../framework/rx';
import { GREY_900 } from '../colours';
import { du } from '../design';
import { spread } from '../layout';

/** The row below the status bar that holds a page's back button, title and other buttons. */
export const BAR = { ...spread, width: '100%', height: 48 } as const;
/** The evening light of the main tabs, which fades into the page below. */
export const EVENING = ['#E4DEFF', 'rgba(228,222,255,0)'] as const;
export const BAR_GROUND = gradient(EVENING, 180);
/** A help button on the right: its icon ends as far from the edge as the back arrow begins. */
export const BAR_HELP = { padding: du(16), marginRight: du(-14) } as const;
export const BAR_TITLE = { fontSize: 17, fontWeight: '600', color: GREY_900, textAlign: 'center' } as const;
