import { ke } from '../../framework';
import { type Style, screen, styleMgr } from '../../framework/rx';
import { CSTYLE, du, sizeValue } from '../../ui';
import { DIVIDER, GREY_800, LILAC, PALE_BLUE, VIOLET_TEXT } from '../../ui/colours';
import { centred } from '../../ui/layout';
import { topCorners } from '../../ui/sheets/register';

type Styles = Readonly<Record<string, readonly [style: Partial<Style>, ...bases: string[]]>>;
function register(styles: Styles): void {
  for (const [name, [style, ...bases]] of Object.entries(styles)) styleMgr.set(name, style, bases);
}

const { FS_32, FS_28, FS_24, C_222, C_6E6, C_C0C, C_2E2, WHITE, BC_PURPLE } = CSTYLE;
const CARD_MARGIN = 60;
const LEADING = { lineHeight: du(42) };

function confirms(): void {
  register({
    MsgDlg_universal_Content: [{ width: '100%', alignItems: 'center', padding: du(48), paddingTop: du(52) }],
    MsgDlg_002_Confirm_Box: [{ width: '100%', alignItems: 'center', marginBottom: du(48) }],
    MsgDlg_002_Confirm_title_text: [
      { fontWeight: 'bold', textAlign: 'center', marginBottom: du(28), lineHeight: du(44) },
      C_222,
      FS_32,
    ],
    MsgDlg_002_Confirm_Content_text: [{ width: '100%', ...LEADING }, C_222, FS_28],
    MsgDlg_Confirm_btnBox_Content: [{ flexDirection: 'row', width: '100%', gap: du(22) }],
    MsgDlg_Confirm_btnBox_style: [{ flex: 1, height: du(84), width: undefined }],
    MsgDlg_004_TextBtn: [{ textAlign: 'center', marginTop: du(42) }, FS_28, C_C0C],
    MsgDlg_005_Content: [{ width: '100%', padding: du(48), paddingTop: du(52) }],
    MsgDlg_005_title_Style: [{ textAlign: 'center', fontWeight: 'bold', marginBottom: du(36) }, FS_32, C_222],
    MsgDlg_005_Content_title_Style: [{ fontWeight: 'bold', marginBottom: du(16), ...LEADING }, FS_28, C_222],
    MsgDlg_005_Content_Style: [{ marginBottom: du(48), ...LEADING }, FS_28, C_6E6],

    MsgDlg_update_Style: [
      {
        width: (screen.width * 13) / 15 - du(30),
        backgroundColor: '#FFF',
        borderBottomLeftRadius: 16,
        borderBottomRightRadius: 16,
      },
    ],
    MsgDlg_update_Version_view_Style: [
      {
        height: du(40),
        paddingHorizontal: du(16),
        ...centred,
        ...topCorners(du(20)),
        borderBottomRightRadius: du(20),
        borderBottomLeftRadius: du(2),
      },
      BC_PURPLE,
    ],
    MsgDlg_update_Version_text_Style: [{}, FS_24, WHITE],
    MsgDlg_update_Version_title_Style: [{ fontWeight: 'bold', fontSize: du(36) }, C_2E2],
    MsgDlg_update_Version_content_Style: [{ textAlign: 'justify', ...LEADING }, FS_28, C_222],
    MsgDlg_update_Version_btn_text_Style: [{}, FS_28, C_C0C],

    Share_TypeModal_Style_android: [{ marginBottom: du(20) }],
    Share_TypeModal_Style: [
      { width: '91%', height: du(90), marginHorizontal: du(32) },
      ...(ke.SYS.isIOS ? [] : ['Share_TypeModal_Style_android']),
    ],
    Share_TypeModal_TitleStyle: [{ fontSize: sizeValue.PIXEL_32 }, WHITE],
  });
}

function pictureCode(): void {
  register({
    'MsgDlg_CodeVerGraph-Input': [{ fontSize: du(30) }],
    'MsgDlg_CodeVerGraph-Input-Container': [
      {
        width: '80%',
        borderRadius: du(42),
        borderWidth: 1.5,
        borderBottomWidth: 1.5,
        borderColor: DIVIDER,
        borderBottomColor: DIVIDER,
        paddingHorizontal: du(12),
      },
    ],
  });
}

function antiAddiction(): void {
  register({
    MsgDlg_Anti_Addiction: [{ width: '100%', padding: du(48) }],
    MsgDlg_Anti_Addiction_tit_box: [{ height: du(40), ...centred }],
    MsgDlg_Anti_Addiction_tit: [{ fontWeight: '700' }, FS_32, C_222],
    MsgDlg_Anti_Addiction_cont: [{ marginTop: du(32), ...LEADING }, FS_28, C_222],
    MsgDlg_Anti_Addiction_btn_box: [{ height: du(152), justifyContent: 'flex-end' }],
    MsgDlg_Anti_Addiction_btn: [{ height: du(100) }],
  });
}

function agreement(): void {
  const BODY = 750;
  register({
    MsgDlg_UserAgreement_Bg: [{ height: du(BODY), width: '100%' }],
    MsgDlg_UserAgreement_Bg_Img: [{ width: '100%', height: du(330), ...topCorners(du(30)) }],
    MsgDlg_UserAgreement_Container: [{ height: du(BODY), alignItems: 'center', paddingHorizontal: du(48) }],
    MsgDlg_UserAgreement_Title_Container: [{ height: du(150), ...centred }],
    MsgDlg_UserAgreement_Title: [{ fontSize: du(38), fontWeight: 'bold' }, C_222],
    MsgDlg_UserAgreement_Content_Container: [{ height: du(351), width: '100%' }],
    MsgDlg_UserAgreement_BtnOk_Container: [{ marginTop: du(40), width: '100%' }],
    MsgDlg_UserAgreement_BtnCancel_Container: [{ height: du(84), width: '100%', ...centred }],
  });
}

