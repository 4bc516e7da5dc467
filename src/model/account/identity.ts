import { G } from '../../framework';

/** The verification state of the user's identity card. The record stores the server's numbers as text. */
export const IDENTITY = { unknown: 0, checked: 1, owesFace: 2 } as const;
export const identityState = (): number => Number(G.accCtrl.data.isRealName ?? 0);
