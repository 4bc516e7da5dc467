import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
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
/** Longer than a song takes on a slow line; some downloads never say that they have failed. */
const LONGEST_MS = 120_000;

export const orderOf = ({ musicId, playToken, ...song }: Song & { bgmType?: string }): Order => ({
  musicId: String(musicId),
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
  private limit?: ke.Timer;

  /** Older hosts have the engine built in; newer ones provide it as a plugin. */
  callTxMediaAction(action: Action, data: object = {}): void {
    if (G.VerCompatibilityUtil.checkYSDMediaEnable()) this.handleYSDMediaAction(action, data);
    else {
      if (action === 'preloadMusic') this.follow(data as Order);
      G.NativeUtil.callNative('txMedia', { action, ...data });
    }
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
      this.handleYSDMediaAction('initialization');
      this.follow(data as Order);
      this.preload(this.order);
    }
  }
  /** The song is no longer wanted: nothing more is said about it. */
  cancel(): void {
    ke.clearTimeout(this.limit);
    this.order = undefined;
  }
  private follow(order: Order): void {
    this.cancel();
    this.order = order;
    this.tries = 0;
    this.limit = ke.setTimeout(() => this.fail(), LONGEST_MS);
  }

  listner_YSD_CallBack(): void {
    if (this.isHeard) return;
    this.isHeard = true;
    ke.AB.mgr.on('music_engine.musicEngineEvent', ({ type, musicId }: { type?: string; musicId?: string }) => {
      // If two songs were requested in quick succession, only the later one is wanted.
      if (type === 'preloadComplete' && this.order && isSame(musicId, this.order.musicId)) this.fetch(this.order);
    });
  }
  private preload(order: Order | undefined): void {
    if (order && order === this.order) run('preload', order, undefined, () => this.tryAgain(order));
  }
  private fetch(order: Order): void {
    const song = { musicId: order.musicId, ...QUALITY, bgmType: 0 };
    const again = () => this.tryAgain(order);
    const take = (ready?: Ready): void => {
      if (order !== this.order) return;
      if (!ready?.musicUri) return again();
      this.cancel();
      ke.send('TXMEDIA_RESULT', ready);
    };
    const isThere = (answer?: { status?: number }) =>
      answer?.status === 1 ? run<Ready>('genMusicUri', song, take, again) : again();
    run('isPreloaded', song, isThere, again);
  }
  /** A late failure of the song before says nothing about this one. */
  private tryAgain(order: Order): void {
    if (order !== this.order) return;
    if (this.tries >= MOST_TRIES) return this.fail();
    this.tries++;
    ke.setTimeout(() => this.preload(order), RETRY_MS);
  }
  private fail(): void {
    this.cancel();
    ke.send('failedPlayNext');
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
