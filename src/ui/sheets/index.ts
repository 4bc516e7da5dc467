import { commonSheet } from './common';
import { buttonSheet, headerSheet, inputSheet } from './controls';

export { CSTYLE, STYLE } from './common';

/** The style sheets of the kit, by the component family that each serves. */
export const sheets = { common: commonSheet, CBtn: buttonSheet, CPageHeader: headerSheet, _CInput: inputSheet };
