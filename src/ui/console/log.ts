import { G, ke } from '../../framework';

export interface LogEntry {
  fromType: 'Egret' | 'Rn';
  type: string;
  data: readonly unknown[];
}

const GAME_MARK = 'EgretJS';
const QUIET_MS = 800;

/** What games and the app have logged, by the time at which it came. */
export const logEntries = new Map<string, LogEntry>();

/** Tells an open console that there are others. */
export const logNews = new ke.Emitter();
let tell: (() => void) | undefined;
/** Not for each line of a burst. */
function announce(): void {
  tell ??= G.debounce(() => logNews.emit('CHANGED'), QUIET_MS);
  tell();
}

export function washLogs(data: readonly unknown[], type: string): void {
  let key = Date.now();
  while (logEntries.has(String(key))) key++;
  const isGame = data.some((part) => typeof part === 'string' && part.startsWith(GAME_MARK));
  logEntries.set(String(key), { fromType: isGame ? 'Egret' : 'Rn', type, data });
  announce();
}
export function clearLogs(): void {
  logEntries.clear();
  announce();
}

/** Whether a line shows under a tab: all of them under "all", those of games under their own level too. */
export const isShown = ({ fromType, type }: LogEntry, tab: string): boolean =>
  tab === 'all' || (fromType === 'Egret' && type === tab);

export function textOf({ data }: LogEntry): string {
  const textOfPart = (part: unknown): string => {
    if (typeof part === 'string') return part;
    try {
      return JSON.stringify(part) ?? String(part);
    } catch {
      return String(part);
    }
  };
  return data.map(textOfPart).join('');
}
