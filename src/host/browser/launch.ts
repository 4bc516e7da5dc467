import type { Deployment, LaunchProperties } from '../contract';
import { LOCAL_KEYS } from './keys';
import { newId } from './newId';

const DEVICE_KEY = 'vimbo-device';
const LANGUAGE_KEY = 'vimbo-language';

/** A device id for each browser profile, as each phone has one. */
function deviceId(): string {
  const fresh = `web-${newId()}`;
  try {
    const known = localStorage.getItem(DEVICE_KEY);
    if (known) return known;
    localStorage.setItem(DEVICE_KEY, fresh);
  } catch {
    // Without storage every visit counts as a new device.
  }
  return fresh;
}

function chosenLanguage(): string | null {
  try {
    return localStorage.getItem(LANGUAGE_KEY);
  } catch {
    return null;
  }
}
/** Takes effect at the next start. */
export function chooseLanguage(language: string): void {
  localStorage.setItem(LANGUAGE_KEY, language);
  location.reload();
}

/** A phone's launch properties, simulated in the browser; query parameters override them, to try out other devices. */
export function launchProperties(): LaunchProperties {
  const properties: LaunchProperties = {
    deviceId: deviceId(),
    deviceName: 'Browser',
    packageName: 'cn.vimbo.app',
    packVersion: 'v1.2.8',
    packageChannelName: 'cn.vimbo.app',
    clid: '1',
    version: '17.0',
    sysVersion: '17.0',
    platform: 'ios',
    countryCode: 'CN',
    simCountryCode: 'CN',
    networkCountryCode: 'CN',
    deviceCpuABI: 'arm64-v8a',
    isSimulator: '0',
    language: chosenLanguage() ?? 'en',
    sysLanguage: navigator.language || 'en',
    area: 'cn',
    env: 'prod',
  };
  const asked = [...new URLSearchParams(location.search)].filter(([name]) => name in properties);
  return Object.assign(properties, Object.fromEntries(asked));
}

/** Where phones rate and update the app; a page of the local server stands in for them. */
const STORES = ['appStorePage', 'appStoreReview', 'playPage', 'meizuPage', 'baiduPage', 'qh360Page'].concat([
  'chinaDownload',
  'overseasDownload',
  'chinaMarket',
  'overseasMarket',
]);

/** Every server is a path below the page's own address. */
export function deployment(): Deployment {
  const { host, protocol, origin } = location;
  const store = `${origin}/pages/store?lang=${chosenLanguage() ?? 'en'}`;
  return {
    isHttps: protocol === 'https:',
    servers: {
      community: `${host}/community`,
      account: `${host}/account`,
      sdk: `${host}/sdk`,
      files: `${host}/files`,
      resources: host,
      im: `${host}/im`,
      notices: `${host}/notices`,
      voices: `${host}/voices`,
      pages: `${host}/pages`,
    },
    keys: {
      ...LOCAL_KEYS,
      ...Object.fromEntries(STORES.map((name) => [name, store])),
      shareHost: `${host}/pages/share`,
    },
  };
}
