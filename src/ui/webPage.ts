import type { ke } from '../framework';

/** The methods of a visible web page. */
export interface WebPage {
  sdk: ke.RTH.Sdk;
  wvRef: { postMessage(text: string): void };
  /** Runs a script in a page from the app's own servers. */
  injectJavaScript(script: string): void;
}
