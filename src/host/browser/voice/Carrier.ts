import type { Tracks } from './Link';
import type { Member, Signal, Stream } from './protocol';

export interface Ears {
  hear(stream: Stream, track: MediaStreamTrack): void;
  /** Nothing more comes of it. */
  forget(stream: Stream): void;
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

export interface Ways {
  ownId: string;
  helpers: readonly RTCIceServer[];
  canCall(): boolean;
  signal(to: string, signal: Signal): void;
}
