import { thrifty, withRepeats } from './descriptions';
import { type Signal, SOUNDS, type Sound } from './protocol';

/**
 * How long to wait for an answer to a call; doubled with each retry, as slow phones would never get to answer
 * otherwise.
 */
const RING_MS = 4000;
const MOST_DOUBLINGS = 3;
/** Interrupted connections often recover by themselves within this time. */
const STUTTER_MS = 1000;
/** After reconnecting, messages that the signalling server has stored arrive first. */
const KEPT_MS = 300;
/** Browsers give up sooner, unless they have found no address at all to try. */
const CONNECT_MS = 20_000;

export type Tracks = Partial<Record<Sound, MediaStreamTrack>>;
interface Signalling {
  iceServers: readonly RTCIceServer[];
  /** Uses only relays, as a direct connection tells the other side this phone's network address. */
  isHidden?: boolean;
  /** The other side is the media server. */
  isServer?: boolean;
  /** Whether this phone sends its sound to many others. */
  isCrowded?(): boolean;
  /** Calls are possible only while the signalling server is connected. */
  canCall(): boolean;
  signal(signal: Signal): void;
  /** Receives a track of the other side, with its position in the connection. */
  hear(place: number, track: MediaStreamTrack): void;
}

/**
 * The connection between this phone and one other. Both send and receive over it from the first call on, so that a
 * change of speakers needs no new call. Only one side makes calls, so that two never collide. A call that fails, breaks
 * off or gets no answer is repeated; once it is answered there is no retry, as connecting may take long in a crowded
 * room.
 */
export class Link {
  private state: 'calling' | 'answered' | 'connected' | 'stuttering' | 'closed' = 'calling';
  private call = 0;
  private tries = 0;
  private wasAway = false;
  private connection?: RTCPeerConnection;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly isCaller: boolean,
    private tracks: Tracks,
    private readonly signalling: Signalling,
  ) {
    // The side that waits for calls asks for one, as the other may still hold an older connection.
    void this.attempt(() => this.tryAgain());
  }

  private wait(ms: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.attempt(() => this.tryAgain()), ms);
  }
  private expectAnswer(): void {
    this.wait(RING_MS * 2 ** this.tries);
    this.tries = Math.min(this.tries + 1, MOST_DOUBLINGS);
  }
  private async tryAgain(): Promise<void> {
    if (!this.signalling.canCall()) return this.wait(STUTTER_MS);
    if (this.isCaller) return this.ring();
    this.signalling.signal({ call: this.call, wasAway: this.wasAway });
    this.expectAnswer();
  }
  /** Messages may have been lost meanwhile, so neither side waits for an answer any longer. */
  reconnect(): void {
    this.wasAway = true;
    if (this.state === 'connected') return;
    this.tries = 0;
    this.wait(KEPT_MS);
  }
  private async attempt(step: () => Promise<void> | undefined): Promise<void> {
    try {
      await step();
    } catch (error) {
      // The next call repairs it.
      if (this.state !== 'closed') console.warn('A step towards another voice has failed', error);
    }
  }

  private begin(call: number): RTCPeerConnection {
    this.connection?.close();
    this.call = call;
    this.state = 'calling';
    this.wasAway = false;
    this.expectAnswer();
    const connection = new RTCPeerConnection({
      iceServers: [...this.signalling.iceServers],
      iceTransportPolicy: this.signalling.isHidden ? 'relay' : 'all',
      bundlePolicy: 'max-bundle',
    });
    this.connection = connection;
    connection.onicecandidate = ({ candidate }) => {
      if (candidate) this.signalling.signal({ call, candidate: candidate.toJSON() });
    };
    connection.ontrack = ({ transceiver, track }) => {
      this.signalling.hear(connection.getTransceivers().indexOf(transceiver), track);
    };
    connection.onconnectionstatechange = () => this.follow(connection.connectionState);
    return connection;
  }
  private follow(state: RTCPeerConnectionState): void {
    if (state === 'connected') {
      this.state = 'connected';
      this.tries = 0;
      clearTimeout(this.timer);
    } else if (state === 'disconnected' || state === 'failed') {
      this.state = 'stuttering';
      this.wait(STUTTER_MS);
    }
  }

  private async ring(): Promise<void> {
    const connection = this.begin(this.call + 1);
    for (const _sound of SOUNDS) connection.addTransceiver('audio');
    await this.describe(connection);
  }
  private async answer({ call, isChange }: Signal, offer: RTCSessionDescriptionInit): Promise<void> {
    if (isChange && call !== this.call) return;
    const connection = (isChange && this.connection) || this.begin(call);
    await connection.setRemoteDescription(this.received(offer));
    for (const transceiver of connection.getTransceivers()) transceiver.direction = 'sendrecv';
    await this.describe(connection);
    this.expectSound(connection);
  }
  /** Settles with the other side anew how both send their sound. The connection stays. */
  renew(): void {
    const { connection } = this;
    if (connection && this.isCaller && this.state === 'connected')
      void this.attempt(() => this.describe(connection, { isChange: true }));
  }
  private async describe(connection: RTCPeerConnection, more: Pick<Signal, 'isChange'> = {}): Promise<void> {
    this.send(this.tracks);
    await connection.setLocalDescription();
    // Replaced by the next call, or closed.
    if (connection !== this.connection || this.state === 'closed') return;
    const own: RTCSessionDescriptionInit | undefined = connection.localDescription?.toJSON();
    const description = own && this.signalling.isServer ? withRepeats(own) : own;
    this.signalling.signal({ call: this.call, description, ...more });
  }
  private received(description: RTCSessionDescriptionInit): RTCSessionDescriptionInit {
    const { isServer, isCrowded } = this.signalling;
    return thrifty(isServer ? withRepeats(description) : description, isCrowded?.());
  }
  private expectSound(connection: RTCPeerConnection): void {
    if (connection !== this.connection || this.state !== 'calling') return;
    this.state = 'answered';
    this.wait(CONNECT_MS);
  }

  take(signal: Signal): Promise<void> {
    const { call, description, candidate, wasAway } = signal;
    return this.attempt(async () => {
      if (description?.type === 'offer') return this.answer(signal, description);
      if (!description && !candidate) {
        // The other side has lost the connection; a call that is already on its way is not repeated.
        if (this.isCaller && (wasAway || this.state !== 'calling')) await this.ring();
        return;
      }
      const { connection } = this;
      // A late message of an earlier call.
      if (!connection || call !== this.call) return;
      if (candidate) return connection.addIceCandidate(candidate);
      if (description) await connection.setRemoteDescription(this.received(description));
      this.expectSound(connection);
    });
  }

  /** Sets the tracks that the other side receives. */
  send(tracks: Tracks): void {
    this.tracks = tracks;
    for (const [index, { sender }] of (this.connection?.getTransceivers() ?? []).entries()) {
      const track = tracks[SOUNDS[index] ?? 'voice'] ?? null;
      if (sender.track !== track) void sender.replaceTrack(track);
    }
  }
  close(): void {
    this.state = 'closed';
    clearTimeout(this.timer);
    this.connection?.close();
  }
}
