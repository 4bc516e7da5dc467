import { useEffect, useState } from 'react';
import { clearTimeout, hear, setTimeout } from '../core';
import type { Picture } from './picture';

const FIRST_RETRY_MS = 3000;
const MOST_RETRIES = 6;
const REMOTE = /^https?:/;

interface Attempt {
  uri?: string;
  /** How often this address has been loaded again. */
  count: number;
  hasFailed: boolean;
}
const FIRST: Attempt = { count: 0, hasFailed: false };

/**
 * Loads a picture that has failed again, which phones never do: as soon as the phone is online, or a few times with increasing
 * delays if the server is to blame.
 */
export function useRetried(picture: Picture): Picture {
  const { source } = picture;
  const uri = typeof source === 'object' && 'uri' in source ? source.uri : undefined;
  const [attempt, setAttempt] = useState(FIRST);
  const { count, hasFailed } = attempt.uri === uri ? attempt : FIRST;
  useEffect(() => {
    if (!hasFailed) return;
    const retry = (): void => setAttempt({ uri, count: count + 1, hasFailed: false });
    const timer = count < MOST_RETRIES ? setTimeout(retry, FIRST_RETRY_MS * 2 ** count) : undefined;
    const stop = hear({ NETWORK_CHANGE: (isConnected) => isConnected && retry() });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [uri, count, hasFailed]);
  if (!uri || !REMOTE.test(uri)) return picture;
  return {
    ...picture,
    // To the phone that is another address, to the server the same.
    source: count ? { uri: `${uri}#${count}` } : source,
    onLost: () => setAttempt({ uri, count, hasFailed: true }),
  };
}
