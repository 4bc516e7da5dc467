import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { IDENTITY, identityState } from '../../model/account/identity';
import { countPrompt } from './events';
import { verifyFace } from './face/faceCheck';

const SAY = {
  nameNeeded: CFG_ID.c_msgCode.WITHDRAWAL_REALNAME_REMINDER,
  faceNeeded: CFG_ID.c_msgCode.WITHDRAWAL_REALNAME_REMINDER_1,
} as const;

/** Before a withdrawal: opens the form for the identity card or the face check, whichever is missing. */
export function isRealName(): void {
  const state = identityState();
  if (state === IDENTITY.unknown) ke.MSG.show(SAY.nameNeeded, () => G.moduleMgr.push('CPagCWithdrawVerified'));
  else if (state === IDENTITY.owesFace) ke.MSG.show(SAY.faceNeeded, () => verifyFace({ move: 'replace' }));
  else countPrompt('收益提现');
}
