import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useData } from '../../../framework/rx';
import { AccountRow } from '../../../ui/kit/AccountRow';
import { boundAccount, maskPayoutAccount } from '../account';

/** The row on the account page with the payout account. */
export function PayoutAccountRow(): ReactNode {
  useData(G.accCtrl, ['thirdPartyPlatforms']);
  const account = boundAccount();
  const isBound = account !== undefined;
  return (
    <AccountRow
      sign="set_payout"
      title={G.LANG.bind_alipay}
      content={isBound ? maskPayoutAccount(account) : G.LANG.to_bind}
      contentStyle={!isBound && 'CUserAccSafe_Item_Content__Blue'}
    />
  );
}
