import { DATE } from './time';

/**
 * Answers and notices can arrive out of order. Each carries a version number that grows with every change on the
 * server; a record ignores a field for which it already has a newer version.
 */

/** The version number of the answer that is being applied right now. */
let currentVersion: number | undefined;
/** The highest number so far; the user's own changes count as newer. */
let newestVersion = 0;
/** Takes the place of version numbers with servers that send none: how many questions have been sent so far. */
let questions = 0;
const versions = new WeakMap<object, Record<string, number>>();

/** The server's numbers grow like the time in ms; one beyond that would make records ignore all later changes. */
const AHEAD_MS = 365 * 24 * 60 * 60_000;
const isVersion = (given: unknown): given is number => typeof given === 'number' && given < DATE.now() + AHEAD_MS;

/**
 * Called when a request is sent that only reads. Without a version number its answer counts as old as the question, so
 * what records have learned meanwhile stays.
 */
export const noteQuestion = (): number => questions++;

/** Everything that records store during `apply` gets this version number, or that of the question. */
export function applyVersion(given: number | undefined, apply: () => void, question?: number): void {
  const version = isVersion(given) ? given : undefined;
  const outer = currentVersion;
  currentVersion = version ?? (newestVersion ? undefined : question);
  newestVersion = Math.max(newestVersion, version ?? 0);
  try {
    apply();
  } finally {
    currentVersion = outer;
  }
}

/** The part without the fields for which the record already has newer values. */
export function withoutOld<Part extends object>(record: object, part: Part): Part {
  const version = currentVersion ?? (newestVersion || questions);
  const known = versions.get(record) ?? {};
  versions.set(record, known);
  let recent = part;
  for (const field in part) {
    if ((known[field] ?? 0) <= version) known[field] = version;
    else {
      if (recent === part) recent = { ...part };
      delete recent[field];
    }
  }
  return recent;
}
