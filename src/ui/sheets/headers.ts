import { GROUND, MUTED, RED, TEXT } from '../colours';
import { transformSize as du, sizeValue } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { centred, fill, full, row, spread } from '../layout';
import { box, registerStyles } from './register';

/** Above whatever a page scrolls below its header. */
const ABOVE = 9_999_999;

export function titleHeaderSheet(): void {
  registerStyles({
    'CTitleHeader-root': { width: '100%', justifyContent: 'center', paddingTop: getStatusBarHeight() },
    'CTitleHeader-text': { fontSize: 17, textAlign: 'center', color: 'black' },
    'CTitleHeader-bg': { ...fill, backgroundColor: '#FFF', ...centred },
    'CTitleHeader-btn-more': { position: 'absolute', right: 0, ...box(du(70)), ...centred },
    'CTitleHeader-btnContainer': { ...row, height: du(70), width: '95%', marginTop: du(17), marginLeft: du(17) },
    CTitleHeader_New_Ani_content: {
      position: 'absolute',
      top: 0,
      left: 0,
      width: '100%',
      zIndex: ABOVE,
      alignItems: 'center',
      paddingTop: getStatusBarHeight(),
    },
    CTitleHeader_New_content: { ...spread, ...box(du(750), du(88)), zIndex: 999, paddingHorizontal: du(28) },
    CTitleHeader_back_view_content: { ...box(du(40)), ...centred },
    CTitleHeader_content_title_content: { position: 'absolute', ...box(du(750), du(88)), ...centred },
    CTitleHeader_right_more_content: { ...box(du(40), du(88)), ...centred },
    CTitleHeader_edit_content: { height: du(88), ...centred, marginRight: du(12) },
    CTitleHeader_edit_border: {
      paddingHorizontal: du(24),
      paddingVertical: du(16),
      borderRadius: du(30),
      borderWidth: du(1),
      borderColor: 'rgba(255,255,255,0.5)',
      backgroundColor: 'rgba(255,255,255,0.3)',
    },
  });
}

export function pageHeaderSheet(): void {
  registerStyles({
    'CPageHeader-statusbar-contioner': {
      height: du(88),
      width: '100%',
      flexDirection: 'row',
      justifyContent: 'center',
      marginTop: getStatusBarHeight(),
    },
    'CPageHeader-statusbar-contioner_001': { height: du(130), paddingTop: du(12) },
    'CPageHeader-statusbar-goback': { width: du(100) },
    'CPageHeader-statusbar-goback-text-box': { flex: 1, ...centred },
    'CPageHeader-statusbar-text': { textAlign: 'center', fontSize: du(34), color: TEXT, fontWeight: '700' },
    'CPageHeader-statusbar-bg': { position: 'absolute', zIndex: -1 },
    CChat_MsgList_activity_bg: { ...full, backgroundColor: GROUND },
    CChat_MsgList_activity_bg_image: { height: du(300), width: '100%' },
  });
}

export function whiteHeaderSheet(): void {
  registerStyles({
    CPageHeader_white: {
      paddingTop: du(32),
      height: du(115),
      backgroundColor: 'white',
      borderBottomColor: '#E9E9E9',
    },
  });
}

export function chatHeaderSheet(): void {
  registerStyles({
    CChat_CommonHeader_contioner_view: { ...spread, width: '100%', height: du(80), paddingHorizontal: du(10) },
    CChat_CommonHeader_contioner_view_drawer: {
      height: du(116),
      borderTopLeftRadius: du(32),
      borderTopRightRadius: du(32),
    },
  });
}

const SPANS = 24;

/** Rows and columns that share a box by spans; span 0 takes what its owner says. */
export function layoutSheet(): void {
  registerStyles({ CRow: { ...full, flexDirection: 'row' }, CCol: { height: '100%' } });
  for (let flex = 0; flex < SPANS; flex++) {
    const style = flex ? { flex } : {};
    registerStyles({ [`CRow_${flex}`]: style, [`CCol_${flex}`]: style });
  }
}

export function stateBarSheet(): void {
  const bar = { ...row, height: du(80), paddingHorizontal: du(28) };
  registerStyles({
    CNetState: { ...bar, backgroundColor: '#FDE1E1' },
    CNetState_text: { fontSize: du(28), marginLeft: du(12), color: RED },
    CImState: { ...bar, backgroundColor: GROUND },
    CImState_ico: box(du(38)),
    CImState_text: { fontSize: 16, marginLeft: du(32), color: MUTED },
  });
}

export function gameNoticeSheet(): void {
  registerStyles({
    CWG_Network_Not_Available_Container: {
      position: 'absolute',
      top: du(733),
      width: '100%',
      flexDirection: 'row',
      justifyContent: 'center',
    },
    CWG_Network_Not_Available_Title: {
      backgroundColor: 'rgba(0,0,0,.8)',
      borderRadius: 6,
      paddingHorizontal: du(28),
      paddingVertical: du(24),
      marginBottom: sizeValue.fullHeight / 2.5,
      color: 'white',
      fontSize: du(28),
      maxWidth: du(606),
    },
  });
}
