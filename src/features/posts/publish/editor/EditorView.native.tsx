import { type ReactNode, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { useRevival } from '../../../../ui/device/useRevival';
import type { EditorViewProps } from './EditorView';
import type { EditorEvent, EditorOrder } from './editorPage';

/** The author goes on writing in the text, not in the title. */
const LEADS_TO_TEXT: readonly EditorOrder['do'][] = ['focus', 'format', 'insert', 'picture'];

/** Escapes characters that end a line in JavaScript but not in JSON. */
const asScript = (value: unknown): string =>
  JSON.stringify(value).replaceAll('\u2028', '\\u2028').replaceAll('\u2029', '\\u2029');

/** The same as in EditorView.tsx. */
export function EditorView({ ref, page, onEvent }: EditorViewProps): ReactNode {
  const view = useRef<WebView>(null);
  const { key, events } = useRevival();
  useImperativeHandle(ref, () => ({
    order(order) {
      // On Android the page's text only gets the keyboard once the view has left the field of the title.
      if (LEADS_TO_TEXT.includes(order.do)) view.current?.requestFocus();
      view.current?.injectJavaScript(`receive(${asScript(order)}); true;`);
    },
  }));
  return (
    <WebView
      key={key}
      ref={view}
      source={{ html: page }}
      originWhitelist={['*']}
      keyboardDisplayRequiresUserAction={false}
      hideKeyboardAccessoryView
      autoManageStatusBarEnabled={false}
      textZoom={100}
      // Links in the text must not be opened here.
      onShouldStartLoadWithRequest={({ url }) => /^(about:|data:)/.test(url)}
      onMessage={({ nativeEvent }) => onEvent(JSON.parse(nativeEvent.data) as EditorEvent)}
      {...events}
      style={{ flex: 1 }}
    />
  );
}
