import type { HostSocket } from '../../host/contract';
import {
  allowAnywhere,
  clearInterval,
  clearTimeout,
  hear,
  host,
  line,
  setInterval,
  setTimeout,
  type Timer,
} from '../core';

const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 30_000;

interface Listener {
  onOpen?(): void;
  onText(text: string): void;
}

/** A connection that reconnects by itself until it is closed. */
export class LastingSocket {
  private socket?: HostSocket;
  private url?: string;
  private ping?: Timer;
  private retry?: Timer;
  private wait = FIRST_WAIT_MS;
  private isReady = false;
  private stopHearing = (): void => {};
  constructor(private readonly listener: Listener) {}

  /** Started and not closed, whether or not it is connected at the moment. */
  get isRunning(): boolean {
    return this.url !== undefined;
  }
  get isOpen(): boolean {
    return this.isReady;
  }

  start(url: string): void {
    this.url = url;
    let isOffline = false;
    this.stopHearing = hear({
      // The next attempt may be half a minute away, and what still looks open is dead.
      NETWORK_CHANGE: (isConnected) => {
        if (isConnected && (isOffline || !this.socket)) this.restart();
        isOffline = !isConnected;
      },
      OTHER_NETWORK: () => this.restart(),
    });
    this.open();
  }
  /** After the phone has slept, a dead connection may still look open; reconnecting is the only safe way. */
  restart(): void {
    if (!this.isRunning) return;
    this.drop();
    this.wait = FIRST_WAIT_MS;
    this.open();
  }
  end(): void {
    this.stopHearing();
    this.drop();
    this.url = undefined;
    this.wait = FIRST_WAIT_MS;
  }
  /** Resets the delay before reconnecting, once the server has accepted the connection. */
  settle(): void {
    this.wait = FIRST_WAIT_MS;
  }
  send(text: string): void {
    this.socket?.send(text);
  }

  private open(): void {
    clearTimeout(this.retry);
    const socket = host().openSocket(this.url ?? '');
    this.socket = socket;
    socket.onopen = () => {
      this.isReady = true;
      this.listener.onOpen?.();
    };
    socket.onmessage = (text) => {
      allowAnywhere();
      this.listener.onText(text);
    };
    socket.onclose = () => {
      // Nobody else may be asking whether servers answer again, and the next attempt can be half a minute away.
      if (!this.isReady) line.noteSilence();
      this.drop();
      // Waits longer before each retry while the server is down.
      this.retry = setTimeout(() => this.open(), this.wait);
      this.wait = Math.min(2 * this.wait, LONGEST_WAIT_MS);
    };
  }
  private drop(): void {
    clearTimeout(this.retry);
    this.stopPing();
    this.socket?.close();
    this.socket = undefined;
    this.isReady = false;
  }

  startPing(ms: number, run: () => void): void {
    this.ping ??= setInterval(run, ms);
  }
  stopPing(): void {
    clearInterval(this.ping);
    this.ping = undefined;
  }
}
