import { useEffect, useRef } from 'react';

type Listener = (message: MessageEvent) => void;

const windowOf = (frame: HTMLIFrameElement | null): Window | undefined => {
  // Browsers don't allow listening to the window of another origin.
  return frame?.contentDocument ? (frame.contentWindow ?? undefined) : undefined;
};

/**
 * Listens to messages that a page posts to the app's window and, for pages of the same origin, to its own window, as on
 * phones. Call the returned function with the frame after each load.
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
