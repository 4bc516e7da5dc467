/** A desk has no keyboard on its screen; what lies over a phone's keyboard finds this much room. */
const HEIGHT = 260;
const DURATION_MS = 250;
/** A press reaches its button a moment after the finger has left. */
const LANDING_MS = 100;

type KeyboardEventName = `keyboard${'Will' | 'Did'}${'Show' | 'Hide'}`;
interface KeyboardInfo {
  duration: number;
  easing: 'keyboard';
  endCoordinates: { screenX: number; screenY: number; width: number; height: number };
}
type Handler = (info: KeyboardInfo) => void;

const NO_TEXT = new Set(['button', 'checkbox', 'color', 'file', 'image', 'radio', 'range', 'reset', 'submit']);

function takesText(element: EventTarget | null): boolean {
  if (!(element instanceof HTMLElement) || element.getAttribute('virtualkeyboardpolicy') === 'manual') return false;
  if (element instanceof HTMLInputElement) return !NO_TEXT.has(element.type) && !element.readOnly;
  return element instanceof HTMLTextAreaElement ? !element.readOnly : element.isContentEditable;
}

const handlers = new Set<{ name: string; handler: Handler }>();
let isShown = false;
let isPressing = false;
/** Whoever goes on to a button by key still writes there: nothing has put the phone's keyboard away. */
let isTabbing = false;
let field: HTMLElement | undefined;
let landing: ReturnType<typeof setTimeout> | undefined;
let life: AbortController | undefined;

function tell(event: 'Show' | 'Hide'): void {
  isShown = event === 'Show';
  const height = isShown ? HEIGHT : 0;
  const endCoordinates = { screenX: 0, screenY: innerHeight - height, width: innerWidth, height };
  const info: KeyboardInfo = { duration: DURATION_MS, easing: 'keyboard', endCoordinates };
  for (const name of [`keyboardWill${event}`, `keyboardDid${event}`]) {
    for (const one of [...handlers]) if (one.name === name) one.handler(info);
  }
}

/** The button that took the focus from the field may stand on a panel that goes with the keyboard. */
function hideUnlessNeeded(): void {
  if (isTabbing && document.activeElement !== document.body) return;
  if (isShown && !isPressing && !takesText(document.activeElement)) tell('Hide');
}

function watch(): void {
  life = new AbortController();
  isPressing = false;
  const options = { capture: true, passive: true, signal: life.signal };
  isShown = takesText(document.activeElement);
  const enter = ({ target }: FocusEvent) => {
    if (!takesText(target)) return;
    // A field that is gone has taken its keyboard along, without a word.
    const isUp = isShown && (!field || field.isConnected);
    field = target as HTMLElement;
    if (!isUp) tell('Show');
  };
  addEventListener('focusin', enter, options);
  const hearKey = ({ key }: KeyboardEvent) => {
    isTabbing = key === 'Tab';
  };
  addEventListener('keydown', hearKey, options);
  addEventListener('focusout', () => setTimeout(hideUnlessNeeded), options);
  const press = () => {
    // The last press may still be landing.
    clearTimeout(landing);
    isPressing = true;
    isTabbing = false;
  };
  const land = () => {
    isPressing = false;
    hideUnlessNeeded();
  };
  addEventListener('pointerdown', press, options);
  for (const end of ['pointerup', 'pointercancel']) {
    addEventListener(end, () => (landing = setTimeout(land, LANDING_MS)), options);
  }
}

/** The phone's keyboard, as far as a browser lets one know: it is there while a text field has the focus. */
export const Keyboard = {
  addListener(name: KeyboardEventName, handler: Handler): { remove(): void } {
    if (!life) watch();
    const entry = { name, handler };
    handlers.add(entry);
    return {
      remove() {
        handlers.delete(entry);
        if (handlers.size) return;
        life?.abort();
        life = undefined;
      },
    };
  },
  isVisible: (): boolean => takesText(document.activeElement),
  dismiss(): void {
    if (document.activeElement instanceof HTMLElement && takesText(document.activeElement)) {
      document.activeElement.blur();
    }
  },
  metrics: (): undefined => undefined,
  scheduleLayoutAnimation(): void {},
};
