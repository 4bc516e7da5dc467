import type { NetworkState } from './abilities';

/** What the native side tells by itself, and what comes with it. */
export interface HostEvents {
  callRn: News<AppNews>;
  /** Android: the phone's first permissions have been asked for, after "protocolAgree". The login page waits for this. */
  callRnInHome: { event: 'afterPermission' };
  /** The phone has another address for its notices. */
  sdkOnEvent: {
    status: 1;
    event: 'updatePushDeviceId' | 'updateAppInfo';
    /** `equipmentInfo` with "updateAppInfo". */
    data: { pushDeviceId?: string; equipmentInfo?: { pushDeviceId: string } };
  };
  /** "readyLogout" asks under the number `uk`; the app answers with "kesuCanLogout". */
  kesuOnEvent: {
    event: 'netChanged' | 'readyLogout' | 'logout' | 'disposeAccount' | 'btnBack';
    uk?: string;
    isConnected?: boolean;
    networkType?: string;
  };
  'network.onChanged': NetworkState;
  /** How the carrier's page ended: `type` is the way in that the user took, and `data` what that provider says. */
  'login.oneClickLoginEvent': { type?: string; data?: object; err?: unknown; errCode?: number; privacyState?: boolean };
  /** A song that "preload" was asked for is there. */
  'music_engine.musicEngineEvent': { type: 'preloadComplete'; musicId: string };
}

type News<All> = { [Event in keyof All]: { event: Event; data: All[Event] } }[keyof All];

/** What comes as "callRn": `event` has the name, `data` this. */
export interface AppNews {
  /** The user has pressed a notice; also right after a start, once "rnLoadSuccess" was asked. */
  pushNotification: Arrival;
  /** The user has followed a link to the app. */
  deeplink: Arrival;
  /** The answer to "requestPushAuth"; "1" is yes. */
  requestPushAuth: { pushState: string };
  /** The answer to "requestAudioReject"; "1" is yes. */
  requestAudioReject: { audioState: string };
  /** The answer to "systemShare"; "1" when it was shared. */
  systemShare: { shareState: string };
  /** The app has asked for something that this host is too old for: the user is offered a newer one. */
  noSuchFunction: { missingEventName: string };
  /** Why the app ended the last time; it goes to the statistics. */
  appCrashReport: unknown;
  /** The answer to "txMedia". */
  txMedia: { action: string; status: string; musicInfo?: unknown };
}

/** Where a notice or a link leads: to the messages ("default"), or to a place. */
export interface Arrival {
  toPageType?: 'default' | 'customData';
  /** JSON text like {"shiftCode":"SHIFT_VOICE_ROOM","roomId":12}, made by the community's server. */
  customData?: string;
}
