/** What phones and the go-between of their voices say to each other, as JSON. */

/** What somebody sends: each goes a way of its own, as a speaker can be silenced while their music plays. */
export const SOUNDS = ['voice', 'music'] as const;
export type Sound = (typeof SOUNDS)[number];

/** Somebody in the room, as its server sees them. */
export interface Member {
  /** One stay of one device. */
  id: string;
  userId: string;
  /** Who sits sends; between two who only listen there is nothing to carry. */
  isSeated: boolean;
  /** What of theirs may be heard now. */
  heard: Readonly<Record<Sound, boolean>>;
}

/** One step on the way to a connection. A call without anything else asks to be called again. */
export interface Signal {
  call: number;
  description?: RTCSessionDescriptionInit;
  candidate?: RTCIceCandidateInit;
  /** Whoever asks was cut off, and may have missed the last call. */
  wasAway?: boolean;
}

export type ToServer =
  | { type: 'enter'; id: string; userId: string; userSig: string; roomId: number }
  | { type: 'signal'; to: string; signal: Signal }
  | { type: 'ping' };

export type FromServer =
  | { type: 'members'; members: readonly Member[] }
  /** With the helpers that lead through closed networks. */
  | { type: 'entered'; helpers: readonly RTCIceServer[] }
  | { type: 'signal'; from: string; signal: Signal }
  | { type: 'ended'; reason: number }
  | { type: 'pong' };
