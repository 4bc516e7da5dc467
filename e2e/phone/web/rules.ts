import type { Platform } from '../../../scripts/phoneBundle';

/** How the web views of one platform differ from those of the other. */
export interface Rules {
  agent: string;
  /** Gives a page the object by which it sends messages to the app, through `tellApp`. */
  bridge: string;
  /**
   * Whether the app's early script runs before those of the page, its other one before pictures are there, and the app hears
   * of a load before its request. Android does all that later, so that the page may be faster.
   */
  isEarly: boolean;
  /** Where a page hears what the app posts. */
  ear: 'window' | 'document';
  /** The address in a message from a page. */
  sender(address: string): string;
  /** Whether the app decides about its own loads and those of frames, too. */
  asksAlways: boolean;
  /** Whether an element that takes text gets the keyboard from wherever it is. */
  takesKeyboard: boolean;
  /** Whether the app hears of a load's end before it hears of its failure. */
  endsFailures: boolean;
  failure(reason: string): object;
  /** Whether texts follow the size that the user has set for the phone. */
  enlargesText: boolean;
  /** Whether the address of a new window goes to another app, unless the app hears of it. */
  leavesForWindows: boolean;
}

const originOf = (address: string): string => (/^https?:/.test(address) ? new URL(address).origin : 'null');

export const RULES: Readonly<Record<Platform, Rules>> = {
  android: {
    agent:
      'Mozilla/5.0 (Linux; Android 14; Desk; wv) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/140.0.0.0 Mobile Safari/537.36',
    bridge: 'window.ReactNativeWebView = { postMessage: (text) => void tellApp(text) };',
    isEarly: false,
    ear: 'document',
    sender: originOf,
    asksAlways: false,
    takesKeyboard: false,
    endsFailures: true,
    failure: (description) => ({ code: -6, description }),
    enlargesText: true,
    leavesForWindows: true,
  },
  ios: {
    agent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
    bridge: 'if (window === top) window.ReactNativeWebView = { postMessage: (text) => void tellApp(String(text)) };',
    isEarly: true,
    ear: 'window',
    sender: (address) => address,
    asksAlways: true,
    takesKeyboard: true,
    endsFailures: false,
    failure: () => ({
      domain: 'NSURLErrorDomain',
      code: -1004,
      description: 'Could not connect to the server.',
      didFailProvisionalNavigation: true,
    }),
    enlargesText: false,
    leavesForWindows: false,
  },
};

export const enlarge = (percent: number): string =>
  `addEventListener('DOMContentLoaded', () => document.documentElement.style.setProperty('-webkit-text-size-adjust', '${percent}%'))`;
/** Tells the phone whether the page needs the keyboard now. */
export const WATCH_FIELDS = `{
  const FIELDS = 'textarea, input:not([type=button], [type=checkbox], [type=radio], [type=range], [type=color], [type=file])';
  const tell = () => {
    const { activeElement: field } = document;
    const takesText = !!field && (field.isContentEditable || field.matches(FIELDS));
    void needKeyboard(document.hasFocus() && takesText && field.inputMode !== 'none');
  };
  for (const event of ['focusin', 'focusout', 'click']) addEventListener(event, () => setTimeout(tell), true);
}`;
