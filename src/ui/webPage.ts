import type { ke } from '../framework';

/** The error of a page that should talk with the app and doesn't. */
export const SILENT = -2;

/** The methods of a visible web page. */
export interface WebPage {
  sdk: ke.RTH.Sdk;
  wvRef: { postMessage(text: string): void };
  /** Runs a script in a page from the app's own servers. */
  injectJavaScript(script: string): void;
  /** Calls a function of such a page; in a browser, pages on another host get the value as a message instead. */
  call(name: string, value: unknown): void;
}
