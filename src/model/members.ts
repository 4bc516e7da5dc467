import { AccCtrl } from './account/AccCtrl';
import { PostTipCtrl, PostTipListCtrl, PostTipMgr, TopTipCtrl, TopTipMgr } from './gifts/catalogue';
import { GiftWallDetailMgr, GiftWallMgr, GuardDetailCtrl, GuardGiftWallMgr, GuardListMgr } from './gifts/walls';
import { GradeCtrl, GradeMgr } from './growth/grades';
import { GrandAwardCtrl, GrandAwardMgr, SignDlyCtrl, SignDlyMgr } from './growth/signIn';
import { ActBoxDlyCtrl, ActBoxDlyMgr, GroTaskCtrl, GroTaskMgr, TaskCtrl, TaskMgr } from './growth/tasks';
import { PostCommentCtrl, PostCommentMgr } from './posts/comments';
import { PostListMgr } from './posts/PostListMgr';
import { FirstHofInfoCtrl, FirstHofInfoMgr, HofInfoCtrl, RankListInfoCtrl } from './rankings/halls';
import { RankingMgr } from './rankings/RankingMgr';
import { RedMgr } from './redDots';
import { RoomBgInfoCtrl, RoomBgInfoMgr } from './rooms/backgrounds';
import {
  PartyInfoCtrl,
  RoomBlackListCtrl,
  RoomBlackListMgr,
  RoomImageAudCtrl,
  RoomListCtrl,
  RoomListMgr,
  RoomPlayWayCtrl,
  RoomPlayWayMgr,
  RoomUserFollowCtrl,
  RoomViewNumCtrl,
  SuperAdminCtrl,
  UserRoomInfoCtrl,
} from './rooms/details';
import { GameRoomDetailMgr, MaGameDetailCtrl, MaGameDetailMgr, MaMgr } from './rooms/games';
import { MusicCtrl, MusicInfoCtrl, MusicPlayerInfoCtrl } from './rooms/music';
import { RoomDetailCtrl } from './rooms/RoomDetailCtrl';
import { RoomDetailMgr } from './rooms/RoomDetailMgr';
import { RoomSeatCtrl, RoomTopAccCtrl } from './rooms/RoomSeatCtrl';
import { MusicAsWordMgr, MusicPlayHistMgr, MusicRecMgr, MusicSearchMgr } from './rooms/songLists';
import { AdInfoMgr } from './shared/AdInfoMgr';
import { BizInfoCtrl, CommonCtrl, DataInfoCtrl, SettingInfoCtrl } from './shared/DataInfoCtrl';
import { ChatShortcutCtrl, ChatShortcutMgr } from './social/ChatShortcutMgr';
import { ExpandCardLightCtrl, ExpandCardLightMgr, ExpandWallCtrl, ExpandWallMgr, StarrySkyCtrl } from './social/cards';
import { CircleListCtrl, CircleListMgr, GambitListCtrl, GambitListMgr } from './social/circles';
import { IntimacyRelationCtrl, IntimacyRelationMgr, IntimacyTaskCtrl, IntimacyTaskMgr } from './social/intimacy';
import { TaSelectionMgr, TeenagerMgr, UserTagCtrl, UserTagMgr } from './social/teenagers';
import { UserListCtrl } from './social/UserListCtrl';
import { PackageCtrl, PackageMgr } from './wallet/backpack';
import { FirstRechargeCtrl, OrderInfoCtrl, RechargeCtrl, RechargeMgr } from './wallet/recharge';
import { ExchangeCtrl, ExchangeMgr, WalletCtrl, WalletMgr } from './wallet/wallet';
import { WithdrawalsCtrl, WithdrawalsMgr } from './wallet/withdrawals';

/**
 * Every login gets one instance of each. Beside the managers there are single instances of some of their members'
 * classes: these hold no record, and send the requests about any of them.
 */
