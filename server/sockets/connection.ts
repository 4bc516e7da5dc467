import type { WebSocket } from 'ws';
import { guarded } from '../failures';

export type Frame = Record<string, unknown>;
/** A connected device. */
export interface Connection {
  hear(frame: Frame): void;
  /** `wasSilent`: its network is gone, for half a minute at least. */
  leave(wasSilent?: boolean): void;
}

function read(text: string): Frame | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value ? (value as Frame) : undefined;
  } catch {
    return undefined;
  }
}

const PING_MS = 30_000;
/**
 * Closes the connection of a device that has lost its network, which sends no goodbye. All devices answer pings. Tells
 * whether it was closed for that.
 */
function expectAnswers(socket: WebSocket): () => boolean {
  let hasAnswered = true;
  let wasSilent = false;
  socket.on('pong', () => {
    hasAnswered = true;
  });
  const timer = setInterval(() => {
    if (!hasAnswered) {
      wasSilent = true;
      return socket.terminate();
    }
    hasAnswered = false;
    socket.ping();
  }, PING_MS);
  timer.unref();
  socket.on('close', () => clearInterval(timer));
  return () => wasSilent;
}

/** Errors and invalid data of one device must not affect the others. */
export function receive(socket: WebSocket, accept: (socket: WebSocket) => Connection): void {
  socket.on('error', () => socket.terminate());
  const wasSilent = expectAnswers(socket);
  const connection = accept(socket);
  socket.on('message', (raw) => {
    const frame = read(String(raw));
    if (frame) guarded('A frame', () => connection.hear(frame));
  });
  socket.on('close', () => guarded('A good-bye', () => connection.leave(wasSilent())));
}
