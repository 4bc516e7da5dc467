import { ke } from '../../framework';
import { debounce } from '../../model/debounce';

export interface LogEntry {
  fromType: 'Egret' | 'Rn';
  type: string;
  data: readonly unknown[];
}

const GAME_MARK = 'EgretJS';
const QUIET_MS = 800;

/** Log lines of games and of the app, by their time. */
export const logEntries = new Map<string, LogEntry>();

/** Notifies an open console of new lines. */
export const logNews = new ke.Emitter();
let tell: (() => void) | undefined;
/** Throttled, as lines often come in bursts. */
function announce(): void {
  tell ??= debounce(() => logNews.emit('CHANGED'), QUIET_MS);
  tell();
}

export function washLogs(data: readonly unknown[], type: string): void {
  let key = ke.DATE.now();
  while (logEntries.has(String(key))) key++;
  const isGame = data.some((part) => typeof part === 'string' && part.startsWith(GAME_MARK));
  logEntries.set(String(key), { fromType: isGame ? 'Egret' : 'Rn', type, data });
  announce();
}
export function clearLogs(): void {
  logEntries.clear();
  announce();
}

/** Whether a tab shows a line: "all" shows every line, and the tabs of the levels show those of games as well. */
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