function pushPermission(): void {
  const CARD = { width: du(566), minHeight: du(612) };
  register({
    MsgDlg_Notify_bg_style: [{ ...CARD, borderRadius: du(40) }],
    MsgDlg_Notify_bg: [{ ...CARD, borderRadius: du(40) }],
    MsgDlg_Notify_container: [{ ...CARD, alignItems: 'center' }],
    MsgDlg_Notify_ling: [{ position: 'absolute', width: du(369), height: du(277), top: du(-94), left: du(98.5) }],
    MsgDlg_Notify_notice: [
      { fontWeight: 'bold', marginTop: du(160), width: '80%', textAlign: 'center', lineHeight: du(46) },
      FS_32,
      C_222,
    ],
    MsgDlg_Notify_msg: [{ width: '80%', textAlign: 'center', ...LEADING }, FS_28, C_6E6],
    MsgDlg_Notify_open_btn: [{ width: du(478), height: du(92) }],
    MsgDlg_Notify_nextTime: [{ height: du(50), textAlign: 'center', lineHeight: du(50) }, FS_28, C_C0C],
  });
}

function accountDeletion(): void {
  register({
    AccLogoutIntro_CHtmlCont: [{ width: '100%', padding: du(CARD_MARGIN - 20), ...topCorners(15) }],
    AccLogoutIntro_CHtmlCont_tit: [{ ...centred, marginBottom: du(28) }],
    AccLogoutIntro_CHtmlCont_tit_text: [{ fontWeight: '800' }, FS_32, C_222],
    AccLogoutIntro_CHtmlCont_cont: [
      { height: du(600), borderWidth: 1, borderColor: PALE_BLUE, borderRadius: du(16), padding: du(24) },
    ],
    AccLogoutIntro_tip: [{ marginVertical: du(24) }, FS_24, C_6E6],
    AccLogoutIntro_btn_box: [{ flexDirection: 'row', gap: du(22) }],
  });
}

function realName(): void {
  const BOLD = { fontWeight: 'bold' } as const;
  register({
    'GameAuthentication-ImageB-Root': [{ width: '100%', ...centred, paddingTop: du(20), paddingBottom: du(15) }],
    'GameAuthentication-Title-Root': [{ marginTop: du(34), width: '100%', height: du(45), ...centred }],
    'GameAuthentication-Title': [{ ...BOLD, color: GREY_800 }, FS_32],
    'GameAuthentication-Content-Root': [{ marginHorizontal: du(36) }],
    'GameAuthentication-SubTitle-Root': [{ minHeight: du(120), justifyContent: 'center' }],
    'GameAuthentication-SubTitle': [{ ...BOLD, fontSize: du(28), lineHeight: du(40) }],
    'GameAuthentication-DesTitle-Root': [{ flexDirection: 'row', minHeight: du(48) }],
    'GameAuthentication-Dot': [
      {
        position: 'absolute',
        left: du(16),
        top: du(21),
        width: du(8),
        height: du(8),
        borderRadius: du(4),
        backgroundColor: LILAC,
      },
    ],
    'GameAuthentication-Content': [
      { fontSize: du(28), lineHeight: du(49), maxWidth: du(480), marginLeft: du(40) },
      C_6E6,
    ],
    'GameAuthentication-BtnRoot': [
      { flexDirection: 'row', width: '100%', height: du(180), alignItems: 'center', paddingHorizontal: du(40) },
    ],
    'GameAuthentication-Btn-Contain': [{ width: '100%', height: du(84) }],
    'GameAuthentication-Btn-Text': [{ fontSize: du(32), fontWeight: '500' }, WHITE],
    'GameAuthentication-Btn-close': [{ position: 'absolute', top: du(30), right: du(30) }],
  });
}

function teenagerNotice(): void {
  const style = (name: string) => `Teenagers-AdolescentModel-${name}`;
  const HEAD = { width: '100%', height: du(260) } as const;
  register({
    [style('contioner-style')]: [{ width: '100%', paddingBottom: du(40), alignItems: 'center' }],
    [style('contioner-bg-img')]: [{ ...HEAD, ...topCorners(15), overflow: 'hidden' }],
    [style('contioner-img-contioner')]: [{ ...HEAD, ...centred }],
    [style('contioner-img')]: [{ width: du(220), height: du(220) }],
    [style('contioner-title_text')]: [{ fontWeight: 'bold', marginVertical: du(32) }, FS_32, C_222],
    [style('contioner-text')]: [{ marginHorizontal: du(48), ...LEADING }, FS_28, C_6E6],
    [style('btn-contioner')]: [{ width: '100%', paddingHorizontal: du(48), alignItems: 'center' }],
    [style('textbtn-cont')]: [{ height: du(100), justifyContent: 'center' }],
    [style('textBtn-style')]: [{ color: VIOLET_TEXT }, FS_28],
    [style('ClgBtn-style')]: [{ width: '100%', height: du(90) }],
  });
}

export const sheets = {
  MsgDlg: confirms,
  MsgDlg_CodeVerGraph: pictureCode,
  MsgDlg_Anti_Addiction: antiAddiction,
  MsgDlg_UserAgreement: agreement,
  MsgDlg_Notify: pushPermission,
  AccLogoutIntro: accountDeletion,
  GameAuthentication: realName,
  Teenagers: teenagerNotice,
};
