import type { Apis, ScriptedDevice } from './device';

const SONG_S = 40;
const done = { status: 1 };

/** Browsers have no music service: each song is a tune on the community's file server. */
export const createMusic = (device: ScriptedDevice, fileServer: string): Apis => ({
  initialize: () => done,
  destroy: () => done,
  preload({ musicId }: { musicId: string }) {
    device.emit('music_engine.musicEngineEvent', { type: 'preloadComplete', musicId });
    return done;
  },
  isPreloaded: () => done,
  genMusicUri: ({ musicId }: { musicId: string }) => ({
    musicUri: `${fileServer}/custom/voice/${SONG_S}/${musicId.replace(/\D/g, '') || 0}.wav`,
  }),
});
