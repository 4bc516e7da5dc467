import type { WebSocket } from 'ws';
import { CFG_ID } from '../../src/data/messages';
import type { World } from '../community/world';
import type { Connection } from './connection';

const { WEBSOCKET_USER_NEED_LOGIN } = CFG_ID.c_msgCode;

/** The connections for notifications from the community. */
export class Notices {
  private readonly open = new Map<WebSocket, { accountId: number; token: string }>();
  constructor(private readonly world: World) {
    world.notes.onTell((accountId, data) => this.tell(accountId, data));
    world.isConnected = (id, login) =>
      [...this.open.values()].some(({ accountId, token }) => accountId === id && (login ?? token) === token);
    world.logins.onEnd((token, isElsewhere) => this.end(token, isElsewhere));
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
          const login = String(token);
          const account = this.world.logins.whoHas(login, 'community');
          if (!account) return say({ status: 0, msg: { code: CFG_ID.c_msgCode.NEED_LOGIN } });
          this.open.set(socket, { accountId: account.id, token: login });
          account.seenAt = this.world.now();
          this.world.changes.tellAnew(account.id);
          say({ status: 1, data: { code: 'user_login_success' } });
          // Who paid in another app had no connection there, and this phone may ask for the goods much later.
          if (this.world.orders.isOwed(account.id)) this.tell(account.id, { code: 'recharge_back' }, login);
          return;
        }
        if (code === 'user_ping') say({ status: 1, data: { code: 'user_pong' } });
      },
      leave: (wasSilent) => this.drop(socket, wasSilent),
    };
  }

  private drop(socket: WebSocket, wasSilent = false): void {
    const { accountId = 0, token = '' } = this.open.get(socket) ?? {};
    this.open.delete(socket);
    const account = this.world.accounts.get(accountId);
    if (account) account.seenAt = this.world.now();
    // It may have opened the next connection already.
    if (!token || this.world.isConnected(accountId, token)) return;
    this.world.parties.miss(token);
    this.world.games.miss(token, wasSilent);
  }

  private end(login: string, isElsewhere: boolean): void {
    for (const [socket, { accountId, token }] of this.open) {
      if (token !== login) continue;
      if (isElsewhere) this.tell(accountId, { code: 'user_blacklist', data: {} }, login);
      this.drop(socket);
      socket.close();
    }
  }

  /** Notifies a user on all their devices, or only on the one with that login. */
  tell(accountId: number, data: object, login?: string): void {
    const text = JSON.stringify({ status: 1, data, asOf: this.world.nextVersion() });
    for (const [socket, owner] of this.open) {
      if (owner.accountId === accountId && (login ?? owner.token) === owner.token) socket.send(text);
    }
  }
}
