import type { Tracks } from './Link';
import type { Member, Signal, Stream } from './protocol';

export interface Ears {
  hear(stream: Stream, track: MediaStreamTrack): void;
  /** The stream has ended. */
  forget(stream: Stream): void;
}

/** Transports the sound between the speakers of a room and everybody in it. */
export interface Carrier {
  /** The current members of the room. */
  meet(members: readonly Member[]): void;
  take(from: string, signal: Signal): void;
  /** The connection to the signalling server has been restored. */
  comeBack(): void;
  send(tracks: Tracks): void;
  close(): void;
}

export interface Ways {
  ownId: string;
  helpers: readonly RTCIceServer[];
  canCall(): boolean;
  signal(to: string, signal: Signal): void;
}
