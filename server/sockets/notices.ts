import type { WebSocket } from 'ws';
import { CFG_ID } from '../../src/data/messages';
import type { World } from '../community/world';
import type { Connection } from './connection';

const { WEBSOCKET_USER_NEED_LOGIN } = CFG_ID.c_msgCode;

/** The connections for notifications from the community. */
export class Notices {
  private readonly open = new Map<WebSocket, number>();
  constructor(private readonly world: World) {
    world.notes.onTell((accountId, data) => this.tell(accountId, data));
    world.isConnected = (accountId) => [...this.open.values()].includes(accountId);
  }

  get count(): number {
    return this.open.size;
  }

  accept(socket: WebSocket): Connection {
    const say = (value: unknown) => socket.send(JSON.stringify(value));
    say({ status: 0, msg: { code: WEBSOCKET_USER_NEED_LOGIN } });
    return {
      hear: ({ code, token }) => {
        if (code === 'user_login_deal') {
          const account = this.world.whoHas(String(token), 'community');
          if (!account) return say({ status: 0, msg: { code: CFG_ID.c_msgCode.NEED_LOGIN } });
          this.open.set(socket, account.id);
          return say({ status: 1, data: { code: 'user_login_success' } });
        }
        if (code === 'user_ping') say({ status: 1, data: { code: 'user_pong' } });
      },
      leave: () => void this.open.delete(socket),
    };
  }

  /** Notifies a user on all their devices. */
  tell(accountId: number, data: object): void {
    const text = JSON.stringify({ status: 1, data, asOf: this.world.nextTelling() });
    for (const [socket, owner] of this.open) if (owner === accountId) socket.send(text);
  }
}
