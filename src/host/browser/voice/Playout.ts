import type { VoiceSettings, VoiceSpace } from '../../contract';
import type { Ears } from './Carrier';
import { Meter } from './meter';
import type { Member, Sound } from './protocol';
import { seenFrom } from './space';

const LOUDEST = 100;

/** The sound that comes from one person. */
class Source {
  readonly meter: Meter;
  private readonly gain: GainNode;
  /** Only for voices that come from somewhere. */
  private panner?: PannerNode;
  private readonly node: MediaStreamAudioSourceNode;
  /** Browsers only let a stream from afar sound that some element plays. */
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
    this.gain = new GainNode(context, { gain: 0 });
    this.meter = new Meter(context);
    this.node.connect(this.gain).connect(this.meter.node).connect(out);
  }

  set(isHeard: boolean, { space }: VoiceSettings): void {
    this.gain.gain.value = isHeard ? 1 : 0;
    this.place(space);
  }
  private place(space: VoiceSpace | undefined): void {
    const at = space?.others[this.userId];
    if (!space || !at) {
      if (!this.panner) return;
      this.panner.disconnect();
      this.panner = undefined;
      this.lead(this.out);
      return;
    }
    if (!this.panner) {
      this.panner = new PannerNode(this.gain.context, {
        panningModel: 'HRTF',
        distanceModel: 'linear',
        refDistance: 0,
      });
      this.panner.connect(this.out);
      this.lead(this.panner);
    }
    const [x, y, z] = seenFrom(space, at);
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
    for (const node of [this.node, this.gain, this.meter.node, this.panner]) node?.disconnect();
  }
}

/** What the user hears of the others: only those whom the room's server lets be heard. */
export class Playout implements Ears {
  private readonly voices: GainNode;
  private readonly sources = new Map<string, Partial<Record<Sound, Source>>>();
  private members = new Map<string, Member>();

  constructor(
    private readonly context: AudioContext,
    private settings: VoiceSettings,
  ) {
    this.voices = new GainNode(context);
    this.voices.connect(context.destination);
  }

  hear({ id, userId }: Member, sound: Sound, track: MediaStreamTrack): void {
    const own = this.sources.get(id) ?? {};
    own[sound]?.close();
    own[sound] = new Source(userId, sound, track, this.context, this.voices);
    this.sources.set(id, own);
    this.update();
  }
  forget(id: string): void {
    for (const source of Object.values(this.sources.get(id) ?? {})) source.close();
    this.sources.delete(id);
  }
  forgetAll(): void {
    for (const id of this.sources.keys()) this.forget(id);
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
    const { isDeaf, playoutVolume, mutedUsers } = this.settings;
    this.voices.gain.value = isDeaf ? 0 : playoutVolume / LOUDEST;
    for (const [id, own] of this.sources) {
      for (const source of Object.values(own)) {
        const isHeard = !!this.members.get(id)?.heard[source.sound] && !mutedUsers.includes(source.userId);
        source.set(isHeard, this.settings);
      }
    }
  }

  volumes(intervalMs: number): { userId: string; volume: number }[] {
    return [...this.sources.values()].flatMap(({ voice }) =>
      voice ? { userId: voice.userId, volume: voice.meter.read(intervalMs) } : [],
    );
  }
}
