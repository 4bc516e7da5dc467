import { G, ke } from '../../../framework';
import type { Song } from '../../../model/rooms/music';

export const ENGINE_ACTION = {
  INITIAL: 'initialization',
  PRELOADMUSIC: 'preloadMusic',
  CANCEL_PRELOAD: 'cancelPreload',
  ISPRELOAD: 'isMusicPreloaded',
  CLEARCACHE: 'clearMusicCache',
  MAXCOUNT: 'setMusicMaxCount',
  DESTROY: 'destroy',
} as const;
type Action = (typeof ENGINE_ACTION)[keyof typeof ENGINE_ACTION];

/** The data that the engine needs to download a song. */
export interface Order extends Pick<Song, 'musicId' | 'playToken'> {
  bitrateDefinition: string;
  clipType: number;
  bgmType: string;
}
/** A playable song, in the engine's format. */
export interface Ready {
  musicUri?: string;
}

const QUALITY = { clipType: 0, bitrateDefinition: 'audio/lo' };
const KEPT_SONGS = 10;
const MOST_TRIES = 3;
const RETRY_MS = 500;

export const orderOf = ({ musicId, playToken, ...song }: Song & { bgmType?: string }): Order => ({
  musicId,
  playToken,
  ...QUALITY,
  bgmType: song.bgmType ?? '0',
});

/** The phone's music engine, which converts a song and its token to a playable file. */
class Engine {
  private isRunning = false;
  private isHeard = false;
  private order?: Order;
  private tries = 0;
  /** The last song couldn't be downloaded. */
  hasFailed = false;

  /** Older hosts have the engine built in; newer ones provide it as a plugin. */
  callTxMediaAction(action: Action, data: object = {}): void {
    if (G.VerCompatibilityUtil.checkYSDMediaEnable()) this.handleYSDMediaAction(action, data);
    else G.NativeUtil.callNative('txMedia', { action, ...data });
  }
  handleYSDMediaAction(action: Action, data: object = {}): void {
    if (action === 'initialization' && !this.isRunning) {
      this.isRunning = true;
      run('initialize', { cacheMax: KEPT_SONGS });
    }
    if (action === 'destroy') {
      this.isRunning = false;
      run('destroy', {});
    }
    if (action === 'preloadMusic') {
      this.order = data as Order;
      this.tries = 0;
      this.hasFailed = false;
      this.preload();
    }
  }

  listner_YSD_CallBack(): void {
    if (this.isHeard) return;
    this.isHeard = true;
    ke.AB.mgr.on('music_engine.musicEngineEvent', ({ type, musicId }: { type?: string; musicId?: string }) => {
      // If two songs were requested in quick succession, only the later one is wanted.
      if (type === 'preloadComplete' && musicId === this.order?.musicId) this.fetch(musicId);
    });
  }
  private preload(): void {
    run('preload', this.order ?? {}, undefined, () => this.tryAgain());
  }
  private fetch(musicId: Song['musicId']): void {
    const song = { musicId, ...QUALITY, bgmType: 0 };
    run<{ status?: number }>('isPreloaded', song, (answer) => {
      if (answer?.status !== 1) return;
      run<Ready>('genMusicUri', song, (ready) => {
        if (musicId !== this.order?.musicId) return;
        if (ready?.musicUri) ke.send('TXMEDIA_RESULT', ready);
        else this.tryAgain();
      });
    });
  }
  private tryAgain(): void {
    if (this.tries >= MOST_TRIES) {
      this.hasFailed = true;
      return void ke.send('failedPlayNext');
    }
    this.tries++;
    ke.setTimeout(() => this.preload(), RETRY_MS);
  }
}

function run<Answer>(api: string, data: object, done?: (answer?: Answer) => void, failed?: () => void): void {
  const { PLUGIN, ADAPTER, mgr } = ke.AB;
  mgr.getPlugin(PLUGIN.music_engine).run(ADAPTER.music_engine.tencent, api, data, (error, answer) => {
    if (ke.isError(error)) failed?.();
    else done?.(answer as Answer);
  });
}

export const songEngine = new Engine();
