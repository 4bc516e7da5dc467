import { inFigures } from '../../../data/locale/times';
import { G, ke } from '../../../framework';

/** A log entry about a chat message. */
export interface LogEntry {
  type: string;
  content?: string;
  uid?: string | number;
  chatRoomId?: string | number;
  imId?: string;
  messageId?: string;
  timestamp?: string;
  time?: string;
}
type Minutes = Record<string, LogEntry[]>;

/** The storage key of the minutes with unsent entries. */
const KEYS = 'PARTY_OPERATION_LOG_KEYS';
const ENTRIES = 'PARTY_OPERATION_LOG_MINUTES_ARR';
const COLLECTING_MS = 5000;

/** Changes run one after another, as each depends on what the last one has stored. */
let queue: Promise<unknown> = Promise.resolve();
let login: unknown;
function inTurn(run: () => Promise<void>): Promise<void> {
  // A report whose login has expired never gets an answer.
  if (login !== ke.getGMgr()) queue = Promise.resolve();
  login = ke.getGMgr();
  const done = queue.then(run);
  queue = done.catch((error: unknown) => G.log.warn('The log of the party is incomplete', error));
  return done;
}
async function read<Value>(key: string, empty: Value): Promise<Value> {
  return ke.fromJson<Value>(await G.LocalStorage.getItem(key)) ?? empty;
}
async function write(minutes: readonly string[], entries: Minutes): Promise<void> {
  await G.LocalStorage.setItem(KEYS, JSON.stringify(minutes));
  await G.LocalStorage.setItem(ENTRIES, JSON.stringify(entries));
}

/** The latest entries: each write stores the whole log again, and a lively party adds several a second. */
let latest: [minute: string, entry: LogEntry][] = [];
let timer: ke.Timer | undefined;

export function saveOperation(entry: LogEntry): void {
  latest.push([inFigures(ke.DATE.now(), 'YYYY-MM-DD HH:mm'), entry]);
  timer ??= ke.setTimeout(storeLatest, COLLECTING_MS);
}
function storeLatest(): void {
  ke.clearTimeout(timer);
  timer = undefined;
  const added = latest;
  latest = [];
  if (!added.length) return;
  void inTurn(async () => {
    const minutes = await read<string[]>(KEYS, []);
    const entries = await read<Minutes>(ENTRIES, {});
    for (const [minute, entry] of added) entries[minute] = [...(entries[minute] ?? []), entry];
    await write([...new Set([...minutes, ...added.map(([minute]) => minute)])], entries);
  });
}

/** Saves an entry about something that happened at `ms`. */
export const logOperation = (entry: Omit<LogEntry, 'timestamp' | 'time'>, ms = ke.DATE.now()): void =>
  saveOperation({ ...entry, timestamp: String(ms), time: inFigures(ms) });

/** Servers refuse long reports: this many characters, of up to three bytes, fit into 256 KB. */
const MOST_AT_ONCE = 80_000;
function portionsOf(entries: readonly LogEntry[]): LogEntry[][] {
  const portions: LogEntry[][] = [];
  let room = 0;
  for (const entry of entries) {
    const { length } = JSON.stringify(entry);
    if (length > room) {
      portions.push([]);
      room = MOST_AT_ONCE;
    }
    portions.at(-1)?.push(entry);
    room -= length;
  }
  return portions;
}

/** Sends the collected entries; rejected ones are sent with the next report. */
export function reportOperations(): void {
  storeLatest();
  void inTurn(async () => {
    let minutes = await read<string[]>(KEYS, []);
    let entries = await read<Minutes>(ENTRIES, {});
    for (const portion of portionsOf(minutes.flatMap((minute) => entries[minute] ?? []))) {
      const refusal = await G.APIClient.partyIMLog(portion).catch((failure: unknown) => {
        ke.quietly(failure);
        return failure;
      });
      // The line would lose the others as well.
      if (ke.OBJ.getValue(refusal, 'mayPass')) return;
      // An empty answer arrives as an empty record.
      if (!ke.OBJ.isEmpty(refusal)) continue;
      const left: Minutes = {};
      for (const [minute, all] of Object.entries(entries)) {
        const waiting = all.filter((entry) => !portion.includes(entry));
        if (waiting.length) left[minute] = waiting;
      }
      minutes = minutes.filter((minute) => left[minute] || !entries[minute]);
      entries = left;
      await write(minutes, entries);
    }
  });
}

export function forgetOperations(): void {
  latest = [];
  void inTurn(() => write([], {}));
}
