import type { Server } from 'node:http';
import type { Socket } from 'node:net';

interface Sent {
  path: string;
  socket: Socket;
  from: number;
  /** Undefined while it goes on. */
  to?: number;
}

/** Counts what a server sends, in bytes as on the line: packed, with headers, and what connections for messages carry. */
export class Traffic {
  private readonly all: Sent[] = [];
  private readonly sockets: Socket[] = [];

  constructor(http: Server) {
    const begin = (path: string, socket: Socket): Sent => {
      const sent: Sent = { path, socket, from: socket.bytesWritten };
      this.all.push(sent);
      return sent;
    };
    // Before the server answers.
    http.prependListener('request', ({ url = '', socket }, response) => {
      const sent = begin(url, socket);
      response.on('close', () => {
        sent.to = socket.bytesWritten;
      });
    });
    http.on('connection', (socket) => this.sockets.push(socket));
    http.prependListener('upgrade', ({ url = '', socket }) => begin(url, socket));
  }

  /** In KB, so far; by default of all paths. */
  sum(isMeant: (path: string) => boolean = () => true): number {
    const meant = this.all.filter(({ path }) => isMeant(path));
    return meant.reduce((bytes, { socket, from, to = socket.bytesWritten }) => bytes + to - from, 0) / 1000;
  }
  /** What the server has received so far, in KB. */
  get received(): number {
    return this.sockets.reduce((bytes, { bytesRead }) => bytes + bytesRead, 0) / 1000;
  }
  /** In KB, meanwhile. */
  async during(act: () => Promise<unknown>, isMeant?: (path: string) => boolean): Promise<number> {
    const before = this.sum(isMeant);
    await act();
    return this.sum(isMeant) - before;
  }
}
