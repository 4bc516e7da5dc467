import { G, ke } from '../../../framework';

const kept = new Map<string, { remove(): void }>();

/** One listener for each event; a second one takes the place of the first. */
export function addImListener<Payload>(event: string, handler: (payload: Payload) => void): void {
  removeImListener(event);
  kept.set(event, ke.listener(event, handler as ke.Handler));
}
export function removeImListener(event: string): void {
  kept.get(event)?.remove();
  kept.delete(event);
}
export function removeAllImListener(): void {
  G.imInfoCtrl?.disconnectWsServer();
  for (const event of [...kept.keys()]) removeImListener(event);
}

/** Tells the sender of a message what became of it. */
export const read = (receipt: { messageId: string; messageStatus: 'READ' }): void => G.imInfoCtrl?.read(receipt);
