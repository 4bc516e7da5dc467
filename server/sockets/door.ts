import type { WebSocket } from 'ws';
import { guarded } from '../failures';

export type Frame = Record<string, unknown>;
/** One device at the other end of a socket. */
export interface Visitor {
  hear(frame: Frame): void;
  leave(): void;
}

function read(text: string): Frame | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value ? (value as Frame) : undefined;
  } catch {
    return undefined;
  }
}

/** Whatever a device sends, or however its line breaks, concerns nobody but itself. */
export function receive(socket: WebSocket, accept: (socket: WebSocket) => Visitor): void {
  socket.on('error', () => socket.terminate());
  const visitor = accept(socket);
  socket.on('message', (raw) => {
    const frame = read(String(raw));
    if (frame) guarded('A frame', () => visitor.hear(frame));
  });
  socket.on('close', () => guarded('A good-bye', () => visitor.leave()));
}
