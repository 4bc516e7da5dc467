import { G, ke } from '../../framework';

/** Tells an open wall what to load anew. */
export const EXPAND_EVENTS = 'EXPAND_EVENT';
export const EXPAND_EVENT = {
  SUPERCARDLIST_UPDATE: 'SUPERCARDLIST_UPDATE',
  CARDLIST_UPDATE: 'CARDLIST_UPDATE',
  CARDWALL_UPDATE: 'CARDWALL_UPDATE',
  LOAD_MORE_CARD: 'LOAD_MORE_CARD',
  MYCARD_UPDATE: 'MYCARD_UPDATE',
} as const;
export type ExpandEvent = keyof typeof EXPAND_EVENT;

const QUIET_MS = 3000;
let send: ((kind: ExpandEvent) => void) | undefined;
/** Once for whatever happens within a few seconds. */
export function dbExpandeEvent(kind: ExpandEvent): void {
  send ??= G.debounce((what: ExpandEvent) => ke.emitter.emit(EXPAND_EVENTS, what), QUIET_MS);
  send(kind);
}
