import { type ReactNode, useImperativeHandle, useRef, useState } from 'react';
import { WebView } from 'react-native-webview';
import { ke } from '../../framework';
import { openOutside } from '../device/openOutside';
import { useRevival } from '../device/useRevival';
import { callOf, isOfApp, isOfPage, siteOf } from './addresses';
import type { WebFrameProps } from './webFrameProps';

/** Forwards messages that the page posts to its own window. */
const FORWARD_MESSAGES = `window.postMessage = function (data) {
  window.ReactNativeWebView.postMessage(typeof data === 'string' ? data : JSON.stringify(data));
};
true;`;

const FIRST_SERVER_ERROR = 500;

/** A web page inside the app, which can exchange messages with it. */
export function WebFrame(props: WebFrameProps): ReactNode {
  const { ref, url, headers, isForeign, isDrawnBySoftware, isTalking, hasOwnHeader, isStill } = props;
  const { onMessage, startScript, onLoad, onEnd, onError } = props;
  const view = useRef<WebView>(null);
  const [sdk] = useState(() => new ke.RTH.Sdk());
  const { key, events } = useRevival(onEnd);
  const site = siteOf(url);
  const postMessage = (text: string) => view.current?.postMessage(text);
  const injectJavaScript = (script: string) => view.current?.injectJavaScript(script);
  const call = (name: string, value: unknown) => injectJavaScript(callOf(name, value));
  const isLoadedHere = (address: string): boolean => {
    if (isOfPage(address)) return true;
    // Payment needs other apps; a stranger's page may open none.
    if (!isForeign && isOfApp(address)) void openOutside(address);
    return false;
  };
  useImperativeHandle(ref, () => ({ sdk, wvRef: { postMessage }, injectJavaScript, call }));
  return (
    <WebView
      key={key}
      ref={view}
      source={{ uri: url, headers: { ...headers } }}
      injectedJavaScriptBeforeContentLoaded={isForeign ? undefined : FORWARD_MESSAGES}
      injectedJavaScript={isForeign ? undefined : startScript}
      androidLayerType={isDrawnBySoftware ? 'software' : 'none'}
      style={{ backgroundColor: 'transparent' }}
      showsVerticalScrollIndicator={false}
      scrollEnabled={!isStill}
      // The library would open addresses outside this list by itself, and say nothing if no app does.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => isLoadedHere(url)}
      // Android would hand the address of a new window to other apps, without asking above.
      onOpenWindow={({ nativeEvent: { targetUrl } }) => isLoadedHere(targetUrl) && call('location.assign', targetUrl)}
      autoManageStatusBarEnabled={false}
      textZoom={100}
      onMessage={({ nativeEvent }) => {
        if (isForeign || siteOf(nativeEvent.url) !== site) return;
        sdk.receive(nativeEvent.data);
        onMessage?.(nativeEvent.data);
      }}
      {...events}
      onError={({ nativeEvent: { code, description: msg } }) => onError?.({ code, msg })}
      onHttpError={({ nativeEvent: { statusCode: code, description: msg } }) => {
        if (isTalking || (hasOwnHeader && code >= FIRST_SERVER_ERROR)) onError?.({ code, msg });
      }}
      onLoadEnd={() => {
        sdk.setWebView(view.current ?? undefined);
        onLoad?.();
      }}
    />
  );
}
