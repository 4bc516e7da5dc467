import { join } from 'node:path';
import { openFile } from './openFile';

/** Two that start at the same moment could otherwise both find the other one there. */
const PATIENCE_MS = 100;

/**
 * Takes a folder for this server alone; the returned function frees it. Undefined if another one is using it. The system
 * holds the lock on this file as long as the process exists, even while it is suspended.
 */
export function claim(folder: string): (() => void) | undefined {
  const lock = openFile(join(folder, 'lock'));
  try {
    lock.prepare(`PRAGMA busy_timeout = ${PATIENCE_MS}`).get();
    // It only locks, so it needs no journal beside it.
    lock.prepare('PRAGMA journal_mode = OFF').get();
    lock.exec('BEGIN EXCLUSIVE');
    return () => {
      // Closing alone would free it only once the garbage collector has been there.
      lock.exec('ROLLBACK');
      lock.close();
    };
  } catch (error) {
    lock.close();
    if (Object(error).code === 'SQLITE_BUSY') return undefined;
    throw error;
  }
}
