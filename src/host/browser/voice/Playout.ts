/*
 * Mixes what the user hears, both live tracks and recordings, through one volume and one limiter.
 * Tracks, members, settings and recordings arrive independently and in any order; each is stored,
 * and update() then works out from all of them who is to be heard. A source exists only while it
 * is heard, whereas its track is kept, so that it can start again after a mute. Given a space,
 * each source also passes through a panner that puts it in its place.
 */
import type { VoiceSettings, VoiceSpace } from '../../contract';
import type { SoundOutput } from './Carrier';
import { type Input, inputFromFile, inputFromTrack } from './inputs';
import { Meter } from './meter';
import type { Member, Recording, Sound, Stream } from './protocol';
import { relativeTo } from './space';

const LOUDEST = 100;
/** Several people who laugh at once are louder than a loudspeaker can be: without a limit they crackle. */
const LIMITER = { threshold: -6, knee: 6, ratio: 20, attack: 0.002, release: 0.1 };

/** The sound of one user. */
class Source {
  /**
   * It comes before the panner and the common volume, so neither distance nor deafness changes
   * what it reads.
   */
  readonly meter: Meter;
  /** Only for users with a position in space. */
  private panner?: PannerNode;

  constructor(
    readonly userId: string,
    readonly sound: Sound,
    private readonly input: Input,
    context: AudioContext,
    private readonly out: AudioNode,
  ) {
    this.meter = new Meter(context);
    input.node.connect(this.meter.node).connect(out);
  }

  /**
   * Can be called at every update: the panner is made once and then only moved.
   */
  place(space: VoiceSpace | undefined): void {
    const at = space?.others[this.userId];
    // Without a space or a position in it, the user is heard directly, at the same volume
    // everywhere.
    if (!space || !at) {
      if (!this.panner) return;
      this.panner.disconnect();
      this.panner = undefined;
      this.lead(this.out);
      return;
    }
    if (!this.panner) {
      this.panner = new PannerNode(this.input.node.context, {
        panningModel: 'HRTF',
        distanceModel: 'linear',
        refDistance: 0,
      });
      this.panner.connect(this.out);
      this.lead(this.panner);
    }
    const [x, y, z] = relativeTo(space, at);
    // The volume falls evenly from full at distance 0 to silence here: with a range of 20,
    // somebody 5 away is heard at 0.75. A user's own range takes precedence, even if it is 0.
    this.panner.maxDistance = space.ranges[this.userId] ?? space.range;
    Object.assign(this.panner.positionX, { value: x });
    Object.assign(this.panner.positionY, { value: y });
    Object.assign(this.panner.positionZ, { value: z });
  }
  private lead(to: AudioNode): void {
    // Drops the former route first; otherwise the sound would be heard both directly and from its
    // place.
    this.meter.node.disconnect();
    this.meter.node.connect(to);
  }
  close(): void {
    this.input.close();
    for (const node of [this.input.node, this.meter.node, this.panner]) node?.disconnect();
  }
}

/**
 * One user may send several sounds, so both parts are needed. Recordings begin differently, as
 * they share a map with the streams.
 */
const keyOf = ({ id, sound }: Stream): string => `${sound} of ${id}`;
const keyOfFile = ({ id }: Recording): string => `recording ${id}`;

/** Plays the other users' sound; only those whom the server allows to be heard are processed. */
export class Playout implements SoundOutput {
  private readonly voices: GainNode;
  /**
   * Includes streams that are not heard at the moment.
   */
  private readonly incoming = new Map<string, Stream & { track: MediaStreamTrack }>();
  private readonly sources = new Map<string, Source>();
  private members = new Map<string, Member>();
  private recordings: readonly (Recording & { startedAt: number })[] = [];

  constructor(
    private readonly context: AudioContext,
    private settings: VoiceSettings,
    /** The address of the recordings. */
    private readonly files: string,
  ) {
    this.voices = new GainNode(context);
    this.voices.connect(new DynamicsCompressorNode(context, LIMITER)).connect(context.destination);
  }

  hear(stream: Stream, track: MediaStreamTrack): void {
    // update() keeps a source that it finds under the same key, so the old one would go on playing
    // the former track.
    this.forget(stream);
    this.incoming.set(keyOf(stream), { ...stream, track });
    this.update();
  }
  forget(stream: Stream): void {
    this.silence(keyOf(stream));
    this.incoming.delete(keyOf(stream));
  }
  forgetAll(): void {
    // A map allows its entries to be deleted while it is being walked through.
    for (const stream of this.incoming.values()) this.forget(stream);
  }
  private silence(key: string): void {
    this.sources.get(key)?.close();
    this.sources.delete(key);
  }

  /** Plays these recordings and no others; those that are already playing go on. */
  play(recordings: readonly Recording[]): void {
    const isOver = (recording: Recording) => !recordings.some((other) => keyOfFile(other) === keyOfFile(recording));
    // Must come before the list is replaced, as update() looks only at the new recordings and
    // would never end the others.
    for (const recording of this.recordings.filter(isOver)) this.silence(keyOfFile(recording));
    const now = performance.now();
    // Converts seconds already played into a start time in milliseconds: at 10,000 ms, a recording
    // that is 3 seconds in started at 7,000. One that is opened later, such as after a mute, still
    // gets its original start.
    this.recordings = recordings.map((recording) => ({ ...recording, startedAt: now - recording.at * 1000 }));
    this.update();
  }

  meet(members: readonly Member[]): void {
    this.members = new Map(members.map((member) => [member.id, member]));
    this.update();
  }
  set(settings: VoiceSettings): void {
    this.settings = settings;
    this.update();
  }
  /**
   * Brings the sources in line with everything stored. Repeating it changes nothing, so every
   * setter can simply call it.
   */
  private update(): void {
    const { isDeaf, playoutVolume, mutedUsers, space } = this.settings;
    // Deafness only turns the common volume to 0. The sources go on, so volumes() still has
    // something to measure.
    this.voices.gain.value = isDeaf ? 0 : playoutVolume / LOUDEST;
    const hear = (key: string, userId: string | undefined, sound: Sound, open: () => Input): void => {
      if (!userId || mutedUsers.includes(userId)) return this.silence(key);
      // A source that is already playing is kept; open() runs only for a new one, so nothing
      // starts twice.
      const source = this.sources.get(key) ?? new Source(userId, sound, open(), this.context, this.voices);
      this.sources.set(key, source);
      source.place(space);
    };
    for (const [key, { id, sound, track }] of this.incoming) {
      const member = this.members.get(id);
      // A track may arrive before its member is known; it stays silent until meet() brings them.
      const speaker = member?.heard[sound] ? member.userId : undefined;
      hear(key, speaker, sound, () => inputFromTrack(this.context, track));
    }
    for (const recording of this.recordings) {
      const { name, startedAt, isLooped, userId } = recording;
      const open = () => inputFromFile(this.context, `${this.files}/${name}.wav`, startedAt, isLooped);
      // Recordings need no permission from the member list, but muting and position apply to them
      // as to a voice.
      hear(keyOfFile(recording), userId, 'voice', open);
    }
  }

  /**
   * Users who are muted or not heard are absent rather than 0. Recordings count as voices, so a
   * user with both appears twice.
   */
  volumes(intervalMs: number): { userId: string; volume: number }[] {
    return [...this.sources.values()]
      .filter(({ sound }) => sound === 'voice')
      .map(({ userId, meter }) => ({ userId, volume: meter.read(intervalMs) }));
  }
}
