type Handler = () => boolean | null | undefined;
const entries: { handler: Handler }[] = [];

/** The app has two entries in the browser's history and stays on the second: leaving that is a press of the back key. */
const FRONT = 'front';
const LEAVE_MS = 500;

const press = (): boolean => [...entries].reverse().some(({ handler }) => handler());

let wasTaken = true;
function pressKey({ key, defaultPrevented }: KeyboardEvent): void {
  if (key === 'Escape' && !defaultPrevented) wasTaken = press();
}
/** A dialog over the page hears the key first and keeps it, so the button presses the key as well. */
function pressButton(): boolean {
  wasTaken = true;
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  return wasTaken;
}
function stepBack({ state }: PopStateEvent): void {
  if (state === FRONT) return;
  if (pressButton()) return history.forward();
  history.back();
  // Where there is no earlier page the app stays.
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
 * On a desk the Escape key and the browser's back button are the phone's back key. The newest handler is asked first;
 * true takes the press.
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
