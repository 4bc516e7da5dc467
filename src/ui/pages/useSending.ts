import { useState } from 'react';

/**
 * Disables buttons until a request is answered, so that nothing is sent twice: for several buttons with one request, or one
 * that begins in a dialog. A single button just gets the promise.
 */
export function useSending() {
  const [isSending, setSending] = useState(false);
  const send = (request: Promise<unknown>): void => {
    setSending(true);
    void request.finally(() => setSending(false));
  };
  return { isSending, send };
}
