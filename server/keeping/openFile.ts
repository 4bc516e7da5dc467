import Sqlite from 'libsql';

/**
 * Errors that say nothing about the content of a file, such as a full disk or another program that uses it. SQLite's are
 * numbers, whose last byte is the general one: a read-only folder is another error than a read-only file.
 */
const PASSING = { PERM: 3, BUSY: 5, LOCKED: 6, NOMEM: 7, READONLY: 8, FULL: 13, CANTOPEN: 14, PROTOCOL: 15 };
const PASSING_ON_DISK = /^(ENOSPC|EDQUOT|EROFS|EACCES|EPERM|EMFILE|ENFILE)$/;
export function isPassing(error: unknown): boolean {
  const { code, rawCode } = Object(error);
  return PASSING_ON_DISK.test(code) || Object.values(PASSING).includes(rawCode & 0xff);
}

export function openFile(path: string): Sqlite.Database {
  try {
    return new Sqlite(path);
  } catch (error) {
    // The library gives no code here, and its own words.
    throw Object.assign(new Error(`"${path}" can't be opened`, { cause: error }), { rawCode: PASSING.CANTOPEN });
  }
}
