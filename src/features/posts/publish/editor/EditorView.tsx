/*
 * Shows an HTML page in a frame and links it to the app: orders go in as objects through the
 * handle, events come back as JSON text through one window listener.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import type { EditorEvent, EditorOrder } from './editorPage';

export interface EditorViewHandle {
  order(order: EditorOrder): void;
}
export interface EditorViewProps {
  ref?: Ref<EditorViewHandle>;
  page: string;
  title: string;
  onEvent: (event: EditorEvent) => void;
}

/** The editor's page in a sandboxed frame without access to the app or its storage. */
export function EditorView({ ref, page, title, onEvent }: EditorViewProps): ReactNode {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useRef(onEvent);
  // Renewed at each render, so that the listener, which is added only once, still calls the latest
  // onEvent.
  hear.current = onEvent;
  // The sandbox gives the frame an opaque origin, which can't be named as a target, hence '*'.
  useImperativeHandle(ref, () => ({ order: (order) => frame.current?.contentWindow?.postMessage(order, '*') }));
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow) hear.current(JSON.parse(String(data)) as EditorEvent);
    };
    addEventListener('message', listen);
    return () => removeEventListener('message', listen);
  }, []);
  return (
    <iframe
      ref={frame}
      title={title}
      srcDoc={page}
      sandbox="allow-scripts"
      style={{ flex: 1, width: '100%', height: '100%', border: 0 }}
    />
  );
}
