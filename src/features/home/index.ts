import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';
import { stores } from './appContext/stores';
import MainTabs from './tabs/MainTabs';

export { AppContextProvider, useAppContext, useAppContext as AppDataStore } from './appContext/AppContext';
export { DeeplinkUtil } from './arrivals/DeeplinkUtil';
export { UserAcquisitionFlowFlag, UserAcquisitionUtil } from './arrivals/UserAcquisitionUtil';
export { usePushAuth } from './arrivals/usePushAuth';
export { lastHome } from './early/lastHome';
export { useIsLoggingIn } from './early/useIsLoggingIn';
export { LocationNative } from './LocationNative';
export { matchGuide as CHome_SoulMeetGuide, newcomerTour as CHome_ReportTheVardoGuide } from './page/guides';
export { RedDotCounter as CRedDotCounter, redDotMgr as CRedDotMgr } from './redDots/RedDotMgr';
export {
  DS_KEY,
  floatingRoom as CPartyFloatBtn_Ctrl,
  floatingRoomSwitch as CPartyFloatBtn_Mgr,
  MediaCtrl,
  mediaCtrl,
} from './sharedState';
export { pagAnimationPaths } from './tabs/animations';
export { TabBarItem } from './tabs/TabBarItem';

export const CHome = widget(() => import('./page/HomePage'), 'HomePage');
export const CHomeTop_Menu = widget(() => import('./page/TopMenu'), 'TopMenu');
export const CHomeTop_Header = widget(() => import('./page/HeaderCards'), 'HeaderCards');
export const CHomeMid_GameEntrance = widget(() => import('./page/PartyGames'), 'PartyGames');
export const CHomeMid_friendsPlay = widget(() => import('./page/FriendsPlaying'), 'FriendsPlaying');
export const CHome_Banner = widget(() => import('./page/HomeBanners'), 'HomeBanners');

export const appUser = stores.user.actions;
export { appUser as userStore };
/** The state of `useAppContext` for code outside of components. */
export const appStores = stores;

export const screens = {
  MyHome: {
    // Most starts open this screen, so it isn't loaded separately.
    load: async () => ({ default: MainTabs }),
    routeOptions: { gestureEnabled: false },
    resModuleList: ['MyHome', 'Message', 'Home'],
  },
  CHome_ImageAndVideoPreview: {
    load: () => import('./page/MediaPreview'),
    sample: () => {
      const photos = ['dusk', 'lane'].map((scene) => ({ type: 1, photo: `custom/scene/800x600/${scene}.jpg` }));
      return { selfiePhotoVideoList: [...photos, { type: 0 }], accountId: 10002, index: 1 };
    },
  },
} satisfies ScreenTable;
