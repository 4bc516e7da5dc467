import { speak, worded } from '../../data';
import { G, ke } from '../../framework';
import type { AppConfigData } from '../../framework/requests/platform';
import { noteFailedStart } from '../../ui/device/restart';
import { keepOneLoginAdapter } from './loginAdapters';
import { setDownloadLimits } from './resourceCache';

/** The codes of start errors, which the start error page shows. */
const BOOT_ERROR = { project: 101, appConfig: 102, sdk: 103, deviceId: 107, accountSdk: 108 } as const;
export interface BootError {
  code: number | string;
}
type Next = ke.Next;

const NO_DEVICE_ID = 'deviceId';
/** The last version of hosts without plugins. */
const LAST_WITHOUT_PLUGINS = 1_000_009;
const LAST_WITHOUT_PLUGINS_VIVO = 1_001_000;
const TEST_WITHOUT_PLUGINS = 9_009_008;
const VIVO = 'cn.kesucommunity.android.vivo';
/** Builds that start without their own device id. */
const ASKS_DEVICE_ID = {
  versions: [1_001_009, 9_009_009],
  channels: ['cn.kesucommunity.android', 'cn.kesucommunity.android.huawei'],
};
const FIRST_WITH_NATIVE_AGREEMENT = 1_002_001;
/** Preloading pictures must not delay the first screen. */
const PREFETCH_DELAY_MS = 1000;
const CHINA = 1;
const OVERSEAS = 2;
const THEME = '#AA85FF';

const version = (): number => G.appInfo.appVersionNum ?? 0;
const area = (): number => (G.appInfo.isCN ? CHINA : OVERSEAS);
const failWith = (code: number, next: Next) => (error?: unknown) => next(ke.isError(error) ? { code } : undefined);

function hasPlugins(): boolean {
  if (version() <= LAST_WITHOUT_PLUGINS || version() === TEST_WITHOUT_PLUGINS) return false;
  return G.appInfo.packChannelName !== VIVO || version() > LAST_WITHOUT_PLUGINS_VIVO;
}

function bootPlugins(next: Next): void {
  if (!hasPlugins()) return next();
  ke.AB.mgr.boot((error) => (ke.isError(error) ? next() : ke.AB.mgr.bootPlugin('*', () => next())));
}

function askDeviceId(next: Next): void {
  const { versions, channels } = ASKS_DEVICE_ID;
  const isAsked = versions.includes(version()) && channels.includes(G.appInfo.packChannelName ?? '');
  if (ke.SYS.isIOS || !isAsked) return next();
  ke.SYS.native.request('getDeviceId', {}, (error, answer) => {
    const { deviceId } = (answer ?? {}) as { deviceId?: string };
    if (deviceId) G.appInfo.deviceId = deviceId;
    else if (ke.isError(error)) G.log.error('getDeviceId', error);
    else G.log.error('获取到了空的设备号了，请检查！！！！！');
    next();
  });
}

function reportStart(): void {
  const { platform, packVersion } = G.appInfo;
  G.postSdkAc('/user/config/query/json', { platform, version: packVersion, area: area(), appId: G.sdkCfg.appId });
}

interface AppConfig {
  url?: string;
  data: AppConfigData;
}

/** The settings that the native side passes with a user; nothing if some are missing. */
function configFromLaunch(): AppConfig | undefined {
  const { url, data } = G.appInfo.initParams ?? {};
  const value = (path: string): unknown => ke.OBJ.getValue(data, path);
  const parents = ['agreementConfig.jsonConfig', 'gfsdkConfig', 'gameConfig', 'customerConfig', 'switches', 'rnConfig'];
  if (parents.some((path) => typeof value(path) !== 'object' || value(path) === null)) return undefined;
  const fields = {
    agreementConfig: 'agreementConfig',
    agreementUrl: 'agreementConfig.jsonConfig.agreementUrl',
    appConfig: 'gfsdkConfig.officialConfig',
    clId: 'gameConfig.clid',
    customerLang: 'customerConfig.customerLang',
    gameId: 'gameConfig.gameId',
    nativeReportForbidden: 'switches.nativeReportForbidden',
    reportSwitch: 'switches.reportSwitch',
    rnLang: 'rnConfig.rnLang',
    nativeAbility: 'nativeAbilityList',
  };
  return { url, data: Object.fromEntries(Object.entries(fields).map(([field, path]) => [field, value(path)])) };
}

const { PLUGIN, ADAPTER, API } = ke.AB;
const keepForSdk = (api: 'setItem' | 'removeItem', value: string | undefined, done: ke.Done): void =>
  ke.AB.mgr
    .getPlugin(PLUGIN.storage)
    .run(ADAPTER.storage.default, API.storage[api], { key: 'initParams', value }, done);

/** For a user passed by the native side, the SDK logs in by itself with what it finds in storage. */
function takeLaunchConfig(done: (config?: AppConfig) => void): void {
  const config = configFromLaunch();
  const giveUp = (): void => {
    G.hasNativeLogin = false;
    keepForSdk('removeItem', undefined, () => done());
  };
  if (!config) return giveUp();
  keepForSdk('setItem', JSON.stringify(G.appInfo.initParams), (error) => (ke.isError(error) ? giveUp() : done(config)));
}

