import { G, ke } from '../../framework';
import type { LaunchProperties } from '../../host/contract';
import type { KnownAccount } from '../../model/globals';
import { CommCacheKey } from '../../model/storage/keys';
import { isSimulator } from './build';

/** An overseas package that runs as a China build. */
const CHINA_BY_EXCEPTION = 'ziz.izedizuzuru.viv';

function parse<Result>(text: string | undefined): Result | undefined {
  if (!text) return undefined;
  try {
    return JSON.parse(text) as Result;
  } catch {
    G.log.warn('A launch property is not valid JSON');
    return undefined;
  }
}

const withoutPassword = ({ username, account, unionId, headImg }: KnownAccount): KnownAccount => ({
  username,
  account,
  unionId,
  headImg,
});

/** Sets the data about app and phone from the native side's launch properties. */
export function setDeviceInfo(launch: LaunchProperties): void {
  const { packageName = '', packVersion = '', packageChannelName, version, initParams } = launch;
  const appVersion = packVersion.replace('v', '');
  const accountHistory = parse<KnownAccount[]>(launch.accountHistory) ?? [];
  Object.assign(G.appInfo, {
    deviceId: launch.deviceId,
    deviceName: launch.deviceName,
    packName: packageName,
    appVersion,
    packVersion,
    packChannelName: packageChannelName,
    clid: launch.clid || '1',
    sysVersion: version,
    platform: launch.platform,
    countryCode: launch.countryCode,
    simCountryCode: launch.simCountryCode,
    networkCountryCode: launch.networkCountryCode,
    deviceCpuABI: launch.deviceCpuABI,
    isSimulator: isSimulator(launch),
    language: launch.language || 'zh',
    sysLanguage: launch.sysLanguage,
    isCN: packageName.startsWith('cn.') || packageName === CHINA_BY_EXCEPTION,
    packVersionNum: Number(appVersion.replaceAll('.', '')),
    appVersionNum: ke.STR.getVerNum(appVersion),
    area: launch.area,
    env: launch.env,
    accountHistory,
    initParams: parse(initParams),
  });
  G.globalSysVersion = launch.sysVersion ?? '';
  G.hasNativeLogin = !!initParams;
  if (accountHistory.length) {
    const list = JSON.stringify(accountHistory.map(withoutPassword));
    ke.SYS.asyncLocalStorage.setItem(CommCacheKey.LOGIN_ACCOUNT_LIST, list);
  }
}
