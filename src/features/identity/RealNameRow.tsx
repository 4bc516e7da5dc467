import type { ReactNode } from 'react';
import { G } from '../../framework';
import { useData } from '../../framework/rx';
import { IDENTITY, identityState, ownCard } from '../../model/account/identity';
import { AccountRow } from '../../ui/kit/AccountRow';
import { countPrompt } from './events';
import { canCheckFaces } from './face/faceCheck';
import { versionFeatureNotSupport } from './gates/mayAct';

function open(): void {
  if (!canCheckFaces()) return versionFeatureNotSupport();
  if (identityState()) return G.moduleMgr.navigate('CPageWithdrawVerifiedResult', { param: ownCard() });
  G.moduleMgr.push('CPagCWithdrawVerified', { param: { isOpenParty: false } });
  countPrompt('账号安全-实名认证');
}

/** The row on the account page with the state of the verification. */
export function RealNameRow(): ReactNode {
  useData(G.accCtrl, ['isRealName']);
  const isKnown = identityState() !== IDENTITY.unknown;
  return (
    <AccountRow
      sign="set_identity"
      title={G.LANG.verified}
      content={isKnown ? G.LANG.verified_finish : G.LANG.btn_certification}
      contentStyle={!isKnown && 'CUserAccSafe_Item_Content__Blue'}
      onPress={open}
    />
  );
}
