import { screen } from '../../../framework/rx';
import { transformSize as du, registerStyles } from '../../../ui';
import { centred, row } from '../../../ui/layout';

const WHITE = '#ffffff';
const DARK = '#222222';
const GREY = '#6E7280';
const ACCENT = '#6A5FD8';
const card = { borderRadius: du(28), backgroundColor: WHITE, overflow: 'hidden' } as const;
const wide = { width: '100%' } as const;

const bubbles = {
  CChat_Bubble_Root: { ...wide, paddingVertical: du(12) },
  CChat_Bubble_Inner_Root: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: du(18),
    paddingHorizontal: du(28),
  },
  CBubble_Content: { justifyContent: 'center', minHeight: du(76), borderRadius: du(28) },
  CBubble_Color_Left: { backgroundColor: WHITE },
  CBubble_Color_Right: { backgroundColor: '#95EFB9' },
  CBubble_Radius_Left: { borderTopLeftRadius: du(4) },
  CBubble_Radius_Right: { borderTopRightRadius: du(4) },
  CBubble_Text_Root: { maxWidth: screen.width / 1.62, paddingHorizontal: du(26), paddingVertical: du(18) },
  CBubble_Text: { fontSize: du(30), lineHeight: du(40), color: DARK },

  CBubble_MessageTips_Text: {
    alignSelf: 'center',
    maxWidth: du(628),
    marginTop: du(14),
    fontSize: du(24),
    lineHeight: du(34),
    color: GREY,
    textAlign: 'center',
  },
  CBubble_SystemNormal_Text: {
    alignSelf: 'center',
    maxWidth: '86%',
    paddingVertical: du(8),
    fontSize: du(24),
    lineHeight: du(36),
    color: GREY,
    textAlign: 'center',
  },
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
  CBubble_Gift_Chat_Avatar_Head: { width: du(0.53 * 146), height: du(0.53 * 146), borderRadius: du(0.53 * 73) },
  CBubble_Gift_Chat_Avatar: { position: 'absolute', width: du(146), height: du(146) },
  CContent_Open_Return_Content: { ...centred, height: du(46), paddingHorizontal: du(22), borderRadius: du(23) },
  CContent_Open_Return_Text: { fontSize: du(24), fontWeight: '600', color: WHITE },
  CContent_Open_Lucky_Text: { marginTop: du(10), fontSize: du(22), color: ACCENT },
  CContent_Open_Title: { fontSize: du(29), lineHeight: du(38), fontWeight: 'bold', color: '#333333' },
  CContent_Post_Open_SubTitle: { marginTop: du(4), fontSize: du(24), lineHeight: du(32), color: '#333333' },
  CBubble_Post_Gift_PostContent_Root: { ...row, gap: du(14), height: du(64), paddingHorizontal: du(28) },
  CBubble_Post_Gift_PostContent_Line: { width: 2, height: du(24), backgroundColor: '#C9CAD6' },
  CBubble_Post_Gift_PostContent_PostRitch: { flex: 1, fontSize: du(22), color: GREY },
} as const;

const posts = {
  CBubble_PostShare_Inner_Root: { ...card, width: du(456), padding: du(20), gap: du(15) },
  CBubble_PostShare_User: { ...row, gap: du(10) },
  CBubble_PostShare_User_Nickname: { flexShrink: 1, maxWidth: du(370), fontSize: du(26), color: GREY },
  CBubble_PostShare_Title: { fontSize: du(26), lineHeight: du(36), color: DARK },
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
  CChat_MsgItem_InviteGame_SubContent: { ...row, gap: du(18), padding: du(20) },
  CChat_MsgItem_InviteGame_SubContent_Icon: {
    width: du(108),
    height: du(108),
    borderRadius: du(16),
    overflow: 'hidden',
    backgroundColor: '#EDEBFA',
  },
  CChat_MsgItem_InviteGame_SubContent_TextRoot: { flex: 1, gap: du(6) },
  CChat_MsgItem_InviteGame_PartyGame_Title: { fontSize: du(28), fontWeight: '600', color: '#2e2e40' },
  CChat_MsgItem_InviteGame_PartyGame_SubContent_Text: { fontSize: du(24), lineHeight: du(32), color: GREY },
  CChat_MsgItem_InviteGame_Line: { height: 1, marginHorizontal: du(20), backgroundColor: '#F0F0F0' },
  CChat_MsgItem_InviteGame_Type_Root: { ...row, gap: du(10), height: du(68), paddingHorizontal: du(20) },
  CChat_MsgItem_InviteGame_Type: { flex: 1, fontSize: du(24), color: ACCENT },
} as const;

