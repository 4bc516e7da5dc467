import type { Ref } from 'react';
import type { ke } from '../../../framework';

/** What the app can do with a page that it shows. */
export interface WebPage {
  sdk: ke.RTH.Sdk;
  wvRef: { postMessage(text: string): void };
  /** Runs a script in a page of the app's own servers. */
  injectJavaScript(script: string): void;
}

export interface WebFrameProps {
  ref?: Ref<WebPage>;
  url: string;
  /** Of the first request, where the platform lets the app set them. */
  headers?: Readonly<Record<string, string>>;
  title?: string;
  /** Somebody else's page: it shows, but the app hears nothing of it. */
  isForeign?: boolean;
  /** Android: without the graphics chip, which some phones draw this page wrongly with; films and games need the chip. */
  isDrawnBySoftware?: boolean;
  /** Whatever the page posts, while it is on the site that loaded first. */
  onMessage?: (data: unknown, address: string) => void;
  /** Runs in the page once it has loaded. */
  startScript?: string;
  onLoad?: () => void;
  onError?: (error: { code: number; msg: string }) => void;
}
