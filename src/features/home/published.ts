/** Names by which code outside this repository reads this folder from `G`. */

import { appStores } from '../../model/shared/appStores';
import { widget } from '../../ui';

export { RedDotCounter as CRedDotCounter, RedDotCounter, redDotMgr as CRedDotMgr } from '../../model/shared/RedDotMgr';
export {
  floatingRoom as CPartyFloatBtn_Ctrl,
  floatingRoomSwitch as CPartyFloatBtn_Mgr,
} from '../../ui/community/floatingRoom';
export { DS_KEY, MediaCtrl } from '../../ui/media/otherPlayback';
export { useAppContext as AppDataStore, useAppContext } from './appContext/AppContext';
export { matchGuide as CHome_SoulMeetGuide, newcomerTour as CHome_ReportTheVardoGuide } from './page/guides';
export { pagAnimationPaths } from './tabs/animations';
export { TabBarItem } from './tabs/TabBarItem';

export const userStore = appStores.user.actions;
export const CHome = widget(() => import('./page/HomePage'), 'HomePage');
export const CHomeTop_Menu = widget(() => import('./page/TopMenu'), 'TopMenu');
export const CHomeTop_Header = widget(() => import('./page/HeaderCards'), 'HeaderCards');
export const CHomeMid_GameEntrance = widget(() => import('./page/PartyGames'), 'PartyGames');
export const CHomeMid_friendsPlay = widget(() => import('./page/FriendsPlaying'), 'FriendsPlaying');