const answers = {
  CBubble_AnswerSwap_Con: { width: du(432), padding: du(24), gap: du(18), borderRadius: du(28) },
  CBubble_AnswerSwap_Con_top: { ...row, gap: du(10) },
  CBubble_AnswerSwap_Con_top_title: { fontSize: du(26), color: '#4B4B66' },
  CBubble_AnswerSwap_Con_queesstion_text: { fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: '#4B4B66' },
  CBubble_AnswerSwap_CAnswerLocked_View: {
    ...row,
    gap: du(12),
    minHeight: du(84),
    paddingHorizontal: du(20),
    paddingVertical: du(12),
    borderRadius: du(20),
    backgroundColor: '#F1F4FF',
  },
  CBubble_AnswerSwap_CAnswerLocked_Text: { flex: 1, fontSize: du(25), lineHeight: du(34), color: ACCENT },
  CBubble_AnswerSwap_CAnswerSwapped_View: {
    justifyContent: 'center',
    minHeight: du(84),
    padding: du(20),
    borderRadius: du(20),
    backgroundColor: '#F5F7F9',
  },
  CBubble_AnswerSwap_CAnswerSwapped_Text: { fontSize: du(28), lineHeight: du(38), color: '#2E2E40' },

  CAnswerSwapDrawer_View: {
    ...wide,
    gap: du(28),
    padding: du(32),
    borderTopLeftRadius: du(32),
    borderTopRightRadius: du(32),
  },
  CAnswerSwapDrawer_bottom_con_header: { ...row, justifyContent: 'space-between' },
  CAnswerSwapDrawer_bottom_con_title: { fontSize: du(30), fontWeight: '600', color: '#4B4B66' },
  CAnswerSwapDrawer_bottom_content: { ...card, gap: du(20), padding: du(28) },
  CAnswerSwapDrawer_bottom_con_answerText: {
    fontSize: du(32),
    lineHeight: du(46),
    fontWeight: '600',
    color: '#2E2E40',
  },
  CAnswerSwapDrawer_bottom_con_changeone: { fontSize: du(26), color: ACCENT },
  CAnswerSwapDrawer_bottom_con_input: {
    height: du(160),
    padding: du(24),
    borderRadius: du(28),
    backgroundColor: '#F5F7F9',
    fontSize: du(30),
    lineHeight: du(42),
    color: DARK,
    textAlignVertical: 'top',
  },
  CAnswerSwapDrawer_box_send: { ...wide, height: du(92) },

  CWatchAnswer_Content: { width: du(608), borderRadius: du(40) },
  CWatchAnswer_Content_View: { ...card, gap: du(28), margin: du(24), padding: du(32) },
  CWatchAnswer_Content_View_top: { ...row, justifyContent: 'space-between' },
  CWatchAnswer_Content_View_queesstion: { fontSize: du(32), lineHeight: du(46), fontWeight: '600', color: '#2E2E40' },
  CWatchAnswer_Content_View_answer_View: {
    ...centred,
    gap: du(12),
    padding: du(24),
    borderRadius: du(24),
    backgroundColor: '#F5F7F9',
  },
  CWatchAnswer_Content_View_answer: { fontSize: du(30), lineHeight: du(42), color: '#2E2E40', textAlign: 'center' },
} as const;

const input = {
  CInputBar_Inner_Input_Content: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: du(16),
    paddingHorizontal: du(28),
    paddingTop: du(20),
  },
  CInputBar_TextInput_Root: {
    flex: 1,
    minHeight: du(80),
    maxHeight: du(240),
    borderRadius: du(40),
    backgroundColor: '#F1F4F8',
    overflow: 'hidden',
  },
  CInputBar_TextInput_Text: {
    fontSize: du(30),
    lineHeight: du(40),
    paddingHorizontal: du(30),
    paddingVertical: du(20),
    color: '#222B45',
  },
  CInputBar_TextInput_Measure: { opacity: 0 },
  CInputBar_TextInput_Field: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: '100%',
    textAlignVertical: 'top',
  },
  CChat_InputTool_SendBtn: {
    ...centred,
    width: du(80),
    height: du(80),
    borderRadius: du(40),
    backgroundColor: '#2FA866',
  },
  CChat_InputTool_Wrappper: { ...row, justifyContent: 'space-around', height: du(96), paddingHorizontal: du(16) },
  CChat_InputTool_Btn: { ...centred, width: du(100), height: du(80) },
  QuickFnBar_wrapper: {
    ...row,
    gap: du(8),
    height: du(60),
    paddingHorizontal: du(22),
    borderRadius: du(16),
    backgroundColor: WHITE,
  },
  CChat_GameInvitedModal: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: du(32), paddingHorizontal: du(20) },
  CChat_GameInvitedModal_Wrapper: { alignItems: 'center', width: du(177), gap: du(14), marginBottom: du(32) },
  CChat_GameInvitedModal_Icon: {
    ...centred,
    width: du(110),
    height: du(110),
    borderRadius: du(28),
    backgroundColor: '#F3F2FB',
  },
  CChat_GameInvitedModal_Text: {
    paddingHorizontal: du(8),
    fontSize: du(24),
    lineHeight: du(30),
    color: '#2e2e40',
    textAlign: 'center',
  },
} as const;

