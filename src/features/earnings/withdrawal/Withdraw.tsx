import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useData, View } from '../../../framework/rx';
import { IDENTITY, identityState } from '../../../model/account/identity';
import { ButtonShell, du, getBottomSpace, Icon, PageHeader } from '../../../ui';
import { FormButton } from '../../../ui/kit/BoxedForm';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { VividCard } from '../../../ui/kit/VividCard';
import { useFresh } from '../../../ui/pages/useFresh';
import { boundAccount, maskPayoutAccount, withCents } from '../account';
import { countClick } from '../events';
import { withdrawStyles as S } from '../sheets';
import { ConfirmWithdrawal } from './ConfirmWithdrawal';
import { judge } from './judge';
import { type Earner, openRecords } from './openRecords';

const TO_ALIPAY = 2;

const loadFigures = (): void => G.withdrawalsCtrl.getWithdrawalsDetail();
const openBinding = (isBind: 0 | 1): void => G.moduleMgr.push('CPagCWithdrawBindPayment', { param: { isBind } });

function showRecords(): void {
  countClick('提现记录');
  ke.waitToSee<{ data: Earner }>(
    (ok, fail) => G.accCtrl.getUserInfo(Number(G.accCtrl.data.accountId), 'normal', ok, fail),
    ({ data: { isPerformers, orgId } }) => openRecords({ isPerformers, orgId }),
  );
}

function changeAccount(): void {
  const isBound = boundAccount() !== undefined;
  countClick(isBound ? '去解绑' : '去绑定');
  if (!G.canCheckFaces()) G.versionFeatureNotSupport();
  else if (identityState() === IDENTITY.checked) openBinding(isBound ? 1 : 0);
  else G.isRealName();
}

function answer(): void {
  const { checkWithdrawals = {}, withdrawalsDetail = {} } = G.withdrawalsCtrl.data;
  const { withdrawableAmount } = withdrawalsDetail;
  // Without an identity card the user's age is unknown.
  const isMinor = !!G.accCtrl.data.credentialsNumber && !G.CheckIsAdult();
  const verdict = judge(checkWithdrawals, !isMinor, Number(withdrawableAmount ?? 0));
  if (verdict === 'confirm') {
    countClick('立即提现');
    const { platform: paymentPlatform, account } = G.accCtrl.data.thirdPartyPlatforms?.[0] ?? {};
    ConfirmWithdrawal.show({
      withdrawableEarnings: withdrawableAmount,
      accId: maskPayoutAccount(String(account ?? '')),
      paymentPlatform,
    });
  } else if (verdict === 'proveName') {
    G.biCommunity.event('trigger_authentication', { trigger_path: '收益提现', trigger_type: '身份证实名' });
    G.isRealName();
  } else if (verdict === 'bindAccount') openBinding(0);
  else if (verdict) {
    const { message, reason } = verdict;
    if (reason) G.biCommunity.event('withdraw_apply_fail', { reason });
    ke.MSG.show(message);
  }
}

function withdraw(): void {
  loadFigures();
  if (!G.canCheckFaces()) return G.versionFeatureNotSupport();
  ke.waitToSee((ok, fail) => G.withdrawalsCtrl.toCheckWithdrawals({ paymentPlatform: TO_ALIPAY }, ok, fail), answer);
}

/** Withdraws the user's earnings. */
export default function Withdraw(): ReactNode {
  useData(G.bizInfoCtrl, ['isShowWithdrawals_withdraw']);
  useFresh(() => {
    loadFigures();
    // The account may have been bound on another phone.
    G.accCtrl.syscUserInfo(undefined, ke.quietly);
  });
  const { LANG } = G;
  return (
    <View style={S.page}>
      <PaleGround />
      <PageHeader navTitle={LANG.withdraw} />
      <ScrollView contentContainerStyle={{ paddingBottom: getBottomSpace() }}>
        <Figures />
        <Payout />
        <FormButton
          title={LANG.withdraw_now}
          disabled={G.bizInfoCtrl.data.isShowWithdrawals_withdraw === 0}
          style={S.button}
          onPress={withdraw}
        />
        <View style={S.rules}>
          <Text style={S.rulesText}>{LANG.reminder}</Text>
          {LANG.withdrawal_instructions_1.split('\n').map((rule) => (
            <Rule key={rule} text={rule} />
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

/** Its lines begin beside its number. */
function Rule({ text }: { text: string }): ReactNode {
  const [number = ''] = /^\d+\S\s*/.exec(text) ?? [];
  return (
    <View style={{ flexDirection: 'row' }}>
      <Text style={[S.rulesText, S.ruleNumber]}>{number}</Text>
      <Text style={[S.rulesText, { flex: 1 }]}>{text.slice(number.length)}</Text>
    </View>
  );
}

function Figures(): ReactNode {
  useData(G.withdrawalsCtrl, ['withdrawalsDetail']);
  const { realWithdrawableAmount, cumulativeWithdrawableMoney } = G.withdrawalsCtrl.data.withdrawalsDetail ?? {};
  const { LANG } = G;
  return (
    <VividCard style={S.card}>
      <View style={S.cardTop}>
        <Text style={S.cardLabel}>{LANG.can_be_withdrawn}</Text>
        <ButtonShell style={S.cardLink} onPress={showRecords}>
          <Text style={S.cardLabel}>{LANG.withdrawal_method}</Text>
          <Image source="withdraw_arrow" tintColor="#FFF" style={S.cardArrow} />
        </ButtonShell>
      </View>
      <View>
        <Text style={S.sumFigure}>
          <Text style={S.sumSign}>¥</Text>
          {withCents(realWithdrawableAmount)}
        </Text>
        <Text style={S.cardLabel}>{LANG.withdraw_when}</Text>
      </View>
      <View style={S.total}>
        <Text style={S.cardLabel}>{LANG.cumulative_withdrawal}</Text>
        <Text style={S.totalFigure}>{`¥${withCents(cumulativeWithdrawableMoney)}`}</Text>
      </View>
    </VividCard>
  );
}

function Payout(): ReactNode {
  useData(G.accCtrl, ['realName', 'credentialsNumber', 'thirdPartyPlatforms']);
  const account = boundAccount();
  const isBound = account !== undefined;
  const { LANG } = G;
  return (
    <View style={S.payout}>
      <Text role="heading" style={S.payoutTitle}>
        {LANG.arrival_method}
      </Text>
      <View style={S.payoutRow}>
        <Icon source="withdraw_alipay" size={du(44)} />
        <Text numberOfLines={1} style={[S.payoutText, !isBound && S.payoutNone]}>
          {isBound ? `${LANG.alipay} ${maskPayoutAccount(account)}` : LANG.not_yet_bound}
        </Text>
        <ButtonShell onPress={changeAccount}>
          <Text style={S.payoutLink}>{isBound ? LANG.to_unbind : LANG.to_bind}</Text>
        </ButtonShell>
      </View>
    </View>
  );
}
