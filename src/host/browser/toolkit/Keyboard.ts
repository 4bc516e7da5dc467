/** Computers show no on-screen keyboard; components that replace a phone's keyboard get this height. */
const HEIGHT = 260;
const DURATION_MS = 250;
/** The click arrives shortly after the finger has left the screen. */
const LANDING_MS = 100;

type KeyboardEventName = `keyboard${'Will' | 'Did'}${'Show' | 'Hide'}`;
interface KeyboardInfo {
  duration: number;
  easing: 'keyboard';
  endCoordinates: { screenX: number; screenY: number; width: number; height: number };
}
type Handler = (info: KeyboardInfo) => void;

const NO_TEXT = new Set(['button', 'checkbox', 'color', 'file', 'image', 'radio', 'range', 'reset', 'submit']);

export function takesText(element: EventTarget | null): boolean {
  if (!(element instanceof HTMLElement) || element.getAttribute('virtualkeyboardpolicy') === 'manual') return false;
  if (element instanceof HTMLInputElement) return !NO_TEXT.has(element.type) && !element.readOnly;
  return element instanceof HTMLTextAreaElement ? !element.readOnly : element.isContentEditable;
}

const handlers = new Set<{ name: string; handler: Handler }>();
let isShown = false;
let isPressing = false;
/** Moving to a button with the Tab key doesn't hide the keyboard: on a phone nothing would have hidden it. */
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

/** The button that took the focus may be on a panel that disappears together with the keyboard. */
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
    // A removed field has hidden the keyboard without an event.
    const isUp = isShown && (!field || field.isConnected);
    field = target as HTMLElement;
    if (!isUp) tell('Show');
  };
  addEventListener('focusin', enter, options);
  const onKey = ({ key }: KeyboardEvent) => {
    isTabbing = key === 'Tab';
  };
  addEventListener('keydown', onKey, options);
  addEventListener('focusout', () => setTimeout(hideUnlessNeeded), options);
  const press = () => {
    // The click of the last press may still be on its way.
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

/** Simulates the phone's keyboard: it is visible while a text field has the focus. */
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
