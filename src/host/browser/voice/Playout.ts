import type { VoiceSettings, VoiceSpace } from '../../contract';
import type { Ears } from './Carrier';
import { Meter } from './meter';
import { type Member, SOUNDS, type Sound } from './protocol';
import { seenFrom } from './space';

const LOUDEST = 100;

/** The sound that comes from one person. */
class Source {
  readonly meter: Meter;
  /** Only for voices that come from somewhere. */
  private panner?: PannerNode;
  private readonly node: MediaStreamAudioSourceNode;
  /** Browsers only let a stream from afar sound that some element plays. */
  private readonly player = new Audio();

  constructor(
    readonly userId: string,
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
    for (const node of [this.node, this.meter.node, this.panner]) node?.disconnect();
  }
}

type Of<Value> = Partial<Record<Sound, Value>>;

/** What the user hears of the others: only those whom the room's server lets be heard cost any work. */
export class Playout implements Ears {
  private readonly voices: GainNode;
  private readonly tracks = new Map<string, Of<MediaStreamTrack>>();
  private readonly sources = new Map<string, Of<Source>>();
  private members: readonly Member[] = [];

  constructor(
    private readonly context: AudioContext,
    private settings: VoiceSettings,
  ) {
    this.voices = new GainNode(context);
    this.voices.connect(context.destination);
  }

  hear({ id }: Member, sound: Sound, track: MediaStreamTrack): void {
    this.silence(id, sound);
    this.tracks.set(id, { ...this.tracks.get(id), [sound]: track });
    this.update();
  }
  private silence(id: string, sound: Sound): void {
    const own = this.sources.get(id);
    own?.[sound]?.close();
    delete own?.[sound];
  }
  forget(id: string): void {
    for (const sound of SOUNDS) this.silence(id, sound);
    this.sources.delete(id);
    this.tracks.delete(id);
  }
  forgetAll(): void {
    for (const id of this.tracks.keys()) this.forget(id);
    this.sources.clear();
  }

  meet(members: readonly Member[]): void {
    this.members = members;
    this.update();
  }
  set(settings: VoiceSettings): void {
    this.settings = settings;
    this.update();
  }
  private update(): void {
    const { isDeaf, playoutVolume, mutedUsers, space } = this.settings;
    this.voices.gain.value = isDeaf ? 0 : playoutVolume / LOUDEST;
    for (const { id, userId, heard } of this.members) {
      const own = this.sources.get(id) ?? {};
      this.sources.set(id, own);
      for (const sound of SOUNDS) {
        const track = this.tracks.get(id)?.[sound];
        if (!track || !heard[sound] || mutedUsers.includes(userId)) {
          this.silence(id, sound);
          continue;
        }
        own[sound] ??= new Source(userId, track, this.context, this.voices);
        own[sound].place(space);
      }
    }
  }

  volumes(intervalMs: number): { userId: string; volume: number }[] {
    return [...this.sources.values()].flatMap(({ voice }) =>
      voice ? { userId: voice.userId, volume: voice.meter.read(intervalMs) } : [],
    );
  }
}
