import { GAME } from '../../data/config/parties';
import { RunningGame, runningGame } from '../../model/rooms/RunningGame';

export { supportedRequests as CMiniApp_apiHasMap } from '../../model/rooms/miniGames';
export { RunningGame as _CWG_mgr, runningGame as CWG_mgr } from '../../model/rooms/RunningGame';
export {
  EntranceButton as CMiniApp_Entrance_Inner,
  PartnerGameEntrance as CMiniApp_Entrance,
  PlayingFriend as CMiniApp_Entrance_FriendPlay,
} from '../../ui/community/PartnerGameEntrance';
/** Names by which code outside this repository reads this folder from `G`. */
export { LoadingCover as CMiniAppLoading } from './container/LoadingCover';
export { MiniAppScreen as CMiniApp_inner } from './container/MiniAppScreen';
export { NewsSubscription as CMiniApp_subscribe } from './container/NewsSubscription';
export { MiniAppView as CMiniApp } from './host/MiniAppView';
export { ProfileCard as CDraProfileCard } from './overGame/ProfileCard';
export { PurchaseDialog as CGamePecharge } from './overGame/PurchaseDialog';
export { FloatingBall as CMiniFloat } from './partner/FloatingBall';
export { GameLayer as CMiniContainer } from './partner/GameLayer';
export { PartnerGame as CMiniApp_Yywz } from './partner/PartnerGame';
export { MiniAppTest as CTestMiniApp, MiniAppTests as CTestMiniApp_list, TestGameStage } from './web/tests';

// The names of the games are initials of their Chinese names.
Object.assign(RunningGame.prototype, {
  isGameOfNHWC: () => runningGame.isGameOf(GAME.drawing),
  isGameOfWZQ: () => runningGame.isGameOf(GAME.fiveInARow),
  isGameOfSSWD: () => runningGame.isGameOf(GAME.undercover),
  isGameOfFXQ: () => runningGame.isGameOf(GAME.flyingChess),
  isGameOfPPWZQ: () => runningGame.isGameOf(GAME.bubbles),
});
