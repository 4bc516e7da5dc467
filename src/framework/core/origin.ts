/** Where the request was made whose answer is being handled. */
interface Origin {
  /** The key of the page; without it, what follows from the answer may open over any page. */
  page?: string;
  /** How many waits the user had cancelled by then. */
  cancelled: number;
  /** The answer is continued by a timer. */
  isDelayed?: boolean;
}
const ANYWHERE: Origin = { cancelled: Number.POSITIVE_INFINITY };

let current: Origin | undefined;
let cancelled = 0;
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
  const origin = current ?? { page: pageInFront(), cancelled };
  return () => setUntilNextTask(origin);
}

/** A timer that an answer starts belongs to the same page; those that it starts itself don't, as they may be endless. */
export function continueAnswer(run: () => void): () => void {
  if (!current || current.isDelayed) return run;
  const origin = { ...current, isDelayed: true };
  return () => {
    setUntilNextTask(origin);
    run();
  };
}

/**
 * For what must reach the user on any page, such as the result of a payment: until the next task, and after the requests
 * that are made until then.
 */
export function allowAnywhere(): void {
  setUntilNextTask(ANYWHERE);
}

/** An answer that opens or closes a page goes on where the user is then. */
export function followUser(): void {
  current = undefined;
}

/** Whether the user has left the page of the answer that is being handled, or has cancelled the wait for it. */
export const isPageLeft = (): boolean =>
  !!current && (current.cancelled < cancelled || (current.page !== undefined && current.page !== pageInFront()));

/** The user has cancelled a wait: answers to earlier requests open nothing any more. */
export function cancelRequests(): void {
  cancelled++;
  tellGivenUp();
}

/** Runs when an answer was cancelled or came too late: whatever waits for the user's next step would wait forever. */
export function onGivenUp(run: () => void): () => void {
  listeners.add(run);
  return () => listeners.delete(run);
}
export function tellGivenUp(): void {
  for (const run of [...listeners]) run();
}

/** All that follows from an answer, also behind an `await`, runs before the next task. */
function setUntilNextTask(origin: Origin): void {
  current = origin;
  runNext(() => {
    if (current === origin) current = undefined;
  });
}

/** In browsers, timers may run after the page has drawn the answer; on phones, which have no channels, they don't. */
const runNext = ((): ((run: () => void) => void) => {
  if (typeof MessageChannel === 'undefined') return (run) => void globalThis.setTimeout(run);
  const runs: (() => void)[] = [];
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => runs.shift()?.();
  return (run) => {
    runs.push(run);
    port2.postMessage(0);
  };
})();
