import { DATE } from './time';

/**
 * Answers and notices can arrive out of order. Each carries a version number that grows with every change on the
 * server; a record ignores a field for which it already has a newer version.
 */

/** How old something is: by the server's numbers, and by how many questions had been sent. */
interface Age {
  version: number;
  question: number;
  /** The server has numbered it; what the user changes is only known to be newer than all that had come. */
  isNumbered: boolean;
}
/** Of the answer or notice that is being applied right now; what isn't known counts as new. */
let current: Partial<Pick<Age, 'version' | 'question'>> = {};
/** The highest number so far; the user's own changes count as newer. */
let newestVersion = 0;
let questions = 0;
const ages = new WeakMap<object, Record<string, Age>>();

/** The server's numbers grow like the time in ms; one beyond that would make records ignore all later changes. */
const AHEAD_MS = 365 * 24 * 60 * 60_000;
const isVersion = (given: unknown): given is number => typeof given === 'number' && given < DATE.now() + AHEAD_MS;

/** Called when a request is sent: if its answer counts as old as that, what the user has changed meanwhile stays. */
export const noteQuestion = (): number => questions++;

/** Everything that records store during `apply` counts as old as this version number, and as the question, if it has one. */
export function applyVersion<Result>(given: number | undefined, apply: () => Result, question?: number): Result {
  const outer = current;
  current = { version: isVersion(given) ? given : undefined, question };
  newestVersion = Math.max(newestVersion, current.version ?? 0);
  try {
    return apply();
  } finally {
    current = outer;
  }
}

/** Between two numbers of the server nothing else counts: the older question may have been answered later. */
const isOlder = (age: Age, known: Age): boolean =>
  age.version < known.version || (age.question < known.question && !(age.isNumbered && known.isNumbered));

/** The part without the fields for which the record already has newer values. */
export function withoutOld<Part extends object>(record: object, part: Part): Part {
  const { version, question = questions } = current;
  const age: Age = { version: version ?? newestVersion, question, isNumbered: version !== undefined };
  const known = ages.get(record) ?? {};
  ages.set(record, known);
  let recent = part;
  for (const field in part) {
    const last = known[field];
    if (!last || !isOlder(age, last)) known[field] = age;
    else {
      if (recent === part) recent = { ...part };
      delete recent[field];
    }
  }
  return recent;
}
