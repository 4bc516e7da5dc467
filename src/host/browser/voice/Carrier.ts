import type { Tracks } from './Link';
import type { Member, Signal, Stream } from './protocol';

export interface SoundOutput {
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
  reconnect(): void;
  send(tracks: Tracks): void;
  close(): void;
}

export interface Signalling {
  ownId: string;
  iceServers: readonly RTCIceServer[];
  canCall(): boolean;
  signal(to: string, signal: Signal): void;
}
