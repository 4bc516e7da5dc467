import { G } from '../../framework';

/** The name and the number on somebody's identity card. */
export interface Card {
  realName?: string;
  credentialsNumber?: string;
}
export const ownCard = (): Card => {
  const { realName, credentialsNumber } = G.accCtrl.data;
  return { realName, credentialsNumber };
};

/** The verification state of the user's identity card. The record stores the server's numbers as text. */
export const IDENTITY = { unknown: 0, checked: 1, owesFace: 2 } as const;
export const identityState = (): number => Number(G.accCtrl.data.isRealName ?? 0);
