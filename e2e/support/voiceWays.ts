import { hasMediaServer, startMediaServer } from '../../server/media/local';

type Way = readonly [name: string, open: () => Promise<{ address: string; close(): void } | undefined>];
/** How voices travel: journeys take every way that this machine has. */
export const VOICE_WAYS: readonly Way[] = [
  ['from phone to phone', async () => undefined],
  ...(hasMediaServer() ? [['over a media server', startMediaServer] as const] : []),
];
