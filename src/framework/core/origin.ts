/** Where the request was made whose answer is being handled. */
interface Origin {
  /** How often all pages had been replaced by then. */
  resets: number;
  /** The key of the page; without it, what follows from the answer may open over any page. */
  page?: string;
  /** How many waits the user had cancelled by then. */
  cancelled: number;
  /** The answer is continued by a timer. */
  isDelayed?: boolean;
  /** What follows from the answer shows no messages. */
  isMuted?: boolean;
}

let current: Origin | undefined;
let cancelled = 0;
let resets = 0;
/** How often answers have opened or closed a page. */
let moves = 0;
let pageInFront = (): string | undefined => undefined;
const listeners = new Set<() => void>();

/** The navigation knows which page is in front. */
export function readPageInFront(read: typeof pageInFront): void {
  pageInFront = read;
}

/**
 * An answer belongs to the page on which its request was made. Call this for a request, and the returned function just
 * before its answer is handled: whatever that would open does nothing if the user has left the page.
 */
export function rememberPage(): () => void {
  const origin = current ?? { page: pageInFront(), cancelled, resets };
  return () => keep(origin);
}

/** A timer that an answer starts belongs to the same page; those that it starts itself don't, as they may be endless. */
export function continueAnswer(run: () => void): () => void {
  if (!current || current.isDelayed) return run;
  const origin = { ...current, isDelayed: true };
  return () => {
    keep(origin);
    run();
  };
}

/** The same for a wait that an answer begins, such as a read from the phone's storage. */
export function keepPage<Value>(wait: Promise<Value>): Promise<Value> {
  const [origin, before] = [current, moves];
  // The answer may have opened a page meanwhile: what that opens doesn't belong to the page before.
  return wait.finally(() => keep(moves === before ? origin : undefined));
}

/**
 * For what must reach the user on any page, such as the result of a payment: what follows at once, and after further
 * requests.
 */
export function allowAnywhere(): void {
  keep({ cancelled: Number.POSITIVE_INFINITY, resets });
}

/** What follows from the answer at once shows no messages any more. */
export function muteAnswer(): void {
  keep({ cancelled, resets, ...current, isMuted: true });
}
export const isAnswerMuted = (): boolean => !!current?.isMuted;

/** An answer that opens or closes a page goes on where the user is then. */
export function followUser(): void {
  if (current) moves++;
  current = undefined;
}

/** The app has replaced all pages, as after the login: the user hasn't left those before. */
export function forgetPages(): void {
  resets++;
}

/** Whether the user has left the page of the answer that is being handled, or has cancelled the wait for it. */
export function isPageLeft(): boolean {
  if (!current || current.resets < resets) return false;
  return current.cancelled < cancelled || (current.page !== undefined && current.page !== pageInFront());
}

/** The user has cancelled a wait: answers to earlier requests open nothing any more. */
export function cancelRequests(): void {
  cancelled++;
  endWaits();
}

/** Runs when it is the user's turn again: something opens, or they have cancelled. Some promises never settle then. */
export function onWaitsEnd(run: () => void): () => void {
  listeners.add(run);
  return () => listeners.delete(run);
}
export function endWaits(): void {
  for (const run of [...listeners]) run();
}

/**
 * Whatever follows from an answer behind an `await` runs at once, before the app handles anything else, such as a press. So
 * the origin is forgotten after more promises in a row than any code uses.
 */
const MOST_PROMISES = 100;
function keep(origin: Origin | undefined): void {
  current = origin;
  if (!origin) return;
  const goOn = (left: number): void => {
    if (current !== origin) return;
    if (left) queueMicrotask(() => goOn(left - 1));
    else current = undefined;
  };
  goOn(MOST_PROMISES);
}
