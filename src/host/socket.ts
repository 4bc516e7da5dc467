import type { HostSocket } from './contract';

/** A web socket that raises no more events once the app has closed it. */
export function openSocket(url: string): HostSocket {
  const web = new WebSocket(url);
  const socket: HostSocket = {
    onopen: null,
    onmessage: null,
    onclose: null,
    send(text) {
      // While the other side is closing it, browsers would only log an error; `onclose` follows.
      if (web.readyState <= WebSocket.OPEN) web.send(text);
    },
    close() {
      Object.assign(socket, { onopen: null, onmessage: null, onclose: null });
      // Android knows a connection only once it is open, and would keep it for good.
      web.onopen = () => web.close();
      web.close();
    },
  };
  web.onopen = () => socket.onopen?.();
  web.onmessage = ({ data }) => typeof data === 'string' && socket.onmessage?.(data);
  web.onclose = ({ code, reason }) => socket.onclose?.({ code: code ?? 0, reason: reason ?? '' });
  return socket;
}
