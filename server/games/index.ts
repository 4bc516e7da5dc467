import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { PARTNER_GAME } from '../../src/data/config/partnerGame';
import { GAME_STATUS } from '../../src/data/config/rooms';
import { ownProfile } from '../community/accountRecords';
import { Issued } from '../community/issued';
import type { Party } from '../community/parties';
import { EVERYBODY } from '../community/reader';
import type { Account, World } from '../community/world';
import { later } from '../failures';
import { readBody, send, sendJson } from '../http';
import { DENIED, found, Refusal } from '../router';
import { Castle } from './castle';
import { type GameHere, gameHere } from './rules';
import { REFUSED, Table } from './Table';
import { webFile } from './webFiles';

/** Players who return within this time keep their place; during a game there is time to start the app anew. */
const GRACE_MS = { waiting: 6000, playing: 30_000 };
/** How long spectators see the result of a game before they can join the next one. */
const RESULT_MS = 4000;

/** The games for party rooms, each with its own web page. */
export class Games {
  readonly castle: Castle;
  /** The codes by which the games' pages prove who is playing. */
  private readonly admissions: Issued<string>;
  /** The pages that are told of changes, and the login of each. */
  readonly #pages = new Map<ServerResponse, string>();
  /** Phones that still have time to come back, by their login. */
  readonly #missed = new Map<string, NodeJS.Timeout>();
  /** Pages whose phones have used it up. */
  readonly #overdue = new WeakSet<ServerResponse>();
  /** Tables by room id. */
  private readonly tables = new Map<number, Table>();

