import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import type { RecordOf } from '../../src/data/records';
import type { Party } from '../community/parties';
import type { Account, World } from '../community/world';
import { readBody, send, sendJson } from '../http';
import { Refusal } from '../router';
import { Castle } from './castle';
import { GAMES, type Rules, Table } from './Table';

/** The partner game, as the app names it. */
export const PARTNER_GAME = '139';
/** Its rooms: two that wait for players, and one that plays. */
export const CASTLE_ROOMS = [
  { type: 2, status: 0, curUserCount: 3, maxUserCount: 8, manCount: 2, womanCount: 1 },
  { type: 1, status: 0, curUserCount: 6, maxUserCount: 8, manCount: 3, womanCount: 3 },
  { type: 2, status: 1, curUserCount: 8, maxUserCount: 8, manCount: 4, womanCount: 4 },
];
export const FIRST_CASTLE_ROOM = 7001;
/** Whoever comes back within this time was not away. */
const GRACE_MS = 6000;
/** People who live here and spend their evenings in the castle. */
export const REGULARS: readonly number[] = [10_020, 10_022, 10_023];
/** Apps say every minute that their user still plays. */
const REPORT_MS = 60_000;
const TYPES = { html: 'text/html; charset=utf-8', css: 'text/css', js: 'text/javascript' } as const;
const FILES = new Set(['castle.html', 'castle.css', 'castle.js', 'kema.js', 'room.html', 'room.css', 'room.js']);

/** The games that people of the community play, each a page of its own. */
export class Games {
  readonly castle = new Castle(PARTNER_GAME);
  private readonly codes = new Map<string, number>();
  /** By the room and the game. */
  private readonly tables = new Map<string, Table>();

  /** Who is in the partner game now, and since when the app last said so. */
  private readonly inCastle = new Map<number, number>();

  constructor(private readonly world: World) {}

  notePlayer(id: number, isPlaying: boolean): void {
    if (isPlaying) this.inCastle.set(id, Date.now());
    else this.inCastle.delete(id);
  }
  /** What lists of people tell of somebody who plays. */
  behaviourOf(id: number): RecordOf<'IGameUserBehaviorVo'> | undefined {
    const game = { accountId: id, appId: PARTNER_GAME, gameUserId: id, status: 2 };
    if (Date.now() - (this.inCastle.get(id) ?? 0) < 2 * REPORT_MS) return game;
    const at = REGULARS.indexOf(id);
    const { type: roomType, curUserCount: roomUserCount } = CASTLE_ROOMS[at] ?? {};
    return roomType ? { ...game, roomType, roomUserCount, gameRoomId: FIRST_CASTLE_ROOM + at } : undefined;
  }

  /** A word by which a game's page can show who plays. */
  admit({ id }: Account): string {
    const code = randomUUID();
    this.codes.set(code, id);
    return code;
  }

  /** Who asks and at which table; only those in a room can play there. */
  private visit(code: unknown, roomId: unknown): { player: Account; table: Table } {
    const player = this.world.accounts.get(this.codes.get(String(code)) ?? 0);
    const room = player && this.world.parties.withUser(player.id);
    if (!player || !room || room.id !== Number(roomId)) throw new Refusal(1);
    const gameId = this.world.parties.gameOf(room);
    const rules = GAMES[gameId];
    if (!rules) throw new Refusal(1);
    const key = `${room.id} ${gameId}`;
    const table = this.tables.get(key) ?? this.layTable(room, rules);
    this.tables.set(key, table);
    return { player, table };
  }
  /** Where nobody is behind the owner, those on the seats play by themselves. */
  private layTable({ ownerId, seats }: Party, rules: Rules): Table {
    const { world } = this;
    if (world.isReal({ id: ownerId })) return new Table(rules);
    const idle = seats.flatMap((id) => world.accounts.get(id) ?? []).filter((account) => !world.isReal(account));
    return new Table(
      rules,
      idle.map(({ id, nickname }) => ({ id, name: nickname })),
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
    switch (path) {
      case 'castle/guests':
        return sendJson(response, this.castle.guests);
      case 'castle/enter':
        return sendJson(response, this.castle.enter(await body()));
      case 'castle/best':
        this.castle.remember(await body());
        return sendJson(response, {});
      case 'room/live':
        return this.watch(query, response);
      case 'room/act': {
        const { code, roomId, ...act } = await body();
        const { player, table } = this.visit(code, roomId);
        return sendJson(response, { err: table.act(player.id, player.nickname, act) });
      }
    }
    const file = path.includes('.') ? path : `${path}.html`;
    if (!FILES.has(file)) return send(response, 404, 'text/plain', 'There is no such game');
    const type = TYPES[file.split('.').at(-1) as keyof typeof TYPES];
    send(response, 200, type, readFileSync(join(import.meta.dirname, 'pages', file)));
  }

  /** Every change goes to everybody who looks; who is gone for good leaves the table. */
  private watch(query: URLSearchParams, response: ServerResponse): void {
    const { player, table } = this.visit(query.get('code'), query.get('roomId'));
    response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    const stop = table.watch(player.id, (state) => response.write(`data: ${JSON.stringify(state)}\n\n`));
    response.on('close', () => {
      stop();
      setTimeout(() => !table.isWatchedBy(player.id) && table.leave(player.id), GRACE_MS).unref();
    });
  }
}
