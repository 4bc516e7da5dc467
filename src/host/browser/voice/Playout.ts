import type { VoiceSettings, VoiceSpace } from '../../contract';
import type { SoundOutput } from './Carrier';
import { Meter } from './meter';
import type { Member, Sound, Stream } from './protocol';
import { relativeTo } from './space';

const LOUDEST = 100;

/** The sound of one user. */
class Source {
  readonly meter: Meter;
  /** Only for users with a position in space. */
  private panner?: PannerNode;
  private readonly node: MediaStreamAudioSourceNode;
  /** Browsers play a remote stream only if an audio element plays it too. */
  private readonly player = new Audio();

  constructor(
    readonly userId: string,
    readonly sound: Sound,
    track: MediaStreamTrack,
    context: AudioContext,
    private readonly out: AudioNode,
  ) {
    const stream = new MediaStream([track]);
    Object.assign(this.player, { muted: true, srcObject: stream });
    void this.player.play().catch(() => {});
    this.node = new MediaStreamAudioSourceNode(context, { mediaStream: stream });
    this.meter = new Meter(context);
    this.node.connect(this.meter.node).connect(out);
  }

  place(space: VoiceSpace | undefined): void {
    const at = space?.others[this.userId];
    if (!space || !at) {
      if (!this.panner) return;
      this.panner.disconnect();
      this.panner = undefined;
      this.lead(this.out);
      return;
    }
    if (!this.panner) {
      this.panner = new PannerNode(this.node.context, {
        panningModel: 'HRTF',
        distanceModel: 'linear',
        refDistance: 0,
      });
      this.panner.connect(this.out);
      this.lead(this.panner);
    }
    const [x, y, z] = relativeTo(space, at);
    this.panner.maxDistance = space.ranges[this.userId] ?? space.range;
    Object.assign(this.panner.positionX, { value: x });
    Object.assign(this.panner.positionY, { value: y });
    Object.assign(this.panner.positionZ, { value: z });
  }
  private lead(to: AudioNode): void {
    this.meter.node.disconnect();
    this.meter.node.connect(to);
  }
  close(): void {
    this.player.srcObject = null;
    for (const node of [this.node, this.meter.node, this.panner]) node?.disconnect();
  }
}

const keyOf = ({ id, sound }: Stream): string => `${sound} of ${id}`;

/** Plays the other users' sound; only those whom the server allows to be heard are processed. */
export class Playout implements SoundOutput {
  private readonly voices: GainNode;
  private readonly incoming = new Map<string, Stream & { track: MediaStreamTrack }>();
  private readonly sources = new Map<string, Source>();
  private members = new Map<string, Member>();

  constructor(
    private readonly context: AudioContext,
    private settings: VoiceSettings,
  ) {
    this.voices = new GainNode(context);
    this.voices.connect(context.destination);
  }

  hear(stream: Stream, track: MediaStreamTrack): void {
    this.forget(stream);
    this.incoming.set(keyOf(stream), { ...stream, track });
    this.update();
  }
  forget(stream: Stream): void {
    this.silence(keyOf(stream));
    this.incoming.delete(keyOf(stream));
  }
  forgetAll(): void {
    for (const stream of this.incoming.values()) this.forget(stream);
  }
  private silence(key: string): void {
    this.sources.get(key)?.close();
    this.sources.delete(key);
  }

  meet(members: readonly Member[]): void {
    this.members = new Map(members.map((member) => [member.id, member]));
    this.update();
  }
  set(settings: VoiceSettings): void {
    this.settings = settings;
    this.update();
  }
  private update(): void {
    const { isDeaf, playoutVolume, mutedUsers, space } = this.settings;
    this.voices.gain.value = isDeaf ? 0 : playoutVolume / LOUDEST;
    for (const [key, { id, sound, track }] of this.incoming) {
      const member = this.members.get(id);
      if (!member?.heard[sound] || mutedUsers.includes(member.userId)) {
        this.silence(key);
        continue;
      }
      const source = this.sources.get(key) ?? new Source(member.userId, sound, track, this.context, this.voices);
      this.sources.set(key, source);
      source.place(space);
    }
  }

  volumes(intervalMs: number): { userId: string; volume: number }[] {
    return [...this.sources.values()]
      .filter(({ sound }) => sound === 'voice')
      .map(({ userId, meter }) => ({ userId, volume: meter.read(intervalMs) }));
  }
}
