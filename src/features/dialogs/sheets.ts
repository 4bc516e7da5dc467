import { ke } from '../../framework';
import { screen } from '../../framework/rx';
import { du, sheet, sizeValue } from '../../ui';
import {
  DIVIDER,
  GREY_550,
  GREY_800,
  GREY_850,
  GREY_900,
  LILAC,
  PALE_BLUE,
  PURPLE,
  VIOLET_TEXT,
} from '../../ui/colours';
import { centred, topCorners } from '../../ui/layout';

const CARD_MARGIN = 60;
const LEADING = { lineHeight: du(42) };

const confirms = sheet(() => ({
  MsgDlg_universal_Content: { width: '100%', alignItems: 'center', padding: du(48), paddingTop: du(52) },
  MsgDlg_002_Confirm_Box: { width: '100%', alignItems: 'center', marginBottom: du(48) },
  MsgDlg_002_Confirm_title_text: {
    color: GREY_900,
    fontSize: du(32),
    fontWeight: 'bold',
    textAlign: 'center',
    marginBottom: du(28),
    lineHeight: du(44),
  },
  MsgDlg_002_Confirm_Content_text: { color: GREY_900, fontSize: du(28), width: '100%', ...LEADING },
  MsgDlg_Confirm_btnBox_Content: { flexDirection: 'row', width: '100%', gap: du(22) },
  MsgDlg_Confirm_btnBox_style: { flex: 1, height: du(84), width: undefined },
  MsgDlg_004_TextBtn: { fontSize: du(28), color: GREY_550, textAlign: 'center', marginTop: du(42) },
  MsgDlg_005_Content: { width: '100%', padding: du(48), paddingTop: du(52) },
  MsgDlg_005_title_Style: {
    fontSize: du(32),
    color: GREY_900,
    textAlign: 'center',
    fontWeight: 'bold',
    marginBottom: du(36),
  },
  MsgDlg_005_Content_title_Style: {
    fontSize: du(28),
    color: GREY_900,
    fontWeight: 'bold',
    marginBottom: du(16),
    ...LEADING,
  },
  MsgDlg_005_Content_Style: { fontSize: du(28), color: GREY_550, marginBottom: du(48), ...LEADING },

  MsgDlg_update_Style: {
    width: (screen.width * 13) / 15 - du(30),
    backgroundColor: '#FFF',
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
  },
  MsgDlg_update_Version_view_Style: {
    backgroundColor: PURPLE,
    height: du(40),
    paddingHorizontal: du(16),
    ...centred,
    ...topCorners(du(20)),
    borderBottomRightRadius: du(20),
    borderBottomLeftRadius: du(2),
  },
  MsgDlg_update_Version_text_Style: { fontSize: du(24), color: '#FFF' },
  MsgDlg_update_Version_title_Style: { color: GREY_850, fontWeight: 'bold', fontSize: du(36) },
  MsgDlg_update_Version_content_Style: { fontSize: du(28), color: GREY_900, textAlign: 'justify', ...LEADING },
  MsgDlg_update_Version_btn_text_Style: { fontSize: du(28), color: GREY_550 },

  Share_TypeModal_Style_android: { marginBottom: du(20) },
  Share_TypeModal_Style: {
    width: '91%',
    height: du(90),
    marginHorizontal: du(32),
    ...(!ke.SYS.isIOS && { marginBottom: du(20) }),
  },
  Share_TypeModal_TitleStyle: { color: '#FFF', fontSize: sizeValue.PIXEL_32 },
}));

const pictureCode = sheet(() => ({
  'MsgDlg_CodeVerGraph-Input': { fontSize: du(30) },
  'MsgDlg_CodeVerGraph-Input-Container': {
    width: '80%',
    borderRadius: du(42),
    borderWidth: 1.5,
    borderBottomWidth: 1.5,
    borderColor: DIVIDER,
    borderBottomColor: DIVIDER,
    paddingHorizontal: du(12),
  },
}));

const antiAddiction = sheet(() => ({
  MsgDlg_Anti_Addiction: { width: '100%', padding: du(48) },
  MsgDlg_Anti_Addiction_tit_box: { height: du(40), ...centred },
  MsgDlg_Anti_Addiction_tit: { fontSize: du(32), color: GREY_900, fontWeight: '700' },
  MsgDlg_Anti_Addiction_cont: { fontSize: du(28), color: GREY_900, marginTop: du(32), ...LEADING },
  MsgDlg_Anti_Addiction_btn_box: { height: du(152), justifyContent: 'flex-end' },
  MsgDlg_Anti_Addiction_btn: { height: du(100) },
}));

const agreement = sheet(() => {
  const BODY = 750;
  return {
    MsgDlg_UserAgreement_Bg: { height: du(BODY), width: '100%' },
    MsgDlg_UserAgreement_Bg_Img: { width: '100%', height: du(330), ...topCorners(du(30)) },
    MsgDlg_UserAgreement_Container: { height: du(BODY), alignItems: 'center', paddingHorizontal: du(48) },
    MsgDlg_UserAgreement_Title_Container: { height: du(130), justifyContent: 'flex-end' },
    MsgDlg_UserAgreement_Title: { color: GREY_900, fontSize: du(38), fontWeight: 'bold' },
    MsgDlg_UserAgreement_Content_Container: { height: du(351), width: '100%' },
    MsgDlg_UserAgreement_BtnOk_Container: { marginTop: du(40), width: '100%' },
    MsgDlg_UserAgreement_BtnCancel_Container: { height: du(84), marginTop: du(12), width: '100%', ...centred },
  };
});

