import { type Done, Emitter, fromJson, LOG } from '../core';
import type { Connection } from './Connection';
import { getPackSign } from './crypto';
import { type Candidate, WsConnectStrategy } from './race';
import { Failure, IM_ERROR, type Pack } from './types';

const log = LOG.create('ke.IM');

/** The connection to the IM server: sends and receives packs over at most one socket. It never reconnects by itself. */
export class Ws extends Emitter {
  static override __className = 'ke.IM.Ws';
  static readonly ON_PACK = 'ON_PACK';
  /** Replaces the usual strategy for choosing a server. */
  connectStrategy?: WsConnectStrategy;
  private connection?: Connection;
  private isConnecting!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.isConnecting = false;
  }

  get url(): string | null {
    return this.connection?.url ?? null;
  }
  get connected(): boolean {
    return this.connection?.connected ?? false;
  }

  connect(candidates: readonly Candidate[], done: Done = (error) => error && log.warn('connect failed:', error)): void {
    if (this.isConnecting || this.connected) return done(IM_ERROR.connecting);
    this.isConnecting = true;
    const strategy = this.connectStrategy ?? new WsConnectStrategy();
    strategy.connect(this, candidates, (error) => {
      this.isConnecting = false;
      if (!this.destroyed) done(error ?? null);
    });
  }

  get adapter(): Connection | undefined {
    return this.connection;
  }
  /** A new connection closes the previous one; one that opens too late is closed at once. */
  set adapter(connection: Connection | undefined) {
    this.connection?.destroy();
    this.connection = connection;
    if (!connection) return;
    if (this.destroyed) connection.destroy();
    connection.on('message', (text: string) => {
      const pack = fromJson(text);
      if (typeof pack === 'object') this.emit(Ws.ON_PACK, pack);
      else log.warn('An invalid frame was dropped');
    });
    connection.on('close', () => this.emit('close'));
  }

  send(pack: Pack): void {
    if (!this.connection) throw new Failure(IM_ERROR.disconnected);
    pack.sign = getPackSign(pack);
    this.connection.send(JSON.stringify(pack));
  }
  close(): void {
    this.connection?.close();
  }

  override dtor_b(): void {
    super.dtor_b();
    this.connection?.destroy();
  }
}
