import { AccCtrl } from './account/AccCtrl';
import { PostTipCtrl, PostTipListCtrl, PostTipMgr, TopTipMgr } from './gifts/catalogue';
import {
  GiftWallCtrl,
  GiftWallDetailCtrl,
  GiftWallDetailMgr,
  GiftWallMgr,
  GuardDetailCtrl,
  GuardGiftWallCtrl,
  GuardGiftWallMgr,
  GuardListMgr,
} from './gifts/walls';
import { GradeCtrl, GradeMgr } from './growth/grades';
import { GrandAwardCtrl, GrandAwardMgr, SignDlyCtrl, SignDlyMgr } from './growth/signIn';
import { ActBoxDlyCtrl, ActBoxDlyMgr, GroTaskCtrl, GroTaskMgr, TaskCtrl, TaskMgr } from './growth/tasks';
import { PostCommentMgr } from './posts/comments';
import { PostListMgr } from './posts/PostListMgr';
import { FirstHofInfoCtrl, FirstHofInfoMgr, HofInfoCtrl, RankListInfoCtrl } from './rankings/halls';
import { RankingMgr } from './rankings/RankingMgr';
import { RedMgr } from './redDots';
import { RoomBgInfoMgr } from './rooms/backgrounds';
import {
  PartyInfoCtrl,
  RoomBlackListMgr,
  RoomImageAudCtrl,
  RoomListMgr,
  RoomPlayWayMgr,
  RoomUserFollowCtrl,
  RoomViewNumCtrl,
  SuperAdminCtrl,
  UserRoomInfoCtrl,
} from './rooms/details';
import { GameRoomDetailMgr, MaGameDetailMgr, MaMgr } from './rooms/games';
import { MusicCtrl, MusicInfoCtrl, MusicPlayerInfoCtrl } from './rooms/music';
import { RoomDetailCtrl } from './rooms/RoomDetailCtrl';
import { RoomDetailMgr } from './rooms/RoomDetailMgr';
import { MusicAsWordMgr, MusicPlayHistMgr, MusicRecMgr, MusicSearchMgr } from './rooms/songLists';
import { AdInfoMgr } from './shared/AdInfoMgr';
import { BizInfoCtrl, CommonCtrl, DataInfoCtrl, SettingInfoCtrl } from './shared/DataInfoCtrl';
import { ChatShortcutMgr } from './social/ChatShortcutMgr';
import { ExpandCardLightCtrl, ExpandCardLightMgr, ExpandWallMgr, StarrySkyCtrl } from './social/cards';
import { CircleListMgr, GambitListMgr } from './social/circles';
import { IntimacyRelationMgr, IntimacyTaskCtrl, IntimacyTaskMgr } from './social/intimacy';
import { UserListCtrl } from './social/UserListCtrl';
import { TaSelectionMgr, TeenagerMgr, UserTagMgr } from './social/youth';
import { PackageCtrl, PackageMgr } from './wallet/backpack';
import { FirstRechargeCtrl, OrderInfoCtrl, RechargeCtrl, RechargeMgr } from './wallet/recharge';
import { ExchangeCtrl, ExchangeMgr, WalletMgr } from './wallet/wallet';
import { WithdrawalsCtrl } from './wallet/withdrawals';

/**
 * What every login has one of. Beside the managers stand lone instances of some of their members' classes: they hold
 * no record and carry the requests about any of them.
 */
export const members = {
  accCtrl: AccCtrl,
  dataInfoCtrl: DataInfoCtrl,
  commonCtrl: CommonCtrl,
  bizInfoCtrl: BizInfoCtrl,
  settingInfoCtrl: SettingInfoCtrl,
  adInfoMgr: AdInfoMgr,
  redMgr: RedMgr,

  taskMgr: TaskMgr,
  taskCtrl: TaskCtrl,
  groTaskMgr: GroTaskMgr,
  groTaskCtrl: GroTaskCtrl,
  actBoxDlyMgr: ActBoxDlyMgr,
  actBoxDlyCtrl: ActBoxDlyCtrl,
  gradeMgr: GradeMgr,
  gradeCtrl: GradeCtrl,
  signDlyMgr: SignDlyMgr,
  signDlyCtrl: SignDlyCtrl,
  grandAwardMgr: GrandAwardMgr,
  grandAwardCtrl: GrandAwardCtrl,

  walletMgr: WalletMgr,
  exchangeMgr: ExchangeMgr,
  exchangeCtrl: ExchangeCtrl,
  packageMgr: PackageMgr,
  packageCtrl: PackageCtrl,
  rechargeMgr: RechargeMgr,
  rechargeCtrl: RechargeCtrl,
  firstRechargeCtrl: FirstRechargeCtrl,
  orderInfoCtrl: OrderInfoCtrl,
  withdrawalsCtrl: WithdrawalsCtrl,

  postTipMgr: PostTipMgr,
  postTipCtrl: PostTipCtrl,
  topTipMgr: TopTipMgr,
  postTipListCtrl: PostTipListCtrl,
  giftWallMgr: GiftWallMgr,
  giftWallCtrl: GiftWallCtrl,
  guardGiftWallMgr: GuardGiftWallMgr,
  guardGiftWallCtrl: GuardGiftWallCtrl,
  giftWallDetailMgr: GiftWallDetailMgr,
  giftWallDetailCtrl: GiftWallDetailCtrl,
  guardListMgr: GuardListMgr,
  guardDetailCtrl: GuardDetailCtrl,

  roomDetailMgr: RoomDetailMgr,
  roomDetailCtrl: RoomDetailCtrl,
  roomListMgr: RoomListMgr,
  roomPlayWayMgr: RoomPlayWayMgr,
  roomBlackListMgr: RoomBlackListMgr,
  roomViewNumCtrl: RoomViewNumCtrl,
  userRoomInfoCtrl: UserRoomInfoCtrl,
  roomUserFollowCtrl: RoomUserFollowCtrl,
  roomBgInfoMgr: RoomBgInfoMgr,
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

  rankingMgr: RankingMgr,
  hofInfoCtrl: HofInfoCtrl,
  firstHofInfoMgr: FirstHofInfoMgr,
  firstHofInfoCtrl: FirstHofInfoCtrl,
  rankListInfoCtrl: RankListInfoCtrl,

  postListMgr: PostListMgr,
  postCommentMgr: PostCommentMgr,
  circleListMgr: CircleListMgr,
  gambitListMgr: GambitListMgr,

  userListFriendCtrl: UserListCtrl,
  userListRoomCtrl: UserListCtrl,
  userListPlayCtrl: UserListCtrl,
  userMatchPlayCtrl: UserListCtrl,
  userListPartyPlayCtrl: UserListCtrl,
  teenagerMgr: TeenagerMgr,
  taSelectionMgr: TaSelectionMgr,
  userTagMgr: UserTagMgr,
  starrySkyCtrl: StarrySkyCtrl,
  expandWallMgr0: ExpandWallMgr,
  expandWallMgr1: ExpandWallMgr,
  expandCardLightMgr: ExpandCardLightMgr,
  expandCardLightCtrl: ExpandCardLightCtrl,
  chatShortcutMgr: ChatShortcutMgr,
  intimacyRelationMgr: IntimacyRelationMgr,
  intimacyTaskMgr: IntimacyTaskMgr,
  intimacyTaskCtrl: IntimacyTaskCtrl,
};
