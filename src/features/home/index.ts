import type { ScreenTable } from '../../ui/screen';
import { appStores } from './appContext/stores';
import MainTabs from './tabs/MainTabs';

export { AppContextProvider } from './appContext/AppContext';
export { DeeplinkUtil } from './arrivals/DeeplinkUtil';
export { UserAcquisitionFlowFlag, UserAcquisitionUtil } from './arrivals/UserAcquisitionUtil';
export { usePushAuth } from './arrivals/usePushAuth';
export { lastHome } from './early/lastHome';
export { useIsLoggingIn } from './early/useIsLoggingIn';
export { LocationNative } from './LocationNative';
export * from './published';
export { redDotMgr } from './redDots/RedDotMgr';
export { floatingRoom, floatingRoomSwitch, mediaCtrl } from './sharedState';

/** The state of `useAppContext` for code outside of components. */
export { appStores };
export const appUser = appStores.user.actions;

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
