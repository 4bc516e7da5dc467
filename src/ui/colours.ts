/** The colours that return all over the app; a colour of one place only stands there. */

// Writing, from titles to hints.
export const INK = '#222222';
export const DUSK = '#2E2E40';
/** On the bright grounds of buttons, all of which it can be read on. */
export const PLUM = '#22184F';
export const TEXT = '#333333';
export const SLATE = '#4B4B66';
export const STONE = '#666666';
export const MUTED = '#6E6E86';
export const FAINT = '#70708A';
export const GREY = '#707078';
/** What a field says while it's empty, and the notes below lists. */
export const ASH = '#B4B4C4';
export const PALE = '#C0C4CE';
/** Quiet words on the dark of a room, and what is switched off. */
export const SILVER = '#CCCCCC';

// What lies behind it.
export const GROUND = '#F5F7F9';
export const HAZE = '#F6F5FD';
export const MIST = '#EAEEF9';
export const LINE = '#F0F0F0';

// The app's own: what can be pressed or is chosen.
export const VIOLET = '#7F76E2';
/** Its words, where they are small: on white and on `TINT` they can be read. */
export const IRIS = '#6256D0';
export const PURPLE = '#9E96FF';
export const LILAC = '#A29FF0';
/** Behind what can be pressed but doesn't ask for it. */
export const TINT = '#F1EFFF';
/** Words that lead on, and men. */
export const BLUE = '#7087FF';
/** Buttons that follow or invite somebody, and women. */
export const PINK = '#FF88B6';
export const RED = '#F54646';
/** Words that warn of what can't be taken back, and what lies behind them. */
export const ALARM = '#C9212F';
export const ROSE = '#FDECEE';

/** From left to right: the ground of buttons that open a party, spend money or put something on. */
export const VIVID = ['#9D6DFE', '#CB6CFE'] as const;
/** The same, softer: the ground of other buttons that stand out, and of what fills up. */
export const DAWN = ['#A0ADFC', '#E9BCFD'] as const;
/** Between the two: the ground of what answers a dialog or sends a form. */
export const BLOOM = ['#8894FF', '#DB8DFF'] as const;
