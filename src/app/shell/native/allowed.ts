import { ke } from '../../../framework';

const words = (...lines: string[]): readonly string[] => lines.flatMap((line) => line.split(' '));

/** Events that all hosts support. */
const COMMON = words(
  'callRn rnLoadSuccess openStartPage closeStartPage toPushAuth requestPushAuth doJsReady rnTest systemShare',
  'requestAudioReject toSetting restartApp chooseLang txMedia kesuLogin',
);
const OF_PLATFORM = {
  ios: words('messageBadge share kesuShowNotifyAuth'),
  android: words('softInputResize fcmInit uploadPushId getPushId getDeviceId getVideoCover'),
} as const;
/** Sent to all hosts; it doesn't matter if one doesn't support them. */
const OPTIONAL = words(
  'app_page kesuSetAdjustParam protocolAgree showUMP loginFail timeOut doJsReady kesuAccountLogin loginSuccess',
  'kesuAccountCreate restartApp hideNavigationBar systemNavigationBar openStartPage closeStartPage getDeviceId',
  'agreementReject protocolReject getVideoCover lockToPortrait keepAwake clearPickerCache',
);

/** Whether hosts of this platform may support the event. */
export const isAllowed = (event: string): boolean =>
  COMMON.includes(event) || OPTIONAL.includes(event) || OF_PLATFORM[ke.SYS.isIOS ? 'ios' : 'android'].includes(event);

export const isOptional = (event: string): boolean => OPTIONAL.includes(event);
