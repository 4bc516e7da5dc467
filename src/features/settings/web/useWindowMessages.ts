import { useEffect, useRef } from 'react';

type Listener = (message: MessageEvent) => void;

const windowOf = (frame: HTMLIFrameElement | null): Window | undefined => {
  // The window of another site can be written to, not listened at.
  return frame?.contentDocument ? (frame.contentWindow ?? undefined) : undefined;
};

/**
 * Hears what pages post to the window that holds them, and what pages of the app's own site post to their own window,
 * as they do on a phone. The answer starts listening at a page that has loaded.
 */
export function useWindowMessages(onMessage: Listener): (frame: HTMLIFrameElement | null) => void {
  const latest = useRef(onMessage);
  latest.current = onMessage;
  const [hear] = useRef<[Listener]>([(message) => latest.current(message)]).current;
  useEffect(() => {
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [hear]);
  return (frame) => windowOf(frame)?.addEventListener('message', hear);
}
