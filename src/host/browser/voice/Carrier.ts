import { Link, type Tracks } from './Link';
import type { Member, Signal, Sound } from './protocol';

export interface Ears {
  hear(member: Member, sound: Sound, track: MediaStreamTrack): void;
  /** Nothing more comes from there. */
  forget(id: string): void;
}

/** Brings what the speakers of a room say to everybody in it. */
export interface Carrier {
  /** Who is in the room now. */
  meet(members: readonly Member[]): void;
  take(from: string, signal: Signal): void;
  /** The go-between is there again. */
  comeBack(): void;
  send(tracks: Tracks): void;
  close(): void;
}

interface Ways {
  ownId: string;
  helpers: readonly RTCIceServer[];
  canCall(): boolean;
  signal(to: string, signal: Signal): void;
}

/** From phone to phone: good for rooms in which few speak. */
export class PeerCarrier implements Carrier {
  private members = new Map<string, Member>();
  private readonly links = new Map<string, Link>();
  private tracks: Tracks = {};

  constructor(
    private readonly ears: Ears,
    private readonly ways: Ways,
  ) {}

  meet(members: readonly Member[]): void {
    this.members = new Map(members.map((member) => [member.id, member]));
    const own = this.members.get(this.ways.ownId);
    for (const { id, isSeated } of members) {
      if (id === own?.id || this.links.has(id) || !(isSeated || own?.isSeated)) continue;
      this.links.set(id, this.linkTo(id));
    }
    for (const [id, link] of this.links) {
      if (own && this.members.has(id)) continue;
      link.close();
      this.links.delete(id);
      this.ears.forget(id);
    }
  }
  private linkTo(id: string): Link {
    return new Link(this.ways.ownId < id, this.tracks, {
      helpers: this.ways.helpers,
      canCall: this.ways.canCall,
      signal: (signal) => this.ways.signal(id, signal),
      hear: (sound, track) => {
        const member = this.members.get(id);
        if (member) this.ears.hear(member, sound, track);
      },
    });
  }

  take(from: string, signal: Signal): void {
    void this.links.get(from)?.take(signal);
  }
  comeBack(): void {
    for (const link of this.links.values()) link.comeBack();
  }
  send(tracks: Tracks): void {
    this.tracks = tracks;
    for (const link of this.links.values()) link.send(tracks);
  }
  close(): void {
    for (const link of this.links.values()) link.close();
  }
}
