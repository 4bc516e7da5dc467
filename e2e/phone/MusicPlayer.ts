import type { VoiceMusic } from '../../src/host/contract';

const SONG_MS = 40_000;
const STEP_MS = 250;

/** Plays one piece for everybody in a party. Its time passes also while the phone is in a pocket. */
export class MusicPlayer {
  private piece?: VoiceMusic;
  private leftMs = 0;
  private readonly clock = setInterval(() => this.pass(STEP_MS), STEP_MS);
  constructor(
    private readonly hasFile: (source: string) => boolean,
    private readonly tell: (news: object) => void,
  ) {}

  /** What everybody hears now. */
  get heard(): string | undefined {
    return this.piece?.isPaused || this.leftMs <= 0 ? undefined : this.piece?.source;
  }
  set(piece: VoiceMusic | undefined): void {
    const isNew = piece?.run !== this.piece?.run;
    this.piece = piece;
    if (!piece || !isNew) return;
    this.leftMs = this.hasFile(piece.source) ? SONG_MS : 0;
    if (!this.leftMs) this.tell({ type: 'musicFailed' });
  }
  pass(ms: number): void {
    if (!this.heard) return;
    this.leftMs -= ms;
    if (this.leftMs > 0) return;
    if (this.piece?.isLooped) this.leftMs = SONG_MS;
    else this.tell({ type: 'musicEnded' });
  }
  /** Plays the piece to its end. */
  finish(): void {
    this.pass(this.leftMs);
  }
  stop(): void {
    clearInterval(this.clock);
  }
}
