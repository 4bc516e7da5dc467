import type { HostSocket } from '../../contract';
import { openSocket } from '../../socket';
import type { FromServer, ToServer } from './protocol';

const PING_MS = 2000;
/** A reachable server always answers within this time. */
const SILENCE_MS = 5000;
const FIRST_PAUSE_MS = 300;
const LONGEST_PAUSE_MS = 2000;
/** The browser tells when there is a network again, which ends this pause; it may also be wrong about there being none. */
const OFFLINE_PAUSE_MS = 15_000;

/** The connection to the signalling server; reconnects until it is closed here. */
export class SignallingConnection {
  private state: 'connecting' | 'open' | 'waiting' | 'closed' = 'waiting';
  private socket?: HostSocket;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly heartbeat = setInterval(() => this.beat(), PING_MS);
  private heardAt = 0;
  private pauseMs = FIRST_PAUSE_MS;

  constructor(
    private readonly url: string,
    /** Sent first after every connection. */
    private readonly greeting: ToServer,
    private readonly take: (message: FromServer) => void,
  ) {
    addEventListener('online', this.renew);
    this.connect();
  }

  get isOpen(): boolean {
    return this.state === 'open';
  }

  private readonly connect = (): void => {
    if (this.state !== 'waiting') return;
    clearTimeout(this.timer);
    this.state = 'connecting';
    this.heardAt = performance.now();
    const socket = openSocket(this.url);
    this.socket = socket;
    socket.onopen = () => socket.send(JSON.stringify(this.greeting));
    socket.onmessage = (text) => {
      this.heardAt = performance.now();
      this.state = 'open';
      this.pauseMs = FIRST_PAUSE_MS;
      this.take(JSON.parse(text) as FromServer);
    };
    socket.onclose = () => socket === this.socket && this.lose();
  };
  /** In another network the socket is dead, though it still counts as open for seconds. */
  private readonly renew = (): void => {
    if (this.state !== 'waiting') this.lose();
    this.connect();
  };
  private lose(): void {
    const { socket } = this;
    this.socket = undefined;
    socket?.close();
    this.state = 'waiting';
    clearTimeout(this.timer);
    this.timer = setTimeout(this.connect, navigator.onLine ? this.pauseMs : OFFLINE_PAUSE_MS);
    this.pauseMs = Math.min(this.pauseMs * 2, LONGEST_PAUSE_MS);
  }
  private beat(): void {
    if (this.state === 'waiting') return;
    if (performance.now() - this.heardAt > SILENCE_MS) this.lose();
    else this.send({ type: 'ping' });
  }

  send(message: ToServer): void {
    if (this.isOpen) this.socket?.send(JSON.stringify(message));
  }
  close(): void {
    this.state = 'closed';
    clearTimeout(this.timer);
    clearInterval(this.heartbeat);
    removeEventListener('online', this.renew);
    this.socket?.close();
  }
}
