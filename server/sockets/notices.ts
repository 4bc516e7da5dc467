import type { WebSocket } from 'ws';
import type { World } from '../community/world';

const LOGIN_NEEDED = 1401;

interface Frame {
  code?: string;
  token?: string;
}

/** The connections over which the community tells people what concerns them. */
export class Notices {
  private readonly open = new Map<WebSocket, number>();
  constructor(private readonly world: World) {
    world.notes.onTell((accountId, data) => this.tell(accountId, data));
    world.isConnected = (accountId) => [...this.open.values()].includes(accountId);
  }

  get count(): number {
    return this.open.size;
  }

  accept(socket: WebSocket): void {
    const say = (value: unknown) => socket.send(JSON.stringify(value));
    socket.on('message', (raw) => {
      const frame = parse(String(raw));
      if (frame.code === 'user_login_deal') {
        const account = this.world.whoHas(frame.token, 'community');
        if (!account) return say({ status: 0, msg: { code: 10 } });
        this.open.set(socket, account.id);
        return say({ status: 1, data: { code: 'user_login_success' } });
      }
      if (frame.code === 'user_ping') say({ status: 1, data: { code: 'user_pong' } });
    });
    socket.on('close', () => this.open.delete(socket));
    say({ status: 0, msg: { code: LOGIN_NEEDED } });
  }

  /** Tells one person, on all their devices. */
  tell(accountId: number, data: object): void {
    for (const [socket, owner] of this.open) if (owner === accountId) socket.send(JSON.stringify({ status: 1, data }));
  }
}

function parse(text: string): Frame {
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'object' && value !== null ? value : {};
  } catch {
    return {};
  }
}
