import { useContext, useEffect, useRef, useState } from 'react';
import { MINUTE_MS } from '../../data/durations';
import { ke } from '../../framework';
import { InPanel } from '../../framework/rx';

/** Most answers arrive sooner, and a short flash would only distract. */
const PATIENCE_MS = 400;
/** A promise that never settles mustn't lock the app. */
const LONGEST_BLOCK_MS = MINUTE_MS;

interface Busy {
  isBusy: boolean;
  /** It takes so long that the user should see it. */
  isSlow: boolean;
  /** A button ignores presses until the promise of the last one settles. */
  begin: (answer: unknown) => void;
}

/**
 * What a button does between a press and its answer, so that nothing is sent twice. In a question or panel it blocks the
 * screen meanwhile: "Cancel" would seem to call off what is already on its way.
 */
export function useBusy({ blocksScreen = false } = {}): Busy {
  const isInPanel = useContext(InPanel);
  const [state, setState] = useState<'free' | 'busy' | 'slow'>('free');
  const end = useRef<() => void>(undefined);
  useEffect(() => () => end.current?.(), []);
  const begin = (answer: unknown): void => {
    if (!(answer instanceof Promise)) return;
    const timer = ke.setTimeout(() => {
      // One indicator is enough.
      if (!ke.loading.state.data.shown?.length) setState('slow');
    }, PATIENCE_MS);
    const hideLoading = blocksScreen || isInPanel ? ke.showLoading() : () => {};
    const unlock = ke.setTimeout(hideLoading, LONGEST_BLOCK_MS);
    const finish = (): void => {
      hideLoading();
      for (const waiting of [timer, unlock]) ke.clearTimeout(waiting);
      stop();
      if (end.current === finish) setState('free');
    };
    const stop = ke.onWaitsEnd(finish);
    end.current = finish;
    setState('busy');
    answer.then(finish, (failure: unknown) => {
      finish();
      // The user has been told of a failed request; anything else is a fault of the app.
      if (failure instanceof Error) throw failure;
    });
  };
  return { isBusy: state !== 'free', isSlow: state === 'slow', begin };
}
