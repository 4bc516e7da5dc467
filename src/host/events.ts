import type { NetworkState } from './abilities';

/** Events of the native side, with their data. */
export interface HostEvents {
  callRn: News<AppNews>;
  /** Android: the first permissions have been requested, after "protocolAgree". The login page waits for this. */
  callRnInHome: { event: 'afterPermission' };
  /** The phone has a new push token. */
  sdkOnEvent: {
    status: 1;
    event: 'updatePushDeviceId' | 'updateAppInfo';
    /** `equipmentInfo` with "updateAppInfo". */
    data: { pushDeviceId?: string; equipmentInfo?: { pushDeviceId: string } };
  };
  /** "readyLogout" asks with the number `uk` whether the user may log out; the app answers with "kesuCanLogout". */
  kesuOnEvent: {
    event: 'netChanged' | 'readyLogout' | 'logout' | 'disposeAccount' | 'btnBack';
    uk?: string;
    isConnected?: boolean;
    networkType?: string;
  };
  'network.onChanged': NetworkState;
  /**
   * The result of the carrier's page. `type` is "oneClick", with the carrier's `token` and `requestId` as `data`; "another" if
   * the user wants to enter a number; or the name of another login method, with its provider's answer. `err` is "cancel" if
   * the user has closed the page.
   */
  'login.oneClickLoginEvent': { type?: string; data?: object; err?: unknown; errCode?: number; privacyState?: boolean };
  /** A song requested by "preload" has been downloaded. */
  'music_engine.musicEngineEvent': { type: 'preloadComplete'; musicId: string };
}

type News<All> = { [Event in keyof All]: { event: Event; data: All[Event] } }[keyof All];

/** Events that arrive as "callRn": `event` holds the name, `data` these values. */
export interface AppNews {
  /** The user has pressed a notification; also sent after a start, once "rnLoadSuccess" was called. */
  pushNotification: Arrival;
  /** The user has opened a link to the app. */
  deeplink: Arrival;
  /** The answer to "requestPushAuth"; "1" if notifications are enabled. */
  requestPushAuth: { pushState: string };
  /** The answer to "requestAudioReject", raised by the app itself; "1" means yes. */
  requestAudioReject: { audioState: string };
  /** The answer to "systemShare", raised by the app itself; "1" if it was shared. */
  systemShare: { shareState: string };
  /** The app has sent a request that this host is too old for; the user is offered an update. */
  noSuchFunction: { missingEventName: string };
  /** Why the app crashed the last time; sent to the statistics. */
  appCrashReport: unknown;
  /** The answer to "txMedia". */
  txMedia: { action: string; status: string; musicInfo?: unknown };
}

/** The destination of a notification or link: the messages ("default"), or another place. */
export interface Arrival {
  toPageType?: 'default' | 'customData';
  /** JSON text like {"shiftCode":"SHIFT_VOICE_ROOM","roomId":12}, created by the community's server. */
  customData?: string;
}
