import { type ReactNode, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ke } from '../../framework';
import { SILENT } from '../webPage';
import { callOf, siteOf } from './addresses';
import { useWindowMessages } from './useWindowMessages';
import type { WebFrameProps } from './webFrameProps';

/** Pages can't replace the app, and pages of other users can't read its storage. */
const RIGHTS = 'allow-scripts allow-forms allow-popups';
const UNREACHABLE = -1;
const FIRST_ERROR_STATUS = 400;
const FIRST_MESSAGE_MS = 15_000;

/** A web page inside the app, which can exchange messages with it. */
export function WebFrame({
  ref,
  url,
  title,
  isForeign,
  isTalking,
  onMessage,
  onTouch,
  startScript,
  onLoad,
  onError,
}: WebFrameProps): ReactNode {
  const frame = useRef<HTMLIFrameElement>(null);
  const [sdk] = useState(() => new ke.RTH.Sdk());
  const site = siteOf(url);
  const postMessage = (text: string) => frame.current?.contentWindow?.postMessage(text, site ?? '*');
  const injectJavaScript = (script: string) => runIn(frame.current, script);
  const call = (name: string, value: unknown) => {
    if (frame.current?.contentDocument) injectJavaScript(callOf(name, value));
    else frame.current?.contentWindow?.postMessage(value, site ?? '*');
  };
  useImperativeHandle(ref, () => ({ sdk, wvRef: { postMessage }, injectJavaScript, call }));
  /** The latest page that has sent a message, and the time that one has for the first if the app can't look into it. */
  const heard = useRef<string>(undefined);
  const silence = useRef<ke.Timer>(undefined);
  useEffect(() => () => ke.clearTimeout(silence.current), []);

  const listen = useWindowMessages(({ data, source, origin }) => {
    if (isForeign || origin !== site || source !== frame.current?.contentWindow) return;
    heard.current = url;
    if (silence.current) {
      ke.clearTimeout(silence.current);
      silence.current = undefined;
      onLoad?.();
    }
    sdk.receive(data, source);
    onMessage?.(data);
  });
  const connect = () => {
    // In place of a page that it can't load, the browser shows one of its own, which the app can't read.
    const isReadable = !isForeign && site === location.origin;
    const page = frame.current?.contentWindow;
    const isLost = isReadable && (!frame.current?.contentDocument || (isTalking && isRefused(page)));
    if (isLost) onError?.({ code: UNREACHABLE, msg: 'The page did not load' });
    sdk.setWebView({ injectJavaScript, contentWindow: page });
    listen(frame.current);
    const content = isForeign ? undefined : frame.current?.contentDocument;
    content?.addEventListener('keyup', handOnEscape);
    content?.addEventListener('pointerdown', () => onTouch?.());
    if (startScript) injectJavaScript(startScript);
    if (!isTalking || isReadable || heard.current === url) return onLoad?.();
    const fail = () => onError?.({ code: SILENT, msg: 'The page does not answer' });
    // A page that leads on to another loads twice.
    ke.clearTimeout(silence.current);
    silence.current = ke.setTimeout(fail, FIRST_MESSAGE_MS);
  };
  return (
    <iframe
      // Loading another page in the same frame would add an entry to the browser's history, to which the back button returns.
      key={url}
      ref={frame}
      src={url}
      title={title || url}
      sandbox={isForeign ? RIGHTS : `${RIGHTS} allow-same-origin`}
      style={{ flex: 1, width: '100%', height: '100%', border: 0 }}
      onLoad={connect}
    />
  );
}

/** Whether the server has answered with an error, whose page never talks with the app. */
function isRefused(page?: Window | null): boolean {
  const [load] = page?.performance.getEntriesByType('navigation') ?? [];
  return Number((load as PerformanceNavigationTiming | undefined)?.responseStatus) >= FIRST_ERROR_STATUS;
}

/** After touching the page, it has the keyboard focus, but the Escape key must still go back in the app. */
function handOnEscape({ key, defaultPrevented }: KeyboardEvent): void {
  if (key === 'Escape' && !defaultPrevented) document.dispatchEvent(new KeyboardEvent('keyup', { key, bubbles: true }));
}

/** Browsers allow running scripts only in pages from the same origin, and not before these have begun to load. */
function runIn(frame: HTMLIFrameElement | null, text: string): void {
  const page = frame?.contentDocument;
  if (!page?.head) return;
  const script = page.createElement('script');
  script.textContent = text;
  page.head.append(script);
}
