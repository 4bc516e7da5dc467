import type { VoiceMusic, VoiceNews } from '../../contract';

const LOUDEST = 100;

/** Plays one piece at a time, for the user and for everybody else in the room. */
export class Music {
  private readonly gain: GainNode;
  /** What the user hears of it, who may be listening to something else. */
  private readonly own: GainNode;
  private readonly out: MediaStreamAudioDestinationNode;
  private piece?: VoiceMusic;
  private player?: HTMLAudioElement;
  private node?: MediaElementAudioSourceNode;

  constructor(
    private readonly context: AudioContext,
    private readonly tell: (news: VoiceNews) => void,
  ) {
    this.gain = new GainNode(context);
    this.out = new MediaStreamAudioDestinationNode(context);
    this.gain.connect(this.out);
    this.own = new GainNode(context);
    this.gain.connect(this.own);
    this.own.connect(context.destination);
  }

  set(piece: VoiceMusic | undefined, playoutVolume: number): void {
    this.own.gain.value = playoutVolume / LOUDEST;
    if (!piece || piece.run !== this.piece?.run) this.stop();
    this.piece = piece;
    if (!piece) return;
    this.player ??= this.load(piece.source);
    this.player.loop = piece.isLooped;
    this.gain.gain.value = piece.volume / LOUDEST;
    if (piece.isPaused) this.player.pause();
    else this.resume();
  }
  /**
   * Retries when the browser has refused to play before the first press. A finished piece starts again only with a new
   * run.
   */
  resume(): void {
    const { piece, player } = this;
    if (player && !player.ended && !piece?.isPaused) void player.play().catch(() => {});
  }
  private load(source: string): HTMLAudioElement {
    const player = new Audio();
    const onended = () => this.tell({ type: 'musicEnded' });
    const onerror = () => {
      // The next piece may have replaced it.
      if (player === this.player) this.tell({ type: 'musicFailed' });
    };
    Object.assign(player, { crossOrigin: 'anonymous', src: source, onended, onerror });
    this.node = new MediaElementAudioSourceNode(this.context, { mediaElement: player });
    this.node.connect(this.gain);
    return player;
  }
  private stop(): void {
    this.player?.pause();
    this.node?.disconnect();
    this.player = undefined;
  }
  seek(second: number): void {
    if (this.player) this.player.currentTime = second;
  }

  get track(): MediaStreamTrack | undefined {
    return this.player && this.out.stream.getAudioTracks()[0];
  }
}
