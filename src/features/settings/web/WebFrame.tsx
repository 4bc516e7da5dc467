import { type ReactNode, useImperativeHandle, useRef, useState } from 'react';
import { ke } from '../../../framework';
import { siteOf } from './addresses';
import { useWindowMessages } from './useWindowMessages';
import type { WebFrameProps } from './webPage';

/** Pages can't take the place of the app, and another user's page can't read what the app has stored. */
const RIGHTS = 'allow-scripts allow-forms allow-popups';

/** A web page inside the app, with a bridge for requests in both directions. */
export function WebFrame({ ref, url, title, isForeign, onMessage, startScript, onLoad }: WebFrameProps): ReactNode {
  const frame = useRef<HTMLIFrameElement>(null);
  const [sdk] = useState(() => new ke.RTH.Sdk());
  const site = siteOf(url);
  const postMessage = (text: string) => frame.current?.contentWindow?.postMessage(text, site ?? '*');
  const injectJavaScript = (script: string) => runIn(frame.current, script);
  useImperativeHandle(ref, () => ({ sdk, wvRef: { postMessage }, injectJavaScript }));

  const listen = useWindowMessages(({ data, source, origin }) => {
    if (isForeign || origin !== site || source !== frame.current?.contentWindow) return;
    sdk.receive(data, source);
    // Where a page of another site has gone since it loaded, a browser doesn't say.
    onMessage?.(data, frame.current?.contentDocument?.URL ?? url);
  });
  const connect = () => {
    const page = frame.current?.contentWindow;
    sdk.setWebView({ injectJavaScript, contentWindow: page });
    listen(frame.current);
    if (!isForeign) frame.current?.contentDocument?.addEventListener('keyup', handOnEscape);
    if (startScript) injectJavaScript(startScript);
    onLoad?.();
  };
  return (
    <iframe
      ref={frame}
      src={url}
      title={title ?? url}
      sandbox={isForeign ? RIGHTS : `${RIGHTS} allow-same-origin`}
      style={{ flex: 1, width: '100%', height: '100%', border: 0 }}
      onLoad={connect}
    />
  );
}

/** Whoever has touched the page writes into it; the key that goes back is the app's all the same. */
function handOnEscape({ key, defaultPrevented }: KeyboardEvent): void {
  if (key === 'Escape' && !defaultPrevented) document.dispatchEvent(new KeyboardEvent('keyup', { key, bubbles: true }));
}

/** A browser lets the app reach only into pages of its own site. */
function runIn(frame: HTMLIFrameElement | null, text: string): void {
  const page = frame?.contentDocument;
  if (!page) return;
  const script = page.createElement('script');
  script.textContent = text;
  page.head.append(script);
}
