/*
 * Keeps one link to every member with whom sound may have to flow, and passes signals, tracks and
 * received sound between these links and the room. The member list drives it: each new list opens
 * the links that are needed and closes those of members who have left. Tracks are remembered, so
 * that a link opened later starts with the current ones.
 */
import type { Carrier, Signalling, SoundOutput } from './Carrier';
import { Link, type Tracks } from './Link';
import { type Member, type Signal, SOUNDS } from './protocol';

/** From so many members on, a voice needs few bytes for each. */
const CROWD = 8;

/** Connects phones directly, which suits rooms with few speakers. */
export class PeerCarrier implements Carrier {
  private members = new Map<string, Member>();
  private readonly links = new Map<string, Link>();
  private tracks: Tracks = {};

  constructor(
    private readonly output: SoundOutput,
    private readonly signalling: Signalling,
  ) {}

  private get isCrowded(): boolean {
    return this.members.size >= CROWD;
  }

  meet(members: readonly Member[]): void {
    // Must be read before the members are replaced, as the size of the old list decides it.
    const wasCrowded = this.isCrowded;
    this.members = new Map(members.map((member) => [member.id, member]));
    const own = this.members.get(this.signalling.ownId);
    for (const { id, isSeated, isStranger } of members) {
      // Two listeners have nothing to send each other. A link stays when its speaker leaves the
      // seat.
      if (id === own?.id || this.links.has(id) || !(isSeated || own?.isSeated)) continue;
      this.links.set(id, this.linkTo(id, isStranger));
    }
    for (const [id, link] of this.links) {
      // If the user is not in the list, all links close.
      if (own && this.members.has(id)) continue;
      link.close();
      this.links.delete(id);
      for (const sound of SOUNDS) this.output.forget({ id, sound });
    }
    // Only on the way from 7 members to 8 or more: connected links must settle again to send less.
    if (this.isCrowded && !wasCrowded) for (const link of this.links.values()) link.renew();
  }
  private linkTo(id: string, isStranger?: boolean): Link {
    // Both sides compare the same two ids, so exactly one of them calls: "a" calls "b".
    return new Link(this.signalling.ownId < id, this.tracks, {
      iceServers: this.signalling.iceServers,
      isHidden: isStranger,
      // Asked anew at each description, as the room may have grown since the link was made.
      isCrowded: () => this.isCrowded,
      canCall: this.signalling.canCall,
      signal: (signal) => this.signalling.signal(id, signal),
      hear: (place, track) => {
        // A link opens its places in the order of SOUNDS, so the place tells which sound it is.
        const sound = SOUNDS[place];
        if (sound && this.members.has(id)) this.output.hear({ id, sound }, track);
      },
    });
  }

  take(from: string, signal: Signal): void {
    void this.links.get(from)?.take(signal);
  }
  reconnect(): void {
    for (const link of this.links.values()) link.reconnect();
  }
  send(tracks: Tracks): void {
    this.tracks = tracks;
    for (const link of this.links.values()) link.send(tracks);
  }
  close(): void {
    for (const link of this.links.values()) link.close();
  }
}
