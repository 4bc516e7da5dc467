import type { ReactElement, ReactNode } from 'react';
import { inFigures } from '../../../data/locale/times';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, PageHeader } from '../../../ui';
import { GREY_550, RED } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';
import type { ScreenProps } from '../../../ui/screen';
import { shortenText } from '../../../ui/texts/shorten';
import { maskPayoutAccount } from '../account';
import { Ledger } from '../Ledger';
import { earningsStyles, recordStyles as S } from '../sheets';
import type { Earner } from './openRecords';

type Withdrawal = RecordOf<'IWithdrawalsLog'>;

const LONGEST_ACCOUNT = 16;
const ARRIVED = 3;
/** Without the year, which is in the month's heading. */
const MOMENT = 'MM-DD HH:mm:ss';

const STATES: Readonly<Record<number, readonly ['under_review' | 'withdrawal_failed', string]>> = {
  1: ['under_review', '#27B845'],
  2: ['withdrawal_failed', RED],
};

/** Withdrawals by month. */
export default function Records({ route }: ScreenProps<Earner & { list?: Withdrawal[]; total?: number }>): ReactNode {
  const { list, total, isPerformers, orgId } = route.params;
  return (
    <View style={S.page}>
      <PaleGround />
      <PageHeader navTitle={G.LANG.withdrawal_method} />
      <View style={earningsStyles.panel}>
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
          look={isPerformers ? { ...S, line: S.lineArtist } : S}
        />
      </View>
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
    <ButtonShell style={S.row} onPress={open}>
      <Icon source="withdraw_alipay" size={du(40)} />
      <View style={S.rowTexts}>
        <Text style={S.rowAccount}>{`${LANG.alipay} ${maskPayoutAccount(account)}`}</Text>
        <Text style={S.rowTime}>{`${LANG.withdrawal_time} ${inFigures(withdrawTime, MOMENT)}`}</Text>
        {withdrawStatus === ARRIVED && (
          <Text style={S.rowTime}>{`${LANG.actual_credit} ${inFigures(withdrawTime && endTime, MOMENT)}`}</Text>
        )}
      </View>
      <View style={S.rowEnd}>
        <Text style={S.rowMoney}>{`¥ ${money ?? 0}`}</Text>
        <Text style={[S.rowState, { color }]}>{LANG[state]}</Text>
      </View>
    </ButtonShell>
  );
}

/** A payment from an agency. */
function AgencyPayment({ account, withdrawTime, money, dmd }: Withdrawal): ReactElement {
  const diamonds = dmd ?? money ?? 0;
  return (
    <View style={S.row}>
      <View style={S.rowTexts}>
        <Text style={S.rowAccount}>{shortenText(maskPayoutAccount(account), LONGEST_ACCOUNT)}</Text>
        <Text style={S.rowTime}>{inFigures(withdrawTime, MOMENT)}</Text>
      </View>
      <Text style={S.rowMoney}>{`${diamonds} ${ke.STR.plural(G.LANG.diamond_text, diamonds)}`}</Text>
    </View>
  );
}
