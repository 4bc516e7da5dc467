import { G, ke } from '../../../framework';
import { IDENTITY, identityState } from '../account';
import { countVerification } from '../events';
import { verifyFace } from './faceCheck';

const SAY = { nameNeeded: 4107, faceNeeded: 4145 } as const;

/** Leads who wants their money to the card, or the face, that the community has not seen yet. */
export function isRealName(): void {
  const state = identityState();
  if (state === IDENTITY.unknown) ke.MSG.show(SAY.nameNeeded, () => G.moduleMgr.push('CPagCWithdrawVerified'));
  else if (state === IDENTITY.owesFace) ke.MSG.show(SAY.faceNeeded, () => verifyFace({ move: 'replace' }));
  else countVerification('收益提现');
}
