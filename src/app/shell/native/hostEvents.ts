import { G, ke } from '../../../framework';
import { offerUpdateFor } from '../../../ui/community/offerUpdate';
import { isOptional } from './allowed';
import { type ShareAnswer, SystemShareUtil } from './shareResult';

/** What the native side reports under "callRn". */
export interface HostEvent {
  event: string;
  data?: unknown;
}

interface MusicAnswer {
  action?: string;
  status?: string;
  musicInfo?: unknown;
}

/** The host is too old for something that the user wants. */
function askForUpdate(missing: string | undefined): void {
  if (missing && !isOptional(missing)) offerUpdateFor(missing);
}

const HANDLERS: Readonly<Record<string, (data: unknown) => void>> = {
  noSuchFunction: (data) => askForUpdate((data as { missingEventName?: string } | undefined)?.missingEventName),
  pushNotification: (data) => G.DeeplinkUtil?.deeplink(data),
  deeplink: (data) => G.DeeplinkUtil?.deeplink(data),
  systemShare: (data) => SystemShareUtil.handlSystemShareState({ data: data as ShareAnswer['data'] }),
  appCrashReport: (data) => G.biCommunity.event('app_crashed', { crash_type: 2, crash_reason: data }),
  requestAudioReject: (data) => ke.emitter.emit('REQUESTAUDIOREJECT_NOTI', { data }),
  txMedia: (data) => {
    const { action, status, musicInfo } = (data ?? {}) as MusicAnswer;
    if (action === 'preloadMusic' && status === 'success') ke.emit('TXMEDIA_RESULT', musicInfo);
  },
};

export function handleHostEvent({ event, data }: HostEvent): void {
  HANDLERS[event]?.(data);
}
