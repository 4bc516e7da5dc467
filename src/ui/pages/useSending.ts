import { useState } from 'react';

/** What is on its way is not sent again: the button waits for the answer. */
export function useSending() {
  const [isSending, setSending] = useState(false);
  const send = (request: Promise<unknown>): void => {
    setSending(true);
    void request.finally(() => setSending(false));
  };
  return { isSending, send };
}
