import type { Id } from '../ids';
import type { Account, World } from './world';

export interface GameNews {
  id: number;
  appId: string;
  createTime: number;
  title: string;
  /** Lines with a label and a value. */
  expandData: string;
}

const keyOf = (reader: Account, appId: Id): string => `${reader.id} ${appId}`;

/** Messages from games to their players, who can mute each game. */
export class GameMessages {
  private readonly all = new Map<number, GameNews[]>();
  private readonly silenced = new Set<string>();
  /** When each user last read a game's messages. */
  private readonly readAt = new Map<string, number>();
  private count = 0;
  constructor(private readonly world: World) {}

  write(to: Account, appId: string, title: string, lines: Readonly<Record<string, string | number>>): void {
    if (!this.isHeard(to, appId)) return;
    const texts = Object.entries(lines).map((line) => line.map((text) => ({ text: String(text) })));
    const news = { appId, title, expandData: JSON.stringify(texts), createTime: this.world.now(), id: ++this.count };
    this.all.set(to.id, [news, ...(this.all.get(to.id) ?? [])]);
    this.world.notes.add(to.id, 'sysGameHelper', { more: news });
  }

  isHeard(reader: Account, appId: Id): boolean {
    return !this.silenced.has(keyOf(reader, appId));
  }
  hear(reader: Account, appId: Id, isOn: boolean): void {
    this.silenced[isOn ? 'delete' : 'add'](keyOf(reader, appId));
  }

  /** Every game with its latest message and the number of unread ones. */
  games(reader: Account): (GameNews & { unreadNum: number })[] {
    const news = this.all.get(reader.id) ?? [];
    const newest = news.filter((one, at) => news.findIndex(({ appId }) => appId === one.appId) === at);
    return newest.map((game) => {
      const readAt = this.readAt.get(keyOf(reader, game.appId)) ?? 0;
      const unread = news.filter(({ appId, createTime }) => appId === game.appId && createTime > readAt);
      return { ...game, unreadNum: unread.length };
    });
  }
  /** The list of all notices shows those of every game. */
  readAll(reader: Account): void {
    for (const { appId } of this.all.get(reader.id) ?? []) this.readAt.set(keyOf(reader, appId), this.world.now());
  }
  of(reader: Account, game: Id): GameNews[] {
    this.readAt.set(keyOf(reader, game), this.world.now());
    return (this.all.get(reader.id) ?? []).filter(({ appId }) => appId === String(game));
  }
}
