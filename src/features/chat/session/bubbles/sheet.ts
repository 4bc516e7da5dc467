import { screen } from '../../../../framework/rx';
import { du } from '../../../../ui';
import { DIVIDER, GREY_550, GREY_800, GREY_850, GREY_900, VIOLET_BACKGROUND } from '../../../../ui/colours';
import { centred, row } from '../../../../ui/layout';
import { ACCENT, BUBBLE_SHADOW, card, OWN_BUBBLE, WHITE, wide } from '../look';

/** A short text between the bubbles. */
const note = {
  alignSelf: 'center',
  fontSize: du(24),
  lineHeight: du(34),
  color: GREY_550,
  textAlign: 'center',
} as const;

const bubbles = {
  CChat_Bubble_Root: { ...wide, paddingTop: du(32) },
  CChat_Bubble_Root_Next: { ...wide, paddingTop: du(18) },
  CChat_Bubble_Inner_Root: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: du(24),
    paddingHorizontal: du(36),
  },
  CBubble_Content: { justifyContent: 'center', minHeight: du(76), borderRadius: du(28) },
  CBubble_Color_Left: { backgroundColor: WHITE, ...BUBBLE_SHADOW },
  CBubble_Color_Right: { backgroundColor: OWN_BUBBLE },
  CBubble_Radius_Left: { borderTopLeftRadius: du(4) },
  CBubble_Radius_Right: { borderTopRightRadius: du(4) },
  CBubble_Text_Root: { maxWidth: screen.width / 1.62, paddingHorizontal: du(26), paddingVertical: du(18) },
  CBubble_Text: { fontSize: du(30), lineHeight: du(40), color: GREY_900 },

  CBubble_MessageTips_Text: { ...note, maxWidth: du(628), marginTop: du(14) },
  CBubble_SystemNormal_Text: { ...note, maxWidth: '86%' },
  CBubble_Time_Text: { ...note, marginBottom: du(20) },
} as const;

const gifts = {
  CBubble_Gift_ImageBackground: { ...card, width: du(464) },
  CBubble_Gift_Root: {
    ...row,
    ...wide,
    justifyContent: 'space-between',
    minHeight: du(170),
    paddingVertical: du(20),
    paddingLeft: du(28),
    paddingRight: du(16),
  },
  CGift_Content_Root: { flex: 1, justifyContent: 'center' },
  CGift_Content_Image: { width: du(136), height: du(130) },
  CBubble_Gift_Chat_Avatar_Root: { ...centred, width: du(146), height: du(146) },
  CBubble_Gift_Chat_Avatar: { position: 'absolute', width: du(146), height: du(146) },
  CContent_Open_Return_Content: {
    ...centred,
    flexDirection: 'row',
    gap: du(6),
    height: du(46),
    paddingHorizontal: du(18),
    borderRadius: du(23),
  },
  CContent_Open_Return_Text: { fontSize: du(24), fontWeight: '600', color: WHITE },
  CContent_Open_Lucky_Text: { marginTop: du(10), fontSize: du(22), color: ACCENT },
  CContent_Open_Title: { fontSize: du(29), lineHeight: du(38), fontWeight: 'bold', color: GREY_800 },
  CContent_Post_Open_SubTitle: { marginTop: du(4), fontSize: du(24), lineHeight: du(32), color: GREY_800 },
  CBubble_Post_Gift_PostContent_Root: { ...row, gap: du(14), height: du(64), paddingHorizontal: du(28) },
  CBubble_Post_Gift_PostContent_Line: { width: 2, height: du(24), backgroundColor: '#C9CAD6' },
  CBubble_Post_Gift_PostContent_PostRitch: { flex: 1, fontSize: du(22), color: GREY_550 },
} as const;

const posts = {
  CBubble_PostShare_Inner_Root: { ...card, width: du(456), padding: du(20), gap: du(15) },
  CBubble_PostShare_User: { ...row, gap: du(10) },
  CBubble_PostShare_User_Nickname: { flexShrink: 1, maxWidth: du(370), fontSize: du(26), color: GREY_550 },
  CBubble_PostShare_Title: { fontSize: du(26), lineHeight: du(36), color: GREY_900 },
  CBubble_PostShare_Image_Root: { flexDirection: 'row', gap: du(8) },
  CPostShare_Image_Muti_More: {
    ...centred,
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: du(20),
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  CPostShare_Image_Muti_More_Text: { fontSize: du(30), color: WHITE },
  CBubble_PostShare_Video_CoverImage: {
    ...centred,
    width: du(416),
    height: du(282),
    borderRadius: du(20),
    overflow: 'hidden',
  },
  CBubble_PostShare_Video_PlayImage: { position: 'absolute', width: du(86), height: du(86) },
  CBubble_PostShare_Video_LG: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: du(72),
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    padding: du(12),
  },
  CBubble_PostShare_Video_TimeText: { fontSize: du(22), color: WHITE },
} as const;

const invitations = {
  CChat_MsgItem_InviteGame_Root: { ...card, width: du(456) },
  CChat_MsgItem_InviteGame_Root_2: { ...card, width: du(448), height: du(588) },
  CChat_MsgItem_InviteGame_Game: { ...row, gap: du(12), paddingTop: du(20), paddingHorizontal: du(20) },
  CChat_MsgItem_InviteGame_Title: {
    marginTop: du(12),
    paddingHorizontal: du(20),
    fontSize: du(28),
    lineHeight: du(38),
    color: GREY_850,
  },
  CChat_MsgItem_InviteGame_Picture: {
    flex: 1,
    margin: du(20),
    borderRadius: du(16),
    overflow: 'hidden',
    backgroundColor: VIOLET_BACKGROUND,
  },
  CChat_MsgItem_InviteGame_SubContent: { ...row, gap: du(18), padding: du(20) },
  CChat_MsgItem_InviteGame_SubContent_Icon: {
    width: du(108),
    height: du(108),
    borderRadius: du(16),
    overflow: 'hidden',
    backgroundColor: VIOLET_BACKGROUND,
  },
  CChat_MsgItem_InviteGame_SubContent_TextRoot: { flex: 1, gap: du(6) },
  CChat_MsgItem_InviteGame_PartyGame_Title: {
    fontSize: du(28),
    lineHeight: du(36),
    fontWeight: '600',
    color: GREY_850,
  },
  CChat_MsgItem_InviteGame_PartyGame_SubContent_Text: { fontSize: du(24), lineHeight: du(32), color: GREY_550 },
  CChat_MsgItem_InviteGame_Line: { height: 1, marginHorizontal: du(20), backgroundColor: DIVIDER },
  CChat_MsgItem_InviteGame_Type_Root: { ...row, gap: du(10), height: du(68), paddingHorizontal: du(20) },
  CChat_MsgItem_InviteGame_Type: { flex: 1, fontSize: du(24), color: ACCENT },
} as const;

/** The styles of messages, by kind. */
export const bubbleStyles = { ...bubbles, ...gifts, ...posts, ...invitations };
