import type { Done } from './CHAIN';
import { HANDLER_TYPE, handlerMgr } from './registries';

interface AudioSdkSettings {
  appId?: number;
  appKey?: string;
  /** How long a user signature is valid, in seconds. */
  expireTime?: number;
}

/** All settings of the project's configuration; each is declared once, with its default. */
export interface ProjectValues {
  host: string;
  serviceUrl: string;
  wsUrl: string;
  fileHost: string;
  wsServerUrl: string;
  cdnUrl: string;
  cdnList: string[];
  rnVersion: string;
  appId_im: string;
  businessEmail: string;
  tencentAudioSdkCfg: AudioSdkSettings;
  smSdkCfg: { url?: string };
  toAlertJsErr: boolean;
  testViewEnabledMap: Record<string, boolean>;
  hello: string;
  maInputEnabledAndroid: boolean;
  postThumbnailQuality: number;
  postThumbnailWidth0: number;
  postThumbnailWidth1: number;
  postThumbnailMode: 'size' | 'percent';
  postThumbnailPercent: number;
  postDetailThumbnailQuality: number;
  postDetailThumbnailWidth0: number;
  postDetailThumbnailWidth1: number;
  projName: string;
  reroVureId: string;
  isHttps: boolean;
  port: string;
  port_ssl: string;
  sdkGameName: string;
  version: string;
}
type Key = keyof ProjectValues;
export type ProjectConfig = Partial<ProjectValues> & {
  /** The tag of the developer's own configuration, which is applied over this one. */
  my?: string;
  __area2EnvCfg?: Record<string, Record<string, Partial<ProjectValues>>>;
};

const defaults = new Map<Key, unknown>();
const assigned = new Map<Key, unknown>();
let loaded: ProjectConfig = {};
let selected: Partial<ProjectValues> = {};

function declare(key: Key, value: unknown): void {
  defaults.set(key, value);
  if (Object.hasOwn(PROJ, key)) return;
  Object.defineProperty(PROJ, key, {
    enumerable: true,
    get: () => assigned.get(key) ?? selected[key] ?? loaded[key] ?? defaults.get(key),
    set: (next: unknown) => assigned.set(key, next),
  });
}

function fetchConfig(tag: string, done: (error: unknown, config?: ProjectConfig) => void): void {
  if (handlerMgr.has(HANDLER_TYPE.PROJ_$loadCfg)) handlerMgr.run(HANDLER_TYPE.PROJ_$loadCfg, tag, undefined, done);
  else done(`Tag [${tag}] for PROJ error!`);
}

const methods = {
  genVGs: <K extends Key>(key: K, value?: ProjectValues[K]): void => declare(key, value),
  genBGs: (key: Key): void => declare(key, false),

  load(done: Done): void {
    fetchConfig('project.json', (error, config = {}) => {
      if (error) return done(error);
      if (!config.my) {
        loaded = config;
        return done();
      }
      fetchConfig(config.my, (overlayError, overlay) => {
        if (overlayError) return done(overlayError);
        loaded = { ...config, ...overlay };
        done();
      });
    });
  },

  /** Applies the settings of one area and environment over the configuration. */
  handleAreaEnvCfg(area: string, environment: string): void {
    selected = loaded.__area2EnvCfg?.[area]?.[environment] ?? {};
  },
  /** Called after every start of the SDK, mostly without a name; the chosen area is kept. */
  handleEnvCfg(_environment?: string): void {},
};

/** The project's configuration, read at each use. */
export const PROJ = methods as typeof methods & ProjectValues;
for (const key of ['projName', 'reroVureId', 'isHttps', 'port', 'port_ssl', 'sdkGameName', 'version'] as const) {
  declare(key, undefined);
}
