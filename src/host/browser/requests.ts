/*
 * Answers the requests that the app would send to a phone's native side, as a table of functions
 * by name. Notifications without an effect here share one accepting answer, while the others use
 * what the browser has: dialogs, the clipboard, the page title, links and reloads. Facts about the
 * device come from the launch properties, apart from the connection and the memory, which are read
 * when asked for. `openPage` also serves the plugins.
 */
import type { LaunchProperties } from '../contract';
import { clipboard } from './clipboard';
import { chooseLanguage } from './launch';
import { requestPermission } from './permissions';

/**
 * The parameter type `never` lets functions with different data types share one table.
 */
type Request = (data: never) => unknown;

const EQUIPMENT = { equipmentBrand: 'Browser', equipmentModel: 'Web' };
const networkType = (): string => (navigator.onLine ? 'wifi' : 'none');

/**
 * One object is handed to every caller that gets it, so it must not be changed.
 */
const done = { status: 1 };
const accepted = () => done;

/** Notifications for a phone's native side, which have no effect in a browser. */
const NEWS = `openStartPage rnLoadSuccess softInputResize hideNavigationBar systemNavigationBar protocolAgree
  protocolReject lockToPortrait app_page loginSuccess loginFail kesuLogin kesuCanLogout kesuAccountCreate kesuAccountLogin kesuRoleCreate
  kesuRoleLogin kesuPushRedDot kesuSetAdjustParam`.split(/\s+/);

export function openPage(url: string): void {
  // Relative addresses are resolved against the page first, so `/help` passes with the page's own
  // protocol, while `mailto:` throws.
  if (!/^https?:/.test(new URL(url, location.href).protocol)) throw { code: 'param', msg: 'Only web pages open' };
  globalThis.open(url, '_blank', 'noopener');
}

function saveImage(base64: string): void {
  // `base64` must be the bare data, as the prefix is added here. The click on a link with
  // `download` saves the picture under the current time in milliseconds.
  const link = document.createElement('a');
  Object.assign(link, { href: `data:image/png;base64,${base64}`, download: `${Date.now()}.png` });
  link.click();
}

/** A browser without a share dialog shows the address for copying. */
async function share({ title, url }: { title?: string; url?: string }): Promise<{ shareState: string }> {
  try {
    // `prompt` gives null when it is cancelled, which counts as not shared.
    if (!('share' in navigator)) return { shareState: globalThis.prompt(title, url) === null ? '0' : '1' };
    await navigator.share({ title, url });
    return { shareState: '1' };
  } catch {
    // Closing the browser's share dialog also rejects and ends up here.
    return { shareState: '0' };
  }
}

/** Only some browsers report the device's memory, in gigabytes. */
type MemoryTeller = Navigator & { deviceMemory?: number };

function describeDevice(launch: LaunchProperties): object {
  // Where the browser doesn't report it, `memoryState` stays undefined and vanishes from the JSON
  // text; a value of 8 becomes `8G`.
  const { deviceMemory } = navigator as MemoryTeller;
  return {
    deviceId: launch.deviceId,
    deviceName: launch.deviceName,
    packageId: launch.packageName,
    packageVersion: launch.packVersion,
    platform: launch.platform,
    phoneSystemVersion: launch.sysVersion,
    phoneSystemLang: launch.sysLanguage,
    networkType: networkType(),
    memoryState: deviceMemory && `${deviceMemory}G`,
    cpuType: launch.deviceCpuABI,
    equipmentArea: launch.countryCode,
    ...EQUIPMENT,
  };
}

/** A phone's native requests by name, as far as a browser can implement them. */
export function createRequests(launch: LaunchProperties): Readonly<Record<string, Request>> {
  // Kept before any badge is added: `messageBadge` builds on this title, so 2 and then 3 unread
  // messages give `(3)` and not `(3) (2)`, and 0 restores it.
  const title = document.title;
  return {
    ...Object.fromEntries(NEWS.map((name) => [name, accepted])),
    bootPlugins: () => ({ list: [] }),
    bootPlugin: accepted,
    // A second call finds no element and does nothing.
    closeStartPage: () => document.getElementById('start')?.remove(),
    doJsReady: () => ({
      appVersion: launch.packVersion,
      packageName: launch.packageName,
      sysLanguage: launch.sysLanguage,
      userLanguage: '',
      channelLanguage: launch.sysLanguage,
      functionParameters: ['login', 'push', 'restartApp', 'openUrl', 'chooseLang', 'record'],
      egretNTVersion: '',
      equipmentInfo: {
        os: launch.platform,
        osVersion: launch.sysVersion,
        ...EQUIPMENT,
      },
    }),
    getDeviceId: () => ({ deviceId: launch.deviceId }),
    // The answer is JSON text, not an object as for the neighbouring requests.
    getAppInfo: () => JSON.stringify(describeDevice(launch)),
    restartApp: () => location.reload(),
    chooseLang: ({ lang = '' }: { lang?: string }) => chooseLanguage(lang),
    // A dialog closed without an answer counts as `0`, like a refusal; a missing microphone counts
    // as `1`, because `requestPermission` reports it as granted.
    requestAudioReject: async () => ({
      audioState: (await requestPermission('microphone')) === 'granted' ? '1' : '0',
    }),
    requestAlbumReject: () => ({ albumState: '1' }),
    messageBadge: ({ unread = 0 }: { unread?: number }) => {
      document.title = unread ? `(${unread}) ${title}` : title;
    },
    systemShare: ({ shareTitle, shareURL }: { shareTitle?: string; shareURL?: string }) =>
      share({ title: shareTitle, url: shareURL }),
    setClipboardData: ({ content = '' }: { content?: string }) => clipboard.write(content),
    kesuGetNetworkType: () => ({ type: networkType() }),
    kesuOpenUrl: ({ url }: { url: string }) => {
      openPage(url);
      return done;
    },
    kesuSaveImgToLocal: ({ base64 }: { base64: string }) => {
      saveImage(base64);
      return done;
    },
  };
}
