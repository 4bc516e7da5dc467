/** The colours used all over the app; a colour used in one place only is written there. */

// Text, from titles to hints: the higher the number, the darker.
export const GREY_900 = '#222222';
export const GREY_850 = '#2E2E40';
export const GREY_800 = '#333333';
export const GREY_700 = '#4B4B66';
export const GREY_600 = '#666666';
/** Secondary text. */
export const GREY_550 = '#6E6E86';
/** Previews and times in the list of conversations. */
export const GREY_500 = '#828297';
/** The arrow of rows that open a page. */
export const GREY_400 = '#B4B4C4';
export const GREY_300 = '#C0C4CE';
/** Secondary text on the dark background of a room, and disabled controls. */
export const GREY_200 = '#CCCCCC';
/** Text on the bright gradients of buttons. */
export const INDIGO = '#2D1B7A';
/** Text on the darkest of them, where indigo can't be read. */
export const DARK_VIOLET = '#22184F';

// Backgrounds and lines.
export const BACKGROUND = '#F5F7F9';
export const LILAC_BACKGROUND = '#F6F5FD';
export const PALE_BLUE = '#EAEEF9';
export const DIVIDER = '#F0F0F0';

/** Panels in a party, and lines on them. */
export const NIGHT = '#211838';
export const NIGHT_LINE = '#3A2E5C';

/** Below pictures with white words, which must be readable before the picture has loaded. */
export const EVENING = '#6A47AC';

/** The part of a progress bar that isn't filled yet, on violet. */
export const DARK_TRACK = 'rgba(30,18,80,0.4)';

// The brand's colours: what can be pressed or is selected.
export const VIOLET = '#7F76E2';
/** Small violet text: readable on white and on `VIOLET_BACKGROUND`. */
export const VIOLET_TEXT = '#6256D0';
/** Links and chosen entries in parties and posts. */
export const BRIGHT_VIOLET = '#7374FF';
export const PURPLE = '#9E96FF';
export const LILAC = '#A29FF0';
/** Behind secondary buttons and selected items. */
export const VIOLET_BACKGROUND = '#F1EFFF';
/** Links, and men. */
export const BLUE = '#7087FF';
/** Buttons that follow or invite somebody, and women. */
export const PINK = '#FF88B6';
export const PINK_TEXT = '#B92660';
export const RED = '#F54646';
/** Warnings about what can't be undone, and their background. */
export const DANGER = '#C9212F';
export const DANGER_BACKGROUND = '#FDECEE';

// Gradients, from left to right.
/** Buttons that open a party, spend money or put something on. */
export const VIVID_GRADIENT = ['#9D6DFE', '#CB6CFE'] as const;
/** The main button of a page; also progress bars, and marks on what is chosen. */
export const SOFT_GRADIENT = ['#A0ADFC', '#E9BCFD'] as const;
/** Buttons that answer a dialog or submit a form. */
export const SUBMIT_GRADIENT = ['#8894FF', '#DB8DFF'] as const;
/** Buttons that can't be pressed yet, and their words. */
export const OFF_GRADIENT = ['#D6D9FC', '#F6E0FD'] as const;
export const OFF_TEXT = '#5F568F';
