import { type Signal, SOUNDS, type Sound } from './protocol';

/** A call that comes about rarely takes longer; each next one gets twice the time, or slow phones would only call. */
const RING_MS = 4000;
const MOST_DOUBLINGS = 3;
/** A connection that stutters often recovers by itself. */
const STUTTER_MS = 1000;

export type Tracks = Partial<Record<Sound, MediaStreamTrack>>;
interface Ways {
  helpers: readonly RTCIceServer[];
  /** Without the go-between nobody can be called. */
  canCall(): boolean;
  signal(signal: Signal): void;
  hear(sound: Sound, track: MediaStreamTrack): void;
}

/**
 * The way between this phone and one other. Both send and receive over it from the first call on, so that who speaks
 * changes without another one. Only one side calls: two calls never cross. A call that fails or breaks off is made anew.
 */
export class Link {
  private state: 'calling' | 'connected' | 'stuttering' | 'closed' = 'calling';
  private call = 0;
  private tries = 0;
  private connection?: RTCPeerConnection;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly isCaller: boolean,
    private tracks: Tracks,
    private readonly ways: Ways,
  ) {
    if (isCaller) void this.ring();
    else this.expectCall();
  }

  private wait(ms: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.tryAgain(), ms);
  }
  private expectCall(): void {
    this.wait(RING_MS * 2 ** this.tries);
    this.tries = Math.min(this.tries + 1, MOST_DOUBLINGS);
  }
  private tryAgain(): void {
    if (!this.ways.canCall()) return this.wait(STUTTER_MS);
    if (this.isCaller) return void this.ring();
    this.ways.signal({ call: this.call });
    this.expectCall();
  }

  private begin(call: number): RTCPeerConnection {
    this.connection?.close();
    const connection = new RTCPeerConnection({ iceServers: [...this.ways.helpers], bundlePolicy: 'max-bundle' });
    Object.assign(this, { connection, call, state: 'calling' });
    this.expectCall();
    connection.onicecandidate = ({ candidate }) => {
      if (candidate) this.ways.signal({ call, candidate: candidate.toJSON() });
    };
    connection.ontrack = ({ transceiver, track }) => {
      const sound = SOUNDS[connection.getTransceivers().indexOf(transceiver)];
      if (sound) this.ways.hear(sound, track);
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
  /** The other side has lost this one; a call that is on its way is let be. */
  private async callAgain(call: number): Promise<void> {
    if (this.isCaller && call === this.call && this.state !== 'calling') await this.ring();
  }
  private async answer(call: number, offer: RTCSessionDescriptionInit): Promise<void> {
    const connection = this.begin(call);
    await connection.setRemoteDescription(offer);
    for (const transceiver of connection.getTransceivers()) transceiver.direction = 'sendrecv';
    await this.describe(connection);
  }
  private async describe(connection: RTCPeerConnection): Promise<void> {
    this.send(this.tracks);
    await connection.setLocalDescription();
    // Overtaken by the next call, or closed.
    if (connection !== this.connection || this.state === 'closed') return;
    this.ways.signal({ call: this.call, description: connection.localDescription?.toJSON() });
  }

  async take({ call, description, candidate }: Signal): Promise<void> {
    try {
      if (description?.type === 'offer') return await this.answer(call, description);
      if (!description && !candidate) return await this.callAgain(call);
      // What belongs to a call that is over comes late.
      if (call !== this.call) return;
      if (description) await this.connection?.setRemoteDescription(description);
      else await this.connection?.addIceCandidate(candidate);
    } catch (error) {
      // The next call makes up for it.
      if (this.state !== 'closed') console.warn('A step towards another voice has failed', error);
    }
  }

  /** What the other side gets from now on. */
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
