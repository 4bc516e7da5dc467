import { ke } from '../../framework';

interface Debounced<Args extends unknown[]> {
  (...args: Args): void;
  cancel(): void;
}

/**
 * One run for a burst of calls less than `wait` ms apart, with the arguments of its first call: at once, or after the
 * burst when `leading` is off.
 */
export function debounce<Args extends unknown[]>(
  run: (...args: Args) => unknown,
  wait: number,
  leading = true,
): Debounced<Args> {
  let timer: ke.Timer | undefined;
  let kept: (() => void) | undefined;
  const end = (): void => {
    timer = undefined;
    const late = kept;
    kept = undefined;
    late?.();
  };
  function debounced(this: unknown, ...args: Args): void {
    const isFirst = !timer;
    ke.clearTimeout(timer);
    timer = ke.setTimeout(end, wait);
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
