import { Dimensions, PixelRatio } from 'react-native';
import { G, ke } from '../../../framework';
import { screen as app } from '../../../framework/rx';
import { supportedRequests } from '../../../model/rooms/miniGames';
import { getBottomSpace, getStatusBarHeight } from '../../../ui';

const CENT = 100;
const round = (size: number): number => Math.round(size * CENT) / CENT;

/** Provides the framework with a mini-app's configuration from the server. */
export function giveConfig(
  { appId = '' }: { appId?: string },
  reply: (error?: unknown, cfg?: ke.MA.MiniAppConfig) => void,
): void {
  const app = G.maMgr.getMb(appId);
  if (!app) {
    const errorMsg = 'miniapp_registerCfgGetter:G.maMgr.getMb(appId) is null';
    G.APIClient.errorLog({ errorMsg }).catch(ke.quietly);
    return;
  }
  const { appIco, appKey, appEncryptKey, entry, vconsoleUrl, apiOpenedMap = {} } = app.data;
  reply(undefined, {
    appId,
    appIco,
    appKey,
    cryptoKey: appEncryptKey,
    entry,
    vConsoleUrl: vconsoleUrl,
    apiOpenedMap: apiOpenedMap as Record<string, number>,
    apiHasMap: supportedRequests,
    keConsoleEnabled: G.accCtrl.data.isConsoleWhileUser === 1,
    cacheRootType: ke.SYS.isIOS ? 'cache' : 'doc',
    showFPS: !!G.sdkCfg.isTest,
    keyboardInputEnabled: true,
    logLvl: 0,
  });
}

/** Provides a page with data about the phone, and with the options with which the game was opened. */
export function giveInfo(_miniApp: unknown, reply: (error?: unknown, infoMap?: object) => void): void {
  ke.SYS.native.request('getAppInfo', '', (error, info) => {
    // Browsers know only the launch properties.
    const { deviceName, systemVersion: phoneSystemVersion, platform } = ke.AB.mgr.appInfo;
    const told = ke.isError(error) ? {} : ke.recordFromJson(typeof info === 'string' ? info : JSON.stringify(info));
    const phone: Record<string, unknown> = { deviceName, phoneSystemVersion, platform, ...told };
    const screen = Dimensions.get('screen');
    const statusBarHeight = round(getStatusBarHeight());
    const { deviceId, sysLanguage, language, appVersion, packVersion } = G.appInfo;
    reply(undefined, {
      deviceInfo: {
        deviceId,
        model: phone.deviceName,
        brand: phone.equipmentBrand,
        system: phone.platform,
        systemVersion: phone.phoneSystemVersion,
        lang: sysLanguage,
        appLang: language || 'zh',
        appVersion,
        packageVersion: packVersion,
        pixelRatio: PixelRatio.get(),
        screenWidth: round(screen.width),
        screenHeight: round(screen.height),
        windowWidth: round(app.width),
        windowHeight: round(app.height),
        safeAreaWidth: round(app.width),
        safeAreaHeight: round(screen.height - statusBarHeight - getBottomSpace()),
        safeAreaX: 0,
        safeAreaY: statusBarHeight,
        statusBarHeight,
      },
      options: G.miniAppOptions,
    });
  });
}
