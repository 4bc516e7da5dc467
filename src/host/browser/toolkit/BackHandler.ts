type Handler = () => boolean | null | undefined;
const entries: { handler: Handler }[] = [];

/**
 * The app adds a second entry to the browser's history and stays on it: leaving that entry counts as pressing the back
 * key.
 */
const FRONT = 'front';
const LEAVE_MS = 500;

const press = (): boolean => [...entries].reverse().some(({ handler }) => handler());

let wasTaken = true;
function pressKey({ key, defaultPrevented }: KeyboardEvent): void {
  if (key === 'Escape' && !defaultPrevented) wasTaken = press();
}
/** A browser dialog over the page handles the Escape key itself, so the back button sends that key to it. */
function pressButton(): boolean {
  wasTaken = true;
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  return wasTaken;
}
function stepBack({ state }: PopStateEvent): void {
  if (state === FRONT) return;
  if (pressButton()) return history.forward();
  history.back();
  // If there is no earlier page, the app stays open.
  globalThis.setTimeout(() => history.forward(), LEAVE_MS);
}

function listen(): void {
  addEventListener('keyup', pressKey);
  addEventListener('popstate', stepBack);
  if (history.state !== FRONT) history.pushState(FRONT, '');
}
function stopListening(): void {
  removeEventListener('keyup', pressKey);
  removeEventListener('popstate', stepBack);
}

/**
 * In a browser the Escape key and the back button act as the phone's back key. The newest handler runs first; returning
 * true stops the others.
 */
export const BackHandler = {
  addEventListener(_event: 'hardwareBackPress', handler: Handler): { remove(): void } {
    if (!entries.length) listen();
    const entry = { handler };
    entries.push(entry);
    return {
      remove() {
        const at = entries.indexOf(entry);
        if (at >= 0) entries.splice(at, 1);
        if (!entries.length) stopListening();
      },
    };
  },
  exitApp(): void {},
};