const people = {
  CChat_UserCard_Root: { alignSelf: 'center', marginTop: du(14), marginBottom: du(20) },
  'CChatUserCard-Root': { ...card, width: du(686), gap: du(20), padding: du(28) },
  CChatUserCard_UserInfo: { ...row, gap: du(22) },
  CChatUserCard_PersonalInfo_Nickname_Text: { fontSize: du(32), fontWeight: 'bold', color: DARK },
  CChatUserCard_PersonalInfo_Age_Constellation_Position: { ...row, gap: du(10) },
  CChatUserCard_PersonalInfo_Constellation: {
    ...centred,
    height: du(34),
    paddingHorizontal: du(14),
    borderRadius: du(17),
    backgroundColor: '#EAEEF9',
  },
  CChatUserCard_PersonalInfo_Constellation_Text: { fontSize: du(20), lineHeight: du(26), color: '#4B4B66' },
  CChatUserCard_ViewHomePageBtn_Text: { fontSize: du(26), color: ACCENT },
  CChatUserCard_VoiceSignature: { ...row, gap: du(14) },
  CChatUserCard_VoiceSignature_Text: { fontSize: du(24), color: '#3E4557' },
  CChatUserCard_Tag_Counterparty_Tag_Text: { flex: 1, fontSize: du(24), lineHeight: du(36), color: '#3E4557' },
  CChatUserCard_Tag_Common_Tag_Text: { flex: 1, fontSize: du(24), lineHeight: du(36), color: '#3E4557' },
  ChatexpandedBottom: { flexDirection: 'row', justifyContent: 'space-between', gap: du(20) },
  ChatexpandedContent: { flex: 1, fontSize: du(28), lineHeight: du(38), color: '#2e2e40' },
} as const;

const strangers = {
  CBubble_System_StarMsg_Root_Msg: { alignItems: 'center', paddingVertical: du(16) },
  CChat_StarryMsgContent_Container: { width: du(678), gap: du(16), padding: du(32), borderRadius: du(28) },
  CChat_StarryMsgContent_Content_Container: { ...row, gap: du(16), height: du(48) },
  CChat_StarryMsgContent_Content_Name: { fontSize: du(28), fontWeight: 'bold', color: ACCENT },
  CChat_StarryMsgContent_Content_Text: { fontSize: du(28), lineHeight: du(40), color: '#5B52B8' },
  CChat_AnonymousChatEntry_Container: {
    ...row,
    alignSelf: 'center',
    width: du(678),
    height: du(128),
    marginVertical: du(16),
    paddingHorizontal: du(32),
    borderRadius: du(28),
  },
  CToast_Chat_RequestRevealID_Container: {
    ...row,
    position: 'absolute',
    top: du(16),
    alignSelf: 'center',
    width: du(700),
    minHeight: du(122),
    gap: du(16),
    padding: du(24),
    borderRadius: du(40),
  },
  CToast_Chat_RequestRevealID_Title: { flex: 1, fontSize: du(28), lineHeight: du(38), color: WHITE },
  CToast_Chat_RequestRevealID_RejectBtn: {
    ...centred,
    height: du(60),
    paddingHorizontal: du(22),
    borderWidth: 1,
    borderColor: WHITE,
    borderRadius: du(30),
  },
  CToast_Chat_RequestRevealID_RejectBtn_Text: { fontSize: du(26), fontWeight: '500', color: WHITE },
  CToast_Chat_RequestRevealID_AgreeBtn: {
    ...centred,
    height: du(60),
    paddingHorizontal: du(26),
    borderRadius: du(30),
    backgroundColor: WHITE,
  },
  CToast_Chat_RequestRevealID_AgreeBtn_Text: { fontSize: du(26), fontWeight: '500', color: ACCENT },
  CDraChat_MakeFriend__Container: {
    ...centred,
    flex: 1,
    backgroundColor: 'rgba(0,0,0,0.46)',
  },
  CDraChat_MakeFriend_Contents: {
    alignItems: 'center',
    width: du(590),
    gap: du(24),
    padding: du(40),
    borderRadius: du(32),
    backgroundColor: WHITE,
  },
  CDraChat_MakeFriend_Title: { fontSize: du(40), fontWeight: 'bold', color: ACCENT },
  CDraChat_MakeFriend_Desc: { fontSize: du(28), lineHeight: du(40), color: DARK, textAlign: 'center' },
  CDraChat_MakeFriend_ContinueChat_Btn: { ...wide, height: du(92) },
  CDraChat_MakeFriend_ReturnStarSky_Btn: { ...wide, height: du(84) },
} as const;

export function chatPageSheet(): void {
  registerStyles({
    CChat_Page: { flex: 1, backgroundColor: '#F5F7F9' },
    ...{ ...bubbles, ...gifts, ...posts, ...invitations, ...answers, ...input, ...people, ...strangers },
  });
}
