import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { Button, du, HelpIcon, PageHeader } from '../../../ui';
import { BindPhone } from '../../../ui/binding/BindPhone';
import { GREY_550, VIOLET_TEXT } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { VividCard } from '../../../ui/kit/VividCard';
import { useFresh } from '../../../ui/pages/useFresh';
import type { ScreenProps } from '../../../ui/screen';
import { countClick } from '../events';
import { incomeStyles as S } from '../sheets';
import { type Earner, openRecords } from '../withdrawal/openRecords';
import { EarningsList } from './EarningsList';

function explain(): void {
  countClick('收益说明');
  G.moduleMgr.push('RechargeAgreement', { param: { type: 'earnings_intro' } });
}

function withdraw(): void {
  countClick('收益提现');
  if (String(G.accCtrl.data.phone ?? '').length < 2) {
    return void BindPhone.show({ content: G.LANG.withdraw_bind_the_phone });
  }
  const { withdrawableEarnings, totalEarnings } = G.withdrawalsCtrl.data.earningSummary ?? {};
  G.moduleMgr.navigate('CPagCWithdrawTrue', { param: { withdrawableEarnings, totalEarnings } });
}

/** The user's earnings from gifts. */
export default function Income({ route }: ScreenProps<Earner>): ReactNode {
  const [{ isPerformers = 0, orgId }, setEarner] = useState(route.params);
  const load = () => {
    G.withdrawalsCtrl.userEarningSummary({ orgId });
    // The user's agency may have closed since.
    G.accCtrl.getUserInfo(Number(G.accCtrl.data.accountId), 'normal', ({ data }) => setEarner(data), ke.quietly);
  };
  useFresh(load);
  return (
    <View style={S.page}>
      <PaleGround />
      <PageHeader navTitle={G.LANG.my_earnings} />
      <HelpIcon colors={GREY_550} size={du(38)} style={S.help} onPress={explain} />
      <IncomeCard isPerformers={isPerformers} orgId={orgId} />
      <EarningsList key={orgId} isPerformers={isPerformers} orgId={orgId} onRefresh={load} />
    </View>
  );
}

function IncomeCard({ isPerformers, orgId }: Earner): ReactNode {
  useData(G.withdrawalsCtrl, ['earningSummary']);
  const {
    withdrawableEarnings = '',
    todayEarnings = '',
    totalEarnings = '',
  } = G.withdrawalsCtrl.data.earningSummary ?? {};
  const { LANG } = G;
  const parts = isPerformers
    ? ([
        [LANG.today_earnings, todayEarnings],
        [LANG.cumulative_income_diamond, totalEarnings],
      ] as const)
    : ([
        [LANG.earnings_today, todayEarnings],
        [LANG.cumulative_income, totalEarnings],
      ] as const);
  return (
    <VividCard>
      <Text style={S.label}>{isPerformers ? LANG.cashable_income_diamond : LANG.cashable_income}</Text>
      <View style={S.sum}>
        <Text numberOfLines={1} adjustsFontSizeToFit style={S.sumFigure}>
          {withdrawableEarnings}
        </Text>
        <Button
          title={isPerformers ? LANG.withdrawal_method : LANG.profit_withdrawal}
          colors={['#FFF']}
          titleStyle={{ color: VIOLET_TEXT }}
          style={S.button}
          onPress={isPerformers ? () => openRecords({ isPerformers, orgId }) : withdraw}
        />
      </View>
      <View style={S.parts}>
        {parts.map(([label, figure]) => (
          <View key={label} style={S.part}>
            <Text style={S.label}>{label}</Text>
            <Text style={S.partFigure}>{figure}</Text>
          </View>
        ))}
      </View>
    </VividCard>
  );
}
