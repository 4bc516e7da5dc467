import type { VoiceMusic } from '../../contract';

const LOUDEST = 100;

/** One piece at a time, for the user and for everybody else in the room. */
export class Music {
  private readonly gain: GainNode;
  private readonly out: MediaStreamAudioDestinationNode;
  private piece?: VoiceMusic;
  private player?: HTMLAudioElement;
  private node?: MediaElementAudioSourceNode;

  constructor(
    private readonly context: AudioContext,
    private readonly onEnd: () => void,
  ) {
    this.gain = new GainNode(context);
    this.out = new MediaStreamAudioDestinationNode(context);
    this.gain.connect(this.out);
    this.gain.connect(context.destination);
  }

  set(piece: VoiceMusic | undefined): void {
    if (!piece || piece.run !== this.piece?.run) this.stop();
    this.piece = piece;
    if (!piece) return;
    this.player ??= this.load(piece.source);
    this.player.loop = piece.isLooped;
    this.gain.gain.value = piece.volume / LOUDEST;
    if (piece.isPaused) this.player.pause();
    else void this.player.play().catch(() => {});
  }
  private load(source: string): HTMLAudioElement {
    const player = new Audio();
    Object.assign(player, { crossOrigin: 'anonymous', src: source, onended: this.onEnd });
    this.node = new MediaElementAudioSourceNode(this.context, { mediaElement: player });
    this.node.connect(this.gain);
    return player;
  }
  private stop(): void {
    this.player?.pause();
    this.node?.disconnect();
    this.player = undefined;
  }
  wind(second: number): void {
    if (this.player) this.player.currentTime = second;
  }

  get track(): MediaStreamTrack | undefined {
    return this.player && this.out.stream.getAudioTracks()[0];
  }
}
