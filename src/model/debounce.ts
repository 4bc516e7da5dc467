import { ke } from '../framework';

interface Debounced<Args extends unknown[]> {
  (...args: Args): void;
  cancel(): void;
}

/**
 * Runs once for a burst of calls less than `wait` ms apart: immediately, or after the burst if `leading` is false. A
 * burst longer than `longest` ms is split. Unlike other such functions, it also passes the *first* call's arguments when
 * it runs late.
 */
export function debounce<Args extends unknown[]>(
  run: (...args: Args) => unknown,
  wait: number,
  leading = true,
  longest = Number.POSITIVE_INFINITY,
): Debounced<Args> {
  let timer: ke.Timer | undefined;
  let kept: (() => void) | undefined;
  let begunAt = 0;
  const end = (): void => {
    timer = undefined;
    const late = kept;
    kept = undefined;
    late?.();
  };
  function debounced(this: unknown, ...args: Args): void {
    const isFirst = !timer;
    if (isFirst) begunAt = performance.now();
    ke.clearTimeout(timer);
    timer = ke.setTimeout(end, Math.max(0, Math.min(wait, begunAt + longest - performance.now())));
    if (!isFirst) return;
    if (leading) run.apply(this, args);
    else kept = () => run.apply(this, args);
  }
  debounced.cancel = (): void => {
    ke.clearTimeout(timer);
    timer = undefined;
    kept = undefined;
  };
  return debounced;
}
