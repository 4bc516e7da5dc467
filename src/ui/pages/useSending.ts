import { useState } from 'react';

/** Disables a button until its request is answered, so that nothing is sent twice. */
export function useSending() {
  const [isSending, setSending] = useState(false);
  const send = (request: Promise<unknown>): void => {
    setSending(true);
    void request.finally(() => setSending(false));
  };
  return { isSending, send };
}
