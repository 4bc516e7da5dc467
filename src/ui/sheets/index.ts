import { classSheet, commonSheet } from './common';
import {
  accountHeadSheet,
  consoleSheet,
  emojiBoardSheet,
  levelSheet,
  listSheet,
  popoverSheet,
  popupSheet,
  rankingEmptySheet,
} from './content';
import { buttonSheet, codeRowSheet, inputPanelSheet, inputSheet, keyboardInputSheet, loadingSheet } from './controls';
import { actionSheet, albumDrawerSheet, albumGridSheet, imageViewerSheet, nearbySheet, pickerSheet } from './drawers';
import {
  gameNoticeSheet,
  layoutSheet,
  pageHeaderSheet,
  stateBarSheet,
  titleHeaderSheet,
  whiteHeaderSheet,
} from './headers';
import { spareSheet } from './spare';

export { CSTYLE, STYLE } from './common';
export { sheet } from './sheet';

/** The style sheets of the kit. */
export const sheets = [
  classSheet,
  commonSheet,
  keyboardInputSheet,
  buttonSheet,
  titleHeaderSheet,
  emojiBoardSheet,
  inputSheet,
  rankingEmptySheet,
  levelSheet,
  loadingSheet,
  codeRowSheet,
  pickerSheet,
  actionSheet,
  albumGridSheet,
  nearbySheet,
  imageViewerSheet,
  albumDrawerSheet,
  accountHeadSheet,
  popoverSheet,
  pageHeaderSheet,
  listSheet,
  gameNoticeSheet,
  whiteHeaderSheet,
  consoleSheet,
  stateBarSheet,
  layoutSheet,
  popupSheet,
  inputPanelSheet,
  spareSheet,
];
