import { G, ke } from '../../../framework';
import type { AppNews } from '../../../host/events';
import { offerUpdateFor } from '../../../ui/community/offerUpdate';
import { isOptional } from './allowed';
import { SystemShareUtil } from './shareResult';

/** An event that the native side reports as "callRn". */
export interface HostEvent {
  event: string;
  data?: unknown;
}

/** The host is too old for a feature that the user wants. */
function askForUpdate(missing: string | undefined): void {
  if (missing && !isOptional(missing)) offerUpdateFor(missing);
}

/** Older hosts may omit the data. */
type Handlers = { readonly [Name in keyof AppNews]: (data?: Partial<AppNews[Name]>) => void };

const HANDLERS: Handlers = {
  noSuchFunction: (data) => askForUpdate(data?.missingEventName),
  pushNotification: (data) => G.DeeplinkUtil?.deeplink(data),
  deeplink: (data) => G.DeeplinkUtil?.deeplink(data),
  systemShare: (data) => SystemShareUtil.handlSystemShareState({ data }),
  appCrashReport: (data) => G.biCommunity.event('app_crashed', { crash_type: 2, crash_reason: data }),
  requestAudioReject: (data) => ke.send('REQUESTAUDIOREJECT_NOTI', { data }),
  // Callers of the request listen to the event themselves.
  requestPushAuth() {},
  txMedia({ action, status, musicInfo } = {}) {
    if (action === 'preloadMusic' && status === 'success') ke.send('TXMEDIA_RESULT', Object(musicInfo));
  },
};

export function handleHostEvent({ event, data }: HostEvent): void {
  if (Object.hasOwn(HANDLERS, event)) HANDLERS[event as keyof AppNews](data as never);
}
