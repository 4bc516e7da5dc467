import { G } from '../../../framework';

/** Tells the sender of a message what became of it. */
export const read = (receipt: { messageId: string; messageStatus: 'READ' }): void => G.imInfoCtrl?.read(receipt);
