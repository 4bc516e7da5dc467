import { hasMediaServer, startMediaServer } from '../../server/media/local';

type Way = readonly [name: string, open: () => Promise<{ address: string; close(): void } | undefined>];
/** The transports for voice chat: journeys run with each that is available on this machine. */
export const VOICE_WAYS: readonly Way[] = [
  ['from phone to phone', async () => undefined],
  ...(hasMediaServer() ? [['over a media server', startMediaServer] as const] : []),
];
