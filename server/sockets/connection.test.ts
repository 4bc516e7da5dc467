/*
 * Runs two fake sockets through `receive` on a simulated clock, one answering each ping at once,
 * one mute.
 */
import { EventEmitter } from 'node:events';
import { expect, it, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { receive } from './connection';

it('closes the connection of a device that has stopped answering, and of no other', () => {
  vi.useFakeTimers();
  const open = (isThere: boolean) => {
    const socket = Object.assign(new EventEmitter(), {
      ping: () => isThere && socket.emit('pong'),
      terminate: vi.fn(() => socket.emit('close')),
    });
    const leave = vi.fn();
    receive(socket as unknown as WebSocket, () => ({ hear: () => {}, leave }));
    return leave;
  };
  const [quiet, gone] = [open(true), open(false)];
  // The mute socket is pinged at 30 s and terminated at 60 s; the remaining minute would reveal a
  // second `leave` if its timer survived the close.
  vi.advanceTimersByTime(120_000);
  expect(quiet).not.toHaveBeenCalled();
  expect(gone.mock.calls).toEqual([[true]]);
  vi.useRealTimers();
});