function askServerForConfig(done: (error?: BootError, config?: AppConfig) => void): void {
  const { packName, language, sysLanguage, simCountryCode, networkCountryCode, platform, deviceId } = G.appInfo;
  const request = {
    packageName: packName,
    language: language || 'zh',
    sysLanguage,
    simCountryCode,
    networkCountryCode,
    session0: G.sdkCfg.session0,
    platform,
    version: version(),
    deviceId: ke.SYS.isIOS ? deviceId : NO_DEVICE_ID,
  };
  G.postSdk('/pack/queryAppConfig', request, (error, reply) => {
    if (error || !reply?.data || reply.code) return done({ code: reply?.code || BOOT_ERROR.appConfig });
    done(undefined, { url: reply.url, data: reply.data });
  });
}

function loadAppConfig(next: Next): void {
  reportStart();
  const apply = ({ url, data }: AppConfig): void => {
    G.sdkCfg.urlByQueryAppConfig = url;
    G.sdkCfg.appConfigData = data;
    speak(data.rnLang);
    if (!ke.SYS.isIOS && version() >= FIRST_WITH_NATIVE_AGREEMENT) {
      G.appInfo.nativeAbilityAgreement = !!data.nativeAbility?.includes('agreement');
    }
    next();
  };
  const askServer = (): void =>
    askServerForConfig((error, config) => (config ? apply(config) : next(error ?? { code: BOOT_ERROR.appConfig })));
  if (G.hasNativeLogin) takeLaunchConfig((config) => (config ? apply(config) : askServer()));
  else keepForSdk('removeItem', undefined, askServer);
}

function configureAccountSdk(next: Next): void {
  const { isHttps, keys } = ke.host().deployment;
  const { protocol = '', privacy = '' } = G.sdkCfg.appConfigData.agreementConfig?.htmlConfig ?? {};
  ke.AC.sdk.setInitConfig(
    {
      sdkApiHost: G.sdkCfg.host ?? '',
      sdkIsHttps: isHttps ? 1 : 0,
      servHost: G.sdkCfg.host_ac ?? '',
      servIsHttps: isHttps ? 1 : 0,
      servIsHttp: isHttps ? 0 : 1,
      deviceId: G.appInfo.deviceId,
      adapterName: ke.SYS.isIOS ? 'ios' : 'google',
      pkVersion: G.appInfo.packVersion ?? '',
      clid: 1,
      area: area(),
      appId: G.sdkCfg.appId ?? '',
      lang: G.sdkCfg.appConfigData.rnLang,
      oneClickLoginCfg: {
        logBtnText: worded('本机一键登录'),
        switchBtnText: worded('其他号码登录'),
        lastLoginText: worded('上次登录'),
        privacyBefore: worded('我已阅读并同意'),
        privacyCheckAlert: G.LANG.login_after_agreeing,
        privacyOneText: G.LANG.user_agreement,
        privacyTwoText: G.LANG.privacy_agreement,
        themeColor: THEME,
        protocol,
        privacy,
      },
      payReferer: keys.payReferer,
    },
    failWith(BOOT_ERROR.accountSdk, next),
  );
}

function startSdk(next: Next): void {
  if (!G.sdk) return next({ code: BOOT_ERROR.sdk });
  G.sdk.run('init', {}, (error) => {
    if (ke.isError(error)) return next({ code: BOOT_ERROR.sdk });
    ke.PROJ.handleAreaEnvCfg(G.appInfo.isCN ? 'China' : 'America', 'prod');
    ke.R.cdnList = [`${ke.PROJ.cdnUrl}/`];
    ke.getGMgr()?.initGwMgrUrl();
    next();
  });
}

/** Runs everything that the first screen depends on. The first error ends it; errors always have a code. */
export function boot(done: (error?: BootError) => void): void {
  ke.CHAIN.begin()
    .then((_before, next) => bootPlugins(next))
    .then((_before, next) => askDeviceId(next))
    .then((_before, next) => next(G.appInfo.deviceId === NO_DEVICE_ID && { code: BOOT_ERROR.deviceId }))
    .then((_before, next) => {
      setDownloadLimits();
      next();
    })
    .then((_before, next) => ke.SYS.api.run('doJsReady', {}, () => next()))
    .then((_before, next) => ke.PROJ.load(failWith(BOOT_ERROR.project, next)))
    .then((_before, next) => loadAppConfig(next))
    // These are independent; running them in parallel saves a round trip before the first screen.
    .parallel([configureAccountSdk, startSdk])
    .end((error) => {
      if (ke.isError(error)) noteFailedStart();
      else if (!G.__DEV__) ke.setTimeout(() => G.resFetcher.fetch(['MyHome', 'Post', 'Login']), PREFETCH_DELAY_MS);
      done(error as BootError | undefined);
    });
}

export function installBoot(): void {
  ke.AB.mgr.setBootPluginResultHandler(keepOneLoginAdapter);
  G.initResModules();
}
