import { du, sheet } from '../../../ui';
import { BACKGROUND, DIVIDER, GREY_550, GREY_850, GREY_900 } from '../../../ui/colours';
import { row } from '../../../ui/layout';

export const gameNoticeSheet = sheet(() => ({
  CChat_GameList_box: {
    marginTop: du(24),
    marginHorizontal: du(32),
    paddingHorizontal: du(28),
    borderRadius: du(24),
    backgroundColor: '#FFF',
  },
  CChat_GameList_title: { ...row, gap: du(14), height: du(88), borderBottomWidth: 1, borderBottomColor: DIVIDER },
  CChat_GameList_text: { fontSize: du(28), color: '#555a6b' },
  CChat_GameList_content: { gap: du(10), paddingVertical: du(22) },
  CChat_GameList_content_title: { fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: GREY_850 },
  CChat_GameList_content_firstTip: { width: du(150), fontSize: du(26), lineHeight: du(36), color: GREY_550 },
  CChat_GameList_content_firstTipContent: { flex: 1, fontSize: du(26), lineHeight: du(36), color: '#555a6b' },
  CChat_GameList_footer: { ...row, gap: du(8), height: du(80), borderTopWidth: 1, borderTopColor: DIVIDER },
  CChat_GameList_time: { flex: 1, fontSize: du(24), color: GREY_550 },
  CChat_GameList_footer_text: { fontSize: du(26), color: '#555a6b' },
  'setDrawer-drawer': { borderTopLeftRadius: du(36), borderTopRightRadius: du(36), backgroundColor: '#FFF' },
  'setDrawer-forget_title': { paddingVertical: du(30), fontSize: du(28), color: GREY_550, textAlign: 'center' },
  'setDrawer-Btn-Container': { height: du(110), alignItems: 'center', justifyContent: 'center' },
  'setDrawer-forget': { fontSize: du(30), color: GREY_900 },
  'setDrawer-blank': { height: du(16), backgroundColor: BACKGROUND },
  'setDrawer-cancel': { fontSize: du(30), fontWeight: 'bold', color: GREY_900 },
}));
