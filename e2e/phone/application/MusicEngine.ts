import type { Memory } from '../Memory';
import type { Offered } from './abilities';
import { refuse } from './refusals';

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** The library that downloads a party's songs, and the songs that it has stored. */
export class MusicEngine {
  downloadMs = 300;
  /** Songs that the catalogue no longer has. */
  readonly broken = new Set<unknown>();
  /** Songs of whose download nothing is ever heard. */
  readonly silent = new Set<unknown>();
  private isRunning = false;
  constructor(
    private readonly memory: Memory,
    /** Loads a song from the community; fails without a network. */
    private readonly load: (musicId: string) => Promise<unknown>,
    private readonly emit: (event: string, news: object) => void,
  ) {}

  get ability(): NonNullable<Offered['music_engine']> {
    const { files } = this.memory;
    return {
      tencent: {
        initialize: () => {
          this.isRunning = true;
        },
        destroy: () => {
          this.isRunning = false;
        },
        preload: ({ musicId, playToken }) => this.download(musicId, playToken),
        isPreloaded: ({ musicId }) => ({ status: Number(files.has(pathFor(musicId))) }),
        genMusicUri: ({ musicId }) => ({ musicUri: `file:///${pathFor(musicId)}` }),
      },
    };
  }
  private async download(musicId: string, playToken: string): Promise<void> {
    if (!this.isRunning) return refuse('not_initialized');
    if (!playToken) return refuse('no_token');
    if (this.silent.has(musicId)) return;
    const { files, isFull } = this.memory;
    if (!files.has(pathFor(musicId))) {
      await pause(this.downloadMs);
      if (this.broken.has(musicId)) return refuse('download_failed');
      await this.load(musicId);
      if (!isFull) files.set(pathFor(musicId), '');
    }
    this.emit('music_engine.musicEngineEvent', { type: 'preloadComplete', musicId });
  }
}
const pathFor = (musicId: string): string => `songs/${musicId}.mp3`;