  constructor(private readonly world: World) {
    this.castle = new Castle(PARTNER_GAME, world);
    this.admissions = new Issued(world.logins, randomUUID);
    world.logins.onEnd((ended) => {
      for (const [page, login] of this.#pages) if (login === ended) page.end();
    });
  }

  /**
   * The phone of this login has lost its connection. With a dead line, as in a tunnel, its pages never say goodbye.
   * `wasSilent`: it could come back for long enough already.
   */
  miss(login: string, wasSilent: boolean): void {
    clearTimeout(this.#missed.get(login));
    this.#missed.set(
      login,
      later(wasSilent ? 0 : GRACE_MS.playing, () => this.giveUp(login)),
    );
  }
  private giveUp(login: string): void {
    this.#missed.delete(login);
    const player = this.world.logins.whoHas(login, 'community');
    if (player && this.world.isConnected(player.id, login)) return;
    for (const [page, one] of this.#pages) {
      if (one !== login) continue;
      this.#overdue.add(page);
      page.destroy();
    }
    // Players who have put the party away have no page.
    const room = player && this.world.parties.withUser(player.id);
    const table = room && this.tables.get(room.id);
    if (player && room && table?.isRunning) this.release(room, player.id, table);
  }
  private isAwaited(id: number): boolean {
    return [...this.#missed.keys()].some((login) => this.world.logins.whoHas(login, 'community')?.id === id);
  }
  /** Frees the place of a player who neither watches the game nor has put it away. */
  private release(room: Party, id: number, table: Table): void {
    const isPresent = this.world.parties.isPresent(room, id);
    if (table.isWatchedBy(id) || (table.isRunning && (isPresent || this.isAwaited(id)))) return;
    this.leave(room, id, false, table);
    // Somebody else could play on the seat of a guest whose phone is gone.
    if (id === room.ownerId || isPresent) return;
    this.world.parties.standUp(room, id);
    this.world.parties.announceState(room);
  }

  admit(login: string): string {
    return this.admissions.to(login);
  }

  /** The player and table of a request; only users in the room can play there. */
  private findVisit(
    code: unknown,
    roomId: unknown,
  ): { player: Account; login: string; room: Party; table: Table } | undefined {
    const login = this.admissions.loginWith((own) => own === code) ?? '';
    const player = this.world.logins.whoHas(login, 'community');
    const room = player && this.world.parties.withUser(player.id);
    if (!player || !room || room.id !== Number(roomId)) return undefined;
    const game = gameHere(this.world.parties.gameOf(room));
    if (!game) return undefined;
    const table = this.tables.get(room.id) ?? this.openTable(room, game);
    this.tables.set(room.id, table);
    return { player, login, room, table };
  }
  /**
   * Takes a player out who has lost their seat in the room, perhaps to a keeper of the party; without players the room is
   * free for another game.
   */
  leave(room: Party, id: number, isRemoved = false, table = this.tables.get(room.id)): void {
    table?.leave(id, isRemoved);
    table?.goOn();
    if (table && table === this.tables.get(room.id)) this.free(room);
  }
  private free(room: Party): void {
    if (this.isPlaying(room) || room.gameTypeStatus !== GAME_STATUS.running) return;
    room.gameTypeStatus = GAME_STATUS.idle;
    this.world.parties.announceState(room);
  }
  /** True even if some players are still looking at the last result. */
  isPlaying({ id }: Party): boolean {
    return !!this.tables.get(id)?.isRunning;
  }
  /** Whether a chat message would reveal the solution to those who still guess. */
  isTold({ id }: Party, text: string): boolean {
    return !!this.tables.get(id)?.isTold(text);
  }
  /** The room changes to another game, or the party has ended. */
  clearTable({ id }: Party): void {
    this.tables.get(id)?.close();
    this.tables.delete(id);
  }
  /** If the owner is simulated, the simulated users on the seats play by themselves. */
  private openTable(room: Party, game: GameHere): Table {
    const { world } = this;
    const call = (id: number) => world.notes.tell(id, 'party_game_turn');
    // The players may look at the result for a long time, or be away.
    const end = () => later(RESULT_MS, () => this.free(room));
    if (world.isReal({ id: room.ownerId }))
      return new Table(game, [], call, end, room.ownerId, () => world.parties.isHosted(room));
    const idle = room.seats.flatMap((id) => world.accounts.get(id) ?? []).filter((account) => !world.isReal(account));
    return new Table(
      game,
      idle.map(({ id }) => ({ id, name: world.faceFor(EVERYBODY, id).nickname })),
      call,
      end,
    );
  }

  async serve(path: string, url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      await this.answer(path, url.searchParams, request, response);
    } catch (error) {
      send(response, error instanceof Refusal ? 403 : 400, 'text/plain', 'The game did not understand');
    }
  }
  private async answer(
    path: string,
    query: URLSearchParams,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const body = async () => JSON.parse((await readBody(request)).toString('utf8'));
    const portrait = /^castle\/guests\/(\d+)$/.exec(path);
    if (portrait) return send(response, 200, 'image/svg+xml', this.castle.portraitOf(Number(portrait[1])) ?? '', 3600);
    const face = /^room\/faces\/(\d+)$/.exec(path);
    if (face) {
      const { headImage } = this.world.faceFor(EVERYBODY, found(this.world.accounts.get(Number(face[1])), DENIED));
      return void response.writeHead(302, { location: `/files/${headImage.replace(/^\//, '')}` }).end();
    }
    switch (path) {
      case 'castle/guests':
        return sendJson(response, this.castle.guests);
      case 'castle/enter':
        return sendJson(response, this.castle.enter(await body()));
      case 'castle/move':
        return sendJson(response, this.castle.move(await body()));
      case 'castle/act':
        this.castle.act(await body());
        return sendJson(response, {});
      case 'castle/live': {
        const ticket = query.get('ticket');
        const stop = this.castle.watch(ticket, this.connect(this.castle.loginOf(ticket), response));
        return void response.on('close', stop);
      }
      case 'room/live':
        return this.watch(query, response);
      case 'room/act': {
        const { code, roomId, ...act } = await body();
        const visit = this.findVisit(code, roomId);
        // Pages still report when the party has just ended or changed to another game.
        const err = visit ? visit.table.act(visit.player.id, ownProfile(visit.player).nickname, act) : REFUSED.gone;
        return sendJson(response, { err });
      }
    }
    const file = webFile(path, query);
    if (!file) return send(response, 404, 'text/plain', 'There is no such game');
    send(response, 200, file.type, file.text);
  }

  /**
   * Sends every change to everybody who watches. Players who minimise the room during a game stay in it; others leave
   * the table.
   */
  private watch(query: URLSearchParams, response: ServerResponse): void {
    const { player, login, room, table } = found(this.findVisit(query.get('code'), query.get('roomId')), DENIED);
    const stop = table.watch(player.id, this.connect(login, response));
    response.on('close', () => {
      stop();
      const graceMs = table.isRunning ? GRACE_MS.playing : GRACE_MS.waiting;
      later(this.#overdue.has(response) ? 0 : graceMs, () => this.release(room, player.id, table));
    });
  }
  /** The connection ends with the login. */
  private connect(login: string, page: ServerResponse): (state: object) => void {
    this.#pages.set(page, login);
    page.on('close', () => this.#pages.delete(page));
    return stream(page);
  }
}

/** Sends each state to the page as a server-sent event. */
function stream(response: ServerResponse): (state: object) => void {
  return (state) => {
    // The login has ended, and the page is still being told.
    if (response.writableEnded) return;
    // Sent together with the first state, so that a refusal can still have its own status.
    if (!response.headersSent)
      response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    response.write(`data: ${JSON.stringify(state)}\n\n`);
  };
}
