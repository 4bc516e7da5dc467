import { closeSync, fdatasync, fstatSync, openSync, readSync, writevSync } from 'node:fs';
import { promisify } from 'node:util';
import { crc32 } from 'node:zlib';
import type { Change } from './Ledger';

/** Raised when today's code can't read older files. */
const TITLE = 'community 1\n';
/** Before each part: its length and checksum, and whether the round of changes ends with it. */
const HEAD = 20;
const CHANGES_A_PART = 5000;
const syncSoon = promisify(fdatasync);

const hex = (number: number): string => number.toString(16).padStart(8, '0');
function partOf(changes: readonly Change[], isLast: boolean): Buffer[] {
  const body = Buffer.from(`${JSON.stringify(changes)}\n`);
  return [Buffer.from(`${hex(body.length)} ${hex(crc32(body))} ${isLast ? '.' : '+'}\n`), body];
}

/**
 * The file of a community: everything that was there at the start, and every round of changes since. A round counts only
 * if all of it is there, so that whatever happens together is kept together.
 */
export class Journal {
  private readonly file: number;
  private size = 0;
  private waiting: Buffer[] = [];

  constructor(path: string) {
    this.file = openSync(path, 'w', 0o600);
    this.waiting.push(Buffer.from(TITLE));
  }

  /** What was found is written with the next `flush`. */
  add(changes: Iterable<Change>): void {
    let part: Change[] = [];
    for (const change of changes) {
      if (part.length === CHANGES_A_PART) {
        this.waiting.push(...partOf(part, false));
        part = [];
      }
      part.push(change);
    }
    if (part.length) this.waiting.push(...partOf(part, true));
  }
  /**
   * Hands everything to the system: fast, and safe unless the power fails. If that doesn't work, all is still there for the
   * next time.
   */
  flush(): void {
    if (!this.waiting.length) return;
    const size = this.waiting.reduce((sum, { length }) => sum + length, 0);
    if (writevSync(this.file, this.waiting, this.size) < size) throw new Error('the disk is full');
    this.size += size;
    this.waiting = [];
  }
  /** Then not even a power cut loses it. */
  sync(): Promise<void> {
    return syncSoon(this.file);
  }
  close(): void {
    closeSync(this.file);
  }
}

/**
 * All complete rounds of a file; the first, which is large, in parts. Returns whether the file ends with a round that was
 * interrupted, as in a power cut, or has a damaged one in between, which is left out with everything after it.
 */
export function* roundsIn(path: string): Generator<Change[], 'whole' | 'interrupted' | 'damaged'> {
  const file = openSync(path, 'r');
  const { size } = fstatSync(file);
  let at = 0;
  const read = (length: number): Buffer => {
    const bytes = Buffer.alloc(Math.min(length, size - at));
    at += readSync(file, bytes, 0, bytes.length, at);
    return bytes;
  };
  try {
    if (read(TITLE.length).toString() !== TITLE) throw new Error('it is of another kind');
    let isFirst = true;
    let round: Change[] = [];
    while (at < size) {
      const [, length = '', sum, end] = /^([0-9a-f]{8}) ([0-9a-f]{8}) ([+.])\n$/.exec(read(HEAD).toString()) ?? [];
      const body = read(Number.parseInt(length, 16) || 0);
      if (hex(crc32(body)) !== sum) {
        if (isFirst) break;
        return at < size ? 'damaged' : 'interrupted';
      }
      for (const change of JSON.parse(body.toString())) round.push(change);
      if (end === '+' && !isFirst) continue;
      yield round;
      round = [];
      if (end === '.') isFirst = false;
    }
    if (isFirst) throw new Error('its beginning is damaged');
    return round.length ? 'interrupted' : 'whole';
  } finally {
    closeSync(file);
  }
}
