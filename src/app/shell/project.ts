import { G, ke } from '../../framework';
import type { Deployment, LaunchProperties } from '../../host/contract';
import { isDevelopmentBuild, isSimulator } from './build';

const RN_VERSION = '1.11.1';
const AUDIO_SIGNATURE_S = 604_800;

/** A developer's own settings, applied over the configuration. */
export const $myProjCfg: ke.ProjectConfig = {};

const DEFAULTS: Partial<ke.ProjectValues> = {
  cdnList: [],
  tencentAudioSdkCfg: {},
  smSdkCfg: {},
  testViewEnabledMap: {},
  postThumbnailQuality: 50,
  postThumbnailWidth0: 300,
  postThumbnailWidth1: 600,
  postThumbnailMode: 'size',
  postThumbnailPercent: 50,
  postDetailThumbnailQuality: 80,
  postDetailThumbnailWidth0: 600,
  postDetailThumbnailWidth1: 1200,
};
const WITHOUT_DEFAULT = [
  ...(['host', 'serviceUrl', 'wsUrl', 'wsServerUrl', 'fileHost', 'cdnUrl', 'rnVersion', 'appId_im'] as const),
  ...(['businessEmail', 'hello', 'maInputEnabledAndroid'] as const),
];

export function declareProjectKeys(): void {
  ke.PROJ.genBGs('toAlertJsErr');
  for (const key of WITHOUT_DEFAULT) ke.PROJ.genVGs(key);
  for (const key of Object.keys(DEFAULTS) as (keyof typeof DEFAULTS)[]) ke.PROJ.genVGs(key, DEFAULTS[key]);
}

/** Every build has the servers of its own area and environment; the entries contain only the other differences. */
const AREAS: ke.ProjectConfig['__area2EnvCfg'] = {
  China: {
    prod: { hello: 'China', toAlertJsErr: false },
    aud: {},
    test: { hello: 'China-test' },
    dev: { hello: 'China-dev' },
    pre: { hello: 'China-test' },
  },
  America: {
    prod: { hello: 'America', toAlertJsErr: false },
    test: { hello: 'America-test' },
    dev: { hello: 'America-dev' },
  },
};

function projectOf({ isHttps, servers, keys }: Deployment): ke.ProjectConfig {
  const [http, ws] = isHttps ? ['https', 'wss'] : ['http', 'ws'];
  return {
    my: 'my-project.json',
    hello: 'default',
    isHttps,
    host: servers.community,
    serviceUrl: `${http}://${servers.pages}/service`,
    wsUrl: `${ws}://${servers.notices}`,
    wsServerUrl: `${ws}://${servers.im}`,
    fileHost: `${http}://${servers.files}`,
    cdnUrl: `${http}://${servers.resources}`,
    rnVersion: RN_VERSION,
    appId_im: keys.appId,
    businessEmail: keys.businessEmail,
    tencentAudioSdkCfg: {
      appId: Number(keys.audioAppId) || undefined,
      appKey: keys.audioAppKey,
      expireTime: AUDIO_SIGNATURE_S,
    },
    toAlertJsErr: true,
    __area2EnvCfg: AREAS,
  };
}

/** Provides the project's configuration to the framework. */
export function prepareProj(launch: LaunchProperties): void {
  const takesAnyTag = isDevelopmentBuild() && isSimulator(launch);
  ke.handlerMgr.register(
    ke.HANDLER_TYPE.PROJ_$loadCfg,
    (tag: string, _context: unknown, done: (error: unknown, config?: ke.ProjectConfig) => void) => {
      if (tag === 'project.json') done(undefined, projectOf(ke.host().deployment));
      else if (takesAnyTag || tag === 'my-project.json') done(undefined, isDevelopmentBuild() ? G.$myProjCfg : {});
      else done(`Tag [${tag}] for PROJ error!`);
    },
  );
}
