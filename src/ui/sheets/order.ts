/*
 * Runs the style functions of several folders in one fixed order of component families, because
 * the last registration of a name decides how it looks. A folder is a map from family name to a
 * function that registers styles as a side effect. The known families come from ORDER, and names
 * found only in the folders follow them. So moving a word in ORDER can change the look of
 * components that share a style name.
 */
import { styleMgr } from '../../framework/rx';

/**
 * The order in which style sheets are registered, by component family. If two contain the same name, the later one
 * wins.
 */
const ORDER = `
  common PartyHome RankList MsgDlg CKeyboard_Input_001 CBtn CTitleHeader CGiftPanel CBtn_Batter_Touch CEmojiBoard
  CRecordView CVoiceSign CPersonHomePage CPersonalPage CUser_partyNotice CPartySetting CPartyBanner CInput
  CPartyIndexOpenPartyBtn CTopNav CRankingPartyList CRankingBottom CRankingEmpty CRankingItemontent CLevelView Teenagers
  CHomeTop CHome_PlayTogether CHomeMid CCompleteUserInfo Tag CUserPhone CVisitorFloatBtn CPartySubHeader
  CPartyAnnouncementModal CPostItem CPostItemContent CPostTranslateBtn CAccountInput MsgDlg_CodeVerGraph
  MsgDlg_Anti_Addiction CLoginPhone CLoginAccount CBindPhone CLoginPhoneChangePsw CLoginPhoneChangeEmail
  CDraChooseAreaCode CDraPickDate CDraActionSheet CDraBindPhone MsgDlg_UserAgreement CPhotoAlbum CDraLocationAround
  CDraImageViewer CDraPhotoAlbum CSoulMeet CHomeGuide gameGuide CChatUserCard CDraChat_MakeFriend
  CToast_Chat_RequestRevealID CChat_AnonymousChatEntry CBtn_Chat_PublicIdentity CChat_StarryMsgContent CAccountHead
  CMomentTag _CWithdrawHeader_Inner CPartyManagerList PartyManagerConfig CChat_MsgItem CChat_Index CIntimacyRelation
  CPopover CPageHeader CChat_GameList CFlatList CWG_Network_Not_Available CMiniApp_ctrl CMiniApp_Entrance
  CMiniApp_subscribe GameAuthentication MsgDlg_Notify _CWithdrawHeader _CWithdrawDetails _CWithdrawIncome
  _CWithdrawRecord _CWithdrawTrue _CWithdrawVerified _CWithdrawVerifiedResult _CWithdrawBindResult
  _CWithdrawEarningslist _CWithdrawGoRealName _CWithdrawServeCard _CWithdrawStatement _CWithdrawSure
  _CWithdrawVerifiederr _CWithdrawCertification _CWithdrawAccBindAlipay _CAgencyNotice _CMine_Header
  _CMine_Menu _CMine_NavHeader CUserPartyNotice CHome_GameBanner CChat_MsgItemArtist CPageHeader_white
  party-CardiacValue PartyMoreGames CDraProfileCard CChat_Content_Page CConsole CNetState CRow CGame_Recharge CInputBar
  CAnswerSwapDrawer Session_Modal_IntimacyActions CChat_CMessage Star_Root_Container StarDlg CStarReceiveDlg
  CDraStarTimes CDraStarIntroduction SExpandedCard expandedCard SExpandedCardInfo CExpandedConventCard AccLogoutIntro
  CPopup CPartyDrawerAttention ListActivity CGiftTags CPartyTopNotice CPartyMsgListItem_BlindBox CInputPanel
  CSession_Drawer_intimacyRecord CreatAccount
`
  .trim()
  .split(/\s+/);

type Sheets = Readonly<Record<string, () => void>>;

/** Registers the style sheets of all folders; those missing in the order come last. */
export function installSheets(folders: readonly Sheets[]): void {
  // The names are collected inside the callback, so nothing is registered before styleMgr runs it.
  styleMgr.later(() => {
    // A Set keeps the place where a name was first added. With ORDER as A B and folders holding B
    // and C, the result is A B C: B is not moved to the end.
    const names = new Set([...ORDER, ...folders.flatMap(Object.keys)]);
    // Families are the outer loop, so one is finished in all folders before the next begins;
    // swapped, the order of the folders would outrank ORDER. Within a family the later folder
    // wins. Names that a folder lacks are skipped.
    for (const name of names) for (const sheets of folders) sheets[name]?.();
  });
}
