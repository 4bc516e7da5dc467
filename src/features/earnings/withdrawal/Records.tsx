import type { ReactElement, ReactNode } from 'react';
import { inFigures } from '../../../data/locale/times';
import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, PageHeader } from '../../../ui';
import { GREY_550, RED } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { maskPayoutAccount } from '../account';
import { Ledger } from '../Ledger';
import { recordFamily } from '../sheets';
import type { Earner } from './openRecords';

type Withdrawal = RecordOf<'IWithdrawalsLog'> & { dmd?: number };

const LONGEST_ACCOUNT = 16;
const ARRIVED = 3;
/** Without the year, which is in the month's heading. */
const MOMENT = 'MM-DD HH:mm:ss';
const { names: S } = recordFamily;

const STATES: Readonly<Record<number, readonly ['under_review' | 'withdrawal_failed', string]>> = {
  1: ['under_review', '#27B845'],
  2: ['withdrawal_failed', RED],
};

/** Withdrawals by month. */
export default function Records({ route }: ScreenProps<Earner & { list?: Withdrawal[]; total?: number }>): ReactNode {
  const { list, total, isPerformers, orgId } = route.params;
  return (
    <View style={S.Page}>
      <PageHeader navTitle={G.LANG.withdrawal_method} />
      <Ledger<Withdrawal>
        first={{ list, total }}
        load={(page, ok, fail) =>
          G.withdrawalsCtrl.findWithdrawalsLogList(
            { ...page, orgId },
            () => ok(G.withdrawalsCtrl.data.withdrawalsLogList),
            fail,
          )
        }
        headingOf={({ withdrawTime }) => inFigures(withdrawTime, 'YYYY-MM')}
        renderRow={(item) => (isPerformers ? <AgencyPayment {...item} /> : <OwnWithdrawal {...item} />)}
        look={isPerformers ? { ...S, Line: S.Line_Artist } : S}
      />
    </View>
  );
}

/** A withdrawal to the user's own account. */
function OwnWithdrawal({
  withdrawId,
  account,
  withdrawTime,
  endTime,
  money,
  withdrawStatus,
}: Withdrawal): ReactElement {
  const { LANG } = G;
  const [state, color] = STATES[withdrawStatus ?? 0] ?? (['credited', GREY_550] as const);
  const open = () => G.moduleMgr.push('CPagCWithdrawDetails', { param: { withdrawId } });
  return (
    <ButtonShell style={S.Row} onPress={open}>
      <Icon source="withdraw_alipay" size={du(40)} />
      <View style={S.Row_Texts}>
        <Text style={S.Row_Account}>{`${LANG.alipay} ${maskPayoutAccount(account)}`}</Text>
        <Text style={S.Row_Time}>{`${LANG.withdrawal_time} ${inFigures(withdrawTime, MOMENT)}`}</Text>
        {withdrawStatus === ARRIVED && (
          <Text style={S.Row_Time}>{`${LANG.actual_credit} ${inFigures(withdrawTime && endTime, MOMENT)}`}</Text>
        )}
      </View>
      <View style={S.Row_End}>
        <Text style={S.Row_Money}>{`¥ ${money ?? 0}`}</Text>
        <Text style={[S.Row_State, { color }]}>{LANG[state]}</Text>
      </View>
    </ButtonShell>
  );
}

/** A payment from an agency. */
const AgencyPayment = ({ account, withdrawTime, money, dmd }: Withdrawal): ReactElement => (
  <View style={S.Row}>
    <View style={S.Row_Texts}>
      <Text style={S.Row_Account}>{G.shortenText(maskPayoutAccount(account), LONGEST_ACCOUNT)}</Text>
      <Text style={S.Row_Time}>{inFigures(withdrawTime, MOMENT)}</Text>
    </View>
    <Text style={S.Row_Money}>{`${dmd ?? money ?? 0} ${G.LANG.diamond_text}`}</Text>
  </View>
);
