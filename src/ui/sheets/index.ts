import { commonSheet } from './common';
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
export { installSheets } from './order';
export { registerStyles, type StyleTable } from './register';

/** The style sheets of the kit, by component family. */
export const sheets = {
  common: commonSheet,
  CKeyboard_Input_001: keyboardInputSheet,
  CBtn: buttonSheet,
  CTitleHeader: titleHeaderSheet,
  CEmojiBoard: emojiBoardSheet,
  CInput: inputSheet,
  CRankingEmpty: rankingEmptySheet,
  CLevelView: levelSheet,
  CLoginPhone: loadingSheet,
  CLoginPhoneChangePsw: codeRowSheet,
  CDraPickDate: pickerSheet,
  CDraActionSheet: actionSheet,
  CPhotoAlbum: albumGridSheet,
  CDraLocationAround: nearbySheet,
  CDraImageViewer: imageViewerSheet,
  CDraPhotoAlbum: albumDrawerSheet,
  CAccountHead: accountHeadSheet,
  CPopover: popoverSheet,
  CPageHeader: pageHeaderSheet,
  CFlatList: listSheet,
  CWG_Network_Not_Available: gameNoticeSheet,
  CPageHeader_white: whiteHeaderSheet,
  CConsole: consoleSheet,
  CNetState: stateBarSheet,
  CRow: layoutSheet,
  CPopup: popupSheet,
  CInputPanel: inputPanelSheet,
  spare: spareSheet,
};
