import type { Carrier, Signalling, SoundOutput } from './Carrier';
import { Link, type Tracks } from './Link';
import { MEDIA_SERVER, type Member, type Signal, type Stream } from './protocol';

/**
 * Uses a media server, which suits rooms of any size. The phone sends its sound once, however many listen, and receives
 * everything over a second connection. Both stay open while speakers change.
 */
export class MediaServerCarrier implements Carrier {
  private readonly hearing: Link;
  /** Opened when the user first takes a seat, as most users only listen. */
  private speaking?: Link;
  private own: Tracks = {};
  /** The stream at each position of the connection. */
  private streams: readonly (Stream | null)[] = [];
  private tracks: MediaStreamTrack[] = [];

  constructor(
    private readonly output: SoundOutput,
    private readonly signalling: Signalling,
  ) {
    this.hearing = this.linkTo(MEDIA_SERVER.hearing, false);
  }
  private linkTo(end: string, isCaller: boolean): Link {
    return new Link(isCaller, this.own, {
      iceServers: this.signalling.iceServers,
      isServer: true,
      canCall: this.signalling.canCall,
      signal: (signal) => this.signalling.signal(end, signal),
      hear: (place, track) => {
        this.tracks[place] = track;
        this.hear(place);
      },
    });
  }

  meet(members: readonly Member[]): void {
    const isSeated = members.some((member) => member.id === this.signalling.ownId && member.isSeated);
    if (isSeated) this.speaking ??= this.linkTo(MEDIA_SERVER.speaking, true);
  }
  take(from: string, signal: Signal): void {
    if (from === MEDIA_SERVER.speaking) return void this.speaking?.take(signal);
    if (signal.streams) this.expect(signal.streams, signal.isChange);
    void this.hearing.take(signal);
  }
  /** When a speaker leaves, the next one gets their position and track. */
  private expect(streams: readonly (Stream | null)[], isChange = false): void {
    const before = this.streams;
    this.streams = streams;
    if (!isChange) this.tracks = [];
    const isNew = (place: number) =>
      !isChange || before[place]?.id !== streams[place]?.id || before[place]?.sound !== streams[place]?.sound;
    const places = [...before.keys()].filter(isNew);
    for (const place of places) if (before[place]) this.output.forget(before[place]);
    for (const place of places) this.hear(place);
  }
  private hear(place: number): void {
    const [stream, track] = [this.streams[place], this.tracks[place]];
    if (stream && track) this.output.hear(stream, track);
  }

  reconnect(): void {
    this.hearing.reconnect();
    this.speaking?.reconnect();
  }
  send(tracks: Tracks): void {
    this.own = tracks;
    this.speaking?.send(tracks);
  }
  close(): void {
    this.hearing.close();
    this.speaking?.close();
  }
}
