import { appStores, appUser } from '../../model/shared/appStores';
import { entranceSheet } from '../../ui/community/PartnerGameEntrance';
import type { ScreenTable } from '../../ui/screen';
import MainTabs from './tabs/MainTabs';

export { UserAcquisitionFlowFlag, UserAcquisitionUtil } from '../../model/account/UserAcquisitionUtil';
export { redDotMgr } from '../../model/shared/RedDotMgr';
export { lastHome } from '../../model/storage/lastHome';
export { floatingRoom, floatingRoomSwitch } from '../../ui/community/floatingRoom';
export { LocationNative } from '../../ui/device/LocationNative';
export { usePushAuth } from '../../ui/device/usePushAuth';
export { mediaCtrl } from '../../ui/media/otherPlayback';
export { AppContextProvider } from './appContext/AppContext';
export { DeeplinkUtil } from './arrivals/DeeplinkUtil';
export { useIsLoggingIn } from './early/useIsLoggingIn';
export * from './published';

/** The state of `useAppContext` for code outside of components. */
export { appStores, appUser };

export const sheets = [entranceSheet];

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
