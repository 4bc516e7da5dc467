import { G, ke } from '../../framework';
import type { LaunchProperties } from '../../host/contract';
import { setDeviceInfo } from './appInfo';
import { isDevelopmentBuild, isSimulator } from './build';

/** The app's ids on the publishing platform, by area. */
const PLATFORM_IDS = {
  cn: { gameId: '121', channelId: '459' },
  com: { gameId: '114', channelId: '455' },
} as const;
const TEST_PACKAGE = /\.(test|dev)$/;

/** Prepares what the boot chain needs: the data about the app, the servers, the root manager. */
export function prepare(launch: LaunchProperties): void {
  const { isHttps, servers, keys } = ke.host().deployment;
  G.__DEV__ = isDevelopmentBuild() && isSimulator(launch);
  G.httpScheme = isHttps ? 'https' : 'http';
  setDeviceInfo(launch);
  G.isZirvol = !G.appInfo.packName?.startsWith('cn');
  Object.assign(G.sdkCfg, {
    ...PLATFORM_IDS[G.appInfo.isCN ? 'cn' : 'com'],
    host: servers.sdk,
    host_ac: servers.account,
    appId: keys.appId,
    appId_bi: keys.appIdAnalytics,
    appConfigData: {},
    isTest: TEST_PACKAGE.test(launch.packageName),
    session0: launch.session0,
    functionParameters: [],
  });
  ke.deduzaz.installDriver();
  ke.SDK.initConfig({
    isHttps,
    host_sdk_api: servers.sdk,
    host_sdk_report: servers.sdk,
    host_log_report: servers.sdk,
    host_customer_ws: servers.sdk,
    host_customer_resource: servers.sdk,
    host_customer_api: servers.sdk,
  });
  ke.initGMgr();
}
