/*
 * Supplies one sheet of styles for names outside the components: a list of names that get an empty
 * object, then a few with real values. Object.fromEntries forgets the exact names, so the cast
 * restores them for the sheet's type. A new name without style needs only a line in PLAIN. The
 * entries with values come after the spread and would win over an empty one of the same name.
 */
import { du } from '../design';
import { full } from '../layout';
import { box, sheet } from './sheet';

/**
 * Used by three names, one of which adds a size. The zIndex is above the 9,999,999 of the animated
 * title header.
 */
const corner = { position: 'absolute', bottom: 0, left: 0, zIndex: 99_999_999, alignItems: 'center' } as const;
/**
 * Only the colour is common; the two level texts add their own font sizes, 14 and 16.
 */
const levelNumber = { color: '#FFF' };

/** Names without any style. */
const PLAIN = [
  'IProps_CKeyboard_Panel_base',
  'IProps_CKeyboard_Panel_001-root',
  'CLevel_Medal_Root',
  'CLevel_Medal_Root02',
  'CLevel_Medal_Image',
  'CLevel_Medal_Image02',
  'CLevel_Medal_TextContain',
  'CLevel_Medal_TextContain_F',
  'CLevel_Medal_TextContain02',
  'CLevel_Medal_TextContain02_F',
  'CLevel_Medal_TextContain02_F02',
  'CLevel_Medal_Text02',
  'CLevel_Medal_TextTop',
  'CLevel_Medal_TextTop02',
  'CLevel_Medal_Image_Cel',
  'CLog_up',
  'CLog_down',
  'CDraConsole-tab-float',
  'CDraConsole-tab-float-btn',
  'CDraConsole_top',
  'CDraConsole-del-btn',
  'CDraConsole-del-btn-text',
  'CConsole-changeType-btn-active',
  'CConsole-changeType-btn-unactive',
  'CConsole-changeType',
] as const;

/** Styles that web content may use although no component does. */
export const spareSheet = sheet(() => ({
  ...(Object.fromEntries(PLAIN.map((name) => [name, {}])) as Record<(typeof PLAIN)[number], object>),
  MsgDlg_005_TitleStyle: { color: 'white', fontSize: du(32), fontWeight: '600' },
  MsgDlg_005_Style: { width: '85%', height: du(85), marginTop: du(10) },
  'CTitleHeader-CPersonalAnimated_more_operation_btn_content': {
    ...corner,
    ...box(du(40), du(88)),
    justifyContent: 'center',
  },
  'CTitleHeader-CPersonalAnimated_Go_Back_btn_content': corner,
  'CTitleHeader-btn-image-size': corner,
  _CInput_Btn_eye_ico: box(du(30)),
  CLevel_Medal_TextContain_Cel: { left: du(21) },
  CLevel_Medal_TextContain02_Cel: { left: du(26), top: du(1.5) },
  CLevel_Medal_Text_Cel: { ...levelNumber, fontSize: du(14) },
  CLevel_Medal_Text02_Cel: { ...levelNumber, fontSize: du(16) },
  CInputPanel_bg: { position: 'absolute', ...full, bottom: 0 },
}));
