import Sqlite from 'libsql';

/** Errors that say nothing about the content of a file, such as a full disk or another program that uses it. */
const PASSING =
  /^SQLITE_(BUSY|LOCKED|FULL|CANTOPEN|READONLY|PERM|NOMEM|PROTOCOL)|^(ENOSPC|EDQUOT|EROFS|EACCES|EPERM|EMFILE|ENFILE)$/;
export const isPassing = (error: unknown): boolean => PASSING.test(String(Object(error).code));

export function openFile(path: string): Sqlite.Database {
  try {
    return new Sqlite(path);
  } catch (error) {
    // The library gives no code here, and its own words.
    throw Object.assign(new Error(`"${path}" can't be opened`, { cause: error }), { code: 'SQLITE_CANTOPEN' });
  }
}
