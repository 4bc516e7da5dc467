import type { Ref } from 'react';
import type { WebPage } from '../webPage';

export interface WebFrameProps {
  ref?: Ref<WebPage>;
  url: string;
  /** Headers of the first request, where the platform supports that. */
  headers?: Readonly<Record<string, string>>;
  title?: string;
  /** A page from elsewhere, whose messages are ignored. */
  isForeign?: boolean;
  /**
   * Android: disables hardware rendering, with which some phones draw this page incorrectly; videos and games need it.
   */
  isDrawnBySoftware?: boolean;
  /**
   * The page talks with the app, so a server's error page in its place is a failure. In a browser that can't look into
   * it, it has loaded with its first message, and failed without any.
   */
  isTalking?: boolean;
  /**
   * The page has the only way back, so on phones a failure of its server counts as one. An application may also come with
   * "404 Not Found", and work.
   */
  hasOwnHeader?: boolean;
  /** The page stays as it is when the keyboard opens: the app moves it. An iPhone would push it up behind what lies above. */
  isStill?: boolean;
  /**
   * Called with every message from the page, while it is on the site that was loaded first. Android names no more of the
   * sender's address.
   */
  onMessage?: (data: unknown) => void;
  /** Called in browsers when the user touches the page; on phones the views around it notice that by themselves. */
  onTouch?: () => void;
  /** Runs in the page after it has loaded. */
  startScript?: string;
  onLoad?: () => void;
  /** The phone has ended the page to save memory, and it starts again. */
  onEnd?: () => void;
  onError?: (error: { code: number; msg: string }) => void;
}
