import { du, sheet } from '../../../ui';
import { DIVIDER, GREY_500, GREY_850, GREY_900, PINK, PINK_TEXT, RED, VIOLET_BACKGROUND } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';

const label = (color: string) =>
  ({
    ...centred,
    height: du(28),
    borderRadius: du(14),
    borderWidth: 1,
    borderColor: color,
    paddingHorizontal: du(10),
  }) as const;
const labelText = (color: string) => ({ fontSize: du(20), fontWeight: '500', color }) as const;

export const conversationListSheet = sheet(() => ({
  CChat_CMessage_Container: { flex: 1 },
  CChat_header_wrapper: { ...row, justifyContent: 'center' },
  CChat_header_text: { fontSize: du(36), fontWeight: 'bold', color: GREY_900 },
  headerRightTextBoxStyle: { borderRadius: du(30), borderTopRightRadius: du(10), paddingVertical: du(12) },
  CChat_CMessage_List_Item: { ...row, height: du(134), paddingHorizontal: du(32), backgroundColor: '#FFF' },
  CChat_CMessage_List_Item_Container: { paddingHorizontal: du(32), marginTop: du(20) },
  CChat_CMessage_List_Item__Dark: {
    ...row,
    height: du(128),
    borderRadius: du(24),
    borderWidth: 1,
    borderColor: 'rgba(191,244,255,0.4)',
    backgroundColor: 'rgba(255,255,255,0.1)',
    paddingHorizontal: du(24),
  },
  CChat_CMessage_OfficialIcon: {
    ...centred,
    width: du(80),
    height: du(80),
    borderRadius: du(40),
    backgroundColor: VIOLET_BACKGROUND,
    overflow: 'hidden',
  },
  CChat_CMeesage_itemWrapper: { flex: 1, marginLeft: du(28), gap: du(4) },
  CChat_Message_Contacts_Container: { ...row, height: du(46), gap: du(10) },
  CChat_Message_Contacts_Name: { fontSize: du(30), fontWeight: '500', color: GREY_900, flexShrink: 1 },
  CChat_Message_Contacts_Label_wrapper_2: label(PINK),
  CChat_Message_Contacts_Label_text_2: labelText(PINK_TEXT),
  CChat_Message_news: { fontSize: du(26), lineHeight: du(36), color: GREY_500 },
  CChat_Message_time: { fontSize: du(24), lineHeight: du(32), color: GREY_500 },
  CChat_Message_Item_Time_RedDot_Container: {
    alignItems: 'flex-end',
    height: du(82),
    paddingTop: du(4),
    gap: du(12),
    marginLeft: du(24),
  },
  CChat_UnreadBadge: {
    ...centred,
    minWidth: du(34),
    height: du(34),
    borderRadius: du(17),
    paddingHorizontal: du(9),
    backgroundColor: RED,
  },
  CChat_UnreadBadge_text: { color: '#FFF', fontSize: du(22), lineHeight: du(34), fontWeight: '600' },
  CChat_Message_line: { height: 1, marginLeft: du(140), backgroundColor: DIVIDER },
  CChat_Message_Item_Button: { ...centred, flex: 1, backgroundColor: RED },
  CChat_Message_Item_Button_top: { ...centred, flex: 1, backgroundColor: '#a3a8b8' },
  CChat_Traffic_Item: { alignItems: 'center', width: du(120), gap: du(8) },
  CChat_Traffic_Item_Text: { maxWidth: '100%', fontSize: du(22), lineHeight: du(30), color: GREY_850 },
  information_partying: { flexShrink: 1, fontSize: du(22), lineHeight: du(32), color: '#C2457A' },
  CChatList_Empty_Root: { ...centred, width: '100%', paddingVertical: du(120) },
  CChatList_Empty_Image: { width: du(363), height: du(335) },
  CChatList_Empty_Text: { fontSize: du(26), color: '#8d92a1', textAlign: 'center', marginTop: du(30) },
}));
