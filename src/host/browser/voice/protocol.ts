/** What phones and the go-between of their voices say to each other, as JSON. */

/** What somebody sends: each goes a way of its own, as a speaker can be silenced while their music plays. */
export const SOUNDS = ['voice', 'music'] as const;
export type Sound = (typeof SOUNDS)[number];

/** The two connections of a phone to the media server, by what takes the place of another phone's id. */
export const MEDIA_SERVER = { speaking: 'media server, speaking', hearing: 'media server, hearing' } as const;

/**
 * Somebody in the room, as its server sees them. Where a media server carries the voices, phones only hear of those who
 * sit.
 */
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
  /** With an offer of the media server: what comes at each place of the connection. */
  streams?: readonly (Stream | null)[];
  /** The connection stays; only what it carries is different. */
  isChange?: boolean;
}
/** One of the sounds of one phone. */
export interface Stream {
  id: string;
  sound: Sound;
}

export type ToServer =
  | { type: 'enter'; id: string; userId: string; userSig: string; roomId: number }
  | { type: 'signal'; to: string; signal: Signal }
  | { type: 'ping' };

export type FromServer =
  | { type: 'members'; members: readonly Member[] }
  /**
   * Voices go from phone to phone, with helpers that lead through closed networks; or over a media server, for a stay
   * there of this name. Said again when that changes, and to whoever comes back.
   */
  | { type: 'entered'; helpers: readonly RTCIceServer[]; mediaStay?: string }
  /** The media server is away, and without it there are too many here; "entered" follows when that is over. */
  | { type: 'crowded' }
  | { type: 'signal'; from: string; signal: Signal }
  | { type: 'ended'; reason: number }
  | { type: 'pong' };