const pushPermission = sheet(() => {
  const CARD = { width: du(566), minHeight: du(612) };
  return {
    MsgDlg_Notify_bg_style: { ...CARD, borderRadius: du(40) },
    MsgDlg_Notify_bg: { ...CARD, borderRadius: du(40) },
    MsgDlg_Notify_container: { ...CARD, alignItems: 'center' },
    MsgDlg_Notify_ling: { position: 'absolute', width: du(369), height: du(277), top: du(-94), left: du(98.5) },
    MsgDlg_Notify_notice: {
      fontSize: du(32),
      color: GREY_900,
      fontWeight: 'bold',
      marginTop: du(160),
      width: '80%',
      textAlign: 'center',
      lineHeight: du(46),
    },
    MsgDlg_Notify_msg: { fontSize: du(28), color: GREY_550, width: '80%', textAlign: 'center', ...LEADING },
    MsgDlg_Notify_open_btn: { width: du(478), height: du(92) },
    MsgDlg_Notify_nextTime: {
      fontSize: du(28),
      color: GREY_550,
      height: du(50),
      textAlign: 'center',
      lineHeight: du(50),
    },
  };
});

const accountDeletion = sheet(() => ({
  AccLogoutIntro_CHtmlCont: { width: '100%', padding: du(CARD_MARGIN - 20), ...topCorners(15) },
  AccLogoutIntro_CHtmlCont_tit: { ...centred, marginBottom: du(28) },
  AccLogoutIntro_CHtmlCont_tit_text: { fontSize: du(32), color: GREY_900, fontWeight: '800' },
  AccLogoutIntro_CHtmlCont_cont: {
    height: du(600),
    borderWidth: 1,
    borderColor: PALE_BLUE,
    borderRadius: du(16),
    padding: du(24),
  },
  AccLogoutIntro_tip: { fontSize: du(24), lineHeight: du(34), color: GREY_550, marginVertical: du(24) },
  AccLogoutIntro_btn_box: { flexDirection: 'row', gap: du(22) },
}));

const realName = sheet(() => {
  const BOLD = { fontWeight: 'bold' } as const;
  return {
    'GameAuthentication-ImageB-Root': { width: '100%', ...centred, paddingTop: du(20), paddingBottom: du(15) },
    'GameAuthentication-Title-Root': { marginTop: du(34), width: '100%', height: du(45), ...centred },
    'GameAuthentication-Title': { fontSize: du(32), ...BOLD, color: GREY_800 },
    'GameAuthentication-Content-Root': { marginHorizontal: du(36) },
    'GameAuthentication-SubTitle-Root': { minHeight: du(120), justifyContent: 'center' },
    'GameAuthentication-SubTitle': { ...BOLD, fontSize: du(28), lineHeight: du(40) },
    'GameAuthentication-DesTitle-Root': { flexDirection: 'row', minHeight: du(48) },
    'GameAuthentication-Dot': {
      position: 'absolute',
      left: du(16),
      top: du(21),
      width: du(8),
      height: du(8),
      borderRadius: du(4),
      backgroundColor: LILAC,
    },
    'GameAuthentication-Content': {
      color: GREY_550,
      fontSize: du(28),
      lineHeight: du(49),
      maxWidth: du(480),
      marginLeft: du(40),
    },
    'GameAuthentication-BtnRoot': {
      flexDirection: 'row',
      width: '100%',
      height: du(180),
      alignItems: 'center',
      paddingHorizontal: du(40),
    },
    'GameAuthentication-Btn-Contain': { width: '100%', height: du(84) },
    'GameAuthentication-Btn-Text': { color: '#FFF', fontSize: du(32), fontWeight: '500' },
    'GameAuthentication-Btn-close': { position: 'absolute', top: du(30), right: du(30) },
  };
});

const teenagerNotice = sheet(() => {
  const HEAD = { width: '100%', height: du(260) } as const;
  return {
    'Teenagers-AdolescentModel-contioner-style': { width: '100%', paddingBottom: du(40), alignItems: 'center' },
    'Teenagers-AdolescentModel-contioner-bg-img': { ...HEAD, ...topCorners(15), overflow: 'hidden' },
    'Teenagers-AdolescentModel-contioner-img-contioner': { ...HEAD, ...centred },
    'Teenagers-AdolescentModel-contioner-img': { width: du(220), height: du(220) },
    'Teenagers-AdolescentModel-contioner-title_text': {
      fontSize: du(32),
      color: GREY_900,
      fontWeight: 'bold',
      marginVertical: du(32),
    },
    'Teenagers-AdolescentModel-contioner-text': {
      fontSize: du(28),
      color: GREY_550,
      marginHorizontal: du(48),
      ...LEADING,
    },
    'Teenagers-AdolescentModel-btn-contioner': { width: '100%', paddingHorizontal: du(48), alignItems: 'center' },
    'Teenagers-AdolescentModel-textbtn-cont': { height: du(100), justifyContent: 'center' },
    'Teenagers-AdolescentModel-textBtn-style': { fontSize: du(28), color: VIOLET_TEXT },
    'Teenagers-AdolescentModel-ClgBtn-style': { width: '100%', height: du(90) },
  };
});

export const sheets = [
  confirms,
  pictureCode,
  antiAddiction,
  agreement,
  pushPermission,
  accountDeletion,
  realName,
  teenagerNotice,
];
