// What this page sends: messages to the app, and the player's actions to the server.
import { query } from './table.js';

/** The app may be on another host than the games. */
export const appOrigin = document.referrer ? new URL(document.referrer).origin : location.origin;
export function post(message) {
  const text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else parent.postMessage(text, appOrigin);
}
export const tell = (API, data) => post({ API, data: JSON.stringify(data ?? {}) });

const RETRY_MS = 1000;
/** Sends an action again if the connection was interrupted and it still `matters`. */
export async function act(name, data, matters = () => false) {
  const { code, roomId } = query;
  const body = JSON.stringify({ code, roomId, act: name, ...data });
  const reply = await fetch('room/act', { method: 'POST', body }).catch(() => undefined);
  if (!reply && matters()) {
    await new Promise((done) => setTimeout(done, RETRY_MS));
    return act(name, data, matters);
  }
  const { err } = reply?.ok ? await reply.json() : { err: 100200 };
  // Players keep their place while the connection is interrupted.
  if (err && reply) tell('on_operation_error', err);
  return err;
}

/** The latest action of each kind. */
const latest = new Map();
/** The same for what the player wants to be, until they want something else. */
export function insist(name, data) {
  const wish = {};
  latest.set(name, wish);
  return act(name, data, () => latest.get(name) === wish);
}
