import { useState } from 'react';

/**
 * While the app is in the background, the phone may end a web page to save memory, which leaves its view blank. The view needs
 * the `key`, by which it starts again, and the `events`. The new page knows nothing of the old one: `onEnd` may clear up.
 */
export function useRevival(onEnd?: () => void) {
  const [key, setKey] = useState(0);
  const startAgain = (): void => {
    setKey((last) => last + 1);
    onEnd?.();
  };
  return { key, events: { onContentProcessDidTerminate: startAgain, onRenderProcessGone: startAgain } };
}
