import type { LaunchProperties } from '../contract';

type Request = (data: never) => unknown;

async function microphone(): Promise<'0' | '1'> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of stream.getTracks()) track.stop();
    return '1';
  } catch {
    return '0';
  }
}

const done = () => ({});

/** What the native side of a phone does when the app asks for it by name, as far as a browser can. */
export function createRequests(launch: LaunchProperties): Readonly<Record<string, Request>> {
  const title = document.title;
  return {
    bootPlugins: () => ({ list: [] }),
    bootPlugin: done,
    doJsReady: () => ({
      appVersion: launch.packVersion,
      packageName: launch.packageName,
      sysLanguage: launch.sysLanguage,
      userLanguage: '',
      channelLanguage: launch.sysLanguage,
      functionParameters: ['login', 'push', 'restartApp'],
      egretNTVersion: '',
      equipmentInfo: {
        os: launch.platform,
        osVersion: launch.sysVersion,
        equipmentBrand: 'Browser',
        equipmentModel: 'Web',
      },
    }),
    getDeviceId: () => ({ deviceId: launch.deviceId }),
    restartApp: () => location.reload(),
    requestAudioReject: async () => ({ audioState: await microphone() }),
    requestAlbumReject: () => ({ albumState: '1' }),
    messageBadge: ({ unread = 0 }: { unread?: number }) => {
      document.title = unread ? `(${unread}) ${title}` : title;
    },
    setClipboard: ({ text = '' }: { text?: string }) => navigator.clipboard.writeText(text),
    getClipboard: async () => ({ text: await navigator.clipboard.readText() }),
    systemShare: ({ shareTitle, shareURL }: { shareTitle?: string; shareURL?: string }) =>
      navigator.share?.({ title: shareTitle, url: shareURL }),
    // The page is on screen from the first moment, so there is no start page to open or close.
    openStartPage: done,
    closeStartPage: done,
    rnLoadSuccess: done,
    loginSuccess: done,
    kesuLogin: done,
    app_page: done,
  };
}
