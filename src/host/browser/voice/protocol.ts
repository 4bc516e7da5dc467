/** Messages between phones and the signalling server of voice chat, as JSON. */
import type { Remover } from '../../contract';

/** The sounds that a user sends: separate tracks, as a speaker can be muted while their music plays. */
export const SOUNDS = ['voice', 'music'] as const;
export type Sound = (typeof SOUNDS)[number];

/** The phone's two connections to the media server; these names are used instead of another phone's id. */
export const MEDIA_SERVER = { speaking: 'media server, speaking', hearing: 'media server, hearing' } as const;

/**
 * A member of the room, as its server sees them. Where a media server transports the sound, phones only get the members
 * on seats.
 */
export interface Member {
  /** Identifies one session of one device. */
  id: string;
  userId: string;
  /** Only members on seats send sound, so two listeners need no connection. */
  isSeated: boolean;
  /** Which of the member's sounds may be heard now. */
  heard: Readonly<Record<Sound, boolean>>;
  /** Somebody who mustn't learn the network address of this phone: the sound goes over a relay, where there is one. */
  isStranger?: boolean;
}

/** One step in setting up a connection. A call without further fields asks the other side to call again. */
export interface Signal {
  call: number;
  description?: RTCSessionDescriptionInit;
  candidate?: RTCIceCandidateInit;
  /** The sender was disconnected and may have missed the last call. */
  wasAway?: boolean;
  /** With an offer of the media server: the stream at each position of the connection. */
  streams?: readonly (Stream | null)[];
  /** The connection stays; only its streams or the settings of its sounds change. */
  isChange?: boolean;
}
/** One of a phone's sounds. */
export interface Stream {
  id: string;
  sound: Sound;
}

/**
 * What a simulated user says. They have no phone that could send it, so each phone gets the file from the signalling
 * server and plays it like a voice.
 */
export interface Recording {
  /** New each time, as somebody may say the same again. */
  id: string;
  userId: string;
  /** The file is at "/<name>.wav" below the server's own address. */
  name: string;
  isLooped: boolean;
  /** How many seconds of it are already over, so that everybody hears the same. */
  at: number;
}

export type ToServer =
  | { type: 'enter'; id: string; userId: string; userSig: string; roomId: number }
  | { type: 'signal'; to: string; signal: Signal }
  | { type: 'ping' };

export type FromServer =
  | { type: 'members'; members: readonly Member[] }
  /**
   * Sound travels directly between phones, with ICE servers for closed networks, or over a media server, in a session
   * of this name. Sent again when that changes, and after reconnecting.
   */
  | { type: 'entered'; iceServers: readonly RTCIceServer[]; mediaSession?: string }
  /** The media server is down and the room is too full without it; "entered" follows when that is over. */
  | { type: 'crowded' }
  | { type: 'signal'; from: string; signal: Signal }
  /** Everything that simulated users are saying now. */
  | { type: 'recordings'; recordings: readonly Recording[] }
  | { type: 'ended'; reason: number; by?: Remover }
  | { type: 'pong' };
