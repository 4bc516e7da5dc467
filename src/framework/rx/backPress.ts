type Handler = () => boolean;
const handlers: Handler[] = [];

/** On a desk the Escape key is the phone's back key. The newest handler is asked first; true takes the press. */
export function onBackPress(handler: Handler): () => void {
  if (!handlers.length) globalThis.addEventListener?.('keydown', press);
  handlers.push(handler);
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
    if (!handlers.length) globalThis.removeEventListener?.('keydown', press);
  };
}

function press({ key }: KeyboardEvent): void {
  if (key === 'Escape') [...handlers].reverse().some((handler) => handler());
}
