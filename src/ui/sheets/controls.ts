import { type Style, styleMgr } from '../../framework/rx';
import { transformSize as du } from '../design';
import { getStatusBarHeight } from '../insets';
import { CSTYLE } from './common';

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const row = { flexDirection: 'row', alignItems: 'center' } as const;

function register(styles: Readonly<Record<string, Partial<Style> | readonly [Partial<Style>, ...string[]]>>): void {
  for (const [name, entry] of Object.entries(styles)) {
    const [style, ...bases] = (Array.isArray(entry) ? entry : [entry]) as [Partial<Style>, ...string[]];
    styleMgr.set(name, style, bases);
  }
}

export function buttonSheet(): void {
  register({
    'CLGBtn_001-root': { width: du(300), height: du(90), ...centred },
    'CLGBtn_001-bg': { width: '100%', height: '100%', borderRadius: du(100), ...centred },
    'CLGBtn-text': { color: '#f6f6f6', fontSize: 16 },
    CBtn_LG: { height: du(80), width: '100%', ...centred },
    CBtn_LG_text: [{}, CSTYLE.WHITE],
    CBtn_LG_text_disabled: { color: '#C0C4CE' },
    CBtn_box: { height: du(80), borderRadius: du(100), ...centred },
    CBtn_line_box: { borderWidth: du(1), borderColor: '#7087FF' },
    CBtn_line_text_disabled: { color: '#C6CFFF' },
    CGetmessageTitle: { color: '#6B7DFF', fontSize: du(28) },
    CUserAccSafe_Submit_Btn: { width: '100%', height: du(92) },
    CUserAccSafe_Submit_Btn_MarginTop_160: { marginTop: du(160) },
    CUserAccSafe_Submit_Btn_Title: { fontSize: du(32), fontWeight: '500' },
  });
}

export function inputSheet(): void {
  register({
    _CInput_inner_root: {
      ...row,
      borderBottomWidth: du(1.5),
      borderBottomColor: '#e0e0e0',
      height: du(80),
      width: '100%',
    },
    _CInput_inner_btnContainer: { flexDirection: 'row', height: '100%', ...centred },
    _CInput_input: {
      ...{ fontSize: du(36), width: '100%', flex: 1, color: '#333333', marginLeft: du(20) },
      ...{ borderBottomColor: 'transparent', paddingVertical: 0, height: '100%' },
    },
    _CInput_Btn_base_root: { width: du(30), height: '100%', marginHorizontal: du(12), ...centred },
    _CInput_Btn_base_ico: {},
    _CInput_Btn_base_icoClearStyle: { marginLeft: du(-24) },
    'CVerifyCodeBtn-input': { flex: 1, borderBottomWidth: 0 },
    'CVerifyCodeBtn-btn': { minWidth: du(180), height: '100%', ...centred },
    'CVerifyCodeBtn-btn-text': { color: '#7F76E2', fontSize: du(28) },
    'CVerifyCodeBtn-btn-text-uncolor': { color: '#999' },
    'CLoginPhoneChangePsw-font-size-30': { fontSize: du(30) },
  });
}

export function headerSheet(): void {
  register({
    'CPageHeader-statusbar-contioner': {
      ...{ height: du(88), width: '100%', flexDirection: 'row', justifyContent: 'center' },
      marginTop: getStatusBarHeight(),
    },
    'CPageHeader-statusbar-goback-text-box': { flex: 1, ...centred },
    'CPageHeader-statusbar-text': { textAlign: 'center', fontSize: du(34), color: '#333', fontWeight: '700' },
  });
}