export const members = {
  accCtrl: AccCtrl,
  dataInfoCtrl: DataInfoCtrl,
  commonCtrl: CommonCtrl,
  bizInfoCtrl: BizInfoCtrl,
  settingInfoCtrl: SettingInfoCtrl,
  adInfoMgr: AdInfoMgr,

  taskMgr: TaskMgr,
  taskCtrl: TaskCtrl,
  groTaskMgr: GroTaskMgr,
  groTaskCtrl: GroTaskCtrl,
  actBoxDlyMgr: ActBoxDlyMgr,
  actBoxDlyCtrl: ActBoxDlyCtrl,
  gradeMgr: GradeMgr,
  gradeCtrl: GradeCtrl,

  walletMgr: WalletMgr,
  walletCtrl: WalletCtrl,
  exchangeMgr: ExchangeMgr,
  exchangeCtrl: ExchangeCtrl,
  packageMgr: PackageMgr,
  packageCtrl: PackageCtrl,
  rechargeMgr: RechargeMgr,
  rechargeCtrl: RechargeCtrl,
  orderInfoCtrl: OrderInfoCtrl,
  withdrawalsCtrl: WithdrawalsCtrl,

  postTipMgr: PostTipMgr,
  postTipCtrl: PostTipCtrl,
  topTipMgr: TopTipMgr,
  topTipCtrl: TopTipCtrl,
  giftWallMgr: GiftWallMgr,
  guardGiftWallMgr: GuardGiftWallMgr,
  giftWallDetailMgr: GiftWallDetailMgr,
  guardDetailCtrl: GuardDetailCtrl,

  roomDetailMgr: RoomDetailMgr,
  roomDetailCtrl: RoomDetailCtrl,
  roomSeatCtrl: RoomSeatCtrl,
  roomTopAccCtrl: RoomTopAccCtrl,
  roomPlayWayMgr: RoomPlayWayMgr,
  roomPlayWayCtrl: RoomPlayWayCtrl,
  roomBlackListMgr: RoomBlackListMgr,
  roomBlackListCtrl: RoomBlackListCtrl,
  userRoomInfoCtrl: UserRoomInfoCtrl,
  roomUserFollowCtrl: RoomUserFollowCtrl,
  roomBgInfoMgr: RoomBgInfoMgr,
  roomBgInfoCtrl: RoomBgInfoCtrl,
  roomImageAudCtrl: RoomImageAudCtrl,
  superAdminCtrl: SuperAdminCtrl,
  partyInfoCtrl: PartyInfoCtrl,
  musicCtrl: MusicCtrl,
  musicInfoCtrl: MusicInfoCtrl,
  musicPlayerInfoCtrl: MusicPlayerInfoCtrl,
  musicPlayHistMgr: MusicPlayHistMgr,
  musicRecMgr: MusicRecMgr,
  musicSearchMgr: MusicSearchMgr,
  musicAsWordMgr: MusicAsWordMgr,
  gameRoomDetailMgr: GameRoomDetailMgr,
  maMgr: MaMgr,
  gameYYWZMgr: MaGameDetailMgr,
  gameYYWZCtrl: MaGameDetailCtrl,

  rankingMgr: RankingMgr,
  hofInfoCtrl: HofInfoCtrl,
  rankListInfoCtrl: RankListInfoCtrl,

  postListMgr: PostListMgr,

  userListFriendCtrl: UserListCtrl,
  userListRoomCtrl: UserListCtrl,
  userListPlayCtrl: UserListCtrl,
  userMatchPlayCtrl: UserListCtrl,
  userListPartyPlayCtrl: UserListCtrl,
  teenagerMgr: TeenagerMgr,
  taSelectionMgr: TaSelectionMgr,
  userTagMgr: UserTagMgr,
  userTagCtrl: UserTagCtrl,
  starrySkyCtrl: StarrySkyCtrl,
  expandWallMgr0: ExpandWallMgr,
  expandWallMgr1: ExpandWallMgr,
  expandWallCtrl: ExpandWallCtrl,
  expandCardLightMgr: ExpandCardLightMgr,
  expandCardLightCtrl: ExpandCardLightCtrl,
  chatShortcutMgr: ChatShortcutMgr,
  chatShortcutCtrl: ChatShortcutCtrl,
  intimacyRelationMgr: IntimacyRelationMgr,
  intimacyRelationCtrl: IntimacyRelationCtrl,
  intimacyTaskMgr: IntimacyTaskMgr,
  intimacyTaskCtrl: IntimacyTaskCtrl,

  // For code outside this repository; they are kept up to date like the others.
  redMgr: RedMgr,
  signDlyMgr: SignDlyMgr,
  signDlyCtrl: SignDlyCtrl,
  grandAwardMgr: GrandAwardMgr,
  grandAwardCtrl: GrandAwardCtrl,
  firstRechargeCtrl: FirstRechargeCtrl,
  withdrawalsMgr: WithdrawalsMgr,
  postTipListCtrl: PostTipListCtrl,
  guardListMgr: GuardListMgr,
  roomListMgr: RoomListMgr,
  roomListCtrl: RoomListCtrl,
  roomViewNumCtrl: RoomViewNumCtrl,
  firstHofInfoMgr: FirstHofInfoMgr,
  firstHofInfoCtrl: FirstHofInfoCtrl,
  postCommentMgr: PostCommentMgr,
  postCommentCtrl: PostCommentCtrl,
  circleListMgr: CircleListMgr,
  circleListCtrl: CircleListCtrl,
  gambitListMgr: GambitListMgr,
  gambitListCtrl: GambitListCtrl,
};
