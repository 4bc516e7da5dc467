import { du } from '../design';
import { centred, full, row } from '../layout';
import { box, registerStyles } from './register';

const corner = { position: 'absolute', bottom: 0, left: 0, zIndex: 99_999_999, alignItems: 'center' } as const;
const levelNumber = { color: '#FFF' };

/** Names without any style. */
const PLAIN = `
  IProps_CKeyboard_Panel_base IProps_CKeyboard_Panel_001-root CLevel_Medal_Root CLevel_Medal_Root02 CLevel_Medal_Image
  CLevel_Medal_Image02 CLevel_Medal_TextContain CLevel_Medal_TextContain_F CLevel_Medal_TextContain02
  CLevel_Medal_TextContain02_F CLevel_Medal_TextContain02_F02 CLevel_Medal_Text02 CLevel_Medal_TextTop
  CLevel_Medal_TextTop02 CLevel_Medal_Image_Cel CLog_up CLog_down CDraConsole-tab-float CDraConsole-tab-float-btn
  CDraConsole_top CDraConsole-del-btn CDraConsole-del-btn-text CConsole-changeType-btn-active
  CConsole-changeType-btn-unactive CConsole-changeType
`;

/** Styles that web content may use although no component does. */
export function spareSheet(): void {
  registerStyles({
    ...Object.fromEntries(
      PLAIN.trim()
        .split(/\s+/)
        .map((name) => [name, {}]),
    ),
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
    _CLogsInput_inner_root: {
      ...row,
      width: '100%',
      height: du(116),
      borderRadius: du(100),
      backgroundColor: '#F7F8FB',
    },
    _CLogsInput_inner_btnContainer: [{}, '_CInput_inner_btnContainer'],
    _CLogsInput_input: [{}, '_CInput_input'],
    _CLogsInput_Btn_base_root: [centred, '_CInput_Btn_base_root'],
    _CLogsInput_Btn_base_ico: {},
  });
}
