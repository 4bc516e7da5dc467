import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { type Dlg, Image, Text, View } from '../../../framework/rx';
import { Button, ButtonShell, du, Icon, LABELS } from '../../../ui';
import { type CardProps, openCard } from '../../../ui/panels/card';
import { breakable } from '../account';
import { sureStyles as S } from '../sheets';

const TO_ALIPAY = 2;

interface ConfirmWithdrawalProps {
  withdrawableEarnings?: number | string;
  /** Already masked. */
  accId: string;
  paymentPlatform?: number | string;
}

/** Withdraws the whole balance; the server calculates the amount. */
function submit(): void {
  ke.waitFor(
    (ok, fail) =>
      G.withdrawalsCtrl.submitWithdrawals({ paymentPlatform: TO_ALIPAY }, ok, (error) => {
        // The request may have succeeded despite the error.
        G.withdrawalsCtrl.getWithdrawalsDetail(undefined, ke.quietly);
        fail(error);
      }),
    () => {
      const { withdrawId } = G.withdrawalsCtrl.data.withdrawalsLog ?? {};
      G.moduleMgr.push('CPagCWithdrawDetails', { param: { withdrawId } });
    },
  );
}

/** Asks for a final confirmation of amount and account. */
export function ConfirmWithdrawal({
  panel,
  withdrawableEarnings,
  accId,
}: ConfirmWithdrawalProps & CardProps): ReactNode {
  const { LANG } = G;
  const confirm = () => {
    panel.close();
    submit();
  };
  return (
    <View role="dialog" style={S.card}>
      <Text role="heading" style={S.title}>
        {LANG.balance_withdrawal}
      </Text>
      <Text style={S.sum}>{`¥ ${withdrawableEarnings || 0}`}</Text>
      <View style={S.row}>
        <Text style={S.rowLabel}>{LANG.arrival_method}</Text>
        <View style={S.rowValue}>
          <Icon source="withdraw_alipay" size={du(36)} />
          <Text style={S.rowText}>{LANG.alipay}</Text>
        </View>
      </View>
      <View style={S.row}>
        <Text style={S.rowLabel}>{LANG.account}</Text>
        <View style={{ flexShrink: 1 }}>
          <Text style={[S.rowText, { textAlign: 'right' }]}>{breakable(accId)}</Text>
        </View>
      </View>
      <Button title={LANG.confirm_withdrawal} style={S.button} onPress={confirm} />
      <ButtonShell aria-label={LABELS.close} style={S.close} onPress={() => panel.close()}>
        <Image source="icon_close" style={S.closeIcon} />
      </ButtonShell>
    </View>
  );
}
ConfirmWithdrawal.show = (props: ConfirmWithdrawalProps): Dlg => openCard(ConfirmWithdrawal, props);
