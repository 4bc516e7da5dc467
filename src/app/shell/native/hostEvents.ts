import { G, ke } from '../../../framework';
import type { AppNews } from '../../../host/events';
import { offerUpdateFor } from '../../../ui/community/offerUpdate';
import { isOptional } from './allowed';
import { SystemShareUtil } from './shareResult';

/** What the native side reports under "callRn". */
export interface HostEvent {
  event: string;
  data?: unknown;
}

/** The host is too old for something that the user wants. */
function askForUpdate(missing: string | undefined): void {
  if (missing && !isOptional(missing)) offerUpdateFor(missing);
}

/** An older host may leave the data out. */
type Handlers = { readonly [Name in keyof AppNews]: (data?: Partial<AppNews[Name]>) => void };

const HANDLERS: Handlers = {
  noSuchFunction: (data) => askForUpdate(data?.missingEventName),
  pushNotification: (data) => G.DeeplinkUtil?.deeplink(data),
  deeplink: (data) => G.DeeplinkUtil?.deeplink(data),
  systemShare: (data) => SystemShareUtil.handlSystemShareState({ data }),
  appCrashReport: (data) => G.biCommunity.event('app_crashed', { crash_type: 2, crash_reason: data }),
  requestAudioReject: (data) => ke.send('REQUESTAUDIOREJECT_NOTI', { data }),
  // Heard by those who have asked.
  requestPushAuth() {},
  txMedia({ action, status, musicInfo } = {}) {
    if (action === 'preloadMusic' && status === 'success') ke.send('TXMEDIA_RESULT', Object(musicInfo));
  },
};

export function handleHostEvent({ event, data }: HostEvent): void {
  if (Object.hasOwn(HANDLERS, event)) HANDLERS[event as keyof AppNews](data as never);
}
