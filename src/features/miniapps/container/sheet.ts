import { du, getStatusBarHeight, sheet } from '../../../ui';
import { BLUE, DIVIDER, GREY_550, GREY_850, RED } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';

/** The app's own controls above a running mini-app. */
export const containerSheet = sheet(() => ({
  CMiniApp_ctrl: {
    ...row,
    position: 'absolute',
    right: du(20),
    top: du(30) + getStatusBarHeight(),
    width: du(174),
    height: du(64),
    // Keeps the white icons visible on white pages.
    backgroundColor: 'rgba(30,24,60,.46)',
    borderRadius: du(32),
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,.2)',
    zIndex: 9999,
  },
  CMiniApp_ctrl_item: { flex: 1, height: '100%', ...centred },
  CMiniApp_ctrl_line: { width: 1, height: 18.5, backgroundColor: 'rgba(255,255,255,.2)' },
  CMiniApp_loading: { position: 'absolute', width: '100%', height: '100%', ...centred, zIndex: 100 },
  CMiniApp_loading_img: { width: du(140), height: du(140), borderRadius: du(70) },
  CMiniApp_loading_dot: {
    position: 'absolute',
    bottom: du(-6),
    width: du(8),
    height: du(8),
    borderRadius: du(4),
    backgroundColor: BLUE,
  },
  CMiniApp_loading_tit: {
    position: 'absolute',
    top: '50%',
    marginTop: du(100),
    width: '100%',
    textAlign: 'center',
    fontSize: du(28),
    color: GREY_550,
  },
  CMiniApp_chat_red_count: {
    width: du(16),
    height: du(16),
    borderRadius: du(8),
    backgroundColor: RED,
    borderWidth: 2,
    borderColor: 'white',
  },
}));

/** The drawer in which a game asks for permission to send notifications. */
export const subscribeSheet = sheet(() => ({
  CMiniApp_subscribe_Drawer: {
    width: '100%',
    backgroundColor: 'white',
    borderTopLeftRadius: du(32),
    borderTopRightRadius: du(32),
    alignItems: 'center',
  },
  CMiniApp_subscribe_gameName: row,
  CMiniApp_subscribe_gameName_img: { borderRadius: du(40) },
  CMiniApp_subscribe_gameNameText: { fontWeight: 'bold', fontSize: du(32), color: GREY_850 },
  CMiniApp_subscribe_TitleText: { fontWeight: 'bold', fontSize: du(36), marginTop: du(48), marginBottom: du(36) },
  CMiniApp_subscribe_Content: { ...row, height: du(44), marginBottom: du(34) },
  CMiniApp_subscribe_Titleline: { width: du(670), height: du(1), marginBottom: du(34), backgroundColor: DIVIDER },
  CMiniApp_subscribe_ContentText: { width: du(580), fontSize: du(32) },
  CMiniApp_subscribe_ContentSwitch: { transform: [{ scale: 0.7 }], marginTop: du(-8) },
  CMiniApp_subscribe_Btn: { ...row, marginTop: du(40), marginBottom: du(104) },
  CMiniApp_subscribe_cancelBtn: { width: du(320), height: du(96) },
  CMiniApp_subscribe_subBtn: { width: du(320), height: du(96), marginLeft: du(30) },
}));
