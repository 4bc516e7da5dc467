/*
 * Wraps a socket of the host and turns its callbacks into the events "connect", "message" and
 * "close". The address must be set before connect, which opens a socket only from the idle state,
 * so another attempt needs a new object.
 */
import type { HostSocket } from '../../host/contract';
import { allowAnywhere, Emitter, host, LOG } from '../core';

const log = LOG.create('ke.IM');

/** One socket to one address: it opens once and closes once. */
export class Connection extends Emitter {
  static override __className = 'ke.IM.WsAdapter';
  url!: string;
  private socket?: HostSocket;
  private state!: 'idle' | 'connecting' | 'connected' | 'closed';

  override ctor_b(): void {
    super.ctor_b();
    this.state = 'idle';
  }

  get connected(): boolean {
    return this.state === 'connected';
  }

  connect(done?: () => void): void {
    if (this.connected) return done?.();
    if (done) this.once('connect', done);
    // The callback is registered before this check, so a second call during connecting waits for
    // the same socket instead of opening another.
    if (this.state !== 'idle') return;
    this.state = 'connecting';
    let socket: HostSocket;
    try {
      socket = host().openSocket(this.url);
    } catch (error) {
      log.warn('This is not the address of a server', error);
      return this.end();
    }
    this.socket = socket;
    socket.onopen = () => {
      this.state = 'connected';
      this.emit('connect');
    };
    socket.onmessage = (text) => {
      allowAnywhere();
      this.emit('message', text);
    };
    socket.onclose = (reason) => {
      log.log('_on_close', reason);
      this.end();
    };
  }
  send(text: string): void {
    this.socket?.send(text);
  }
  close(): void {
    this.socket?.close();
    // Reports the end without waiting for the host; if its onclose follows, end finds the state
    // closed and emits nothing more.
    this.end();
  }

  private end(): void {
    if (this.state === 'closed') return;
    this.state = 'closed';
    this.emit('close');
  }

  override dtor_b(): void {
    super.dtor_b();
    this.socket?.close();
    // Set directly rather than through end, so this step emits no event.
    this.state = 'closed';
  }
}
